#!/bin/sh
# Draws the home car anew where it comes with the application: the turntable that home has without a network,
# and the splash pictures, whose ground and emblem stay. Needs ImageMagick.
#     scripts/package-home-car.sh http://127.0.0.1:PORT     (the address of a running demo server)
set -eu
server=$1
cd "$(dirname "$0")/.."
car=$(sed -n 's/.*"home": "\(.*\)".*/\1/p' demo/catalogue/maker.json)

for format in 1024x768:EXT1024 1280x800:EXT1280X800; do
    number=0
    for address in $(curl -fsS "$server/zorvik/api/visu/uri/scene?uri=$car&profile=${format#*:}" | grep -o 'http[^"]*'); do
        number=$((number + 1))
        curl -fsS -o "packaged/images/visualization/external/size${format%:*}/image_$number.jpg" "$address"
    done
    [ "$number" -eq 24 ]
done

drawn=$(mktemp)
trap 'rm -f "$drawn"' EXIT
for picture in packaged/images/splash/*.jpg; do
    width=$(identify -format %w "$picture")
    height=$(identify -format %h "$picture")
    curl -fsS -o "$drawn" "$server/ImageFromBookmark?configuration=$car&width=$((width * 5 / 6))&height=$((width * 25 / 48))&imageFormat=png&bookmarkSet=TOURNETTE&bookmark=Ext_17"
    # The left edge shows the ground alone, the upper third the emblem.
    convert "$picture" \( +clone -crop "8x$height+0+0" +repage -scale "1x$height!" -scale "${width}x$height!" \) \
        \( -clone 0 -crop "${width}x$((height / 3))+0+0" +repage \) -delete 0 -composite \
        "$drawn" -gravity center -geometry "+0+$((height / 10))" -composite -quality 90 "$picture"
done
