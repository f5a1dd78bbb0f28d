# One line for each step. What a step prints is shown only when it fails.
step() {
    local log status=0
    echo "$1"
    log=$(mktemp)
    "${@:2}" >"$log" 2>&1 </dev/null || status=$?
    if ((status)); then cat "$log" >&2; fi
    rm "$log"
    return "$status"
}
