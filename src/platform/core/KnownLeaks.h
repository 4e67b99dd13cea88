#pragma once

// What the leak check is to overlook in every sanitized program, since the memory is not ours to free:
// - the font library's match for a letter that our fonts lack (the small 2 of CO₂);
// - the worker of a request that is under way when the process ends, whose thread Qt ends before it.
#define KNOWN_LEAKS "leak:fontconfig\nleak:libQt6Network\n"
