# Sourced by play, test and .ci/run.

libraries=$(ldconfig -p 2>/dev/null)
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_SKIP_FIRST_TIME_EXPERIENCE=1
# Without this the SDK asks for the ICU libraries, and it works without them.
[[ $libraries == *libicuuc* ]] || export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

# need WHAT:PACKAGE ...  installs the Debian package of each library (lib….so.N) or command that isn't there.
need() {
  local item what missing=()
  for item in "$@"; do
    what=${item%%:*}
    case $what in
      lib*.so.*) [[ $libraries == *"$what"* ]] || missing+=("${item##*:}") ;;
      *) command -v "$what" >/dev/null || missing+=("${item##*:}") ;;
    esac
  done
  [ ${#missing[@]} = 0 ] && return

  local root=()
  [ "$(id -u)" = 0 ] || root=(sudo)
  if ! command -v apt-get >/dev/null || { [ ${#root[@]} = 1 ] && ! command -v sudo >/dev/null; }; then
    echo "This system lacks ${missing[*]}; please install them." >&2
    exit 1
  fi
  echo "Installing what this system lacks: ${missing[*]}"
  local i log
  log=$(mktemp)
  "${root[@]}" apt-get update -qq >"$log" 2>&1
  # Newer Debian releases renamed some libraries.
  for i in "${!missing[@]}"; do
    apt-cache show "${missing[i]}t64" >/dev/null 2>&1 && missing[i]+=t64
  done
  "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >>"$log" 2>&1 || { cat "$log" >&2; exit 1; }
  rm -f "$log"
  libraries=$(ldconfig -p)
}

if ! command -v dotnet >/dev/null; then
  echo "The .NET 10 SDK is needed: https://dotnet.microsoft.com/download" >&2
  exit 1
fi
# The SDK itself, and its way to the packages.
need libstdc++.so.6:libstdc++6 libssl.so.3:libssl3 update-ca-certificates:ca-certificates
# The window loads these when it opens.
window_libraries="libGL.so.1:libgl1 libGLX_mesa.so.0:libglx-mesa0 libX11.so.6:libx11-6 libXcursor.so.1:libxcursor1 libXi.so.6:libxi6
  libXinerama.so.1:libxinerama1 libXrandr.so.2:libxrandr2 libXxf86vm.so.1:libxxf86vm1 libasound.so.2:libasound2 libpulse.so.0:libpulse0"
