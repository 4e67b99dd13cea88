#pragma once

#include "BodyField.h"
#include "Mesh.h"

namespace demo::car {

// Mirrors, door handles, roof rails and aerial: what is screwed onto the skin.
Mesh makeBodyParts(const BodyProfile &profile, const BodyField &field);

// Where a door's handle sits on the left side.
Vec3 handlePlace(const BodyProfile &profile, bool rearDoor);

} // namespace demo::car
