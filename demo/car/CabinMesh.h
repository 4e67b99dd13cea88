#pragma once

#include "BodyField.h"
#include "Mesh.h"

namespace demo::car {

// Where the cabin's parts stand in one body shape.
struct CabinPlan {
    explicit CabinPlan(const BodyProfile &profile);

    Vec3 hip;           // of the driver, on the car's left
    Vec3 passengerHip;  // further back, which opens the view to the rear
    Vec3 rearHip;       // on the rear bench
    Vec3 steeringWheel; // its middle
    Vec3 screens;       // middle of the wide display
    float raised;       // how much higher its half in the middle of the car stands
    Vec3 dashboard;     // foot of the windscreen
    float floor, tail;  // its height, and where the boot ends
    // The passenger's, upright under the roof. Who looks in first sees what lies 30 degrees below the cube's
    // front: wheel, screens and bonnet, and before them so much of the driver's seat that its cover can be
    // told.
    Vec3 eye;
    static constexpr float LookAcross = 55 * Degree; // to the left of straight ahead
};

Mesh makeCabin(const BodyProfile &profile, const BodyField &field);

// The wheel's own upright plane: x to its right, y up, z towards the driver.
Vec3 onSteeringWheel(const CabinPlan &plan, Vec3 p);
// A front seat's backrest: x sideways from its middle, y up along it, z forward.
Vec3 onBackrest(Vec3 hip, Vec3 p);

} // namespace demo::car
