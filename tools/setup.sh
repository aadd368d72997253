# What ./play and ./test share: the packages they need, the build, the content and a screen.
# Sourced from the project's root; says in a line what it does whenever that takes longer than a moment.
# Nothing but a plain shell and the tools that Linux and macOS have alike, outside of what installs Debian's packages.

# Invariant: the SDK itself gives up on a machine without ICU, which the game does not need.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false

say() { printf '> %s\n' "$*"; }

stop() {
    printf '%s\n' "$*" >&2
    exit 1
}

# What is finished starts from anywhere, also from a folder that belongs to somebody else.
may_build() {
    mkdir -p build 2> /dev/null || true
    [ -w build/. ] || stop "Tavro is built in its own folder, and you may not write into $PWD/build. Copy the game to a folder of your own and start it there."
}

# Services and containers may run without a home; .NET and NuGet need one.
if [ ! -w "${HOME:-/nowhere}" ]; then
    may_build
    export HOME="$PWD/build/home"
    mkdir -p "$HOME"
fi

# Looks in the package list itself, which is quicker than asking apt. Systems without it have other names for all of this.
missing() {
    [ -r /var/lib/dpkg/status ] || return 0
    local installed
    # It also fails when it knows one of them not at all, and tells the others all the same.
    installed=$(dpkg-query -W -f='${Package} ${db:Status-Status}\n' "$@" 2>/dev/null) || true
    for package in "$@"; do
        echo "$installed" | grep -q "^$package installed" || printf ' %s' "$package"
    done
}

install() {
    local root=""
    if [ "$(id -u)" != 0 ]; then
        command -v sudo > /dev/null || return 1
        root=sudo
        [ -t 0 ] || root="sudo -n"
    fi
    {
        $root apt-get update -qq &&
            $root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "$@"
    } < /dev/null > build/install.log 2>&1
}

packages() { echo "$(! has_screen || echo screen) $(cat /var/lib/dpkg/status tools/setup.sh 2> /dev/null | cksum)"; }

# Looks again only when packages came or went, or this file names others. ca-certificates brings the encryption that NuGet needs.
need_packages() {
    local needed fonts
    changed packages "$(packages)" || return 0
    may_build
    needed=$(missing ca-certificates libgl1 libgl1-mesa-dri libfontconfig1 $(has_screen || echo xvfb))
    fonts=$(missing fonts-noto-core fonts-noto-cjk fonts-noto-color-emoji)
    if [ -n "$needed$fonts" ]; then
        say "Installing$needed$fonts"
        if ! install $needed $fonts; then
            needed=$(missing $needed)
            [ -z "$needed" ] || stop "That did not work (build/install.log says why). Please install by hand: apt-get install$needed$fonts"
            say "That did not work, so some languages may show empty boxes. By hand: apt-get install$fonts"
        fi
    fi
    packages > build/packages.mark
}

need_tools() {
    command -v dotnet > /dev/null ||
        stop "The .NET SDK 10 is missing. Install it (https://dotnet.microsoft.com/download) and start this again."
    need_packages
}

# Only Linux can be without one, and says so in these two.
has_screen() { [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; }

# Every file with its checksum: any change, also a removed or renamed file, gives another mark.
mark() { find "$@" \( -name bin -o -name obj \) -prune -o -type f -exec cksum {} + | LC_ALL=C sort | cksum; }

changed() { [ "$(cat "build/$1.mark" 2> /dev/null)" != "$2" ]; }

# What was made counts as well as what it was made of: somebody else may have built from other sources since, or cleaned up.
programs() { cksum src/Desktop/bin/Release/*/Tavro*.dll src/Developer/bin/Release/*/Tavro*.dll tools/Baker/bin/Release/*/Tavro*.dll 2> /dev/null | cksum; }
baked() { { cat build/content/.ledger; ls -lR build/content; } 2> /dev/null | cksum; }

# build NAME PROJECT...: nothing happens when nothing has changed since the last time.
build() {
    local name="$1" now
    shift
    now=$(mark src tools tests bench Directory.* Tavro.slnx global.json)
    changed "$name" "$now $(programs)" && changed all "$now $(programs)" || return 0
    may_build
    dotnet --version > /dev/null 2>&1 ||
        stop "This needs the .NET SDK 10; here is only: $(cd / && dotnet --list-sdks | tr '\n' ' ')"
    [ -e "build/$name.mark" ] && say "Building what has changed" || say "Building; the first time takes a minute or two"
    : > "build/$name.mark"
    for project in "$@"; do
        # The compiler's server outlives this script: it must not hold its output.
        dotnet build "$project" -m:2 -c Release -v quiet -clp:NoSummary > build/build.log 2>&1 || {
            grep -E ': (error|warning) ' build/build.log | sort -u | head -n 20 >&2 || true
            stop "The build failed; build/build.log has all of it."
        }
    done
    echo "$now $(programs)" > "build/$name.mark"
}

bake() {
    local now
    now=$(mark content tools/Baker src)
    changed content "$now $(baked)" || return 0
    may_build
    say "Preparing pictures, sounds and texts"
    dotnet tools/Baker/bin/Release/net10.0/Tavro.Baker.dll || {
        # The system itself ends what takes more memory than there is.
        [ $? -lt 128 ] || stop "That was ended from outside, most likely for lack of memory: it takes up to 1.5 GB. The next start goes on from there."
        stop "The content could not be prepared, see above."
    }
    echo "$now $(baked)" > build/content.mark
}

# Opens a virtual screen under a free number of its own where there is none.
need_screen() {
    has_screen && return 0
    local told why waited=0
    told=$(mktemp) why=$(mktemp)
    Xvfb -displayfd 1 -screen 0 1920x1080x24 -nolisten tcp > "$told" 2> "$why" &
    screen=$!
    while [ ! -s "$told" ] && [ $((waited += 1)) -le 400 ] && kill -0 "$screen" 2> /dev/null; do sleep .05; done
    DISPLAY=":$(cat "$told")"
    [ "$DISPLAY" != : ] || stop "No virtual screen could be opened: $(cat "$why")"
    rm "$told" "$why"
    export DISPLAY
}

# One start builds at a time. The link names its process, so that a start that was killed holds nobody up.
take_turn() {
    local told="" misses=0 holder
    until ln -s "$$" "$turn" 2> /dev/null; do
        if ! holder=$(readlink "$turn"); then
            # It has just gone, or this disk knows no links and nobody can take turns.
            [ $((misses += 1)) -lt 3 ] && continue || return 0
        fi
        # A container gives the same numbers to its processes each time it is started.
        if [ "$holder" = "$$" ] || ! kill -0 "$holder" 2> /dev/null; then rm -f "$turn"; continue; fi
        [ -n "$told" ] || say "Another start (process $holder) is building; waiting for it. If that is none, remove build/turn"
        told=yes
        sleep .2
    done
}

end_turn() { [ "$(readlink "$turn")" != "$$" ] || rm -f "$turn"; }

turn=$PWD/build/turn
screen=""
trap 'end_turn; [ -z "$screen" ] || kill "$screen" 2> /dev/null || true' EXIT
trap 'exit 130' INT TERM
