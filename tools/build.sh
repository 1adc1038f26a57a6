# For run, test and bench/run: installs what is missing and builds. Quick when nothing is missing and nothing changed.

say() { printf '== %s\n' "$*"; }

# need FILE PACKAGE ...: a package whose file is not there is missing.
need() {
    local missing=()
    while [ $# -gt 0 ]; do
        compgen -G "$1" >/dev/null || missing+=("$2")
        shift 2
    done
    [ ${#missing[@]} -gt 0 ] || return 0
    local as_root=()
    if [ "$(id -u)" != 0 ]; then
        as_root=(sudo)
        if ! command -v sudo >/dev/null; then
            echo "packages are missing, and there is no sudo; as root: apt-get install ${missing[*]}" >&2
            return 1
        fi
    fi
    say "installing ${missing[*]}"
    "${as_root[@]}" apt-get update -q
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -q -y --no-install-recommends "${missing[@]}"
}

# build FOLDER OPTION ...: configures build/FOLDER once and builds it with all cores.
build() {
    local folder=build/$1
    shift
    need /usr/bin/c++ g++ /usr/bin/cmake cmake /usr/bin/ninja ninja-build /usr/bin/protoc protobuf-compiler \
        /usr/include/google/protobuf/message.h libprotobuf-dev
    if [ ! -f "$folder/build.ninja" ]; then
        say "configuring $folder"
        local output
        output=$(cmake -G Ninja -S . -B "$folder" "$@" 2>&1) || { echo "$output"; return 1; }
    fi
    say "building $folder"
    ninja -C "$folder"
}
