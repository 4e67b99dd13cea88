#pragma once

#include "CarPictures.h"
#include "Curve.h"
#include "Outline.h"

namespace demo::car {

// A pane seen from the side: it leans by angle (degrees from the horizontal) through a point, and bows
// towards the middle of the car.
struct Pane {
    float x, z, angle, bow;
};

enum class GrilleStyle { Bars, Mesh, Closed };

// How the seats are sewn.
enum class Quilting { Across, Along, Diamonds, Stripes };

// What tells one model's cabin from another's.
struct CabinStyle {
    Quilting quilting = Quilting::Across;
    QColor lower = QColor(0xB1, 0xAC, 0xA5); // dashboard and doors below their decor strips
    int feet = 2;                            // spokes of the steering wheel that point down
    bool oneDisplay = true;                  // or the middle one stands by itself, a little higher
    bool painted = false;                    // the dashboard's face has the body's colour
};

// One body shape as a designer's three-view drawing, in metres. Curves over x run from tail to nose (the
// middle of the car is 0), curves over z from the ground up.
struct BodyProfile {
    float length, width, height;
    float wheelbase, frontOverhang, wheelRadius, clearance;

    Curve deck;     // height of the bonnet, the waist and the boot lid on the centre line
    Curve roof;     // height of the roof on the centre line
    Curve plan;     // half width at its widest
    Curve cabin;    // half width of the cabin at waist height
    Curve shoulder; // height of the crease along the side
    Curve sill;     // height of the lower crease
    Curve nose;     // how far the front stands back, by height
    Curve tail;     // the same behind

    Pane windscreen, rearWindow;
    float tumblehome = 20; // degrees by which the side windows lean in
    float brow = 0.045f;   // between their upper edge and the roof's

    float doorFront, doorMiddle, doorRear; // shut lines at waist height
    float glassEnd, glassEndLean;          // rear end of the side windows, and its lean (metres a metre)
    bool rearDoors = true;

    // Drawn on the front and rear as if unrolled: x runs from the middle outwards and round the corner.
    Outline headlamp, tailLamp, grille, intake, sideIntake;
    GrilleStyle grilleStyle = GrilleStyle::Bars;
    float emblem = 0.66f;    // its height in front
    float rearPlate = 0.70f; // height of the number plate behind
    float spoiler = 0.08f;   // how far the roof runs on over the rear window
    float cladding = 0;      // height of the black band round sill and arches, 0 for none
    CabinStyle inside;

    float frontAxle() const { return length / 2 - frontOverhang; }
    float rearAxle() const { return frontAxle() - wheelbase; }
    float archRadius() const { return wheelRadius + 0.034f; }
    // Where the roof meets the windscreen and the rear window.
    float roofFront() const { return meetRoof(windscreen, 1); }
    float roofRear() const { return meetRoof(rearWindow, -1); }

private:
    float meetRoof(const Pane &pane, float forward) const;
};

const BodyProfile &profileOf(BodyShape shape);

} // namespace demo::car
