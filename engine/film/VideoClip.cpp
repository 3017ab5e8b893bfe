/*
 * Loading keeps just the path, so it succeeds without opening the film.
 */
#include "engine/film/VideoClip.h"

#include "engine/data/Describe.h"

namespace engine {

DESCRIBE(VideoClip) {}

bool VideoClip::Load(const std::filesystem::path& newFile) {
    file = newFile;
    return true;
}

}  // namespace engine
