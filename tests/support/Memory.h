#pragma once

#include <cstddef>

#include <malloc.h>

#if defined(__SANITIZE_ADDRESS__)
#define HEAP_IS_SANITIZED
#elif defined(__has_feature) // Clang's way to say so
#if __has_feature(address_sanitizer)
#define HEAP_IS_SANITIZED
#endif
#endif

#ifdef HEAP_IS_SANITIZED
extern "C" size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace support {

// What the program holds on the heap now.
inline size_t allocatedBytes() {
#ifdef HEAP_IS_SANITIZED
    return __sanitizer_get_current_allocated_bytes();
#else
    const auto heap = mallinfo2();
    return heap.uordblks + heap.hblkhd; // large blocks are mapped one by one
#endif
}

} // namespace support
