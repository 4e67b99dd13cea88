/*
 * Holds the measures of nine cars, in metres, with the angles of panes in degrees. Each shape
 * starts from family(), which derives the plan, the cabin and both ends, and then sets or replaces
 * what differs; fields it leaves alone keep what BodyProfile starts them with. Curves are lists of
 * points in ascending order of their first number, which is x for most curves but height for nose
 * and tail. profileOf builds all nine once and hands out references, and meetRoof finds where a
 * pane runs into the roof.
 */
#include "BodyProfile.h"

#include "Vec.h"

#include <array>

namespace demo::car {
namespace {

// Lamps are blades that start beside the grille, or the plate, and sweep round the corner.
Outline frontBlade(float inner, float outer, float z, float height, float rise) {
    // The hatchback's 0.50, 1.16, 0.665, 0.04 and 0.07 give a middle of 0.797 and a top of 0.705,
    // with the outer tip at (1.16, 0.775). outer may exceed half the car's width, 0.90 here,
    // because the blade goes on round the corner.
    const float middle = inner + 0.45f * (outer - inner), top = z + height;
    return {{{inner, z},
             {inner + 0.02f, top},
             {middle, top + 0.5f * rise},
             {outer, top + rise},
             {outer - 0.09f, z + 0.9f * rise},
             {middle + 0.06f, z}},
            0.012f};
}

Outline rearBlade(float inner, float outer, float z, float height, float rise) {
    // The peak is 6 cm short of the outer end. The hatchback's 0.44, 1.14, 0.79, 0.075 and 0.055
    // put middle at 0.79, top at 0.865, the peak at (1.08, 0.92) and the tip at (1.14, 0.8815).
    const float middle = inner + 0.5f * (outer - inner), top = z + height;
    return {{{inner, z + 0.01f},
             {inner + 0.02f, top},
             {middle, top + 0.6f * rise},
             {outer - 0.06f, top + rise},
             {outer, top + 0.3f * rise},
             {middle + 0.16f, z},
             {middle, z - 0.01f}},
            0.012f};
}

// The lower front: a wide mouth between two upright openings.
void addMouth(BodyProfile &p, float z, float height) {
    // Reads the width, so family() has to have run first. At the hatchback's 1.80 side is 0.72:
    // the mouth is widest at 0.56, and the upright opening spans 0.68 to 0.86.
    const float side = p.width / 2 - 0.18f;
    // One half of the mouth, begun 10 cm beyond the centreline as the grilles are. These points
    // run the opposite way round from those of the blades, so outlines come in both directions.
    p.intake = {{{-0.1f, z},
                 {side - 0.22f, z},
                 {side - 0.16f, z + 0.04f},
                 {side - 0.26f, z + height},
                 {-0.1f, z + height + 0.01f}},
                0.02f};
    p.sideIntake = {{{side, z + 0.03f},
                     {side + 0.12f, z + 0.04f},
                     {side + 0.14f, z + height + 0.06f},
                     {side + 0.08f, z + height + 0.08f},
                     {side - 0.04f, z + height - 0.02f}},
                    0.015f};
}

// Plan view and the two ends are much alike in all of the maker's cars.
BodyProfile family(float length, float width, float height) {
    BodyProfile p;
    p.length = length, p.width = width, p.height = height;
    // For the hatchback end is 2.10 and half is 0.90, so the plan is widest at x = -0.21 and
    // narrows to 0.84 at the tail and 0.80 at the nose.
    const float end = length / 2 - 0.02f, half = width / 2;
    p.plan = {{-end, half - 0.06f},
              {-0.66f * end, half - 0.008f},
              {-0.1f * end, half},
              {0.57f * end, half - 0.008f},
              {end, half - 0.10f}};
    // Half widths at z = 1, from where BodyField leans the sides inwards. At its widest the cabin
    // is 10 cm narrower than the plan on each side.
    p.cabin = {{-0.95f * end, half - 0.20f},
               {-0.57f * end, half - 0.135f},
               {-0.1f * end, half - 0.10f},
               {0.33f * end, half - 0.115f},
               {0.57f * end, half - 0.16f}};
    // Pairs of height and setback. BodyField::front takes the setback off the half length, so the
    // nose is furthest forward at 0.42, where it is 0. Without a 0 in the table the car would fall
    // short of its length.
    p.nose = {{0.15f, 0.09f},  {0.28f, 0.012f}, {0.42f, 0.0f},
              {0.58f, 0.014f}, {0.70f, 0.045f}, {0.82f, 0.10f}};
    p.tail = {{0.15f, 0.14f},  {0.30f, 0.03f}, {0.45f, 0.0f}, {0.60f, 0.015f},
              {0.75f, 0.055f}, {1.0f, 0.09f},  {1.1f, 0.12f}};
    return p;
}

BodyProfile city() {
    BodyProfile p = family(3.66f, 1.67f, 1.50f);
    p.wheelbase = 2.44f, p.frontOverhang = 0.67f, p.wheelRadius = 0.315f, p.clearance = 0.17f;
    p.deck = {{-1.8f, 1.08f}, {-0.9f, 1.06f},  {0.2f, 1.03f}, {0.95f, 1.01f},
              {1.35f, 0.95f}, {1.60f, 0.885f}, {1.8f, 0.80f}};
    p.roof = {{-1.7f, 1.42f}, {-1.0f, 1.48f}, {-0.2f, 1.50f}, {0.35f, 1.46f}, {0.9f, 1.36f}};
    p.shoulder = {{-1.8f, 0.91f}, {-0.9f, 0.90f}, {0.2f, 0.87f}, {1.1f, 0.82f}, {1.8f, 0.75f}};
    p.sill = {{-1.8f, 0.44f}, {-0.7f, 0.38f}, {0.8f, 0.33f}, {1.8f, 0.31f}};
    // The pane's foot in x and z, its angle and its bow. The foot sits at the height the deck has
    // there, so the two have to move together.
    p.windscreen = {1.00f, 1.01f, 35, 0.26f};
    p.rearWindow = {-1.70f, 1.08f, 68, 0.20f};
    p.doorFront = 0.70f, p.doorMiddle = -0.30f, p.doorRear = -1.06f;
    // BodyField::window puts the rear edge of the side glass at glassEnd + glassEndLean * (z - 1).
    // With 0.28 the edge is 5.6 cm further forward at z = 1.2 than at z = 1.
    p.glassEnd = -1.45f, p.glassEndLean = 0.28f;
    p.headlamp = {{{0.42f, 0.64f},
                   {0.43f, 0.735f},
                   {0.56f, 0.775f},
                   {0.86f, 0.80f},
                   {0.90f, 0.76f},
                   {0.80f, 0.66f},
                   {0.62f, 0.62f}},
                  0.02f};
    p.grille = {{{-0.1f, 0.655f}, {0.38f, 0.675f}, {0.39f, 0.715f}, {-0.1f, 0.72f}}, 0.012f};
    p.emblem = 0.69f;
    addMouth(p, 0.29f, 0.19f);
    p.tailLamp = {{{0.52f, 0.78f}, {0.53f, 0.97f}, {0.66f, 0.98f}, {0.76f, 0.95f}, {0.72f, 0.80f}}, 0.015f};
    p.inside = {Quilting::Stripes, QColor(0x55, 0x57, 0x5A), 1, false, true};
    return p;
}

BodyProfile hatchback() {
    BodyProfile p = family(4.24f, 1.80f, 1.46f);
    p.wheelbase = 2.64f, p.frontOverhang = 0.85f, p.wheelRadius = 0.345f, p.clearance = 0.18f;
    p.deck = {{-2.1f, 1.05f},  {-1.2f, 1.03f},  {0.2f, 1.00f}, {0.95f, 0.985f},
              {1.45f, 0.935f}, {1.85f, 0.865f}, {2.1f, 0.79f}};
    p.roof = {{-2.0f, 1.33f}, {-1.3f, 1.41f}, {-0.4f, 1.46f}, {0.2f, 1.43f}, {0.8f, 1.33f}};
    p.shoulder = {{-2.1f, 0.885f}, {-1.2f, 0.875f}, {0.2f, 0.845f}, {1.2f, 0.81f}, {2.1f, 0.74f}};
    p.sill = {{-2.1f, 0.44f}, {-0.9f, 0.40f}, {0.8f, 0.33f}, {2.1f, 0.31f}};
    p.windscreen = {0.98f, 0.98f, 29, 0.24f};
    p.rearWindow = {-1.98f, 1.04f, 58, 0.16f};
    // These run from front to back, so they must fall: the front door is 1.00 long here and the
    // rear one 0.94. doorMiddle also places the pillar between the side windows and the front
    // handle.
    p.doorFront = 0.72f, p.doorMiddle = -0.28f, p.doorRear = -1.22f;
    p.glassEnd = -1.64f, p.glassEndLean = 0.55f;
    p.headlamp = frontBlade(0.50f, 1.16f, 0.665f, 0.04f, 0.07f);
    p.grille = {{{-0.1f, 0.595f}, {0.46f, 0.62f}, {0.48f, 0.69f}, {-0.1f, 0.70f}}, 0.015f};
    addMouth(p, 0.27f, 0.16f);
    p.tailLamp = rearBlade(0.44f, 1.14f, 0.79f, 0.075f, 0.055f);
    return p;
}

BodyProfile estate() {
    BodyProfile p = family(4.64f, 1.81f, 1.48f);
    p.wheelbase = 2.74f, p.frontOverhang = 0.87f, p.wheelRadius = 0.345f, p.clearance = 0.17f;
    p.deck = {{-2.3f, 1.04f}, {-1.2f, 1.02f}, {0.4f, 1.00f}, {1.15f, 0.98f},
              {1.65f, 0.93f}, {2.05f, 0.86f}, {2.3f, 0.78f}};
    p.roof = {{-2.3f, 1.37f}, {-1.5f, 1.435f}, {-0.4f, 1.475f}, {0.4f, 1.44f}, {1.0f, 1.34f}};
    p.shoulder = {{-2.3f, 0.875f}, {-1.2f, 0.865f}, {0.4f, 0.84f}, {1.4f, 0.805f}, {2.3f, 0.73f}};
    p.sill = {{-2.3f, 0.42f}, {-0.9f, 0.38f}, {1.0f, 0.33f}, {2.3f, 0.31f}};
    p.windscreen = {1.18f, 0.98f, 28, 0.24f};
    p.rearWindow = {-2.19f, 1.03f, 55, 0.16f};
    p.doorFront = 0.92f, p.doorMiddle = -0.10f, p.doorRear = -1.06f;
    // The side glass runs 0.96 past the rear door, against 0.42 on the hatchback.
    p.glassEnd = -2.02f, p.glassEndLean = 0.75f;
    p.headlamp = frontBlade(0.50f, 1.18f, 0.655f, 0.04f, 0.07f);
    p.grille = {{{-0.1f, 0.575f}, {0.44f, 0.60f}, {0.48f, 0.69f}, {-0.1f, 0.70f}}, 0.015f};
    p.emblem = 0.645f;
    addMouth(p, 0.26f, 0.15f);
    p.tailLamp = rearBlade(0.40f, 1.16f, 0.78f, 0.075f, 0.05f);
    p.inside = {Quilting::Along, QColor(0xA8, 0x8F, 0x74), 2, true, false};
    return p;
}

BodyProfile crossover() {
    BodyProfile p = family(4.38f, 1.84f, 1.63f);
    p.wheelbase = 2.67f, p.frontOverhang = 0.86f, p.wheelRadius = 0.365f, p.clearance = 0.22f;
    p.deck = {{-2.15f, 1.18f}, {-1.2f, 1.16f}, {0.2f, 1.12f}, {0.95f, 1.105f},
              {1.45f, 1.065f}, {1.85f, 1.00f}, {2.15f, 0.91f}};
    p.roof = {{-2.1f, 1.50f}, {-1.3f, 1.585f}, {-0.4f, 1.625f}, {0.2f, 1.59f}, {0.8f, 1.48f}};
    p.shoulder = {{-2.15f, 1.01f}, {-1.2f, 1.00f}, {0.2f, 0.96f}, {1.2f, 0.92f}, {2.15f, 0.86f}};
    p.sill = {{-2.15f, 0.54f}, {-0.9f, 0.48f}, {0.8f, 0.42f}, {2.15f, 0.40f}};
    // This body sits higher, so it replaces both ends from family(): the nose is now furthest
    // forward at 0.48 instead of 0.42.
    p.nose = {{0.18f, 0.11f},  {0.32f, 0.015f}, {0.48f, 0.0f},
              {0.68f, 0.012f}, {0.82f, 0.035f}, {0.95f, 0.09f}};
    p.tail = {{0.18f, 0.14f}, {0.34f, 0.03f}, {0.52f, 0.0f}, {0.70f, 0.015f},
              {0.88f, 0.05f}, {1.12f, 0.09f}, {1.22f, 0.12f}};
    p.windscreen = {0.98f, 1.10f, 31, 0.24f};
    p.rearWindow = {-2.04f, 1.17f, 56, 0.16f};
    p.doorFront = 0.72f, p.doorMiddle = -0.30f, p.doorRear = -1.22f;
    p.glassEnd = -1.80f, p.glassEndLean = 0.65f;
    p.headlamp = frontBlade(0.50f, 1.14f, 0.775f, 0.04f, 0.055f);
    p.grille = {{{-0.1f, 0.65f}, {0.42f, 0.665f}, {0.48f, 0.80f}, {-0.1f, 0.815f}}, 0.018f};
    p.grilleStyle = GrilleStyle::Mesh;
    p.emblem = 0.735f;
    addMouth(p, 0.34f, 0.17f);
    p.tailLamp = rearBlade(0.42f, 1.12f, 0.93f, 0.07f, 0.05f);
    p.rearPlate = 0.80f;
    p.cladding = 0.055f;
    p.inside = {Quilting::Diamonds, QColor(0x8A, 0x6A, 0x4E), 1, true, false};
    return p;
}

// A small car on tall wheels.
BodyProfile compact() {
    BodyProfile p = family(4.10f, 1.78f, 1.58f);
    p.wheelbase = 2.56f, p.frontOverhang = 0.79f, p.wheelRadius = 0.355f, p.clearance = 0.20f;
    p.deck = {{-2.0f, 1.14f},  {-1.1f, 1.12f},  {0.2f, 1.08f}, {0.92f, 1.065f},
              {1.38f, 1.025f}, {1.74f, 0.965f}, {2.0f, 0.88f}};
    p.roof = {{-2.0f, 1.46f}, {-1.25f, 1.545f}, {-0.4f, 1.575f}, {0.2f, 1.545f}, {0.78f, 1.44f}};
    p.shoulder = {{-2.0f, 0.985f}, {-1.1f, 0.965f}, {0.2f, 0.925f}, {1.15f, 0.885f}, {2.0f, 0.82f}};
    p.sill = {{-2.0f, 0.51f}, {-0.85f, 0.45f}, {0.78f, 0.39f}, {2.0f, 0.37f}};
    p.nose = {{0.17f, 0.10f},  {0.30f, 0.015f}, {0.46f, 0.0f},
              {0.66f, 0.014f}, {0.80f, 0.042f}, {0.92f, 0.10f}};
    p.tail = {{0.17f, 0.14f}, {0.33f, 0.03f}, {0.50f, 0.0f}, {0.68f, 0.015f},
              {0.86f, 0.05f}, {1.08f, 0.09f}, {1.18f, 0.12f}};
    p.windscreen = {0.94f, 1.065f, 33, 0.25f};
    p.rearWindow = {-1.88f, 1.13f, 64, 0.18f};
    p.doorFront = 0.68f, p.doorMiddle = -0.31f, p.doorRear = -1.14f;
    // With a lean of 0.10 the rear edge of the glass stands almost upright.
    p.glassEnd = -1.60f, p.glassEndLean = 0.10f;
    p.headlamp = {
        {{0.45f, 0.70f}, {0.46f, 0.785f}, {0.66f, 0.81f}, {0.98f, 0.845f}, {0.94f, 0.76f}, {0.70f, 0.70f}},
        0.018f};
    p.grille = {{{-0.1f, 0.715f}, {0.41f, 0.725f}, {0.42f, 0.77f}, {-0.1f, 0.775f}}, 0.012f};
    p.emblem = 0.745f;
    addMouth(p, 0.33f, 0.21f);
    p.tailLamp = {
        {{0.50f, 0.87f}, {0.51f, 1.03f}, {0.66f, 1.045f}, {0.82f, 1.02f}, {0.78f, 0.90f}, {0.66f, 0.87f}},
        0.015f};
    p.rearPlate = 0.78f;
    p.cladding = 0.045f;
    p.inside = {Quilting::Along, QColor(0xB1, 0xAC, 0xA5), 1, false, false};
    return p;
}

BodyProfile van() {
    BodyProfile p = family(4.72f, 1.87f, 1.72f);
    p.wheelbase = 2.88f, p.frontOverhang = 0.90f, p.wheelRadius = 0.35f, p.clearance = 0.18f;
    p.deck = {{-2.3f, 1.14f}, {-1.2f, 1.12f}, {0.4f, 1.10f}, {1.30f, 1.08f},
              {1.75f, 1.02f}, {2.10f, 0.93f}, {2.33f, 0.83f}};
    p.roof = {{-2.3f, 1.63f}, {-1.5f, 1.69f}, {-0.4f, 1.715f}, {0.5f, 1.67f}, {1.2f, 1.53f}};
    p.shoulder = {{-2.3f, 0.96f}, {-1.2f, 0.95f}, {0.4f, 0.92f}, {1.4f, 0.87f}, {2.3f, 0.78f}};
    p.sill = {{-2.3f, 0.44f}, {-0.9f, 0.39f}, {1.0f, 0.35f}, {2.3f, 0.33f}};
    p.windscreen = {1.46f, 1.07f, 40, 0.24f};
    p.rearWindow = {-2.22f, 1.14f, 74, 0.16f};
    // A small tumblehome keeps the sides steep: at z = 1.5 the lean takes 0.14 off the half width
    // and the curve another 0.035. The brow holds the top of the side glass 11 cm below the roof.
    p.tumblehome = 16, p.brow = 0.11f;
    p.doorFront = 1.02f, p.doorMiddle = 0.02f, p.doorRear = -1.05f;
    p.glassEnd = -2.04f, p.glassEndLean = 0.22f;
    p.headlamp = frontBlade(0.52f, 1.20f, 0.70f, 0.05f, 0.09f);
    p.grille = {{{-0.1f, 0.62f}, {0.46f, 0.645f}, {0.49f, 0.74f}, {-0.1f, 0.75f}}, 0.015f};
    p.emblem = 0.685f;
    addMouth(p, 0.28f, 0.18f);
    p.tailLamp = {
        {{0.66f, 0.80f}, {0.67f, 1.12f}, {0.78f, 1.13f}, {0.90f, 1.08f}, {0.94f, 0.88f}, {0.86f, 0.80f}},
        0.015f};
    p.rearPlate = 0.72f;
    p.inside = {Quilting::Across, QColor(0x7D, 0x83, 0x88), 0, false, false};
    return p;
}

BodyProfile electric() {
    BodyProfile p = family(4.02f, 1.78f, 1.53f);
    p.wheelbase = 2.62f, p.frontOverhang = 0.72f, p.wheelRadius = 0.355f, p.clearance = 0.18f;
    p.deck = {{-2.0f, 1.09f},  {-1.0f, 1.07f},  {0.3f, 1.03f}, {1.10f, 1.01f},
              {1.50f, 0.955f}, {1.80f, 0.875f}, {2.0f, 0.78f}};
    p.roof = {{-1.9f, 1.42f}, {-1.2f, 1.50f}, {-0.3f, 1.53f}, {0.3f, 1.49f}, {0.9f, 1.39f}};
    p.shoulder = {{-2.0f, 0.93f}, {-1.0f, 0.90f}, {0.3f, 0.85f}, {1.2f, 0.82f}, {2.0f, 0.74f}};
    p.sill = {{-2.0f, 0.46f}, {-0.9f, 0.41f}, {0.9f, 0.35f}, {2.0f, 0.33f}};
    p.windscreen = {1.16f, 1.01f, 30, 0.26f};
    p.rearWindow = {-1.86f, 1.09f, 62, 0.18f};
    p.doorFront = 0.84f, p.doorMiddle = -0.20f, p.doorRear = -1.10f;
    // The negative lean carries the edge of the glass backwards as it rises, from -1.46 at z = 1
    // to -1.53 at z = 1.2.
    p.glassEnd = -1.46f, p.glassEndLean = -0.35f;
    // The inner end covers heights from 0.705 to 0.727, the same as the outer end of the grille,
    // so lamp and slit form one line. Changing one means changing the other.
    p.headlamp = frontBlade(0.40f, 1.12f, 0.705f, 0.022f, 0.05f);
    p.grille = {{{-0.1f, 0.695f}, {0.38f, 0.705f}, {0.385f, 0.727f}, {-0.1f, 0.727f}}, 0.008f};
    p.grilleStyle = GrilleStyle::Closed;
    p.emblem = 0.60f;
    addMouth(p, 0.27f, 0.12f);
    // Starts beyond the centreline, so with its other half it makes one strip across the tail.
    p.tailLamp = {{{-0.1f, 0.905f},
                   {-0.1f, 0.945f},
                   {0.70f, 0.955f},
                   {1.02f, 0.975f},
                   {1.06f, 0.93f},
                   {0.80f, 0.89f},
                   {0.66f, 0.905f}},
                  0.008f};
    p.rearPlate = 0.67f;
    p.inside = {Quilting::Diamonds, QColor(0xC2, 0xC5, 0xC4), 0, true, true};
    return p;
}

BodyProfile saloon() {
    BodyProfile p = family(4.74f, 1.85f, 1.43f);
    p.wheelbase = 2.82f, p.frontOverhang = 0.86f, p.wheelRadius = 0.355f, p.clearance = 0.16f;
    p.deck = {{-2.35f, 1.02f}, {-1.9f, 1.055f}, {-1.0f, 1.01f}, {0.4f, 0.97f},
              {1.10f, 0.95f},  {1.65f, 0.905f}, {2.10f, 0.83f}, {2.35f, 0.75f}};
    p.roof = {{-2.0f, 1.22f}, {-1.2f, 1.36f}, {-0.4f, 1.43f}, {0.3f, 1.40f}, {0.9f, 1.29f}};
    p.shoulder = {{-2.35f, 0.90f}, {-1.3f, 0.86f}, {0.4f, 0.82f}, {1.4f, 0.785f}, {2.35f, 0.71f}};
    p.sill = {{-2.35f, 0.40f}, {-0.9f, 0.36f}, {1.0f, 0.31f}, {2.35f, 0.29f}};
    // For a car with a boot the tail stays nearly upright at the top: at z = 1.1 it is set back
    // 0.02, where family() has 0.12.
    p.tail = {{0.15f, 0.14f},  {0.30f, 0.03f}, {0.45f, 0.0f}, {0.60f, 0.02f},
              {0.75f, 0.055f}, {0.92f, 0.05f}, {1.1f, 0.02f}};
    p.windscreen = {1.16f, 0.945f, 27, 0.22f};
    // The foot is 0.65 ahead of the tail, which leaves the length of the boot lid.
    p.rearWindow = {-1.72f, 1.03f, 27, 0.20f};
    p.tumblehome = 22;
    p.doorFront = 0.88f, p.doorMiddle = -0.14f, p.doorRear = -1.08f;
    p.glassEnd = -1.52f, p.glassEndLean = 1.35f;
    p.headlamp = frontBlade(0.52f, 1.22f, 0.625f, 0.036f, 0.07f);
    p.grille = {{{-0.1f, 0.50f}, {0.40f, 0.53f}, {0.48f, 0.655f}, {-0.1f, 0.67f}}, 0.02f};
    p.emblem = 0.60f;
    addMouth(p, 0.25f, 0.13f);
    p.tailLamp = rearBlade(0.36f, 1.18f, 0.82f, 0.06f, 0.03f);
    p.rearPlate = 0.66f;
    p.spoiler = 0;
    p.inside = {Quilting::Diamonds, QColor(0xCB, 0xBF, 0xA8), 2, true, false};
    return p;
}

BodyProfile coupe() {
    BodyProfile p = family(4.42f, 1.86f, 1.31f);
    p.wheelbase = 2.64f, p.frontOverhang = 0.88f, p.wheelRadius = 0.36f, p.clearance = 0.14f;
    p.deck = {{-2.2f, 0.97f},  {-1.75f, 0.985f}, {-1.0f, 0.94f}, {0.2f, 0.90f},
              {0.80f, 0.885f}, {1.45f, 0.84f},   {1.95f, 0.76f}, {2.2f, 0.68f}};
    p.roof = {{-1.9f, 1.10f}, {-1.2f, 1.23f}, {-0.45f, 1.31f}, {0.1f, 1.29f}, {0.7f, 1.19f}};
    p.shoulder = {{-2.2f, 0.86f}, {-1.3f, 0.83f}, {0.2f, 0.76f}, {1.3f, 0.72f}, {2.2f, 0.65f}};
    p.sill = {{-2.2f, 0.40f}, {-0.9f, 0.34f}, {0.9f, 0.28f}, {2.2f, 0.26f}};
    // A lower car, so its nose is furthest forward at 0.36, and the tail below is furthest back at
    // 0.42.
    p.nose = {{0.12f, 0.09f}, {0.24f, 0.012f}, {0.36f, 0.0f}, {0.50f, 0.02f}, {0.62f, 0.06f}, {0.74f, 0.13f}};
    p.tail = {{0.13f, 0.14f},  {0.28f, 0.03f}, {0.42f, 0.0f}, {0.56f, 0.02f},
              {0.70f, 0.055f}, {0.86f, 0.05f}, {1.0f, 0.01f}};
    p.windscreen = {0.88f, 0.88f, 26, 0.22f};
    // The flattest pane of all: 20 degrees climbs only 0.36 for each metre, so a small change of
    // angle or foot moves the rear end of the roof a long way.
    p.rearWindow = {-1.86f, 0.95f, 20, 0.22f};
    p.tumblehome = 26;
    // The one long door measures 1.32. As rearDoors is false, makeBodyParts makes no second handle
    // from doorRear.
    p.doorFront = 0.70f, p.doorMiddle = -0.62f, p.doorRear = -1.05f;
    p.rearDoors = false;
    p.glassEnd = -1.24f, p.glassEndLean = 1.7f;
    p.headlamp = frontBlade(0.50f, 1.20f, 0.575f, 0.030f, 0.075f);
    p.grille = {{{-0.1f, 0.44f}, {0.42f, 0.46f}, {0.46f, 0.55f}, {-0.1f, 0.565f}}, 0.02f};
    p.grilleStyle = GrilleStyle::Mesh;
    p.emblem = 0.635f;
    addMouth(p, 0.20f, 0.12f);
    p.tailLamp = rearBlade(0.30f, 1.14f, 0.77f, 0.045f, 0.02f);
    p.rearPlate = 0.56f;
    p.spoiler = 0;
    p.inside = {Quilting::Stripes, QColor(0x3A, 0x3A, 0x3D), 1, true, true};
    return p;
}

} // namespace

// Walks from the pane's foot into the cabin in steps of 1 cm until the pane's straight line is no
// longer below the roof, so the result can be up to 1 cm too far in. forward has to be 1 for a
// windscreen and -1 for a rear window. Bow and bulge are left out. On the hatchback's windscreen,
// 0.78 in, the pane is at 0.98 + 0.78 * tan(29 degrees) = 1.41 and the roof at 1.43, so the walk
// goes on a little.
float BodyProfile::meetRoof(const Pane &pane, float forward) const {
    const float slope = std::tan(pane.angle * Degree);
    // If pane and roof do not meet, the walk stops about 1.5 from the foot and that place is
    // returned.
    float inward = 0;
    while (inward < 1.5f && pane.z + inward * slope < roof(pane.x - forward * inward)) inward += 0.01f;
    return pane.x - forward * inward;
}

// The array is built on the first call and lives until the program ends, so a BodyField may keep
// its reference. shape is used directly as the index: the order here has to match the values of
// BodyShape, and a new shape needs its entry at the matching place.
const BodyProfile &profileOf(BodyShape shape) {
    static const std::array profiles{city(),     hatchback(), estate(), crossover(), van(),
                                     electric(), saloon(),    coupe(),  compact()};
    return profiles[std::size_t(shape)];
}

} // namespace demo::car
