#!/usr/bin/env bash
# Fails when folders under src include each other, directly or by way of others, and names them.
set -euo pipefail
cd "$(dirname "$0")/../src"

grep -rE --include='*.h' --include='*.cpp' '^#include "[a-z0-9]+/' . |
    sed -nE 's|^\./(.*)/[^/]*:#include "(.*)/[^/]*".*|\2 \1|p' | sort -u | tsort >/dev/null || {
    echo "The folders above include each other. Move what both need into a folder below them." >&2
    exit 1
}
