#!/usr/bin/env bash
# Which screens look different since a change? The tests leave a picture of each.
#   scripts/looks.sh keep    after ./test, before the change: keeps its pictures
#   scripts/looks.sh         after ./test with the change: names the screens that differ, most first, and lays them
#                            side by side, before | now, on sheets
# It fails nothing. Pictures that come late and turning rings differ from run to run.
. "$(dirname "$0")/setup.sh"

export now=build/test/pictures before=build/looks/before pairs=build/looks/pairs
[ -d "$now" ] || fail "There are no pictures yet: ./test makes them."
if [ "${1:-}" = keep ]; then
    rm -rf "$before"
    mkdir -p build/looks
    cp -r "$now" "$before"
    exit
fi
[ -d "$before" ] || fail "There is nothing to compare with: ./test and scripts/looks.sh keep go before the change."
install imagemagick

# Prints how much of a screen differs, and lays the two side by side in a file whose name sorts by that.
compare_screen() {
    local old="$before/$1" new="$now/$1" points
    [ -e "$old" ] || { echo " new  $1"; return; }
    [ -e "$new" ] || { echo "gone  $1"; return; }
    points=$(convert "$old" "$new" -resize '320x320!' -metric AE -fuzz 9% -compare -format '%[distortion]' info:)
    points=$(printf %.0f "$points")
    [ "$points" -ge 400 ] || return 0 # of 102,400
    printf '%3d%%  %s\n' $((points / 1024)) "$1"
    convert "$old" "$new" -resize 900x +append -gravity north -background white -splice 0x24 -pointsize 16 \
        -annotate +0+3 "$1" "$pairs/$(printf %06d $((102400 - points)))-${1//\//_}.jpg"
}
export -f compare_screen

rm -rf "$pairs" build/looks/sheet-*
mkdir -p "$pairs"
(cd "$before" && find . -name '*.png'; cd "$OLDPWD/$now" && find . -name '*.png') | cut -c3- | sort -u |
    xargs -P "$(nproc)" -I{} bash -c 'compare_screen {}' | sort -rn

ls "$pairs" | xargs -r -n 3 | nl -w 2 -n rz | while read -r number three; do
    (cd "$pairs" && convert $three -append "../sheet-$number.jpg")
done
say "They stand side by side on $(ls build/looks | grep -c sheet-) sheets in build/looks"
