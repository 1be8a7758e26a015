#!/bin/bash
# make.sh [SOUNDFONT]: renders every effect, jingle and tune into the folder above, as OGG.
# Needs: dotnet, fluidsynth, fluid-soundfont-gm, sox, libsox-fmt-all, vorbis-tools
set -e
font=$(realpath "${1:-/usr/share/sounds/sf2/FluidR3_GM.sf2}") # where Debian's fluid-soundfont-gm puts it
cd "$(dirname "$0")"
work=$(mktemp -d); trap 'rm -rf "$work"' EXIT
dotnet build -c Release -o "$work/bin" -v q --nologo -p:BaseIntermediateOutputPath="$work/obj/"
audio="dotnet $work/bin/audio.dll"; out=$work/out
$audio "$out"
for midi in "$out"/*.mid; do
  n=${midi%.mid}
  fluidsynth -ni -q -g 0.6 -r 44100 -T wav -F "$n.raw" "$font" "$midi" >/dev/null 2>&1
  if [[ -f $n.seconds ]]; then
    $audio loop "$n.raw" "$n.loop.raw" "$(cat "$n.seconds")"
    sox -q -t wav "$n.loop.raw" "$n.wav" gain -n -3
  else
    sox -q -t wav "$n.raw" -c 1 "$n.wav" reverse silence 1 0.01 0.2% fade t 0.05 reverse gain -n -3
  fi
done
for wav in "$out"/*.wav; do
  n=$(basename "$wav" .wav); [[ $n == music-* ]] && quality=0 || quality=4
  oggenc -Q -q $quality -o "../$n.ogg" "$wav"
done
