# Shared by play and check: installs what packages.txt names and this machine lacks, then builds.
# Read with "source"; the caller stands in the project's folder.
set -euo pipefail

fail() {
    echo "$1" >&2
    exit 1
}

install_packages() {
    command -v dpkg-query >/dev/null || fail "This needs Debian 12 or a system like it: packages.txt names what to install by hand."
    local wanted missing
    wanted=$(grep -v '^#' packages.txt)
    # shellcheck disable=SC2086
    missing=$(comm -23 <(sort -u <<<"$wanted") \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' $wanted 2>/dev/null | sed -n 's/^installed //p' | sort -u))
    [ -n "$missing" ] || return 0

    local as_root=()
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || fail "Missing packages, and neither root nor sudo to install them: ${missing//$'\n'/ }"
        as_root=(sudo)
    fi
    echo "Installing ${missing//$'\n'/ }"
    # shellcheck disable=SC2086
    { "${as_root[@]}" apt-get update -qq &&
        "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing; } \
        >/dev/null || fail "The packages could not be installed. The lines above tell why."
}

# build PRESET [TARGET...]
build() {
    local preset=$1 folder=build
    shift
    [ "$preset" = default ] || folder="build-$preset"
    # A copied project must not build the one it was copied from.
    local home
    home=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null || true)
    [ "$home" -ef . ] || rm -rf "$folder"
    [ -f "$folder/build.ninja" ] || cmake --preset "$preset" >/dev/null || fail "The build could not be set up."
    cmake --build "$folder" ${1:+--target "$@"} || fail "The build failed."
}
