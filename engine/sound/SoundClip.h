#pragma once

#include <memory>

#include "engine/data/Asset.h"

namespace engine {

class SoundData;

/// A sound from Sounds: Ogg, Wave or Flac. Long ones are read while they play. A voice keeps what it plays,
/// also when the clip is forgotten meanwhile.
class SoundClip : public Asset {
    DESCRIBED(SoundClip, Asset)
public:
    static constexpr AssetPlace Place{"Sounds", ".ogg .wav .flac"};

    float Length() const;  ///< in seconds

protected:
    bool Load(const std::filesystem::path& file) override;

private:
    friend class Sound;
    std::shared_ptr<const SoundData> data;
};

}  // namespace engine
