#pragma once

#include "engine/data/Asset.h"

namespace engine {

/// A film from Movies, as WebM: pictures in VP9 or VP8, sound in Opus. Whoever plays it reads the file.
class VideoClip : public Asset {
    DESCRIBED(VideoClip, Asset)
public:
    static constexpr AssetPlace Place{"Movies", ".webm"};

    const std::filesystem::path& File() const { return file; }

protected:
    bool Load(const std::filesystem::path& newFile) override;

private:
    std::filesystem::path file;
};

}  // namespace engine
