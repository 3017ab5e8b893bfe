/*
 * Answers game events with sounds and keeps a theme's music going on two sources, so that one
 * track can fade out while the other fades in. Sounds are found by marker in the sound configs or
 * by animation name in clip sets, and share one source. Music runs by nextSongStartTime: when that
 * moment comes, Update calls PlayMusicFromTheme, which picks a clip, starts it or goes on with it,
 * and sets the next moment; a negative value means that nothing is due. A fanfare lowers the music
 * through musicVolume for a while. Init has to come first, as it finds the sources and connects
 * the events.
 */
#include "game/platform/ROOT_AudioManager.h"

#include <cmath>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/sound/SoundSource.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Widget.h"
#include "game/core/DebugReports.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/platform/ROOT_ClipSet.h"
#include "game/platform/SoundConfig.h"
#include "game/platform/Theme.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

using engine::Sound;
using engine::SoundSource;

LOCATED_AS(AudioManager, ROOT_AudioManager)
DESCRIBE(ROOT_AudioManager) {
    FIELDS(Initialized);
}

namespace {

void SetVolume(const char* group, float volume) {
    // Turns a linear volume into decibels: 1 gives 0, 0.5 about -6. For 0 the logarithm would be
    // minus infinity, so 1e-7 takes its place and gives -140.
    Sound::SetGroupVolume(group, 20 * std::log10(volume > 0 ? volume : 1e-7F));
}

void Clear(SoundSource& source) {
    source.Stop();
    // Without a clip the source no longer counts as in use for PlayerInUsage.
    source.clip = nullptr;
    source.SetLoops(false);
}

}  // namespace

void ROOT_AudioManager::Init() {
    // A second run would connect the events again, and each would be answered twice.
    if (Initialized) return;
    Sound::SetGroupParent("Ambient", "Sounds");
    Sound::SetGroupParent("VideoPlayer", "Sounds");
    ApplyVolumes();
    if (!FindSources()) Report::InspectorError("Set up ROOT_AudioManager!");
    if (ROOT_EventManager* const events = Managers::EventManager()) {
        FollowScreens(*events);
        FollowLevels(*events);
    }
    Initialized = true;
}

void ROOT_AudioManager::ApplyVolumes() {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    // Without a profile the groups keep their volumes; FollowScreens has this called again once a
    // profile is selected.
    if (!profile) return;
    SetVolume("Music", profile->MusicVolume());
    SetVolume("Sounds", profile->SoundVolume());
}

bool ROOT_AudioManager::FindSources() {
    for (SoundSource* source : object->GetAll<SoundSource>()) {
        // The first source of the group goes to music[0], any further one to music[1]. If music[1]
        // is filled, music[0] is too, which is why checking the second is enough here and in
        // PlayMusicFromTheme.
        if (source->group == "Music") (music[0].source ? music[1] : music[0]).source = source;
        if (source->group == "Ambient") ambientSource = source;
        if (source->group == "Sounds") soundSource = source;
        if (source->group == "VideoPlayer") videoPlayerSource = source;
    }
    return music[1].source && ambientSource && soundSource && videoPlayerSource;
}

void ROOT_AudioManager::FollowScreens(ROOT_EventManager& events) {
    events.PlayerProfileSelected.Connect(this, &ROOT_AudioManager::ApplyVolumes);
    events.ButtonClick.Connect(
        this, [this](Subject<Button> button) { PlaySound(UISoundMarker::ButtonClick, button.object); });
    engine::Pointers::Clicked().Connect(this, [this](Object* clicked) {
        auto* const widget = clicked ? clicked->GetAbove<engine::Widget>() : nullptr;
        // Buttons announce their clicks through ButtonClick above, so they are left out here and
        // not answered twice.
        const bool speaksForItself = widget && engine::As<engine::Button>(*widget);
        if (widget && !speaksForItself && widget->IsInteractable())
            PlaySound(UISoundMarker::ButtonClick, widget->object);
    });
    events.PopupShow.Connect(this, [this](Subject<ROOT_Popup> popup) {
        if (popup.target->playGenericPopupSound) PlaySound(UISoundMarker::PopupShow, popup.object);
    });
    events.PopupHide.Connect(this, [this](Subject<ROOT_Popup> popup) {
        if (popup.target->playGenericPopupSound) PlaySound(UISoundMarker::PopupHide, popup.object);
    });
}

