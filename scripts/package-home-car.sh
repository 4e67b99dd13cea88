#!/bin/sh
# Fetches the turntable that home has without a network: the demo's own home car, in both formats.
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
