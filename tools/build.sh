# For run, test and bench/run: installs what is missing and builds. Quick when nothing is missing and nothing changed.

JOBS=${JOBS:-$(nproc)}  # how many compilers, and how many shards of tests, run side by side

say() { printf '== %s\n' "$*"; }

# need FILE PACKAGE ...: a package whose file is not there is missing.
need() {
    local missing=()
    while [ $# -gt 0 ]; do
        compgen -G "$1" >/dev/null || missing+=("$2")
        shift 2
    done
    [ ${#missing[@]} -gt 0 ] || return 0
    local as_root=() tool
    [ "$(id -u)" = 0 ] || as_root=(sudo)
    for tool in "${as_root[@]}" apt-get; do
        command -v "$tool" >/dev/null && continue
        echo "these Debian packages are missing, and there is no $tool to install them: ${missing[*]}" >&2
        return 1
    done
    say "installing ${missing[*]}"
    "${as_root[@]}" apt-get update -q || true  # one broken source need not matter
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
        apt-get install -q -y --no-install-recommends "${missing[@]}" && return
    echo "could not install ${missing[*]}: the reason stands above" >&2
    return 1
}

# build FOLDER OPTION ...: builds build/FOLDER, from the start when it was configured with other options.
build() {
    local folder=build/$1
    shift
    need /usr/bin/c++ g++ /usr/bin/cmake cmake /usr/bin/ninja ninja-build /usr/bin/ccache ccache \
        /usr/bin/protoc protobuf-compiler /usr/include/google/protobuf/message.h libprotobuf-dev
    if [ ! -f "$folder/build.ninja" ] || [ "$(cat "$folder/options" 2>/dev/null)" != "$*" ]; then
        say "configuring $folder"
        local output
        output=$(cmake --fresh -G Ninja -S . -B "$folder" "$@" 2>&1) || { echo "$output" >&2; return 1; }
        echo "$*" >"$folder/options"
    fi
    say "building $folder"
    local progress=()
    [ -t 1 ] || progress=(--quiet)  # in a log it would take a line for each file
    ninja -C "$folder" -j "$JOBS" "${progress[@]}"
}