void ROOT_AudioManager::FollowLevels(ROOT_EventManager& events) {
    events.AnimationStarted.Connect(this, [this](Subject<ROOT_Actor> actor, const std::string& animation) {
        OnPlayAnimationSound(animation, actor.object);
    });
    // The sound goes by the animation's name, so it can be heard even where the actor lacks the
    // animation.
    events.AnimationMissing.Connect(this, [this](Subject<ROOT_Actor> actor, const std::string& animation) {
        OnPlayAnimationSound(animation, actor.object);
    });
    events.SummaryPopupOpen.Connect(
        this, [this](const std::string&) { OnPlayLevelSound(GameSoundMarker::GameFinished, nullptr); });
    events.ScoreAdded.Connect(
        this, [this](std::uint32_t, Object* source) { OnPlayLevelSound(GameSoundMarker::CustomerServe, source); });
    events.TimelineFinished.Connect(this, [this](Subject<ROOT_Timeline>, bool) {
        if (ambientSource) ambientSource->Stop();
    });
    events.LevelFailed.Connect(this, [this](const std::string&) {
        if (IsLevelHeard()) PlayFanfare(GameSoundMarker::LevelFailed);
    });
    events.LevelFinished.Connect(this, [this](const std::string&) { SilenceSounds(); });
    events.SideObjectiveComplete.Connect(this, [this](Subject<ROOT_Objective>, bool success) {
        OnPlayResultSound(success ? GameSoundMarker::SideObjectiveSuccess : GameSoundMarker::SideObjectiveFail,
                          object);
    });
    events.StarReached.Connect(this, [this](std::uint32_t star) {
        if (star == 1) OnPlayResultSound(GameSoundMarker::Star1Reached, nullptr);
        if (star == 2) OnPlayResultSound(GameSoundMarker::Star2Reached, nullptr);
        if (star == 3) OnPlayResultSound(GameSoundMarker::Star3Reached, nullptr);
    });
}

void ROOT_AudioManager::SetSoundConfig(SoundConfig* config) {
    soundConfig = config;
}

void ROOT_AudioManager::SetLocationSoundConfig(SoundConfig* config) {
    locationSoundConfig = config;
}

float ROOT_AudioManager::PlaySound(SoundMarker marker, Object* triggerObject) {
    return PlaySound(FindClip(marker, triggerObject));
}

ROOT_AudioManager::Clip ROOT_AudioManager::FindClip(SoundMarker marker, Object* triggerObject) const {
    const SoundConfig* const own = triggerObject ? triggerObject->Get<ObjectSoundConfig>() : nullptr;
    Clip clip;
    // From the most special to the most general: the object's own config, the location's, then the
    // common one. The first that knows the marker wins, so an object can replace a sound for
    // itself alone.
    for (const SoundConfig* config : {own, static_cast<const SoundConfig*>(locationSoundConfig.Get()),
                                      static_cast<const SoundConfig*>(soundConfig.Get())})
        if (config && config->TryGetAudio(marker, clip)) return clip;
    Report::Log("_soundConfig could not get AudioClip for marker: " +
                std::visit([](auto value) { return std::string(engine::NameOf(value)); }, marker));
    return nullptr;
}

float ROOT_AudioManager::PlaySound(const Clip& clip) {
    if (!clip || !soundSource) return 0;
    constexpr double moment = 0.06;  // twice within it a sound is only louder, not richer
    // Older entries go first, so what is left began within the last 0.06 seconds. If a clip starts
    // at 10.00, a request at 10.05 is dropped and one at 10.07 plays; the dropped one doesn't
    // prolong the span.
    std::erase_if(beginnings, [](const Beginning& one) { return Sound::Clock() >= one.time + moment; });
    if (std::ranges::find(beginnings, clip, &Beginning::clip) == beginnings.end()) {
        beginnings.push_back({clip, Sound::Clock()});
        soundSource->PlayOnce(clip);
    }
    // Also returned when the clip was dropped as a double, since it is being heard all the same.
    return clip->Length();
}

float ROOT_AudioManager::PlayFanfare(const Clip& clip) {
    if (!clip) return 0;
    fanfare.Stop(fadeOfSounds);
    fanfare = Sound::Play(clip);
    FadeMusic(0.15F, 0.3F);
    // The routine of an earlier fanfare would otherwise go on, watch the new one with the old
    // position and bring the music back at the wrong moment.
    afterFanfare.Stop();
    constexpr float lastNote = 1.5F;  // rings out while the music comes back
    // With a clip of 6 seconds the music comes back from 4.5 on. A clip shorter than 1.5 gives a
    // negative position, which is reached at once.
    Start(BringMusicBack(clip->Length() - lastNote), afterFanfare);
    return clip->Length();
}

