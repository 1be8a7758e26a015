# Sourced by play, test and .ci/run.

# The SDK works without these, and a bare system lacks what they ask for.
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_SKIP_FIRST_TIME_EXPERIENCE=1
ldconfig -p 2>/dev/null | grep -q libicuuc || export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

# need WHAT:PACKAGE ...  installs the Debian package of each library (lib….so.N) or command that isn't there.
need() {
  local item what missing=()
  for item in "$@"; do
    what=${item%%:*}
    case $what in
      lib*.so.*) ldconfig -p | grep -q "$what" || missing+=("${item##*:}") ;;
      *) command -v "$what" >/dev/null || missing+=("${item##*:}") ;;
    esac
  done
  [ ${#missing[@]} = 0 ] && return

  local root=()
  [ "$(id -u)" = 0 ] || root=(sudo)
  if ! command -v apt-get >/dev/null || { [ ${#root[@]} = 1 ] && ! command -v sudo >/dev/null; }; then
    echo "Missing on this system, please install: ${missing[*]}" >&2
    exit 1
  fi
  echo "Installing what this system lacks: ${missing[*]}"
  # Newer Debian releases renamed some libraries.
  local i
  "${root[@]}" apt-get update -qq
  for i in "${!missing[@]}"; do
    apt-cache show "${missing[i]}t64" >/dev/null 2>&1 && missing[i]+=t64
  done
  "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null || exit 1
}

if ! command -v dotnet >/dev/null; then
  echo "The .NET 10 SDK is needed: https://dotnet.microsoft.com/download" >&2
  exit 1
fi
need libstdc++.so.6:libstdc++6 libssl.so.3:libssl3
# The window loads these when it opens.
window_libraries="libGL.so.1:libgl1 libGLX_mesa.so.0:libglx-mesa0 libX11.so.6:libx11-6 libXcursor.so.1:libxcursor1 libXi.so.6:libxi6
  libXinerama.so.1:libxinerama1 libXrandr.so.2:libxrandr2 libXxf86vm.so.1:libxxf86vm1 libasound.so.2:libasound2 libpulse.so.0:libpulse0"
