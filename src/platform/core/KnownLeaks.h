#pragma once

// The leak check misreads what GCC 12 notes of the plug-ins' thread-local storage, and at times crashes on
// it.
#define SANITIZER_OPTIONS "intercept_tls_get_addr=0"

// What the leak check is to overlook in every sanitized program, since the memory is not ours to free:
// - the font library's match for a letter that our fonts lack (the small 2 of CO₂);
// - the worker of a request that is under way when the process ends, whose thread Qt ends before it.
// The worker has no name of its own, so this also hides what we allocate in the first calls below a reply's
// signal, as far as a delegate's result handler; commands are checked. After a change there, run its tests
// once without libQt6Network.
#define KNOWN_LEAKS "leak:fontconfig\nleak:libQt6Network\n"