Routine ROOT_AudioManager::BringMusicBack(float position) {
    // A fanfare that ends or is stopped before the position counts too; otherwise the music would
    // stay low.
    co_await Until([this, position] { return fanfare.IsDone() || fanfare.Position() >= position; });
    ResetMusicFade();
}

bool ROOT_AudioManager::IsLevelHeard() const {
    const auto* const level = Mechanics::ILevelManager::Now();
    const bool isCutOff = level && level->MinigameInterrupted();
    return MechanicsConnector::IsMechanicConnected() && !isCutOff;
}

void ROOT_AudioManager::OnPlayLevelSound(GameSoundMarker marker, Object* triggerObject) {
    if (IsLevelHeard()) PlaySound(marker, triggerObject);
}

void ROOT_AudioManager::OnPlayResultSound(GameSoundMarker marker, Object* triggerObject) {
    const PlayedContent& played = PlayedContent::Now();
    const DebugReports* const tools = Managers::Reports();
    // Results that come from a restart, from the cutscenes viewer or from a completion forced by
    // the debug tools stay silent.
    const bool isReached = !played.IsRestarting && !played.FromCutscenesViewer && !(tools && tools->ForceCompleted);
    if (isReached) OnPlayLevelSound(marker, triggerObject);
}

void ROOT_AudioManager::OnPlayAnimationSound(const std::string& animationName, Object* actor) {
    if (!actor || !PlayedContent::Now().IsPlayingGameplay()) return;
    const ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline();
    // Intros and outros get no animation sounds from here.
    const bool isCutscene =
        timeline && (timeline->type == TimelineType::Intro || timeline->type == TimelineType::Outro);
    if (isCutscene) return;
    std::string actorName;
    if (!FUNCTIONS::TryGetActorPrefabName(FUNCTIONS::GetDecustomisedName(*actor), actorName)) {
        Report::Error("Could not find actor name for " + actor->Name() + ".");
        return;
    }
    const ROOT_AssetsManager* const assets = Managers::AssetsManager();
    Clip clip;
    // The actor's own set comes before the content's. The first that has a clip for this animation
    // and actor is used, and the other isn't asked.
    for (const ROOT_ClipSet* clips : {actor->Get<ROOT_ClipSet>(), assets ? assets->ContentClips.Get() : nullptr})
        if (clips && clips->TryGetAudio(animationName, clip, actorName)) {
            PlaySound(clip);
            return;
        }
}

void ROOT_AudioManager::PlayAmbient(const Clip& clip) {
    if (!ambientSource) return;
    ambientSource->clip = clip;
    ambientSource->SetLoops(true);  // an earlier one may have been cleared
    ambientSource->Play();
}

void ROOT_AudioManager::ClearAmbientSource() {
    if (ambientSource) Clear(*ambientSource);
}

void ROOT_AudioManager::ClearSoundSource() {
    SilenceSounds();
    fanfare.Stop(fadeOfSounds);
}

void ROOT_AudioManager::SilenceSounds() {
    // Forgotten along with the sounds: a clip requested right after the silence would otherwise be
    // taken for a double and dropped. The fanfare is left alone here; ClearSoundSource stops it as
    // well.
    beginnings.clear();
    if (soundSource) soundSource->FadeOut(fadeOfSounds);
}

void ROOT_AudioManager::ChangeMusicMixerVolume(float volume) {
    // Without a profile the change is still heard, but not kept.
    if (ROOT_PlayerProfile* profile = Managers::PlayerProfile()) profile->SetMusicVolume(volume);
    SetVolume("Music", volume);
}

void ROOT_AudioManager::ChangeSoundsMixerVolume(float volume) {
    if (ROOT_PlayerProfile* profile = Managers::PlayerProfile()) profile->SetSoundVolume(volume);
    SetVolume("Sounds", volume);
}

void ROOT_AudioManager::HandleAdditionalAudioSources() {
    // Sources of other objects join the Sounds group and so follow its volume. The manager's own
    // keep their groups, by which FindSources tells them apart.
    for (SoundSource* source : engine::FindAll<SoundSource>(engine::Seek::All))
        if (source->object != object) source->SetGroup("Sounds");
}

// Music

