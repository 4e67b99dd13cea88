#pragma once

// What every test can count on, precompiled.

#include <gtest/gtest.h>

#include "configurator/Prelude.h"

// Else a failure shows a text as its bytes.
inline void PrintTo(const QString &text, std::ostream *out) { *out << '"' << text.toStdString() << '"'; }
