# For ./play, ./test, bench/run and tools/drive: installs what is missing and builds.
# shellcheck shell=bash
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

packages=(clang-19 lld-19 libclang-rt-19-dev ninja-build ccache pkg-config
  libsdl2-dev libgles2-mesa-dev libegl1-mesa-dev libegl-mesa0 libgl1-mesa-dri
  librsvg2-dev libcairo2-dev libpango1.0-dev libglib2.0-dev libgdk-pixbuf-2.0-dev
  libsndfile1-dev libbox2d-dev nlohmann-json3-dev libfmt-dev zlib1g-dev libtweeny-dev
  libgtest-dev libgmock-dev libbenchmark-dev fonts-noto-core fonts-noto-cjk fonts-noto-color-emoji)

# Installs once: the stamp holds the list, so that a longer list installs again.
install_packages() {
  local stamp=build/installed missing
  [[ -f $stamp && "$(<"$stamp")" == "${packages[*]}" ]] && return
  missing=$(comm -13 <(dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' | sed -n 's/^ii *//p' | sort -u) \
    <(printf '%s\n' "${packages[@]}" | sort -u))
  if [[ -n $missing ]]; then
    echo "Installing what is missing:" $missing
    local as_root=()
    [[ $EUID -eq 0 ]] || as_root=(sudo)
    "${as_root[@]}" apt-get update -qq
    DEBIAN_FRONTEND=noninteractive "${as_root[@]}" apt-get install -y -qq --no-install-recommends $missing >/dev/null
  fi
  mkdir -p build
  echo "${packages[*]}" >"$stamp"
}

# build FOLDER TARGET [CMAKE OPTION…]: quiet when all is well, complete when it fails.
build() {
  local folder=$1 target=$2 log
  shift 2
  install_packages
  log=$(mktemp)
  export CCACHE_BASEDIR=$PWD CCACHE_NOHASHDIR=1 CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
  if [[ ! -f $folder/build.ninja ]]; then
    cmake -S . -B "$folder" -G Ninja -DCMAKE_CXX_COMPILER=clang++-19 -DCMAKE_CXX_COMPILER_LAUNCHER=ccache \
      "$@" >"$log" 2>&1 || { cat "$log" >&2; rm -f "$log"; return 1; }
  fi
  if [[ -t 2 ]]; then
    ninja -C "$folder" ${LQ_JOBS:+-j"$LQ_JOBS"} "$target" >&2 || { rm -f "$log"; return 1; }
  else
    ninja --quiet -C "$folder" ${LQ_JOBS:+-j"$LQ_JOBS"} "$target" >"$log" 2>&1 || { cat "$log" >&2; rm -f "$log"; return 1; }
  fi
  rm -f "$log"
}

# The gallery stands in for the game until that has a first screen.
run_game() {
  build build/play gallery
  exec build/play/gallery --content tests/gallery/content --content content "$@"
}