void ROOT_AudioManager::Update() {
    if (currentTheme && nextSongStartTime >= 0 && Sound::Clock() >= nextSongStartTime) PlayMusicFromTheme();
}

ROOT_AudioManager::Player* ROOT_AudioManager::PlayerInUsage() {
    // Begins with the source started last: while two tracks overlap in a fade, the incoming one is
    // the one in use.
    for (Player* player : {&music[lastStarted], &music[1 - lastStarted]})
        if (player->source && player->source->clip && player->source->IsPlaying()) return player;
    return nullptr;
}

SoundSource* ROOT_AudioManager::MusicSourceInUsage() const {
    Player* const player = const_cast<ROOT_AudioManager*>(this)->PlayerInUsage();
    return player ? player->source.Get() : nullptr;
}

/// A scene that is skipped goes through its themes at once: nobody has heard those before the last.
void ROOT_AudioManager::OnSetTheme(Theme* theme) {
    // Cutting such a track without a fade also frees its source for the theme that follows.
    for (const Player& player : music)
        if (player.source && player.source->IsPlaying() && player.beginning == Sound::Clock())
            Clear(*player.source);
    currentTheme = theme && theme->object->Name() != "SILENT" ? theme : nullptr;
    // With -1 as the current index, NextClip begins the new theme at 0, or with a fresh draw.
    currentClipIndex = drawnClipIndex = -1;
    nextSongStartTime = -1;
    isFirstTrack = true;
    // During a fanfare the lowered volume stays, so the new theme comes in quietly beneath it.
    if (fanfare.IsDone()) musicVolume = 1;
    if (currentTheme)
        PlayMusicFromTheme();
    else
        FadeOutAndStop(fadeSeconds);
}

ROOT_AudioManager::Clip ROOT_AudioManager::NextClip(int& index, bool& loops) {
    loops = false;
    const int count = currentTheme ? static_cast<int>(currentTheme->musicList.size()) : 0;
    if (count == 0) return nullptr;
    // With three tracks and the last one current, index 2, LoopAllInOrder goes to 0, LoopLast
    // stays at 2 and DoNotLoop yields nothing. The current index isn't moved here;
    // PlayMusicFromTheme does that once the track has really begun.
    const bool isLast = currentClipIndex >= count - 1;
    index = currentClipIndex + 1;
    switch (currentTheme->type) {
        case ThemeType::LoopAllInOrder:
            if (isLast) index = 0;
            // A single track repeats by itself; with several, each next one is started by the
            // clock.
            loops = count == 1;
            break;
        case ThemeType::LoopLast:
            if (isLast) index = currentClipIndex;
            // The last track begins without looping. When it comes up again and is still playing,
            // GoOnWith finds it and just its looping is switched on.
            loops = isLast;
            break;
        case ThemeType::LoopRandomly:
            // The draw is kept until the track has begun. Otherwise each frame spent waiting for
            // the clip to get ready could choose another one.
            if (drawnClipIndex < 0) drawnClipIndex = engine::Random::Shared().Below(count);
            index = drawnClipIndex;
            break;
        case ThemeType::DoNotLoop:
            if (isLast) return nullptr;
    }
    return currentTheme->musicList[static_cast<std::size_t>(index)];
}

float ROOT_AudioManager::LeadTime() const {
    // Seconds before a track's end at which the next one is due: room for a fade between the two,
    // or 0 once the first track is past and the theme changes without a fade.
    return isFirstTrack || currentTheme->fadeType != Theme::FadeType::WithoutFade ? fadeSeconds : 0;
}

void ROOT_AudioManager::PlayMusicFromTheme() {
    int index = 0;
    bool loops = false;
    const Clip clip = NextClip(index, loops);
    if (!clip && drawnClipIndex >= 0) {  // its file is missing: the next frame draws again
        drawnClipIndex = -1;
        nextSongStartTime = Sound::Clock();
    }
    if (!clip || !music[1].source) return;
    if (!clip->IsReady()) {
        nextSongStartTime = Sound::Clock();  // asks again in the next frame
        return;
    }

    Player* const chosen = GoOnWith(clip);
    if (!chosen) {
        // Both sources were busy with other tracks. GoOnWith has begun to fade out the one in use,
        // so the next try comes when that fade should be over.
        nextSongStartTime = Sound::Clock() + fadeSeconds;
        return;
    }
    chosen->source->SetLoops(loops);
    lastStarted = chosen == &music[1] ? 1 : 0;
    currentClipIndex = index;
    drawnClipIndex = -1;
    // A track that was merely gone on with has only its rest left: 100 seconds long and now at 30,
    // with a lead time of 2, it makes the next one due in 68. A looping track makes none due.
    const float left = clip->Length() - chosen->source->Position();
    nextSongStartTime = loops ? -1 : Sound::Clock() + std::max(left - LeadTime(), 0.0F);
    isFirstTrack = false;
}

