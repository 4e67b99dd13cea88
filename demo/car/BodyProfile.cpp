#include "BodyProfile.h"

namespace demo::car {
namespace {

BodyProfile hatchback() {
    BodyProfile p;
    p.length = 4.24f, p.width = 1.80f, p.height = 1.46f;
    p.wheelbase = 2.64f, p.frontOverhang = 0.85f, p.wheelRadius = 0.345f, p.clearance = 0.18f;
    p.deck = {{-2.1f, 1.05f},  {-1.2f, 1.03f},  {0.2f, 1.00f}, {0.95f, 0.985f},
              {1.45f, 0.935f}, {1.85f, 0.865f}, {2.1f, 0.79f}};
    p.roof = {{-2.0f, 1.33f}, {-1.3f, 1.41f}, {-0.4f, 1.46f}, {0.2f, 1.43f}, {0.8f, 1.33f}};
    p.plan = {{-2.1f, 0.84f}, {-1.4f, 0.892f}, {-0.2f, 0.90f}, {1.2f, 0.892f}, {2.1f, 0.80f}};
    p.cabin = {{-2.0f, 0.70f}, {-1.2f, 0.765f}, {-0.2f, 0.80f}, {0.7f, 0.785f}, {1.2f, 0.74f}};
    p.shoulder = {{-2.1f, 0.885f}, {-1.2f, 0.875f}, {0.2f, 0.845f}, {1.2f, 0.81f}, {2.1f, 0.74f}};
    p.sill = {{-2.1f, 0.44f}, {-0.9f, 0.40f}, {0.8f, 0.33f}, {2.1f, 0.31f}};
    p.nose = {{0.15f, 0.09f},  {0.28f, 0.012f}, {0.42f, 0.0f},
              {0.58f, 0.014f}, {0.70f, 0.045f}, {0.82f, 0.10f}};
    p.tail = {{0.15f, 0.14f},  {0.30f, 0.03f}, {0.45f, 0.0f}, {0.60f, 0.015f},
              {0.75f, 0.055f}, {1.0f, 0.09f},  {1.1f, 0.12f}};
    p.windscreen = {0.98f, 0.98f, 29, 0.24f};
    p.rearWindow = {-1.98f, 1.04f, 58, 0.16f};
    p.doorFront = 0.72f, p.doorMiddle = -0.28f, p.doorRear = -1.22f;
    p.glassEnd = -1.50f, p.glassEndLean = 0.55f;
    p.headlamp = {{{0.50f, 0.665f},
                   {0.52f, 0.705f},
                   {0.80f, 0.745f},
                   {1.16f, 0.775f},
                   {1.06f, 0.715f},
                   {0.86f, 0.665f}},
                  0.012f};
    p.grille = {{{-0.1f, 0.595f}, {0.46f, 0.62f}, {0.48f, 0.69f}, {-0.1f, 0.70f}}, 0.015f};
    p.intake = {{{-0.1f, 0.27f}, {0.50f, 0.27f}, {0.56f, 0.31f}, {0.46f, 0.43f}, {-0.1f, 0.44f}}, 0.02f};
    p.sideIntake = {{{0.72f, 0.30f}, {0.84f, 0.31f}, {0.86f, 0.50f}, {0.80f, 0.52f}, {0.68f, 0.42f}}, 0.015f};
    p.tailLamp = {{{0.44f, 0.80f},
                   {0.46f, 0.865f},
                   {0.80f, 0.90f},
                   {1.08f, 0.92f},
                   {1.14f, 0.88f},
                   {0.96f, 0.80f},
                   {0.80f, 0.78f}},
                  0.012f};
    return p;
}

} // namespace

const BodyProfile &profileOf(BodyShape) {
    static const BodyProfile profile = hatchback();
    return profile;
}

} // namespace demo::car
