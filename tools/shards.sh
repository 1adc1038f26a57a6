# For test: runs a GoogleTest program in JOBS processes side by side, and shows the output of failed tests only.

SHARD_SECONDS=900  # a process that takes longer is taken to hang
# No number from outside may say how much is allocated. A small quarantine keeps a process cheap to copy.
ASAN_DEFAULTS=handle_abort=1:max_allocation_size_mb=512:quarantine_size_mb=32

# judge SHARD STATUS: sorts the tests in SHARD.log into SHARD.passed and SHARD.failed, and prints what the failed ones
# wrote. A bad STATUS without a failed test (a leak, a crash before the first test) counts as a failure of its own.
judge() {
    awk -v shard="$1" -v status="$2" '
        function fail(name) { print name >>(shard ".failed"); printf "---- %s\n%s", name, output; ++failures }
        /\[ RUN      \] /          { test = $NF; output = ""; began = 1; next }
        test && /\[       OK \] /  { print test >>(shard ".passed"); test = output = ""; next }
        test && /\[  SKIPPED \] /  { print test >>(shard ".skipped"); test = output = ""; next }
        test && /\[  FAILED  \] /  { fail(test); test = output = ""; next }
                                   { output = output $0 "\n" }
        END {
            output = output (status == 124 ? "out of time" : "the process ended with status " status) "\n"
            if (test) fail(test)
            else if (!began || (status && !failures)) fail("(outside the tests)")
        }' "$1.log"
}

# run_shard PROGRAM SHARD: runs the tests that the file SHARD names; after a crash, a new process takes the rest.
run_shard() {
    local program=$1 shard=$2 status
    touch "$shard".{passed,failed,skipped}
    while [ -s "$shard" ]; do
        echo "--gtest_filter=$(paste -sd: "$shard")" >"$shard.flags"
        status=0
        UBSAN_OPTIONS=${UBSAN_OPTIONS:-print_stacktrace=1} ASAN_OPTIONS=${ASAN_OPTIONS:-$ASAN_DEFAULTS} \
            timeout --foreground "$SHARD_SECONDS" "$program" --gtest_color=no --gtest_flagfile="$shard.flags" \
            </dev/null >"$shard.log" 2>&1 || status=$?
        judge "$shard" "$status" >>"$shard.report"
        cat "$shard".{passed,failed,skipped} | grep -vxFf - "$shard" >"$shard.rest" || true
        if cmp -s "$shard" "$shard.rest"; then return; fi
        mv "$shard.rest" "$shard"
    done
}

# run_tests PROGRAM FILTER
run_tests() (
    program=$1
    work=$(mktemp -d)
    trap 'rm -rf "$work"' EXIT
    "$program" --gtest_list_tests --gtest_filter="$2" |
        awk '/^[^ ]/ { suite = $1 } /^ / && suite $1 !~ /DISABLED_/ { print suite $1 }' >"$work/tests"
    if [ ! -s "$work/tests" ]; then
        printf 'no test matches %s\n0 passed, 0 failed\n' "$2"
        exit 1
    fi
    split --number="r/$JOBS" --elide-empty-files "$work/tests" "$work/shard-"
    export SHARD_SECONDS ASAN_DEFAULTS
    export -f run_shard judge
    printf '%s\0' "$work"/shard-* | xargs -0 -n 1 -P "$JOBS" bash -c 'run_shard "$@"' shard "$program"

    cat "$work"/*.report
    sed 's/^/skipped: /' "$work"/*.skipped
    sed 's/^/failed: /' "$work"/*.failed
    failed=$(cat "$work"/*.failed | wc -l)
    echo "$(cat "$work"/*.passed | wc -l) passed, $failed failed"
    [ "$failed" = 0 ]
)
