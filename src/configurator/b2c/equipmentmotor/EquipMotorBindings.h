#pragma once

namespace b2c {

// The first step of a configuration: the choice of an equipment level and a motor.
void bindEquipMotor(Context &root);

} // namespace b2c
