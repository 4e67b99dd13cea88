#pragma once

#include "BodyField.h"
#include "Mesh.h"

namespace demo::car {

// Mirrors, door handles and aerial: what is screwed onto every car's skin.
Mesh makeBodyParts(const BodyProfile &profile, const BodyField &field);

// What stands out of the body where a car has that fitting; empty for those drawn onto the skin.
Mesh makeFitting(Fitting fitting, const BodyProfile &profile, const BodyField &field);

} // namespace demo::car
