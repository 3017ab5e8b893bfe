/*
 * Drives the audio and theme managers with sources, configurations and themes built by hand, and
 * judges them by the length PlaySound returns or by the clip in the music source in use. The
 * managers are members and exist before the constructor adds the sources and initialises them.
 * Time passes only in Wait, which steps the world, so a check right after an event sees what the
 * event did at once. The last test reads the game's own configuration instead, to see that no
 * marker or place lacks its sound.
 */
#include <gtest/gtest.h>

#include "engine/base/Enum.h"
#include "engine/data/Json.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundSource.h"
#include "game/core/ROOT_EventManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_ThemeManager.h"
#include "game/platform/SoundConfig.h"
#include "game/platform/ThemeConfig.h"

namespace Root {
namespace {

using engine::Object;
using engine::Sound;
using engine::SoundSource;
using Clip = engine::Ref<engine::SoundClip>;

class AudioTest : public testing::Test {
protected:
    AudioTest() {
        // Music is listed twice, which gives that group two sources. MusicFollowsTheScreens needs
        // one track to fade out while the next is already in use.
        for (const char* group : {"Music", "Music", "Ambient", "Sounds", "VideoPlayer"}) {
            auto& source = audio.object->Add<SoundSource>();
            source.group = group;
            source.playsWhenShown = false;
        }
        audio.Init();
        themes.Init();
    }

    // This body runs before the members are destroyed, so the assets are cleared while the world
    // still exists.
    ~AudioTest() override { engine::Assets::Clear(); }

    // The folder is added here and not in the constructor, because the clips below are loaded as
    // members, before the constructor's body runs.
    static Clip Load(const char* path) {
        engine::Assets::AddFolder("content");
        return engine::Assets::Load<engine::SoundClip>(path);
    }
    Theme& MakeTheme(const char* name, std::vector<Clip> list) {
        Theme& theme = Object::Create(name).Add<Theme>();
        theme.musicList = std::move(list);
        return theme;
    }
    // Counts by the sound clock and not by frames, and may overrun by part of a step.
    void Wait(double seconds) {
        for (const double end = Sound::Clock() + seconds; Sound::Clock() < end;) world.Step();
    }
    // Null stands for both cases: no source in use, or a source without a clip.
    Clip Playing() const {
        const SoundSource* const source = audio.MusicSourceInUsage();
        return source ? source->clip : nullptr;
    }

