# Installs the packages of packages.txt that this machine lacks. Sourced by ./start and ./test.
pakete=$(sed 's/#.*//' packages.txt | tr -s ' \n' ' ')
fehlend=""
for paket in $pakete; do
    dpkg-query -W -f='${db:Status-Status}' "$paket" 2>/dev/null | grep -qx installed || fehlend="$fehlend $paket"
done
if [ -n "$fehlend" ]; then
    if [ "$(id -u)" = 0 ]; then als_root=""
    elif command -v sudo >/dev/null; then als_root="sudo"
    else
        echo "These packages are missing, and only root can install them:$fehlend" >&2
        exit 1
    fi
    echo "Installing:$fehlend"
    { $als_root apt-get update -qq && DEBIAN_FRONTEND=noninteractive $als_root apt-get install -y -qq --no-install-recommends $fehlend >/dev/null; } || {
        echo "The packages could not be installed:$fehlend" >&2
        exit 1
    }
fi
