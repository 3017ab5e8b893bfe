/*
 * Runs a VideoPlayer through a short film in a hidden window and checks pictures, sound, pausing,
 * restarting and damaged files. A frame is one call of Step, which mixes a 60th of a second of
 * sound and then steps the world; Play repeats it until the film's ended signal sets hasEnded or
 * the time is up. The tests read the loudness Step returns, one pixel of the rendered picture, and
 * the lines gathered in mistakes.
 */
#include "engine/film/VideoPlayer.h"

#include <filesystem>
#include <fstream>
#include <random>

#include <gmock/gmock.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/storage/Files.h"
#include "tests/Mistakes.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// Plays the lantern of tools/make-test-film, which is lit and rings after one of its two seconds.
class VideoPlayerTest : public testing::Test {
protected:
    // The screen is opened before the world is made, and the clip is loaded only after its folder
    // has been added. The camera is there so that IsLit has a picture to read.
    VideoPlayerTest() {
        Assets::AddFolder("tests/game/genre/content");
        Assets::AddFolder(folder);
        std::filesystem::create_directories(folder / "Movies");
        Screen::Open({.width = 256, .height = 256, .isHidden = true});
        world.emplace();
        Object::Create("camera").Add<Camera>();
        player = Object::Create("film").Add<VideoPlayer>();
        player->source = player->object->Add<SoundSource>();
        player->clip = Assets::Load<VideoClip>("lantern");
        player->ended.Connect(&listener, [this] { hasEnded = true; });
    }
    // The world goes first, while the assets and the screen its objects use still exist. The
    // folder is removed last.
    ~VideoPlayerTest() override {
        world.reset();
        Assets::Clear();
        Screen::Close();
        std::filesystem::remove_all(folder);
    }

    /// The loudness of the next frame, which takes a 60th of a second.
    float Step() {
        // Two values for each moment of the frame. The world is stepped by 0 seconds, so it is the
        // sound mixed here that carries the film forward.
        std::vector<float> samples(2 * Sound::SampleRate / 60);
        Sound::Mix(samples);
        world->Step(0);
        return std::ranges::max(samples);
    }
    // Returns the seconds that passed before the end, or about the given time if no end came.
    // hasEnded isn't cleared here: while it is set, no frame runs and the result is 0.
    double Play(double seconds) {
        double time = 0;
        for (; time < seconds && !hasEnded; time += 1.0 / 60) Step();
        return time;
    }
    static bool IsLit() { return World::Part<Rendering>().Shot().At(138, 122).r > 0.7F; }

    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "films";
    Mistakes mistakes;
    Referable listener;
    // Optional, so that it can begin after the screen opens and end before the screen closes.
    std::optional<World> world;
    Ref<VideoPlayer> player;
    bool hasEnded = false;
};

TEST_F(VideoPlayerTest, PicturesAndSoundComeTogetherAndInTime) {
    player->Play();
    int lit = 0;
    int rung = 0;
    for (int frame = 1; frame < 90; ++frame) {
        if (Step() > 0.05F && !rung) rung = frame;
        if (!lit && IsLit()) lit = frame;
    }
    EXPECT_NEAR(rung, 60, 4);
    EXPECT_NEAR(lit, rung, 4);
    // 89 frames have passed, about 1.48 of the 2 seconds, so about 0.5 remain.
    EXPECT_NEAR(Play(5), 0.5, 0.1);
    EXPECT_TRUE(hasEnded);
    EXPECT_FALSE(player->IsPlaying());
    EXPECT_THAT(mistakes.lines, IsEmpty());
}

TEST_F(VideoPlayerTest, ItHoldsWithTheGameAndWithAllSoundAndGoesOnFromThere) {
    player->Play();
    Play(0.5);
    Time::SetScale(0);
    // Three seconds would carry the film well past its lit moment at second 1, if it ran on.
    Play(3);
    EXPECT_FALSE(IsLit());
    Time::SetScale(1);
    Play(0.3);
    Sound::SetPaused(true);
    Play(3);
    EXPECT_FALSE(IsLit());
    Sound::SetPaused(false);
    float loudest = 0;
    for (int frame = 0; frame < 30; ++frame) loudest = std::max(loudest, Step());
    EXPECT_TRUE(IsLit());
    EXPECT_GT(loudest, 0.05F);
    // 0.5 + 0.3 + 0.5 seconds have been played, which leaves 0.7 of the 2.
    EXPECT_NEAR(Play(5), 0.7, 0.15);
}

TEST_F(VideoPlayerTest, ItIsLeftInTheMiddleAndBeginsAgain) {
    player->Play();
    Play(1.5);
    player->object->SetActive(false);
    EXPECT_FALSE(player->IsPlaying());
    EXPECT_LT(Step() + Step(), 1);
    // The sound may fade for two frames after the object is hidden, but the third must be wholly
    // silent.
    EXPECT_EQ(Step(), 0);
    player->object->SetActive(true);
    player->Play();
    EXPECT_NEAR(Play(5), 2, 0.1);
    player->Play();
    player->Play();
    Play(0.1);  // and the world ends with it
    EXPECT_THAT(mistakes.lines, IsEmpty());
}

TEST_F(VideoPlayerTest, ABrokenFilmSaysSoOnceAndComesToItsEnd) {
    // Read before the first call of play, which puts another clip in the player.
    const std::string good = *ReadFile(player->clip->File());
    const auto play = [&](const std::string& name, const std::string& content) {
        std::ofstream(folder / "Movies" / (name + ".webm")) << content;
        player->clip = Assets::Load<VideoClip>(name);
        mistakes.lines.clear();
        hasEnded = false;
        player->Play();
        Play(20);
        Step();  // which brings the film's last words
        EXPECT_TRUE(hasEnded) << name;
    };
    play("empty", "");
    EXPECT_THAT(mistakes.lines, ElementsAre(HasSubstr("empty.webm can't be played from second 0.00 on")));
    play("half", good.substr(0, good.size() / 2));
    EXPECT_THAT(mistakes.lines, ElementsAre(HasSubstr("half.webm can't be played from second ")));
    std::string huge = good;  // the first picture's width and height follow these three bytes
    // Four bytes replace four, so all that follows keeps its place in the file.
    huge.replace(huge.find("\x49\x83\x42") + 3, 4, "\x0F\xFF\xFF\xFF");
    play("huge", huge);
    EXPECT_THAT(mistakes.lines, ElementsAre(HasSubstr("huge.webm can't be played from second 0.00 on")));

    // A fixed seed gives the same damaged films on each run. Even rounds change bytes among the
    // first 600, odd ones anywhere.
    std::mt19937 random(1);
    for (int i = 0; i < 60; ++i) {
        std::string bad = good;
        const std::size_t reach = i % 2 == 0 ? 600 : bad.size();  // its head holds sizes and times
        for (int change = 0; change < 5; ++change) bad[random() % reach] = static_cast<char>(random());
        play(fmt::format("changed{}", i), bad);
        EXPECT_LE(mistakes.lines.size(), 2U) << "one for pictures, one for sound";
    }
}

}  // namespace
}  // namespace engine
