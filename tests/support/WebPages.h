#pragma once

#include "platform/core/KnownLeaks.h"

// For one file of each test program that loads pages or films: what the sanitizers must overlook in the
// engines.

extern "C" const char *__asan_default_options() { return SANITIZER_OPTIONS ":new_delete_type_mismatch=0"; }
extern "C" const char *__lsan_default_options() { return "print_suppressions=0"; }
extern "C" const char *__lsan_default_suppressions() {
    return KNOWN_LEAKS "leak:WebEngine\nleak:libudev\nleak:libdbus\n"
                       "leak:libpulse\nleak:libglib\nleak:libgobject\n";
}