    // Declared first, because the members below create their objects while it exists.
    engine::World world;
    ROOT_EventManager& events = Object::Create("events").Add<ROOT_EventManager>();
    ROOT_AudioManager& audio = Object::Create("audio").Add<ROOT_AudioManager>();
    ROOT_ThemeManager& themes = Object::Create("themes").Add<ROOT_ThemeManager>();
    const Clip click = Load("effects/click");
    const Clip kettle = Load("effects/kettle");
    const Clip title = Load("music/title");
    const Clip map = Load("music/map");
};

TEST_F(AudioTest, TheNearestConfigurationSaysWhatIsHeard) {
    ASSERT_TRUE(click && kettle);
    auto& global = Object::Create("global").Add<SoundConfig>();
    // Both entries name the same marker, and the first one has to win. The clips are told apart by
    // length alone, so the two must differ in it.
    global.uiConfig = {{{UISoundMarker::ButtonClick, {click}}}, {{UISoundMarker::ButtonClick, {kettle}}}};
    Object& button = Object::Create("button");
    EXPECT_EQ(audio.PlaySound(UISoundMarker::ButtonClick, &button), click->Length());
    button.Add<ObjectSoundConfig>().uiConfig = {{{UISoundMarker::ButtonClick, {kettle}}}};
    EXPECT_EQ(audio.PlaySound(UISoundMarker::ButtonClick, &button), kettle->Length());
    // Neither configuration knows this marker, and a sound that isn't played has length 0.
    EXPECT_EQ(audio.PlaySound(UISoundMarker::ButtonHover, &button), 0);
}

TEST_F(AudioTest, VolumesAreSharesOfLoudness) {
    // Half the loudness is 20 * log10(0.5) = -6.02 decibels and the full share is 0. A share of 0
    // has no logarithm, so a floor of -140 stands in.
    for (const auto& [share, decibels] : {std::pair{0.0F, -140.0F}, {0.5F, -6.02F}, {1.0F, 0.0F}}) {
        audio.ChangeMusicMixerVolume(share);
        EXPECT_NEAR(Sound::GroupVolume("Music"), decibels, 0.01);
    }
}

TEST_F(AudioTest, MusicFollowsTheScreens) {
    ASSERT_TRUE(title && map);
    auto& config = Object::Create("config").Add<ThemeConfig>();
    config.defaultTheme = &MakeTheme("Title", {title});
    config.mapMenuTheme = &MakeTheme("Map", {map, title});
    config.Init();
    events.OnMainMenuLoaded();
    EXPECT_EQ(Playing(), title);
    Wait(3);
    events.OnMapLoaded();
    EXPECT_EQ(Playing(), map);
    Wait(1);
    events.OnMainMenuLoaded();  // the old track still fades out, and comes back
    EXPECT_EQ(Playing(), title);
    // Long enough for a fade begun earlier to end: it must neither stop the track that came back
    // nor leave it quieter.
    Wait(5);
    EXPECT_EQ(Playing(), title);
    EXPECT_EQ(audio.MusicSourceInUsage()->volume, 1);
    // The theme has a track, yet nothing may be playing once it is set: here the name counts, not
    // the list.
    MakeTheme("SILENT", {map});
    themes.SetTheme("SILENT");
    Wait(3);
    EXPECT_FALSE(Playing());
}

TEST_F(AudioTest, AListPlaysTrackAfterTrack) {
    Theme& theme = MakeTheme("Short", {kettle, title});
    theme.fadeType = FadeType::WithoutFade;
    theme.type = ThemeType::DoNotLoop;
    themes.SetTheme(&theme);
    EXPECT_EQ(Playing(), kettle);
    // Just past the end of the first track the second must be in use. After that one the list
    // isn't begun again, because of DoNotLoop.
    Wait(kettle->Length() + 0.05);
    EXPECT_EQ(Playing(), title);
    Wait(title->Length() + 0.5);
    EXPECT_FALSE(Playing());
}

/// Every marker of an enumeration that the game's own configuration gives no sound.
template <class Marker>
std::string Silent(const SoundConfig& config) {
    // Each name gets a space before it, as in " ButtonClick ButtonHover", so the results for
    // several enumerations can be joined and an empty string means that none is missing.
    std::string silent;
    Clip clip;
    for (const std::string_view name : engine::EnumNames<Marker>())
        if (!config.TryGetAudio(*engine::EnumFrom<Marker>(name), clip)) silent.append(" ").append(name);
    return silent;
}

TEST_F(AudioTest, NothingInTheGameIsSilent) {
    engine::Scenes::Load("config");
    // The scene may need some frames until its objects are there. The assertion below catches the
    // case that they never come.
    for (int frame = 0; frame < 300 && !engine::Find<ThemeConfig>(); ++frame) world.Step();
    const auto* const sounds = engine::Find<SoundConfig>();
    const auto* const music = engine::Find<ThemeConfig>();
    ASSERT_TRUE(sounds && music);
    EXPECT_EQ(
        Silent<UISoundMarker>(*sounds) + Silent<GameSoundMarker>(*sounds) + Silent<MinigameSoundMarker>(*sounds),
        "");

    const auto places = engine::ParseJsonFile("content/Sheets/main/Locations.json")->at("values");
    ASSERT_GT(places.size(), 1U);
    // The first row is passed over, and the size checked above makes sure that at least one other
    // is looked at.
    for (std::size_t row = 1; row < places.size(); ++row) {
        const auto place = places[row][0].get<std::string>();
        const auto& themesOfPlaces = music->defaultLocationThemes;
        const auto found =
            std::ranges::find(themesOfPlaces, place, &ThemeConfig::LocationThemeConfig::locationName);
        EXPECT_TRUE(found != themesOfPlaces.end() && found->defaultTheme && !found->defaultTheme->musicList.empty())
            << place;
    }
}

}  // namespace
}  // namespace Root
