#!/usr/bin/env bash
# install-test.sh BUILD_FOLDER: installs far from the sources, and opens a link the way a desktop does.
set -euo pipefail
build=$1
sources=$(cd "$(dirname "$0")/../.." && pwd)
work=$(mktemp -d)
trap 'kill $(jobs -p) 2>/dev/null || true; wait; rm -rf "$work"' EXIT
cd "$work"
# Nothing of the user's own is read or left behind.
export HOME=$work TMPDIR=$work
unset "${!XDG_@}"

fail() {
    echo "$*" >&2
    tail -n 40 ./*.log >&2
    exit 1
}
await() { # WORDS LOG
    for _ in $(seq 1200); do
        grep -qs "$1" "$2" && return
        sleep 0.1
    done
    fail "$2 never said \"$1\"."
}

prefix="$work/my programs"
tree="$prefix/lib/corvane-configurator"
entry="$prefix/share/applications/corvane-configurator.desktop"
cmake --install "$build" --prefix "$prefix" >install.log
desktop-file-validate "$entry"
grep -q '^x-scheme-handler/corvane=' "$prefix/share/applications/mimeinfo.cache" || fail "No program takes links."
diff <(ls "$build/lib" | grep engine) <(ls "$tree/lib") || fail "An engine is missing."

"$build/demo/server/demo" --data="$sources" --cache=pictures --delay=0 --with-parent >demo.log &
await "Listening on" demo.log
address=$(sed -n 's/^Listening on //p' demo.log)
sed -i "s|http://127.0.0.1:8080/|$address|" "$tree/packaged/settings-core/xml/config.base.xml"

export QT_QPA_PLATFORM=offscreen
export QT_LOGGING_RULES=configurator.steps.info=true QT_FORCE_STDERR_LOGGING=1
launch() { eval "exec $(sed -n 's/^Exec=//p' "$entry" | sed 's/%u/"$@"/')"; }

launch 2>first.log &
await "b2cHome is ready" first.log
(launch "corvane:?confuri=/c/MIREN/") 2>second.log || fail "The link was not handed to the running program."
await "AirVisualizationModule is ready" first.log
