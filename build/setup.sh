# Functions for the scripts: find the .NET SDK, install missing packages (or name them, without the rights to install), and build.
missing_packages() {
    command -v dpkg-query >/dev/null 2>&1 || return 0
    local package
    for package in "$@"; do
        [ "$(dpkg-query -W -f '${db:Status-Status}' "$package" 2>/dev/null)" = installed ] || printf '%s ' "$package"
    done
}

need_packages() {
    local missing as_root=()
    read -ra missing <<< "$(missing_packages "$@")"
    [ ${#missing[@]} -eq 0 ] && return 0
    if [ "$(id -u)" -ne 0 ]; then
        if sudo -n true 2>/dev/null; then as_root=(sudo -n); else
            echo "Please install: sudo apt-get install ${missing[*]}" >&2
            return 1
        fi
    fi
    echo "Installing ${missing[*]} ..." >&2
    "${as_root[@]}" apt-get update -qq >/dev/null 2>&1 || true
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq "${missing[@]}" >/dev/null 2>&1 && return 0
    echo "Could not install: ${missing[*]}" >&2
    return 1
}

need_dotnet() {
    # The install script of .NET puts it there, but adds it to PATH only in the terminal in which it ran.
    command -v dotnet >/dev/null 2>&1 || PATH=$PATH:$HOME/.dotnet
    local sdk
    sdk=$(dotnet --list-sdks 2>/dev/null | grep '^10\.' | tail -1) || true
    if [ -z "$sdk" ]; then
        echo "Winding Keep needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2
        exit 1
    fi
    # The built game looks for .NET here, not in PATH.
    sdk=${sdk#*[}
    export DOTNET_ROOT=${sdk%/sdk]}
    # The game doesn't need the ICU library, which may be missing. ./test reads the output of "dotnet test", so that must be in English.
    export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 DOTNET_CLI_UI_LANGUAGE=en DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1
}

# Two builds at once would delete each other's files. The second one waits, and then has little left to do.
begin_build() {
    command -v flock >/dev/null 2>&1 || return 0
    exec 9<.
    flock -n 9 && return
    echo "Another build is running in this folder. Waiting for it ..." >&2
    flock 9 || true
}

# Prints a line every 15 seconds, because a build prints nothing by itself. Runs beside it, until it is killed or the script has ended.
show_life() {
    local seconds=0 every=15
    # The last "sleep" outlives the build. Its output is closed, so that nobody who reads the script's output waits for it.
    while sleep "$every" >/dev/null 2>&1 && kill -0 $$ 2>/dev/null; do
        echo "... still building, $((seconds += every)) seconds"
    done
}

# Runs a build command. Its servers may outlive it, so they must not inherit the lock (9<&-).
build() {
    show_life 9<&- &
    local life=$! failed=0
    "$@" 9<&- || failed=1
    kill "$life" 2>/dev/null || true
    wait "$life" 2>/dev/null || true
    [ $failed = 0 ] && return
    echo "Winding Keep could not be built; see the error above. The first build needs internet access, 2 GB of disk space and write access to this folder." >&2
    exit 1
}

end_build() { exec 9<&-; }

drawing_packages=(libfontconfig1 fontconfig fonts-noto-core)
window_packages=(libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxss1 libxkbcommon0)
