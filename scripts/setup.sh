# Shared by ./run and ./test: installs what is missing, configures and builds.

set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

say() { printf '\033[1m%s\033[0m\n' "$*"; }
fail() {
    printf '\n%s\n' "$*" >&2
    exit 1
}

build_packages=(clang lld cmake ninja-build ccache qt6-base-dev qt6-svg-dev libgl-dev qt6-image-formats-plugins
    fonts-open-sans fonts-noto-color-emoji qt6-webengine-dev qml6-module-qtwebengine qml6-module-qtqml-workerscript
    qt6-multimedia-dev gstreamer1.0-plugins-good gstreamer1.0-libav libswscale-dev desktop-file-utils)
test_packages=(clang-format libclang-rt-dev llvm libgtest-dev libgmock-dev libbenchmark-dev xvfb xauth
    qt6-qpa-plugins libgl1-mesa-dri)

# install PACKAGE…: touches the network only when one of them is missing.
install() {
    local missing=() package
    for package in "$@"; do
        dpkg-query -W -f '${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return
    command -v apt-get >/dev/null || fail "This needs Debian's packages: ${missing[*]}"
    local root=()
    if [ "$(id -u)" -ne 0 ]; then
        command -v sudo >/dev/null || fail "Please install as root: apt-get install ${missing[*]}"
        root=(sudo)
    fi
    say "Installing ${missing[*]}"
    "${root[@]}" apt-get update -q >/dev/null || fail "apt-get update failed: is this machine online?"
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -q --no-install-recommends "${missing[@]}" \
        >/dev/null || fail "apt-get could not install ${missing[*]}"
}

# build PRESET [TARGET…]
build() {
    local preset=$1
    shift
    say "Building (the first time takes some minutes)"
    mkdir -p "build/$preset"
    cmake --preset "$preset" >"build/$preset/configure.log" 2>&1 ||
        fail "CMake could not configure the build: see build/$preset/configure.log"
    ninja -C "build/$preset" "$@" || fail "The build failed: the compiler's message stands above."
}
