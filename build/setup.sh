# What the game needs from the machine beside the .NET SDK. Sourced by the scripts; installs when it may, else names it.
need_packages() {
    command -v dpkg >/dev/null 2>&1 || return 0
    local missing=()
    for package in "$@"; do
        dpkg -s "$package" >/dev/null 2>&1 || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return 0
    local as_root=()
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
    command -v dotnet >/dev/null 2>&1 && return 0
    echo "Winding Keep needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2
    exit 1
}

drawing_packages=(libfontconfig1 fontconfig fonts-noto-core)
window_packages=(libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxss1 libxkbcommon0)
