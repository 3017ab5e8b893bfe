/*
 * Plays made-up sounds and checks the mixed samples against numbers worked out by hand. Most tests
 * open no loudspeaker: they call Sound::Mix themselves through Listen, which also moves the
 * sound's clock on, so time passes exactly as far as they ask. Without Mix, the frames of the
 * world move it instead. Each test writes its wave files into a folder of its own, loads them as
 * assets and clears both at the end. The last tests open a real device, where another thread mixes
 * while the test changes voices and groups.
 */
#include <gmock/gmock.h>

#include <csignal>
#include <fstream>
#include <future>
#include <numbers>
#include <thread>

#include <SDL2/SDL.h>
#include <fcntl.h>
#include <sndfile.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundSource.h"
#include "engine/storage/Files.h"
#include "tests/Mistakes.h"

namespace engine {
namespace {

using testing::Each;
using testing::FloatNear;
using testing::SizeIs;

constexpr int rate = Sound::SampleRate;

class SoundTest : public testing::Test {
protected:
    void SetUp() override {
        Assets::AddFolder(folder);
        std::filesystem::create_directories(folder / "Sounds");
    }
    void TearDown() override {
        // The world still stands here, as the members of a fixture go only after TearDown.
        Assets::Clear();
        std::filesystem::remove_all(folder);
    }

    /// A sound whose every sample is worked out from its number.
    template <class Sample>
    Ref<SoundClip> Make(const std::string& name, int frames, Sample sample, int fileRate = rate,
                        int channels = 2) const {
        // Samples are stored as floats, so a 0.5 comes back as 0.5 and isn't rounded to steps of
        // an integer format.
        SF_INFO info{0, fileRate, channels, SF_FORMAT_WAV | SF_FORMAT_FLOAT, 0, 0};
        SNDFILE* const file = sf_open((folder / "Sounds" / (name + ".wav")).c_str(), SFM_WRITE, &info);
        std::vector<float> samples;
        // Dividing by the channels gives all samples of a frame the same value: with two channels,
        // 0 and 1 belong to frame 0, 2 and 3 to frame 1. That is why listening to one ear is
        // enough.
        for (int i = 0; i < frames * channels; ++i) samples.push_back(sample(i / channels));
        sf_writef_float(file, samples.data(), frames);
        // The file is complete only once it is closed, so this comes before loading.
        sf_close(file);
        return Assets::Load<SoundClip>(name);
    }
    /// Half as loud as can be, for so many seconds.
    Ref<SoundClip> Tone(float seconds) const {
        // The length is part of the name, so tones of different lengths don't share a file. As the
        // sample is constant, what is heard divided by 0.5 is the product of all volumes at that
        // moment.
        return Make(fmt::format("tone{}", seconds), static_cast<int>(seconds * rate), [](int) { return 0.5F; });
    }

