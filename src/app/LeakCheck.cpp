#include "platform/core/KnownLeaks.h"

// Asked for by the sanitizers, in a build that has them.
extern "C" const char *__asan_default_options() { return SANITIZER_OPTIONS; }
extern "C" const char *__lsan_default_options() { return "print_suppressions=0"; }
extern "C" const char *__lsan_default_suppressions() { return KNOWN_LEAKS; }
