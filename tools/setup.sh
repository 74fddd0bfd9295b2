# What ./run, ./test and bench/run have in common. To be sourced.

set -euo pipefail
root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

# missing_packages LIST: those Debian packages of the file LIST that are not installed.
missing_packages() {
    local present
    present=$(dpkg-query --show --showformat '${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p')
    grep -v -x -F -e "$present" -e '' "$1" || true
}

# install_packages LIST: installs what is missing.
install_packages() {
    local missing as_root=()
    missing=$(missing_packages "$1")
    [ -n "$missing" ] || return 0

    echo "Installing:" $missing >&2
    [ "$(id -u)" = 0 ] || as_root=(sudo)
    [ -n "${lists_are_new:-}" ] || "${as_root[@]}" apt-get update -qq >&2
    lists_are_new=yes
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >&2
}

# All clones of one user keep their rendered pictures in one folder, so that each is made once.
share_art_cache() {
    local common=${XDG_CACHE_HOME:-${HOME:-$root/build}/.cache}/ovri/art
    mkdir -p "$common" "$root/build"
    [ -e "$root/build/art-cache" ] || ln -sfn "$common" "$root/build/art-cache"
}

# configure FOLDER [CMAKE OPTION]...: does nothing where the folder is configured.
configure() {
    local folder=$1
    shift
    [ -f "$folder/build.ninja" ] || cmake -S "$root" -B "$folder" -G Ninja --log-level=WARNING "$@" >&2
    # Programs look for the content beside them, and one set serves all builds.
    [ "$folder" -ef "$root/build" ] || ln -sfn "$root/build/content" "$folder/content"
    share_art_cache
}

# Makes all that the programs load: pictures, sounds and tables.
make_content() {
    install_packages "$root/art/packages"
    exec "$root/art/make" >&2
}

# build FOLDER TARGET...: the programs, and beside them the content, which leaves some cores idle.
build() {
    local folder=$1 art
    shift
    make_content &
    art=$!
    if ! ninja -C "$folder" "$@" >&2; then
        kill "$art" 2>/dev/null || true
        return 1
    fi
    wait "$art"
}

# The landscapes need few packages and much time: on a new machine they are begun while the others are installed.
if [ -n "$(missing_packages "$root/art/scene/packages")" ]; then
    install_packages "$root/art/scene/packages"
    share_art_cache
    "$root/art/make" scene >&2 &
fi
install_packages "$root/tools/packages"
