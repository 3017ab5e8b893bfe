# For ./play, ./test, bench/run, tools/drive and .ci/run: installs what is missing, and builds.
# shellcheck shell=bash
set -euo pipefail
cd -P "$(dirname "${BASH_SOURCE[0]}")/.."

packages=(clang-19 llvm-19 lld-19 libclang-rt-19-dev ninja-build ccache pkg-config
  libsdl2-dev libgles2-mesa-dev libegl1-mesa-dev libegl-mesa0 libgl1-mesa-dri
  librsvg2-dev libcairo2-dev libpango1.0-dev libicu-dev libglib2.0-dev libgdk-pixbuf-2.0-dev
  libsndfile1-dev libwebm-dev libvpx-dev libyuv-dev libopus-dev libogg-dev
  libbox2d-dev nlohmann-json3-dev libfmt-dev zlib1g-dev libzip-dev libtweeny-dev
  libgtest-dev libgmock-dev python3 fonts-noto-core fonts-noto-cjk fonts-noto-color-emoji)

# Runs a command and shows what it wrote only when it fails.
quietly() {
  local output
  output=$("$@" 2>&1 </dev/null) || { printf '%s\n' "$output" >&2; return 1; }
}

install_packages() {
  local missing as_root=(env DEBIAN_FRONTEND=noninteractive apt-get -y -o DPkg::Lock::Timeout=900)
  missing=$(comm -13 <(dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' | sed -n 's/^ii *//p' | sort -u) \
    <(printf '%s\n' "${packages[@]}" | sort -u))
  [[ -n $missing ]] || return 0
  [[ $EUID -eq 0 ]] || as_root=(sudo "${as_root[@]}")
  echo "Installing what the game is built with, once:" $missing >&2
  quietly "${as_root[@]}" update
  # shellcheck disable=SC2086
  quietly "${as_root[@]}" install --no-install-recommends $missing
}

# build FOLDER TARGETS [CMAKE OPTION…]
build() {
  local folder=$1 targets=$2
  shift 2
  install_packages
  [[ -w ${HOME:-/} ]] || export CCACHE_DIR=${CCACHE_DIR:-$PWD/build/ccache}

  # A folder that came from elsewhere, with a moved or copied work tree, knows the old paths.
  if [[ ! -f $folder/build.ninja ]] || ! grep -qxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "$folder/CMakeCache.txt"; then
    rm -rf "$folder"
    quietly cmake -S . -B "$folder" -G Ninja -DCMAKE_CXX_COMPILER=clang++-19 "$@"
  fi
  local ninja=(ninja -C "$folder" ${LQ_JOBS:+-j"$LQ_JOBS"} $targets)
  if [[ -t 2 ]]; then "${ninja[@]}" >&2; else quietly "${ninja[@]}" --quiet; fi
}

# play_game PROGRAM [OPTION…]: builds lantern-quay or the gallery, and runs it; paths start from the caller's folder.
# "duels" is lantern-quay with the content of that folder, "fair" is the trial with a fair, and "publisher" lantern-quay
# with a publisher of the tests, and "packed" the same with its content in bundles. With LQ_QUICK=1 it is the quickly
# built one of the tests.
play_game() {
  local root=$PWD folder=build/play program=$1 content=(--content "$PWD/content") library=
  shift
  [[ $program != duels ]] || { program=lantern-quay; content=(--content "$root/duels" "${content[@]}"); }
  [[ $program != fair ]] || { program=trial; set -- "$@" --content "$root/tests/game/fair/content"; }
  if [[ $program == publisher ]]; then
    program=lantern-quay library=velmorasdk content=(--content "$PWD/tests/game/publisher/content" "${content[@]}")
  fi
  if [[ $program == packed ]]; then
    tools/make-bundles build/packed
    program=lantern-quay content=(--content "$PWD/build/packed")
  fi
  if [[ -n ${LQ_QUICK:-} ]]; then
    folder=build/quick
    build "$folder" "$program $library" -DLQ_CHECKED=ON -DLQ_QUICK=ON
  else
    build "$folder" "$program $library"
  fi
  [[ $program != gallery ]] || content=(--content "$root/tests/gallery/content" "${content[@]}")
  [[ $program != trial ]] || content=(--content "$root/tests/game/genre/content" "${content[@]}")
  cd "$OLDPWD"
  exec "$root/$folder/$program" "$@" "${content[@]}"
}
