#pragma once

#include "platform/core/KnownLeaks.h"

// For one file of each test program that loads pages or films: what the sanitizers must overlook in the
// engines. main.cpp hands it on.

extern "C" const char *sanitizerOptionsOfEngines() { return SANITIZER_OPTIONS ":new_delete_type_mismatch=0"; }
extern "C" const char *knownLeaksOfEngines() {
    return KNOWN_LEAKS "leak:WebEngine\nleak:libudev\nleak:libdbus\n"
                       "leak:libpulse\nleak:libglib\nleak:libgobject\n";
}
