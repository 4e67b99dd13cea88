#pragma once

namespace b2c {

void bindWebPopin(Context &root);

} // namespace b2c
