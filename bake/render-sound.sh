#!/bin/bash
# render-sound.sh OUTDIR SCORE.abc: one OGG for each T: title
set -euf -o pipefail
out=$1 src=$2 t=$(mktemp -d); trap 'rm -r "$t"' EXIT
font=$(dpkg -L fluidr3mono-gm-soundfont | grep 'sounds/.*\.sf3$')
get() { sed -n "s/^$1 *//p" "$src"; }
sox() { command sox -R "$@"; }

abc2midi "$src" -o "$t/s.mid" >"$t/log"
if grep -E 'Error|Warning' "$t/log" >&2; then exit 1; fi
fluidsynth -niq -R0 -C0 -g.5 -r44100 -Os24 -Twav -F "$t/s.wav" \
  -osynth.dynamic-sample-loading=1 "$font" "$t/s.mid" >"$t/log"
sox "$t/s.wav" "$t/0.wav" gain -n -1
n=0 mix=(-v.3 "$t/0.wav")
while read -r db synth; do
  n=${#mix[@]}
  sox -r44100 -n -c2 -b24 "$t/$n.wav" $synth gain -n "$db"
  mix+=(-v.3 "$t/$n.wav")
done < <(get %%layer)
if ((n)); then mix=(-m "${mix[@]}"); fi

loop=$(get %%loop)
if [ "$loop" ]; then  # what rings past the end sounds at the start
  sox "${mix[@]}" -b24 "$t/long.wav" $(get %%mix)
  sox -m -v1 "$t/long.wav" -v1 "|sox $t/long.wav -p trim $loop" "$t/end.wav" trim 0 "$loop"
else
  sox "${mix[@]}" -b24 "$t/end.wav" remix - $(get %%mix)
fi
get T: | while read -r name; do sox "$t/end.wav" -C2 "$out/$name.ogg"; done
