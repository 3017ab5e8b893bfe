#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"
#include "game/Forward.h"
#include "game/platform/SoundMarkers.h"

namespace Root {

template <class Marker>
struct AudioData {
    Marker marker{};
    std::vector<Ref<engine::SoundClip>> clip;  ///< one of them is played, by chance
};

/// Says which clips belong to which marker. This one holds for the whole game; a location and single objects can
/// have their own, which go first.
class SoundConfig : public Component {
    DESCRIBED(SoundConfig, Component)
public:
    struct UISoundData : AudioData<UISoundMarker> {
        RECORD(UISoundData)
    };
    struct GameSoundData : AudioData<GameSoundMarker> {
        RECORD(GameSoundData)
    };
    struct MinigameSoundData : AudioData<MinigameSoundMarker> {
        RECORD(MinigameSoundData)
    };
    std::vector<UISoundData> uiConfig;
    std::vector<GameSoundData> gameConfig;
    std::vector<MinigameSoundData> minigameConfig;

    void Created() override { SetConfigToManager(); }
    virtual void SetConfigToManager();
    /// A marker that stands here twice has the clips of its first entry.
    bool TryGetAudio(SoundMarker marker, Ref<engine::SoundClip>& clip) const;
};

class LocationSoundConfig : public SoundConfig {
    DESCRIBED(LocationSoundConfig, SoundConfig)
public:
    void SetConfigToManager() override;
};

/// The audio manager finds it on the object that makes the sound.
class ObjectSoundConfig : public SoundConfig {
    DESCRIBED(ObjectSoundConfig, SoundConfig)
public:
    void SetConfigToManager() override {}
};

}  // namespace Root
