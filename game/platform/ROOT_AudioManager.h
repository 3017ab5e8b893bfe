#pragma once

#include <array>
#include <functional>

#include "engine/scene/Component.h"
#include "engine/sound/Sound.h"
#include "game/Forward.h"
#include "game/platform/SoundMarkers.h"

namespace engine {
class SoundSource;
}  // namespace engine

namespace Root {

class ROOT_EventManager;
class SoundConfig;
class Theme;

/// Plays all that the game lets be heard: sounds by their markers, the music of the present theme track after
/// track, and what surrounds a place. It has five sources on its own object: two for music, so that one track can
/// fade into the next, and one each for surroundings, sounds and films.
class ROOT_AudioManager : public Component {
    DESCRIBED(ROOT_AudioManager, Component)
public:
    using Clip = Ref<engine::SoundClip>;

    bool Initialized = false;
    virtual void Init();

    void SetSoundConfig(SoundConfig* config);
    void SetLocationSoundConfig(SoundConfig* config);

    /// The clip's length in seconds; 0 when there is none. The object's own configuration goes first, then the
    /// location's.
    float PlaySound(SoundMarker marker, Object* triggerObject = nullptr);
    float PlaySound(const Clip& clip);
    /// A short piece of music, for which what is heard already steps back. It outlasts its level.
    float PlayFanfare(const Clip& clip);
    void PlayFanfare(SoundMarker marker) { PlayFanfare(FindClip(marker, object)); }
    void OnPlayUISound(UISoundMarker marker, Object* triggerObject) { PlaySound(marker, triggerObject); }
    /// Only in a genre.
    void OnPlayLevelSound(GameSoundMarker marker, Object* triggerObject);
    /// The sound of an actor's animation in a level: its own, else the level's for actors of its kind.
    void OnPlayAnimationSound(const std::string& animationName, Object* actor);
    void PlayAmbient(const Clip& clip);
    void ClearAmbientSource();
    void ClearSoundSource();

    void OnSetTheme(Theme* theme);
    /// Goes on to the theme's next track.
    void PlayMusicFromTheme();
    void FadeOutAndStop(float seconds);
    /// Lowers the music for a while, until it is reset or another theme begins.
    void FadeMusic(float volume, float seconds);
    void ResetMusicFade() { FadeMusic(1, fadeSeconds); }
    engine::SoundSource* MusicSourceInUsage() const;
    engine::SoundSource* VideoPlayerSource() const { return videoPlayerSource; }

    // From 0 to 1, kept in the profile.
    void ChangeMusicMixerVolume(float volume);
    void ChangeSoundsMixerVolume(float volume);
    /// Sources of the loaded scenes follow the volume of sounds.
    void HandleAdditionalAudioSources();
    void ToggleAudio(bool on) { engine::Sound::SetPaused(!on); }

    void Update() override;

private:
    static constexpr float fadeSeconds = 2;
    static constexpr float fadeOfSounds = 0.2F;  ///< when they are cut short: at once would be a jolt

    /// A music source with the end of its fade, which a later decision calls off.
    struct Player {
        Ref<engine::SoundSource> source;
        Running ending;
        double beginning = -1;  ///< of its track, by the sound's clock
    };

    struct Beginning {
        Clip clip;
        double time;
    };

    /// Of the present player.
    void ApplyVolumes();
    Clip FindClip(SoundMarker marker, Object* triggerObject) const;
    bool IsLevelHeard() const;
    bool FindSources();
    void FollowScreens(ROOT_EventManager& events);
    void FollowLevels(ROOT_EventManager& events);
    /// What is reached in a level by playing it.
    void OnPlayResultSound(GameSoundMarker marker, Object* triggerObject);
    Player* PlayerInUsage();
    Clip NextClip(int& index, bool& loops);
    float LeadTime() const;
    /// How long it takes: a short clip fades in half its length.
    float Fade(Player& player, float volume, float seconds);
    void FadeOut(Player& player, float seconds, std::function<void()> next = {});
    Routine BringMusicBack(float position);  ///< in the fanfare
    void SilenceSounds();
    Routine FinishFadeOut(Ref<engine::SoundSource> source, double end, std::function<void()> next);
    /// Fades over to it. While both sources are busy there is none, but one of them becomes free.
    Player* GoOnWith(const Clip& clip);
    void StartTrack(Player& incoming, Player* outgoing);

    Ref<SoundConfig> soundConfig;
    Ref<SoundConfig> locationSoundConfig;
    std::array<Player, 2> music;
    engine::Voice fanfare;
    Running afterFanfare;
    std::vector<Beginning> beginnings;  ///< of the last moment
    Ref<engine::SoundSource> ambientSource;
    Ref<engine::SoundSource> soundSource;
    Ref<engine::SoundSource> videoPlayerSource;

    Ref<Theme> currentTheme;
    int currentClipIndex = -1;
    int drawnClipIndex = -1;  ///< by chance, and not begun yet
    bool isFirstTrack = false;
    float musicVolume = 1;          ///< of what is played, the next tracks too
    double nextSongStartTime = -1;  ///< by the sound's clock; negative when none is due
    std::size_t lastStarted = 0;
};

}  // namespace Root
