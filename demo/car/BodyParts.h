#pragma once

#include "BodyField.h"
#include "Mesh.h"

namespace demo::car {

// Mirrors, door handles, roof rails and aerial: what is screwed onto the skin.
Mesh makeBodyParts(const BodyProfile &profile, const BodyField &field);

} // namespace demo::car
