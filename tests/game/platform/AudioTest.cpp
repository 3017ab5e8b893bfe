/*
 * Checks which sound or music is heard when, with real clips from the content folder and five
 * sound sources under one audio manager. Themes, screens and level events ask for music or sounds,
 * and the tests then read the clip and volume of the music source in use, or mix samples and look
 * for any loudness. Waiting goes by the sound clock, so lengths of clips can be used as waiting
 * times. Two tests check the game's own content instead: that markers and places have a sound, and
 * that a place keeps its theme.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/base/Enum.h"
#include "engine/data/Json.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundSource.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/platform/ROOT_AudioClipsPlayer.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_ClipSet.h"
#include "game/platform/ROOT_ThemeManager.h"
#include "game/platform/SoundConfig.h"
#include "game/platform/ThemeConfig.h"
#include "tests/Content.h"
#include "tests/game/LevelGame.h"
#include "tests/game/PlainGenre.h"

namespace Root {
namespace {

using engine::Object;
using engine::Sound;
using engine::SoundSource;
using Clip = engine::Ref<engine::SoundClip>;

// Builds the managers and loads the clips before each test. Members are set up in the order of
// their declaration, so the world has to stay first: the objects after it are created in it, and
// it is destroyed after them.
class AudioTest : public testing::Test {
protected:
    AudioTest() {
        // Two sources share the music group, so that one track can fade out while the next fades
        // in. Init comes after the sources are added, so that the manager can find them.
        for (const char* group : {"Music", "Music", "Ambient", "Sounds", "VideoPlayer"}) {
            auto& source = audio.object->Add<SoundSource>();
            source.group = group;
            source.playsWhenShown = false;
        }
        audio.Init();
        themes.Init();
    }

    // The loaded assets and added folders are shared by all tests of the program, so they are
    // dropped after each one.
    ~AudioTest() override { engine::Assets::Clear(); }

    // Adds the content folder itself, because the members below call it before the constructor's
    // body runs.
    static Clip Load(const char* path) {
        engine::Assets::AddFolder("content");
        return engine::Assets::Load<engine::SoundClip>(path);
    }
    Theme& MakeTheme(const char* name, std::vector<Clip> list) {
        Theme& theme = Object::Create(name).Add<Theme>();
        theme.musicList = std::move(list);
        return theme;
    }
    // Steps the world until the sound clock has moved on by the given seconds. It may overshoot by
    // up to a frame, which is why the tests leave some margin around the ends of clips.
    void Wait(double seconds) {
        for (const double end = Sound::Clock() + seconds; Sound::Clock() < end;) world.Step();
    }
    // Tells which clip the music source in use holds, or null when no source is in use. A track
    // that is merely fading out on the other source doesn't count.
    Clip Playing() const {
        const SoundSource* const source = audio.MusicSourceInUsage();
        return source ? source->clip : nullptr;
    }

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
    // Two sets name the same marker, and the first one wins: the click is expected, not the
    // kettle.
    global.uiConfig = {{{UISoundMarker::ButtonClick, {click}}}, {{UISoundMarker::ButtonClick, {kettle}}}};
    Object& button = Object::Create("button");
    EXPECT_EQ(audio.PlaySound(UISoundMarker::ButtonClick, &button), click->Length());
    // A configuration on the object itself goes before the global one. A marker that neither of
    // them has gives a length of 0, as the hover below shows.
    button.Add<ObjectSoundConfig>().uiConfig = {{{UISoundMarker::ButtonClick, {kettle}}}};
    EXPECT_EQ(audio.PlaySound(UISoundMarker::ButtonClick, &button), kettle->Length());
    EXPECT_EQ(audio.PlaySound(UISoundMarker::ButtonHover, &button), 0);
}

TEST_F(AudioTest, VolumesAreSharesOfLoudness) {
    // The decibels are 20 times the decimal logarithm of the share: half gives 20 * log10(0.5) =
    // -6.02. Zero has no logarithm, so -140 stands for silence.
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
    // Long enough for every fade to end. The title must then be back at full volume and not fall
    // silent through the fade that had begun before.
    Wait(5);
    EXPECT_EQ(Playing(), title);
    EXPECT_EQ(audio.MusicSourceInUsage()->volume, 1);
    // The theme does have a track, and yet nothing may play: its name alone asks for silence.
    MakeTheme("SILENT", {map});
    themes.SetTheme("SILENT");
    Wait(3);
    EXPECT_FALSE(Playing());
}

TEST_F(AudioTest, OfThemesThatComeAtOnceOnlyTheLastIsHeard) {
    themes.SetTheme(&MakeTheme("Title", {title}));
    Wait(3);
    // Two themes come in the same frame while the title still plays, so there are three tracks for
    // two music sources. The one in the middle has to give way.
    themes.SetTheme(&MakeTheme("Map", {map}));
    themes.SetTheme(&MakeTheme("Short", {kettle}));
    EXPECT_EQ(Playing(), kettle);
}

TEST_F(AudioTest, AListPlaysTrackAfterTrack) {
    Theme& theme = MakeTheme("Short", {kettle, title});
    // Without fades a track changes right where the one before ends, so a margin of 0.05 seconds
    // is enough below.
    theme.fadeType = Theme::FadeType::WithoutFade;
    theme.type = ThemeType::DoNotLoop;
    themes.SetTheme(&theme);
    EXPECT_EQ(Playing(), kettle);
    Wait(kettle->Length() + 0.05);
    EXPECT_EQ(Playing(), title);
    Theme& next = MakeTheme("Next", {title, kettle});  // begins with what is playing, which isn't cut short
    next.fadeType = Theme::FadeType::WithoutFade;
    next.type = ThemeType::DoNotLoop;
    themes.SetTheme(&next);
    // Waits until one second before the title's end, counted from where it is now, to see that the
    // change of theme didn't skip the rest of it.
    Wait(title->Length() - audio.MusicSourceInUsage()->Position() - 1);
    EXPECT_EQ(Playing(), title);
    // The title's last second, the whole kettle and half a second to spare. The list doesn't loop,
    // so nothing is left to play.
    Wait(1 + kettle->Length() + 0.5);
    EXPECT_FALSE(Playing());
}

TEST_F(AudioTest, MusicInAnyOrderDoesWithoutMissingTracks) {
    // The empty entries stand for tracks that couldn't be loaded. Whenever one is drawn, the music
    // must go on to the kettle and not stop.
    Theme& theme = MakeTheme("Short", {nullptr, kettle, nullptr});
    theme.fadeType = Theme::FadeType::WithoutFade;
    theme.type = ThemeType::LoopRandomly;
    themes.SetTheme(&theme);
    Wait(30 * kettle->Length());  // then it may just be drawing
    // Gives the next track up to 60 frames to begin, in case the wait ended between two tracks.
    for (int frame = 0; frame < 60 && !Playing(); ++frame) world.Step();
    EXPECT_EQ(Playing(), kettle);
}

TEST_F(AudioTest, MusicIsLoweredForAWhileAndNeverWokenUp) {
    Theme& theme = MakeTheme("Title", {title});
    themes.SetTheme(&theme);
    Wait(3);
    // Lowering twice gives 0.3 and not 0.3 * 0.3 = 0.09, and a single reset below undoes both.
    for (int popup = 0; popup < 2; ++popup) audio.FadeMusic(0.3F, 1);
    EXPECT_EQ(audio.MusicSourceInUsage()->volume, 0.3F);
    audio.ResetMusicFade();
    EXPECT_EQ(audio.MusicSourceInUsage()->volume, 1);
    audio.FadeMusic(0.3F, 1);
    // The list is changed in place while the music is lowered. The track that begins now may rise
    // only to 0.3, not to full volume.
    theme.musicList = {kettle};
    audio.PlayMusicFromTheme();  // the next track
    Wait(3);
    EXPECT_EQ(audio.MusicSourceInUsage()->volume, 0.3F);

    // The reference to the theme must not be used after this.
    theme.object->Destroy();  // with its level; the next screen wants silence
    themes.SetTheme(nullptr);
    Wait(1);
    // This reset comes while the last track is on its way out, and mustn't bring it back.
    audio.ResetMusicFade();
    Wait(2);
    EXPECT_FALSE(Playing());
}

TEST_F(AudioTest, WhatSurroundsAPlaceGoesOnAlsoTheSecondTime) {
    const std::vector<SoundSource*> sources = audio.object->GetAll<SoundSource>();
    // The search compares each source's group. Its result is used without a check, because the
    // fixture always adds an ambient source.
    const SoundSource& ambient = **std::ranges::find(sources, "Ambient", &SoundSource::group);
    for (int scene = 0; scene < 2; ++scene) {
        audio.PlayAmbient(kettle);
        // Waits a second longer than the clip lasts, so the source can only be playing if it
        // loops. The second round shows that clearing the source doesn't end the looping for good.
        Wait(kettle->Length() + 1);
        EXPECT_TRUE(ambient.IsPlaying());
        audio.ClearAmbientSource();
    }
}

/// A genre in the middle of a level.
struct Genre : engine::Referable, Mechanics::PlainLevelManager {
    // A test can switch this off to leave gameplay without ending a level.
    bool isPlaying = true;
    bool IsDuringGameplay() const override { return isPlaying; }
};

class LevelSoundTest : public AudioTest {
protected:
    // Makes a time management level the current one, with the genre above as its level manager.
    // The body runs after the members are set up, so the genre already exists when the model gets
    // its address.
    LevelSoundTest() {
        MechanicsConnector::GetMechanicsModel(MechanicsEnum::TIME_MANAGEMENT)->LevelManager = &genre;
        MechanicsConnector::SetCurrentMechanic(MechanicsEnum::TIME_MANAGEMENT);
        Object::Create("launcher").Add<ROOT_LevelLauncher>().LevelID = "1_1";
    }
    // Runs before the genre is destroyed, so the model never points to a dead one.
    ~LevelSoundTest() override { MechanicsConnector::Clear(); }

    /// Whether anything sounds in the next half second; then there is silence again.
    bool IsHeard() {
        std::vector<float> samples(Sound::SampleRate);
        // Mixing takes the sound straight from the engine, without a step of the world. The second
        // mix after the clearing swallows what still rings out, so that the next call begins in
        // silence.
        Sound::Mix(samples);
        audio.ClearSoundSource();
        std::vector<float> rest(Sound::SampleRate);
        Sound::Mix(rest);
        return std::ranges::any_of(samples, [](float sample) { return std::abs(sample) > 0.01F; });
    }

    Genre genre;
};

TEST_F(LevelSoundTest, AnimationsAreHeardInGameplay) {
    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "steps";
    std::filesystem::create_directories(folder / "Sounds");
    for (const char* name : {"Chef_Walk.ogg", "Chef_Cook.ogg"})
        std::filesystem::copy_file("content/Sounds/effects/kettle.ogg", folder / "Sounds" / name);
    engine::Assets::AddFolder(folder);
    Object& chef = Object::Create("Chef_2");
    // Gives an object a set with one clip. Init follows once the list is filled, since the set is
    // looked up by the clips' names afterwards.
    const auto addClip = [](Object& object, const char* clip) {
        auto& clips = object.Add<ROOT_ClipSet>();
        clips.clips = {engine::Assets::Load<engine::SoundClip>(clip)};
        clips.Init();
        return &clips;
    };
    // The object is called Chef_2 and the clip Chef_Walk: the number at the end of the name
    // doesn't count when the animation's sound is looked up.
    addClip(chef, "Chef_Walk");
    // The level's set is asked when the object's own has no fitting clip. Cook is only here, and
    // Dance is in neither, so it stays silent.
    Object::Create("assets").Add<ROOT_AssetsManager>().ContentClips = addClip(Object::Create("level"), "Chef_Cook");

    const auto isHeard = [&](const char* animation) {
        audio.OnPlayAnimationSound(animation, &chef);
        return IsHeard();
    };
    EXPECT_TRUE(isHeard("Walk"));  // its own
    EXPECT_TRUE(isHeard("Cook"));  // the level's
    EXPECT_FALSE(isHeard("Dance"));
    FUNCTIONS::CustomizeName(chef, "Chef");  // as guests are called
    EXPECT_TRUE(isHeard("Walk"));
    genre.isPlaying = false;
    EXPECT_FALSE(isHeard("Walk"));
    // The folder has to go, because copy_file doesn't overwrite by default and would throw on the
    // next run.
    std::filesystem::remove_all(folder);
}

TEST_F(LevelSoundTest, TheEndOfALevelSilencesAllButItsFailure) {
    Object::Create("global").Add<SoundConfig>().gameConfig = {{{GameSoundMarker::LevelFailed, {kettle}}}};
    audio.PlaySound(kettle);
    events.OnLevelFinished("1_1");
    Wait(0.3);
    EXPECT_FALSE(IsHeard());
    // The failure's sound begins here and the end of the level is announced half a second later.
    // It is listened for after 0.5 + 0.3 = 0.8 seconds, so the kettle has to last longer than
    // that.
    events.OnLevelFailed("1_1");
    Wait(0.5);  // the way to the map
    events.OnLevelFinished("1_1");
    Wait(0.3);
    EXPECT_TRUE(IsHeard());
}

TEST_F(LevelSoundTest, AllMusicStepsBackForAShortPiece) {
    themes.SetTheme(&MakeTheme("Title", {title}));
    Wait(3);
    audio.PlayFanfare(Load("music/story-moment"));
    // The theme changes during the piece. The new music must come in at the lowered 0.15 and rise
    // to 1 only once the piece is over, between 6 and 9 seconds from here.
    themes.SetTheme(&MakeTheme("Map", {map}));
    Wait(6);
    EXPECT_EQ(audio.MusicSourceInUsage()->volume, 0.15F);
    Wait(3);
    EXPECT_EQ(audio.MusicSourceInUsage()->volume, 1);
    audio.PlayFanfare(Load("music/story-moment"));
    audio.ClearSoundSource();  // the scene is skipped
    // Half a second is far less than the piece lasts, so the music must come back because the
    // piece was cleared, not because it ended.
    Wait(0.5);
    EXPECT_EQ(audio.MusicSourceInUsage()->volume, 1);
}

TEST_F(LevelSoundTest, AtOneMomentASoundBeginsOnce) {
    const auto loudness = [this](int times) {
        // Silences the round before and lets the clock move on, so that the sounds of two rounds
        // don't fall into one moment.
        audio.ClearSoundSource();
        Wait(0.3);
        for (int i = 0; i < times; ++i) audio.PlaySound(kettle);
        std::vector<float> heard(Sound::SampleRate);
        Sound::Mix(heard);
        // The highest sample of the mix. Five copies started together would add up and lie above a
        // single one, so equal peaks mean that just one began.
        return *std::ranges::max_element(heard);
    };
    EXPECT_FLOAT_EQ(loudness(5), loudness(1));
}

TEST_F(LevelSoundTest, AnObjectPlaysOneOfItsClips) {
    const engine::Content folder;
    folder.Write("Settings/Whistles", R"({ "class": "ROOT_AudioClips", "audioClips": ["effects/kettle"] })");
    folder.Write("Settings/Nothing", R"({ "class": "ROOT_AudioClips" })");
    auto& player = Object::Create("kettle").Add<ROOT_AudioClipsPlayer>();
    // The second set has no clips at all. Playing it has to do nothing, not fail.
    for (const auto& [clips, isHeard] : {std::pair{"Settings/Whistles", true}, {"Settings/Nothing", false}}) {
        player.audioClips = engine::Assets::Load<ROOT_AudioClips>(clips);
        ASSERT_TRUE(player.audioClips);
        player.PlayClip();
        EXPECT_EQ(IsHeard(), isHeard) << clips;
    }
}

/// Every marker of an enumeration that the game's own configuration gives no sound.
template <class Marker>
std::string Silent(const SoundConfig& config) {
    // Collects the names, so that a failing test shows which markers lack a sound. An empty result
    // means that none does. Looking a name up again can't fail, as the names come from the
    // enumeration itself.
    std::string silent;
    Clip clip;
    for (const std::string_view name : engine::EnumNames<Marker>())
        if (!config.TryGetAudio(*engine::EnumFrom<Marker>(name), clip)) silent.append(" ").append(name);
    return silent;
}

TEST_F(AudioTest, NothingInTheGameIsSilent) {
    engine::Scenes::Load("config");
    // The scene may take several frames to appear, so the test waits for its theme configuration,
    // 300 frames at most.
    for (int frame = 0; frame < 300 && !engine::Find<ThemeConfig>(); ++frame) world.Step();
    const auto* const sounds = engine::Find<SoundConfig>();
    const auto* const music = engine::Find<ThemeConfig>();
    ASSERT_TRUE(sounds && music);
    EXPECT_EQ(
        Silent<UISoundMarker>(*sounds) + Silent<GameSoundMarker>(*sounds) + Silent<MinigameSoundMarker>(*sounds),
        "");

    const auto places = engine::ParseJsonFile("content/Sheets/main/Locations.json")->at("values");
    ASSERT_GT(places.size(), 1U);
    // Row 0 holds the headings, so the places begin at row 1. The assertion above makes sure that
    // there is at least one, or the loop would check nothing.
    for (std::size_t row = 1; row < places.size(); ++row) {
        const auto place = places[row][0].get<std::string>();
        const auto& themesOfPlaces = music->defaultLocationThemes;
        const auto found =
            std::ranges::find(themesOfPlaces, place, &ThemeConfig::LocationThemeConfig::locationName);
        // A place needs its own entry, a default theme in it and at least one track in that theme.
        EXPECT_TRUE(found != themesOfPlaces.end() && found->defaultTheme && !found->defaultTheme->musicList.empty())
            << place;
    }
}

class PlaceMusicTest : public LevelGame {};

TEST_F(PlaceMusicTest, EachPlaceHasItsOwnAlsoWithoutAMapInBetween) {
    const auto theme = [] { return Managers::ThemeManager()->CurrentTheme()->object->Name(); };
    PlayLevel("3_1");
    EXPECT_EQ(theme(), "Boatyard");
    // The second level is started straight from the first, and the theme must follow to the other
    // place.
    PlayLevel("1_3");
    EXPECT_EQ(theme(), "TeaHouse");
    Managers::ThemeManager()->SetTheme("Attic");  // as a script does
    // The level is still 1_3, whose place would bring the TeaHouse. A restart must keep the theme
    // that was set by hand.
    Managers::LevelLauncher()->Restart();
    Step(60);
    AwaitPlay();
    EXPECT_EQ(theme(), "Attic");
}

}  // namespace
}  // namespace Root