ROOT_AudioManager::Player* ROOT_AudioManager::GoOnWith(const Clip& clip) {
    Player* const current = PlayerInUsage();
    for (Player& player : music) {
        if (player.source->clip != clip || !player.source->IsPlaying()) continue;
        Fade(player, musicVolume, fadeSeconds);  // it may be fading out: then it comes back
        // Current can't be null here: this source is playing and has a clip, so PlayerInUsage
        // found it or the other one.
        if (current != &player) FadeOut(*current, fadeSeconds);
        isFirstTrack = false;  // nothing new begins: the track is heard to its end
        return &player;
    }
    for (Player& player : music) {
        if (player.source->IsPlaying()) continue;
        player.source->clip = clip;
        StartTrack(player, current);
        return &player;
    }
    FadeOut(*current, fadeSeconds);
    return nullptr;
}

void ROOT_AudioManager::StartTrack(Player& incoming, Player* outgoing) {
    // A theme's first track crosses over from whatever was playing, whatever fade the theme asks
    // for between its own tracks.
    const Theme::FadeType fade = isFirstTrack ? Theme::FadeType::CrossFade : currentTheme->fadeType;
    incoming.ending.Stop();
    incoming.source->SetVolume(fade == Theme::FadeType::WithoutFade ? musicVolume : 0);
    incoming.source->Play();
    // OnSetTheme compares this with the clock to find tracks that nobody has heard yet.
    incoming.beginning = Sound::Clock();
    if (fade == Theme::FadeType::WithoutFade) {
        if (outgoing) Clear(*outgoing->source);
    } else if (outgoing && fade == Theme::FadeType::FadeOutThenFadeIn) {
        // The incoming track is already running, but at volume 0; its fade begins when the
        // outgoing one has ended.
        FadeOut(*outgoing, fadeSeconds, [this, &incoming] {
            // If the incoming track has been sent out itself meanwhile, it must not be raised
            // again.
            if (incoming.ending.IsDone()) Fade(incoming, musicVolume, fadeSeconds);
        });
    } else {
        if (outgoing) FadeOut(*outgoing, fadeSeconds);
        Fade(incoming, musicVolume, fadeSeconds);
    }
}

float ROOT_AudioManager::Fade(Player& player, float volume, float seconds) {
    // Ends a fade-out under way, whose last step would otherwise clear the source in the middle of
    // the new fade.
    player.ending.Stop();
    const Clip& clip = player.source->clip;
    // Keeps the fade shorter than the clip: 3 seconds asked for a clip of 2 become 1. The time
    // really used is returned, since FadeOut reckons its end from it.
    if (clip && seconds >= clip->Length()) seconds = clip->Length() / 2;
    player.source->SetVolume(volume, seconds);
    return seconds;
}

void ROOT_AudioManager::FadeOut(Player& player, float seconds, std::function<void()> next) {
    const double end = Sound::Clock() + Fade(player, 0, seconds);
    Start(FinishFadeOut(player.source, end, std::move(next)), player.ending);
}

Routine ROOT_AudioManager::FinishFadeOut(Ref<SoundSource> source, double end, std::function<void()> next) {
    // If the routine is stopped while it waits, as Fade does, neither the next step nor the
    // clearing happens.
    co_await Until([end] { return Sound::Clock() >= end; });
    if (next) next();
    if (source) Clear(*source);
}

void ROOT_AudioManager::FadeOutAndStop(float seconds) {
    // Keeps Update from starting the next track after the music has faded.
    nextSongStartTime = -1;
    if (Player* player = PlayerInUsage()) FadeOut(*player, seconds);
}

void ROOT_AudioManager::FadeMusic(float volume, float seconds) {
    // Remembered for later tracks as well: StartTrack and GoOnWith bring theirs to this volume.
    musicVolume = volume;
    Player* const player = PlayerInUsage();
    // A track on its way out is left to finish, because Fade would stop its ending and bring it
    // back.
    const bool isLeaving = player && player->ending.IsRunning();
    if (player && !isLeaving) Fade(*player, volume, seconds);
}

}  // namespace Root
