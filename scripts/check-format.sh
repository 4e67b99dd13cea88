#!/usr/bin/env bash
# Names the source files that differ from .clang-format, and fails when there are any. `clang-format -i` mends them.
cd "$(dirname "$0")/.." && clang-format --version >/dev/null || exit

! find src demo tests bench -name '*.h' -o -name '*.cpp' | xargs -P "$(nproc)" -n 40 clang-format --dry-run -Werror 2>&1 |
    grep -oE '(src|demo|tests|bench)/[^: ]+\.(h|cpp)' | sort -u | grep .
