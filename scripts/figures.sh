#!/usr/bin/env bash
# The figures that the product is held to (tests/README.md names them), from the release build at 1920 × 1080.
# The first run after a change of the demo draws its pictures, which takes time and memory: believe the second.
. "$(dirname "$0")/setup.sh"

install "${build_packages[@]}" "${test_packages[@]}"
build release configurator_bench tour_bench

# Each in a process of its own, so that none inherits another's memory.
bench() { build/release/bench/configurator_bench --benchmark_filter="$1" 2>/dev/null; }
tour() {
    TOUR_SIZE=1920x1080 TOUR_DEVICE=$1 build/release/bench/tour_bench --gtest_filter="$2" 2>/dev/null |
        grep -E '^screen|FAILED'
}

say "The program from outside, and its steps"
bench 'LaunchToHome|LeftAlone|StepDrawn|TapToWhole'
bench TwoHundredChanges
say "The main road, which has no web page"
tour desktop 'MainRoad.*'
say "The other screens"
tour desktop '-MainRoad.*'
tour android-tablet '*costs_a_month'
