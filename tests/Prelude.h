#pragma once

// What every test can count on, precompiled.

#include <gtest/gtest.h>

#include "configurator/Prelude.h"
