#pragma once

#include <memory>
#include <vector>

#include "engine/data/Asset.h"

namespace engine {

/// A sound from Sounds: Ogg, Wave or Flac. Long ones are read while they play. A voice keeps what it plays,
/// also when the clip is forgotten meanwhile.
class SoundClip : public Asset {
    DESCRIBED(SoundClip, Asset)
public:
    static constexpr AssetPlace Place{"Sounds", ".ogg .wav .flac"};

    float Length() const { return length; }  ///< in seconds

protected:
    bool Load(const std::filesystem::path& file) override;

private:
    friend class Sound;
    struct Samples;

    float length = 0;
    std::shared_ptr<const Samples> samples;
};

}  // namespace engine
