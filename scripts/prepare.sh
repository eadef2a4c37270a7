# Sourced by ./play and ./test: sees to what the game needs from its system, and builds it.
# Usage: need_packages NAME...

need_packages() {
    command -v dpkg-query >/dev/null || {
        echo "This is no Debian-like system, so nothing is installed. If the game does not start, it wants: $*" >&2
        return 0
    }
    local missing=()
    for name in "$@"; do
        dpkg-query -W -f '${Status}' "$name" 2>/dev/null | grep -q 'ok installed' || missing+=("$name")
    done
    [ ${#missing[@]} -eq 0 ] && return 0

    local root=()
    if [ "$(id -u)" -ne 0 ]; then
        command -v sudo >/dev/null || {
            echo "Please install these packages first: ${missing[*]}" >&2
            return 1
        }
        root=(sudo)
    fi
    echo "Installing ${missing[*]}"
    "${root[@]}" apt-get update -qq
    DEBIAN_FRONTEND=noninteractive "${root[@]}" apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

need_dotnet() {
    command -v dotnet >/dev/null && return 0
    echo "Pawstead needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2
    return 1
}

window_packages=(libgl1 libgl1-mesa-dri libxcursor1 libxi6 libxinerama1 libxrandr2 libasound2)
virtual_packages=(xvfb xauth)

# Korean letters, those with accents, which many a Korean font lacks, and those of Japanese players, unless the system has them.
need_fonts() {
    need_font ko fonts-nanum
    need_font fr fonts-dejavu-core
    case "${LC_ALL:-${LANG:-}}" in ja*) need_font ja fonts-ipafont-gothic ;; esac
}

# Usage: need_font LANGUAGE PACKAGE
# One that only fills the gaps of others has no Latin letters, and is of no use to the game.
need_font() {
    command -v fc-list >/dev/null && [ -n "$(fc-list ":lang=$1" family | grep -v 'Droid Sans Fallback')" ] && return 0
    need_packages "$2"
}

# Runs a command on a screen that nobody sees.
on_virtual_screen() {
    xvfb-run -a -s "-screen 0 1920x1080x24" "$@"
}

# Tells of nothing but what is wrong.
build() {
    local said
    echo "Building. The first time takes some minutes." >&2
    said=$(dotnet build "$@" -c Release -v quiet -nologo) || {
        echo "$said" >&2
        return 1
    }
}