    /// The left ear's samples of the next seconds.
    static std::vector<float> Listen(double seconds) {
        // Left and right take turns, hence twice the samples. Rounding keeps a product that falls
        // just short of a whole number from losing a sample.
        std::vector<float> both(2 * static_cast<std::size_t>(std::lround(seconds * rate)));
        Sound::Mix(both);
        std::vector<float> left;
        for (std::size_t i = 0; i < both.size(); i += 2) left.push_back(both[i]);
        return left;
    }
    /// How loud it is at the end of the next seconds.
    static float After(double seconds) { return Listen(seconds).back(); }

    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "sound";
    Mistakes mistakes;
    World world;
};

// As a factor this is 10^(-6.0206 / 20), which is 0.5.
constexpr float half = -6.0206F;  // decibels

TEST_F(SoundTest, VolumesOfVoicesAndGroupsMultiplyAndVoicesAddUp) {
    Sound::SetGroupParent("MusicFadeIn", "Music");
    Sound::SetGroupVolume("Music", half);
    const Ref<SoundClip> tone = Tone(2);
    Voice music = Sound::Play(tone, {.group = "MusicFadeIn", .volume = 0.5F});
    // Tone 0.5, voice 0.5 and Music 0.5 make 0.125. The voice is in MusicFadeIn, so the volume of
    // the group above it counts too.
    EXPECT_NEAR(After(0.1), 0.125F, 1e-4F);
    Sound::SetGroupVolume("MusicFadeIn", half);
    EXPECT_NEAR(After(0.1), 0.0625F, 1e-4F);
    const Voice effects[] = {Sound::Play(tone), Sound::Play(tone, {.volume = 0.25F})};
    EXPECT_NEAR(After(0.1), 0.0625F + 0.5F + 0.125F, 1e-4F);
    // A factor of 0.0000001, far below the tolerance. The voices go on playing unheard.
    Sound::SetGroupVolume("Sounds", -140);
    EXPECT_NEAR(After(0.1), 0.0625F, 1e-4F);
    EXPECT_TRUE(effects[0].IsPlaying());
    music.SetGroup("Ambient");
    // Out of both music groups, only tone and voice are left: 0.5 * 0.5.
    EXPECT_NEAR(After(0.1), 0.25F, 1e-4F);
    Sound::SetGroupVolume("Master", half);
    EXPECT_NEAR(After(0.1), 0.125F, 1e-4F);
    EXPECT_EQ(Sound::GroupVolume("Sounds"), -140);

    // MusicFadeIn is already below Music, so this would close a circle. It costs one line in the
    // log.
    Sound::SetGroupParent("Music", "MusicFadeIn");
    EXPECT_THAT(mistakes.lines, SizeIs(1));
}

TEST_F(SoundTest, FadesTakeTheirTimeAndAFadedVoiceEnds) {
    Voice voice = Sound::Play(Tone(4), {.volume = 0});
    voice.SetVolume(1, 1);
    // The volume it is heading for is told at once, while what is heard takes the second.
    EXPECT_EQ(voice.Volume(), 1);
    EXPECT_NEAR(After(0.5), 0.25F, 1e-3F);
    EXPECT_NEAR(After(0.5), 0.5F, 1e-3F);
    Sound::SetGroupVolume("Sounds", half, 1);
    // Halfway from 1 to 0.5 the factor is 0.75, and 0.5 * 0.75 = 0.375. So groups fade evenly in
    // loudness as a factor: halfway in decibels would give about 0.354.
    EXPECT_NEAR(After(0.5), 0.375F, 1e-3F);
    EXPECT_NEAR(After(0.5), 0.25F, 1e-3F);
    voice.Stop(0.5F);
    EXPECT_NEAR(After(0.25), 0.125F, 1e-3F);
    EXPECT_TRUE(voice.IsPlaying());
    // A little more than the quarter second that is left of the fade.
    Listen(0.26);
    EXPECT_FALSE(voice.IsPlaying());
    EXPECT_THAT(Listen(0.1), Each(0));
}

TEST_F(SoundTest, LoopsWithoutAGapAtAnySpeed) {
    struct Case {
        int frames;
        int fileRate;
        int channels;
        float speed;
    };
    // The last two are too long to be kept unpacked.
    for (const Case& one : {Case{10'000, rate, 2, 1}, Case{9'999, rate / 2, 1, 1}, Case{10'001, rate, 2, 1.37F},
                            Case{7 * rate + 1, rate, 2, 1}, Case{7 * rate + 1, rate, 1, 2.6F}}) {
        SCOPED_TRACE(fmt::format("{} frames at speed {}", one.frames, one.speed));
        // Ten whole periods fit into the clip, so its end runs into its beginning, and the formula
        // holds for later rounds without wrapping the place. A sample dropped or doubled at the
        // seam shifts everything after it.
        const auto wave = [&](double place) {
            return static_cast<float>(std::cos(20 * std::numbers::pi * place / one.frames) / 2);
        };
        const Ref<SoundClip> clip =
            Make(fmt::format("wave{}-{}", one.frames, one.speed), one.frames, wave, one.fileRate, one.channels);
        Voice voice = Sound::Play(clip, {.speed = one.speed, .loops = true});
        // Frames of the file per sample heard: a file at half the rate played at speed 1 moves on
        // by 0.5.
        const double step = static_cast<double>(one.speed) * one.fileRate / rate;
        // Two and a half rounds, so the seam is passed twice.
        const std::vector<float> heard = Listen(clip->Length() / one.speed * 2.5);
        float worst = 0;
        // The worst difference is kept and checked once, instead of one expectation for every
        // sample.
        for (std::size_t i = 0; i < heard.size(); ++i)
            worst = std::max(worst, std::abs(heard[i] - wave(static_cast<double>(i) * step)));
        EXPECT_LT(worst, 1e-4F);
        voice.Stop();
        // Lets the stopped voice die away before the next case is measured.
        Listen(0.1);
    }
}

TEST_F(SoundTest, PackedMusicReturnsToItsFirstSample) {
    Assets::AddFolder("content");
    Sound::Play(Assets::Load<SoundClip>("music/story-moment"), {.loops = true});
    const auto length = static_cast<std::size_t>(352'930);
    const std::vector<float> heard = Listen(12);
    // Silence would repeat perfectly as well, so first there has to be something to hear.
    EXPECT_GT(*std::ranges::max_element(heard), 0.1F);
    // Compared exactly: each sample after the first round must equal the one 352,930 places before
    // it.
    EXPECT_TRUE(std::equal(heard.begin() + length, heard.end(), heard.begin()));
}

TEST_F(SoundTest, StartsOnTimeByAClockThatStandsStillWhilePaused) {
    const Ref<SoundClip> tone = Tone(1);
    Listen(0.25);
    const Voice first = Sound::Play(tone);
    // The first starts at 0.25 and lasts a second, so this one is due at 1.25, just as the first
    // ends.
    const Voice next = Sound::Play(tone, {.volume = 0.5F, .at = Sound::Clock() + tone->Length()});
    Listen(0.5);
    Sound::SetPaused(true);
    // The clock is read after this, so whatever still passes while the pause takes hold is counted
    // in.
    Listen(0.1);
    const double clock = Sound::Clock();
    EXPECT_THAT(Listen(2), Each(0));
    EXPECT_EQ(Sound::Clock(), clock);
    EXPECT_TRUE(first.IsPlaying() && next.IsPlaying());

    Sound::SetPaused(false);
    const auto untilNext = static_cast<std::size_t>(std::lround((1.25 - clock) * rate));
    const std::vector<float> heard = Listen(0.6);
    EXPECT_FLOAT_EQ(heard[untilNext - 1], 0.5F);
    // From one sample to the next the first voice gives way to the second: a gap would show as 0,
    // an overlap as 0.75.
    EXPECT_FLOAT_EQ(heard[untilNext], 0.25F);
    EXPECT_FALSE(first.IsPlaying());
    EXPECT_NEAR(next.Position(), Sound::Clock() - 1.25, 1e-4);
}

TEST_F(SoundTest, WithoutALoudspeakerVoicesFollowTheFrames) {
    const Voice voice = Sound::Play(Tone(1));
    const Voice music = Sound::Play(Tone(6), {.loops = true});
    // Nobody calls Mix here, so the frames move the clock: 60 of them are one second, and after 59
    // the tone isn't over yet.
    for (int i = 0; i < 59; ++i) world.Step();
    EXPECT_TRUE(voice.IsPlaying());
    world.Step();
    EXPECT_FALSE(voice.IsPlaying());
    EXPECT_DOUBLE_EQ(Sound::Clock(), 1);
    Sound::SetPaused(true);
    for (int i = 0; i < 60; ++i) world.Step();
    EXPECT_DOUBLE_EQ(Sound::Clock(), 1);
    Sound::SetPaused(false);
    for (int i = 0; i < 330; ++i) world.Step();
    // 60 and 330 frames make 6.5 seconds, which in a loop of 6 is place 0.5. The paused frames
    // don't count.
    EXPECT_FLOAT_EQ(music.Position(), 0.5F);
    EXPECT_NEAR(After(0.1), 0.5F, 1e-4F) << "who listens later hears it from where it is";
}

TEST_F(SoundTest, PlaysOnWhenItsClipIsForgottenAndEndsWithTheWorld) {
    const Voice voices[] = {Sound::Play(Tone(1)), Sound::Play(Tone(6))};
    Assets::Clear();
    // 0.5 + 0.5 would reach 1 and comes out at about 0.94. In the volume test above, a sum of
    // 0.6875 passes unchanged.
    EXPECT_NEAR(After(0.9), 0.75F + 0.25F * std::tanh(1.0F), 1e-4F) << "two halves, softened";
    EXPECT_NEAR(After(0.2), 0.5F, 1e-4F);
    EXPECT_TRUE(voices[1].IsPlaying());
    world.~World();
    EXPECT_FALSE(voices[1].IsPlaying());
    // The fixture destroys its world at the end, so there has to be one again after the call of
    // the destructor by hand.
    new (&world) World;
}

TEST_F(SoundTest, IsReadBesideTheGame) {
    const Ref<SoundClip> tone = Tone(1);
    EXPECT_TRUE(tone->IsReady());
    Sound::Play(tone);
    EXPECT_NEAR(After(0.1), 0.5F, 1e-4F);
    Tone(2)->IsReady();
    Assets::Clear();  // also in the middle of it
}

TEST_F(SoundTest, ABrokenFileIsOneLineAndSilence) {
    const std::string music = ReadFile("content/Sounds/music/story-moment.ogg").value_or("");
    ASSERT_TRUE(WriteFile(folder / "Sounds/cut.ogg", std::string_view(music).substr(0, music.size() / 2)));
    ASSERT_TRUE(WriteFile(folder / "Sounds/text.ogg", "this is no sound"));
    ASSERT_TRUE(WriteFile(folder / "Sounds/empty.wav", ""));
    for (const char* name : {"cut", "text", "empty", "absent"})
        EXPECT_FALSE(Sound::Play(Assets::Load<SoundClip>(name)).IsPlaying()) << name;
    EXPECT_FALSE(Sound::Play(Make("nothing", 0, [](int) { return 0.0F; })).IsPlaying());
    // One each for cut, text, empty and the file without frames.
    EXPECT_THAT(mistakes.lines, SizeIs(4));  // whoever asks for an absent one knows whether that matters
}

TEST_F(SoundTest, ASourcePlaysWhileItIsShownAndStartsAgainWhenTold) {
    Object& object = Object::Create("kettle");
    object.SetActive(false);
    auto& source = object.Add<SoundSource>();
    source.clip = Tone(1);
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_THAT(mistakes.lines, SizeIs(1));

    object.SetActive(true);
    // Becoming active starts the clip without another call of Play.
    EXPECT_NEAR(After(0.75), 0.5F, 1e-4F);
    source.Play();
    Listen(0.5);
    // Play began anew: going on from before, it would be past the end of the one second.
    EXPECT_FLOAT_EQ(source.Position(), 0.5F);
    source.SetVolume(0.5F);
    source.PlayOnce(source.clip);
    source.PlayOnce(source.clip);
    // The source and both extra sounds are at 0.5 * 0.5 each, so the volume of the source holds
    // for PlayOnce too.
    EXPECT_NEAR(After(0.25), 0.75F, 1e-4F);
    object.SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    Listen(0.01);
    EXPECT_THAT(Listen(0.1), Each(0));
}

/// The loudspeaker's thread mixes while the game changes its mind. The thread sanitizer has an eye on it.
TEST_F(SoundTest, TheLoudspeakerMixesBesideTheGame) {
    const Ref<SoundClip> clips[] = {Tone(0.05F), Tone(6)};
    Sound::Open(true);
    ASSERT_THAT(mistakes.lines, SizeIs(0));
    const Voice brief = Sound::Play(clips[0]);
    std::vector<Voice> voices;
    for (int i = 0; i < 300; ++i) {
        voices.push_back(Sound::Play(clips[i % 2], {.group = fmt::format("group{}", i % 5), .loops = i % 3 == 0}));
        // Half of i is never beyond the voice just added. The reference is taken after push_back,
        // which may move all the elements.
        Voice& earlier = voices[static_cast<std::size_t>(i / 2)];
        earlier.SetVolume(0.5F, 0.01F);
        earlier.SetGroup("Music");
        if (i % 7 == 0) earlier.Stop(0.02F);
        Sound::SetGroupParent(fmt::format("group{}", i % 5), "Music");
        // The minus is applied first and the remainder keeps its sign, so this runs from 0 down to
        // -19 decibels.
        Sound::SetGroupVolume("Music", static_cast<float>(-i % 20), 0.01F);
        Sound::SetPaused(i % 50 == 49);
        world.Step();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_FALSE(brief.IsPlaying());
    EXPECT_GT(Sound::Clock(), 0.1);
    for (Voice& voice : voices) voice.Stop();
    // From here on the test is the only one that mixes.
    Sound::Close();
    Listen(0.1);
    EXPECT_THAT(Listen(0.1), Each(0));
}

/// As while another user has the screen. Here it is a pipe that is full.
TEST_F(SoundTest, ALoudspeakerThatSleepsHoldsNobodyUpWhoLeaves) {
    const std::string pipe = (folder / "loudspeaker").string();
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    // Opened for reading first and without waiting, so that the device finds a reader when it
    // opens the pipe to write. Nothing ever reads from it.
    const int sleeper = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
    fcntl(sleeper, F_SETPIPE_SZ, 1);  // as small as pipes get
    setenv("SDL_DISKAUDIOFILE", pipe.c_str(), 1);
    // SDL's disk driver writes the sound to the file named in the variable above, here the pipe.
    SDL_SetHintWithPriority("SDL_AUDIODRIVER", "disk", SDL_HINT_OVERRIDE);
    Sound::Open(true);
    // Time enough for the mixing thread to fill the pipe and get stuck in its write.
    std::this_thread::sleep_for(std::chrono::milliseconds(1500));
    // On a thread of its own, so that a Close that hangs shows as a failed expectation after five
    // seconds.
    const std::future<void> closing = std::async(std::launch::async, &Sound::Close);
    EXPECT_EQ(closing.wait_for(std::chrono::seconds(5)), std::future_status::ready);

    // With the last reader gone, the stuck write fails and raises SIGPIPE, which would end the
    // whole test program. The old handler returns only after the device is shut.
    const auto before = std::signal(SIGPIPE, SIG_IGN);
    close(sleeper);  // now it can go
    closing.wait();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    std::signal(SIGPIPE, before);
    SDL_ResetHint("SDL_AUDIODRIVER");
}

}  // namespace
}  // namespace engine
