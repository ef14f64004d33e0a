# Installs the few system libraries that the game needs and this machine lacks. Sourced by play and test.
# .NET itself needs ICU, so this runs before the first call of dotnet.
need_system_libraries() {
    command -v dotnet > /dev/null || { echo "Sprigchest needs the .NET 10 SDK: https://dot.net" >&2; exit 1; }
    [ "$(uname -s)" = Linux ] || return 0
    local known missing=""
    known=$(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p) || return 0 # without a list there is nothing to look up
    case "$known" in *libicuuc.so*) ;; *) missing="$missing ^libicu[0-9]+$" ;; esac
    case "$known" in *libGL.so.1*) ;; *) missing="$missing libgl1" ;; esac
    case "$known" in *libEGL.so.1*) ;; *) missing="$missing libegl1" ;; esac
    ls /usr/lib/*/dri/*_dri.so > /dev/null 2>&1 || ls /usr/lib64/dri/*_dri.so > /dev/null 2>&1 || missing="$missing libgl1-mesa-dri"
    [ -n "$missing" ] || return 0
    if ! command -v apt-get > /dev/null; then
        echo "Please install these libraries first (OpenGL, EGL, ICU):$missing" >&2
        exit 1
    fi
    local root=""
    [ "$(id -u)" = 0 ] || root=sudo
    echo "Installing system libraries:$missing"
    # shellcheck disable=SC2086
    $root apt-get update -qq && $root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq $missing > /dev/null ||
        { echo "Please install these packages yourself:$missing" >&2; exit 1; }
}

# MSBuild would take these of the shell's for its own properties.
unset PLATFORM VERSION
