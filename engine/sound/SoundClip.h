#pragma once

#include <future>
#include <memory>

#include "engine/data/Asset.h"

namespace engine {

class SoundData;

/// A sound from Sounds: Ogg, Wave or Flac. It is read ahead, or else when it is first wanted, and long ones are
/// unpacked while they play. A voice keeps what it plays, also when the clip is forgotten meanwhile.
class SoundClip : public Asset {
    DESCRIBED(SoundClip, Asset)
public:
    static constexpr AssetPlace Place{"Sounds", ".ogg .wav .flac"};

    /// Made while the game runs, and kept by whoever made it.
    static std::unique_ptr<SoundClip> FromData(std::shared_ptr<const SoundData> data);

    float Length() const;  ///< in seconds; 0 when the file is no good
    /// False while another thread reads it, which begins with the first time that this is asked. Whoever plays it
    /// all the same waits for that one.
    bool IsReady() const;
    /// For each frame with a loudspeaker: clips are read one after another beside the game, since a frame in which
    /// one is first heard would wait for it.
    static void ReadAhead();

protected:
    bool Load(const std::filesystem::path& file) override;

private:
    friend class Sound;
    /// None when the file is no good.
    const std::shared_ptr<const SoundData>& Data() const;

    mutable std::filesystem::path unread;
    mutable std::future<std::shared_ptr<const SoundData>> reading;
    mutable std::shared_ptr<const SoundData> data;
};

}  // namespace engine
