#pragma once

namespace b2cphone {

// The busy sign stands in the band that the centre column leaves free at the left, near the bottom.
void placeGlobalLoader();

} // namespace b2cphone
