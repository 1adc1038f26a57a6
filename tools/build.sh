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
    say "installing ${missing[*]}"
    local as_root=()
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || { echo "these packages are missing, and there is no sudo to install them: ${missing[*]}" >&2; return 1; }
        as_root=(sudo)
    fi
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
        cmake -G Ninja -S . -B "$folder" "$@" >"/tmp/configure.$$" || { cat "/tmp/configure.$$"; rm "/tmp/configure.$$"; return 1; }
        rm "/tmp/configure.$$"
    fi
    say "building $folder"
    ninja -C "$folder"
}
