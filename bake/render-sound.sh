#!/bin/bash
# render-sound.sh OUTDIR SCORE.abc: plays a score and writes an OGG for each of its titles. Beside the notes it knows:
#   %%layer DB EFFECTS   adds a sound that sox makes, with its peak at that level
#   %%mix EFFECTS        what sox does to the whole
#   %%loop SECONDS       for music: what still rings at the end goes on at the beginning
#   %%steps N N N        how many semitones each title is higher than written
set -euf -o pipefail
out=$1 score=$2 t=$(mktemp -d)
trap 'rm -r "$t"' EXIT
font=$(dpkg -L fluidr3mono-gm-soundfont | grep 'sounds/.*\.sf3$') # fluidsynth would quietly take another
get() { sed -n "s/^$1 *//p" "$score"; }
sox() { command sox -R "$@"; } # the same bytes every time

play_notes() {
    sed "/^K:/a %%MIDI transpose $1" "$score" >"$t/score.abc"
    abc2midi "$t/score.abc" -o "$t/notes.mid" >"$t/log"
    if grep -E 'Error|Warning' "$t/log" >&2; then exit 1; fi
    fluidsynth -niq -R0 -C0 -g.5 -r44100 -Os24 -Twav -F "$t/notes.wav" \
        -osynth.dynamic-sample-loading=1 "$font" "$t/notes.mid" >"$t/log"
    sox "$t/notes.wav" "$t/0.wav" gain -n -1
}

mix_layers() {
    local n=0 parts=(-v.3 "$t/0.wav")
    while read -r db synth; do
        n=$((n + 1))
        sox -r44100 -n -c2 -b24 "$t/$n.wav" $synth gain -n "$db"
        parts+=(-v.3 "$t/$n.wav")
    done < <(get %%layer)
    if ((n)); then parts=(-m "${parts[@]}"); fi

    local loop=$(get %%loop)
    if [ "$loop" ]; then
        sox "${parts[@]}" -b24 "$t/long.wav" $(get %%mix)
        sox -m -v1 "$t/long.wav" -v1 "|sox $t/long.wav -p trim $loop" "$t/end.wav" trim 0 "$loop"
    else
        sox "${parts[@]}" -b24 "$t/end.wav" remix - $(get %%mix)
    fi
}

steps=($(get %%steps))
mapfile -t names < <(get T:)
for i in "${!names[@]}"; do
    if ((i == 0 || ${#steps[@]})); then
        play_notes "${steps[i]:-0}"
        mix_layers
        sox "$t/end.wav" -C2 "$t/end.ogg"
    fi
    cp "$t/end.ogg" "$out/${names[i]}.ogg"
done
