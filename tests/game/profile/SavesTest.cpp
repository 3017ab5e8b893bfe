/*
 * Checks how players and their progress get into files and back. The tests change a profile or the
 * files themselves, then look at the folder or call Restart(), after which the state comes from
 * what was saved. The first change is written at once and later ones wait some seconds, unless
 * ForcedSave() is called, so the helpers let the file writer finish before they look. A new player
 * has 10 coins, and sums such as 15 show which state reached the disk. The last tests damage texts
 * at random and kill a playing process.
 */
#include <csignal>
#include <random>
#include <thread>

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/storage/Files.h"
#include "game/merge/core/MRG_LevelData.h"
#include "game/profile/BoostersSlotData.h"
#include "game/profile/ROOT_Slot.h"
#include "game/profile/SlotJsonConverter.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "tests/game/profile/Story.h"

namespace Root {
namespace {

namespace fs = std::filesystem;
using engine::Json;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class SavesTest : public StoryTest {
protected:
    static fs::path File(const std::string& name) { return ROOT_PlayerProfile::SaveDirectoryPath() / name; }
    // Sorted, since a folder is listed in no particular order; a missing folder gives an empty
    // list.
    static std::vector<std::string> Files() {
        engine::FileWriter::Finish();
        std::vector<std::string> names;
        if (fs::exists(ROOT_PlayerProfile::SaveDirectoryPath()))
            for (const auto& entry : fs::directory_iterator(ROOT_PlayerProfile::SaveDirectoryPath()))
                names.push_back(entry.path().filename().string());
        std::ranges::sort(names);
        return names;
    }
    static std::string Read(const std::string& name) {
        engine::FileWriter::Finish();
        return engine::ReadFile(File(name)).value_or("");
    }
    // The player must be selected before anything is earned, as coins go to whoever plays. They
    // come on top of the first 10, so 5 gives a save with 15.
    void Create(const std::string& name, std::uint32_t coins = 0) {
        Profile().CreateProfileOnEmptySlot(name);
        Profile().SelectProfile(name);
        resources.EarnResource("coins", coins);
        Profile().ForcedSave();
    }
    static std::uint32_t SavedCoins(const std::string& name) {
        // Parsing without exceptions turns a missing or broken save into 0 coins, so that a test
        // fails on the number.
        const Json save = Json::parse(Read(name), nullptr, false);
        return save.is_discarded()
                   ? 0
                   : save["resources"]["_resources"]["virtual_currency"]["value"].get<std::uint32_t>();
    }
    void Wait(float seconds) { world.Step(seconds); }
};

TEST_F(SavesTest, ANewGameHasOnePlayerAndNoFile) {
    EXPECT_THAT(Profile().SlotsNames(), ElementsAre("New Player"));
    EXPECT_EQ(Profile().CurrentProfileName(), "New Player");
    EXPECT_TRUE(Profile().FirstLaunch());
    EXPECT_THAT(Files(), IsEmpty());
    EXPECT_EQ(Coins(), 10U);
}

TEST_F(SavesTest, StandInOneLineWithTheirMembersInOrder) {
    // One level keeps the expected text short. All of it is compared, so a member that is added,
    // renamed or moved shows up here.
    LoadLevels({"1_1"});
    Profile().DeleteProfile("New Player");
    Create("Ann");
    Profile().SelectedSlot().AddSlotData("boosters", std::make_unique<Boosters::BoostersSlotData>());
    Profile().ForcedSave();
    EXPECT_EQ(
        Read("PlayerProfile_Ann.sav"),
        R"({"saveVersion":"0.0","playerName":"Ann","achievementsStageRewardsTaken":{},"achievementSlotData":{},)"
        R"("resources":{"_resources":{"virtual_currency":{"name":"virtual_currency","tags":["currency"],"value":10},)"
        R"("premium_currency":{"name":"premium_currency","tags":["currency","rare"],"value":0}},)"
        R"("_tagsSets":{"currency":["virtual_currency","premium_currency"],"rare":["premium_currency"]}},)"
        R"("levelsDatas":{"1_1":{"_levelData":{"Item1":{"bestScore":0,"stars":[-1,-1,-1],"diamond":-1,)"
        R"("completed":false,"unlocked":false,"unlockedByDebug":false,"unlockAnimationPlayed":false,)"
        R"("introWatched":0,"outroWatched":0,"levelType":"TM","lastPlayedDate":"0001-01-01T00:00:00",)"
        R"("todaysPlaysCount":0,"isLevelUnlockedByKey":false,"gatheredRewards":false},)"
        R"("Item2":{"$type":"TimeManagement.TM_LevelData, Game","critter":-1,"products":[],)"
        R"("visitedOperativeTargets":[]}}}},)"
        R"("lastPlayedLevel":null,"showHints":true,"playMusic":true,"playSound":true,)"
        R"("showSpendResourcesWarning":true,"showEventTutorials":true,"seenItems":{},"seenUITutorials":[],)"
        R"("completedTutorialPackages":[],"showTutorials":true,"discoveredLocations":[],"isIntroWatched":0,)"
        R"("isOutroWatched":0,"soundVolume":0.5,"musicVolume":0.5,"completedLevelObjectives":0,)"
        R"("collectiblesData":{},"notificationsData":{"Notifications":[],"NotificationsQueue":[]},)"
        R"("characterId":"","equippedItems":{},"itemUpgrades":{},"itemUsage":{},"locationUpgrades":[],)"
        R"("upgradedItems":{},"upgradePopupShown":[],)"
        R"("_slotData":{"boosters":{"$type":"Root.Boosters.BoostersSlotData, Game","_data":{}}},"Difficulty":1})");
}

TEST_F(SavesTest, KeepEverythingThatAPlayerDid) {
    ROOT_Slot& slot = Profile().SelectedSlot();
    slot.SetDifficulty(Difficulty::Hard);
    slot.equippedItems[3] = "cane";
    slot.seenItems["kettle"] = "seen";
    slot.lastPlayedLevel = "1_2";
    slot.musicVolume = 0.3F;
    slot.notificationsData.NotificationsQueue.push_back({"tomorrow", "map/shop", {}});
    slot.collectiblesData["gallery"].SetCollectibleAsPurchased("vase");
    slot.achievementSlotData["tea"] = {3, 1, {2, 0}, {}};
    slot.levelsDatas["1_2"].RootData().stars = {2, -1, -1};
    Profile().ForcedSave();
    // Comparing the whole text also covers saved members that aren't set above.
    const std::string text = slot.Serialize();
    Restart();
    EXPECT_EQ(Profile().SelectedSlot().Serialize(), text);
    EXPECT_TRUE(Profile().SelectedSlot().collectiblesData["gallery"].IsCollectiblePurchased("vase"));
}

TEST_F(SavesTest, FindPlayersOfAnyName) {
    Profile().DeleteProfile("New Player");
    // Slashes, dots and letters beyond ASCII must not lead out of the folder. If "a/b" made a
    // folder of its own or "../../up" climbed out, the count below would not be 8.
    const std::vector<std::string> names = {"../../up", "Ann_B", "a/b", "Зоя 🏮"};
    for (const std::string& name : names) Create(name, 5);
    engine::FileWriter::Finish();
    // These two lack "PlayerProfile_" in front and must not turn into players.
    ASSERT_TRUE(engine::WriteFile(File("Debug_Ann.sav"), "{}"));
    ASSERT_TRUE(engine::WriteFile(File("AnOther.sav"), "{}"));
    EXPECT_EQ(std::distance(fs::recursive_directory_iterator(engine::Folders::Persistent()), {}), 8)
        << "four saves, two others, their folder and the preferences";
    Restart();
    EXPECT_THAT(Profile().SlotsNames(), testing::UnorderedElementsAreArray(names));
    EXPECT_EQ(Profile().CurrentName(), names.back());
    EXPECT_EQ(Coins(), 15U);
    EXPECT_FALSE(Profile().FirstLaunch());
}

TEST_F(SavesTest, AreRenamedAndDeletedWithTheirPlayers) {
    Create("Ann", 5);
    Profile().SetCurrentName("New Player");
    EXPECT_EQ(Profile().CurrentName(), "Ann") << "that name is somebody else's";
    Profile().SetCurrentName("Anna");
    EXPECT_EQ(Profile().CurrentProfileName(), "Anna");
    // The file moves with the name, so Ann doesn't come back beside Anna after the restart.
    EXPECT_THAT(Files(), ElementsAre("PlayerProfile_Anna.sav"));
    resources.EarnResource("coins", 5);
    Profile().ForcedSave();
    Restart();
    EXPECT_THAT(Profile().SlotsNames(), ElementsAre("Anna"));
    EXPECT_EQ(Coins(), 20U);

    Profile().DeleteProfile("nobody");
    Profile().DeleteProfile("Anna");
    Profile().ForcedSave();
    EXPECT_THAT(Files(), IsEmpty()) << "the deleted player is still selected, and must not come back";
    EXPECT_EQ(Profile().ProfilesCount(), 0);
}

TEST_F(SavesTest, KnowWhoHasNoNameYetFromWhoIsCalledLikeThat) {
    // False leaves the player unnamed although the text changes; giving the same text without it
    // makes it a real name.
    Profile().SetCurrentName("Neuer Spieler", false);
    Restart();
    EXPECT_EQ(Profile().CurrentName(), "Neuer Spieler");
    EXPECT_FALSE(Profile().IsCurrentNamed());
    EXPECT_FALSE(Profile().HasNamedPlayers());
    Profile().SetCurrentName("Neuer Spieler");
    Profile().ForcedSave();
    Restart();
    EXPECT_TRUE(Profile().IsCurrentNamed());
    EXPECT_THAT(Read("PlayerProfile_Neuer Spieler.sav"), Not(HasSubstr("isUnnamed")));
}

TEST_F(SavesTest, MoreThanFourPlayersWaitForAFreePlace) {
    const std::string save = Profile().SelectedSlot().Serialize();
    for (const char* name : {"Ann", "Bob", "Cem", "Dee", "Eve"}) {
        Json json = Json::parse(save);
        json["playerName"] = name;
        ASSERT_TRUE(engine::WriteFile(File(std::string("PlayerProfile_") + name + ".sav"), json.dump()));
        // The files are written within a moment, so their ages are set by letter: Ann's is 25
        // hours old and Eve's 21. The four youngest get the places.
        fs::last_write_time(File(std::string("PlayerProfile_") + name + ".sav"),
                            fs::file_time_type::clock::now() - std::chrono::hours('Z' - *name));
    }
    Restart();
    EXPECT_THAT(Profile().SlotsNames(), ElementsAre("Bob", "Cem", "Dee", "Eve"));
    Profile().DeleteProfile("Bob");
    // The new Ann needs the file name of the save that still waits, so that one is set aside and
    // not written over.
    Create("Ann");
    EXPECT_THAT(Files(), Contains("PlayerProfile_Ann.sav.broken1")) << "the other Ann's";
}

/// As a restored backup, a cloud folder or a curious player leave them.
TEST_F(SavesTest, MayBeCopiedAndSwapped) {
    Profile().DeleteProfile("New Player");
    Create("Ann", 5);
    const std::string older = Read("PlayerProfile_Ann.sav");
    Create("Bob", 1);
    Profile().SelectProfile("Ann");
    resources.EarnResource("coins", 5);
    Profile().ForcedSave();
    engine::FileWriter::Finish();
    ASSERT_TRUE(engine::WriteFile(File("PlayerProfile_Ann (copy).sav"), older));
    Restart();
    Restart();
    EXPECT_THAT(Profile().SlotsNames(), ElementsAre("Ann", "Bob"));
    EXPECT_EQ(Coins(), 20U) << "the file that bears her name counts, though the copy is younger";

    // Swaps the two files by way of a third name. The name inside a save decides whose it is, and
    // after the restart each stands under its own file name again: 20 coins for Ann, 11 for Bob.
    fs::rename(File("PlayerProfile_Ann.sav"), File("x"));
    fs::rename(File("PlayerProfile_Bob.sav"), File("PlayerProfile_Ann.sav"));
    fs::rename(File("x"), File("PlayerProfile_Bob.sav"));
    Restart();
    EXPECT_THAT(Profile().SlotsNames(), ElementsAre("Ann", "Bob"));
    EXPECT_EQ(SavedCoins("PlayerProfile_Ann.sav"), 20U);
    EXPECT_EQ(SavedCoins("PlayerProfile_Bob.sav"), 11U);
    EXPECT_THAT(Files(), ElementsAre("PlayerProfile_Ann (copy).sav.broken1", "PlayerProfile_Ann.sav",
                                     "PlayerProfile_Bob.sav"));
}

TEST_F(SavesTest, AreWrittenAtOnceAndThenTogetherAfterAWhile) {
    constexpr const char* file = "PlayerProfile_New Player.sav";
    resources.EarnResource("coins", 1);
    EXPECT_EQ(SavedCoins(file), 11U);
    // Changes at 4, 8 and 12 seconds after the write still wait, and at 16 they go out together:
    // 11 + 3 = 14.
    for (int i = 0; i < 3; ++i) {
        Wait(4);
        resources.EarnResource("coins", 1);
    }
    EXPECT_EQ(SavedCoins(file), 11U);
    Wait(4);
    Wait(0);
    EXPECT_EQ(SavedCoins(file), 14U);

    resources.EarnResource("coins", 1);
    Profile().ForcedSave();
    EXPECT_EQ(SavedCoins(file), 15U);
    Wait(10);
    resources.EarnResource("coins", 1);
    EXPECT_EQ(SavedCoins(file), 15U) << "the wait began again with the forced save";
    Wait(6);
    Wait(0);
    EXPECT_EQ(SavedCoins(file), 16U);
}

TEST_F(SavesTest, HoldChangesThatBelongTogetherOrNoneOfThem) {
    constexpr const char* file = "PlayerProfile_New Player.sav";
    {
        const ROOT_PlayerProfile::Together together;
        resources.EarnResource("coins", 1);
        {
            // Leaving the inner block must not write, as the outer one hasn't ended; the file
            // appears with both coins when that does.
            const ROOT_PlayerProfile::Together within;
            resources.EarnResource("coins", 1);
        }
        EXPECT_THAT(Files(), IsEmpty());
    }
    EXPECT_EQ(SavedCoins(file), 12U);
    {
        const ROOT_PlayerProfile::Together together;
        resources.EarnResource("coins", 1);
    }
    EXPECT_EQ(SavedCoins(file), 12U) << "it waits for the others of the next seconds";
    Wait(16);
    Wait(0);
    EXPECT_EQ(SavedCoins(file), 13U);
}

TEST_F(SavesTest, ThatFailAreTriedAgain) {
    const fs::path folder = ROOT_PlayerProfile::SaveDirectoryPath();
    // A file in place of the folder makes the write fail. Nothing asks for a save afterwards, so
    // the one found at the end comes from a new try.
    ASSERT_TRUE(engine::WriteFile(folder, "in the way"));
    Profile().Save();
    engine::FileWriter::Finish();
    fs::remove(folder);
    Wait(16);
    Wait(0);
    EXPECT_THAT(Files(), ElementsAre("PlayerProfile_New Player.sav"));
}

TEST_F(SavesTest, OfWhoHandsOverAreComplete) {
    Create("Ann");
    Create("Ben");
    resources.EarnResource("coins", 5);  // waits for a while
    // Choosing another player must write what is pending for Ben, because ForcedSave() then
    // concerns Ann. His file had 10 coins and must show 15.
    Profile().SelectProfile("Ann");
    Profile().ForcedSave();
    EXPECT_EQ(SavedCoins("PlayerProfile_Ben.sav"), 15U);
}

TEST_F(SavesTest, MayClearThePreferences) {
    CONSTANTS::SET_PRIVACY_POLICY_ACCEPTED(true);
    engine::Preferences::SetText("old", "thing");
    Profile().FirstLaunchFinished();
    // This save goes out at once, which makes the next one, with the order to clear, wait for its
    // turn.
    Profile().Save();
    Profile().Save(true);
    EXPECT_TRUE(engine::Preferences::Has("old")) << "not before the next write";
    Wait(16);
    Wait(0);
    EXPECT_FALSE(engine::Preferences::Has("old"));
    EXPECT_FALSE(engine::Preferences::Has(CONSTANTS::FIRST_LAUNCH_KEY));
    EXPECT_TRUE(CONSTANTS::PRIVACY_POLICY_ACCEPTED());
    EXPECT_EQ(Profile().GetLastSelectedProfileName(), "New Player");
}

TEST_F(SavesTest, OfOtherVersionsKeepWhatThisOneDoesNotKnow) {
    Json save = Json::parse(Profile().SelectedSlot().Serialize());
    save["playerName"] = "Ann";
    // Unknown members are added at several depths, and 7_7 is a level that the story doesn't have.
    // Further down known members are removed or set to null, which must not make the save
    // unreadable either.
    save["pets"] = {{"cat", 2}};
    save["levelsDatas"]["1_1"]["_levelData"]["Item1"]["weather"] = "rain";
    save["levelsDatas"]["7_7"] = save["levelsDatas"]["1_2"];
    save["resources"]["_resources"]["virtual_currency"]["colour"] = "gold";
    save.erase("upgradedItems");
    save["levelsDatas"].erase("2_1");
    save["characterId"] = nullptr;
    // The text begins with the UTF-8 byte order mark, and dump(2) spreads it over many lines; both
    // must be accepted.
    ASSERT_TRUE(engine::WriteFile(File("PlayerProfile_Ann.sav"), "\xEF\xBB\xBF" + save.dump(2)));
    Restart();
    EXPECT_THAT(Profile().SlotsNames(), ElementsAre("Ann"));
    EXPECT_TRUE(Profile().GetLevelData("2_1")) << "a level that the save didn't have";
    EXPECT_EQ(Profile().GetLevelData("7_7"), nullptr);
    EXPECT_THAT(mistakes.lines, IsEmpty());
    Profile().ForcedSave();

    const Json again = Json::parse(Read("PlayerProfile_Ann.sav"));
    EXPECT_EQ(again["pets"]["cat"], 2);
    EXPECT_EQ(again["levelsDatas"]["1_1"]["_levelData"]["Item1"]["weather"], "rain");
    EXPECT_TRUE(again["levelsDatas"].contains("7_7"));
    EXPECT_EQ(again["resources"]["_resources"]["virtual_currency"]["colour"], "gold");
}

TEST_F(SavesTest, KeepRecordsOfClassesThatOnlyAnotherVersionHas) {
    // The game has no class of this name, so the record is carried along as it is, with its nested
    // object and its null. Texts are compared below, so the order of its members counts too.
    const Json pet = {{"$type", "Pets.CatData, Game"}, {"name", "Mia"}, {"toys", {{"ball", 1}}}, {"home", nullptr}};
    Json save = Json::parse(Profile().SelectedSlot().Serialize());
    save["_slotData"]["pets"] = pet;
    save["levelsDatas"]["3_1"]["_levelData"]["Item2"] = pet;  // a level without a genre
    ASSERT_TRUE(engine::WriteFile(File("PlayerProfile_New Player.sav"), save.dump()));
    Restart();
    EXPECT_THAT(mistakes.lines, IsEmpty());
    Profile().ForcedSave();
    const Json again = Json::parse(Read("PlayerProfile_New Player.sav"));
    EXPECT_EQ(again["_slotData"]["pets"].dump(), pet.dump());
    EXPECT_EQ(again["levelsDatas"]["3_1"]["_levelData"]["Item2"].dump(), pet.dump());
}

TEST_F(SavesTest, FollowALevelToAnotherGenre) {
    // Saves first, since a value set directly in a record doesn't write itself, and restarts so
    // that the saved records meet the changed table.
    const auto setGenre = [this](const char* type) {
        main.mainSpreadSheet->locationsSheet->Rows["1_teahouse"].type = type;
        Profile().ForcedSave();
        Restart();
    };
    const auto record = [] { return Profile().GetAllLevelData("1_1")->MechanicData(); };
    Profile().CompleteLevel("1_1");
    dynamic_cast<TimeManagement::TM_LevelData&>(*record()).critter = 2;
    setGenre("TM");
    EXPECT_EQ(dynamic_cast<TimeManagement::TM_LevelData&>(*record()).critter, 2);
    setGenre("MRG");
    // The record of the mechanic gives way to one of the new genre, while the level's own
    // progress, such as being completed, stays.
    EXPECT_TRUE(dynamic_cast<Merge::MRG_LevelData*>(record()));
    EXPECT_EQ(Profile().GetLevelData("1_1")->levelType, "MRG");
    EXPECT_TRUE(Profile().IsLevelCompleted("1_1"));
    setGenre("");
    EXPECT_EQ(Profile().GetLevelData("1_1")->levelType, "MRG") << "a mistake in the table changes nothing";
    setGenre("NG");
    EXPECT_EQ(record(), nullptr);
}

TEST_F(SavesTest, OfAnUnknownDifficultyAreEasy) {
    // Neither number is a known difficulty. The save is still read, and Ann plays on with Easy.
    for (const int difficulty : {-1, 3}) {
        Json save = Json::parse(Profile().SelectedSlot().Serialize());
        save["playerName"] = "Ann";
        save["Difficulty"] = difficulty;
        ASSERT_TRUE(engine::WriteFile(File("PlayerProfile_Ann.sav"), save.dump()));
        Restart();
        EXPECT_EQ(Profile().CurrentName(), "Ann");
        EXPECT_EQ(Profile().CurrentDifficulty(), Difficulty::Easy) << difficulty;
    }
}

TEST_F(SavesTest, SurviveAStoryThatCannotBeRead) {
    Profile().CompleteLevel("1_1");
    Profile().ForcedSave();
    main.mainSpreadSheet->storyLevelsSheet = nullptr;
    Restart();
    // Saving without a story must not drop the records of its levels, and neither must the save
    // below, made while the table has no row for 1_1.
    Profile().ForcedSave();
    LoadLevels({"1_0", "1_2", "1_3"});  // as many levels, but not the same
    Restart();
    EXPECT_THAT(Profile().AllLevelsDatas().First().first, "1_0");
    EXPECT_EQ(Profile().AllLevelsDatas().Count(), 3U);
    Profile().ForcedSave();
    LoadLevels({"1_1", "1_2"});
    Restart();
    EXPECT_TRUE(Profile().IsLevelCompleted("1_1")) << "its row was missing for a while";
}

TEST_F(SavesTest, OfThePreferencesMoveIntoFiles) {
    Json save = Json::parse(Profile().SelectedSlot().Serialize());
    save["playerName"] = "Old";
    // One slot that can be read and one that can't. The first becomes a file named after its
    // player, the second is kept as "PlayerProfile3.broken", and both keys go.
    engine::Preferences::SetText("PlayerProfile2", save.dump());
    engine::Preferences::SetText("PlayerProfile3", "{broken");
    Restart();
    EXPECT_THAT(Profile().SlotsNames(), ElementsAre("Old"));
    EXPECT_FALSE(engine::Preferences::Has("PlayerProfile2"));
    EXPECT_FALSE(engine::Preferences::Has("PlayerProfile3"));
    EXPECT_THAT(Files(), ElementsAre("PlayerProfile3.broken", "PlayerProfile_Old.sav"));
}

TEST_F(SavesTest, ThatAreBrokenAreSetAsideAndTheOthersPlayOn) {
    Create("Ann", 5);
    const std::string good = Read("PlayerProfile_Ann.sav");
    // Replaces the first place where the text stands. The check makes sure that there is one, so
    // that a changed format is noticed here.
    const auto changed = [&](const std::string& from, const std::string& to) {
        std::string text = good;
        EXPECT_NE(text.find(from), std::string::npos) << from;
        return text.replace(text.find(from), from.size(), to);
    };
    // The texts are no object, cut off, followed by more, or hold a value of the wrong kind or
    // range, such as -15 for an unsigned amount or a word as the key of a numbered map. The last
    // one nests 500,000 arrays, which could exhaust the stack of a reader that calls itself for
    // each level.
    const std::string broken[] = {
        "",
        "null",
        "[]",
        good.substr(0, good.size() / 2),
        good + "}",
        std::string(good.size(), '\0'),
        changed(R"("showHints":true)", R"("showHints":"yes")"),
        changed(R"("value":15)", R"("value":-15)"),
        changed(R"("bestScore":0)", R"("bestScore":1e99)"),
        changed(R"("stars":[-1)", R"("stars":[{})"),
        changed(R"("equippedItems":{})", R"("equippedItems":{"first":"hat"})"),
        changed(R"("_slotData":{})", R"("_slotData":{"x":{"$type":"Root.ROOT_MainManager, Game"}})"),
        changed(R"("playerName":"Ann")", R"("playerName":"")"),
        changed(R"("seenItems":{})", R"("x":)" + std::string(500'000, '[') + std::string(500'000, ']')),
    };
    for (const std::string& text : broken) {
        SCOPED_TRACE(text.substr(0, 60));
        ASSERT_TRUE(engine::WriteFile(File("PlayerProfile_Bob.sav"), text));
        mistakes.lines.clear();
        Restart();
        EXPECT_THAT(Profile().SlotsNames(), ElementsAre("Ann"));
        EXPECT_EQ(Coins(), 15U);
        EXPECT_THAT(mistakes.lines, Contains(HasSubstr("PlayerProfile_Bob.sav.broken")));
    }
    // This was the fifth text of the list and still has the number 5: later broken files get
    // numbers of their own and don't replace earlier ones.
    EXPECT_EQ(Read("PlayerProfile_Bob.sav.broken5"), good + "}") << "nothing is lost";

    // Now the only readable save is broken too, so a new player is made with the 10 coins of the
    // start.
    ASSERT_TRUE(engine::WriteFile(File("PlayerProfile_Ann.sav"), "{"));
    Restart();
    EXPECT_THAT(Profile().SlotsNames(), ElementsAre("New Player")) << "somebody has to play";
    EXPECT_EQ(Coins(), 10U);
}

/// Whatever a byte here and there does to a save: it is refused, or becomes a whole slot.
TEST_F(SavesTest, WithWrongBytesNeverStopTheGame) {
    Profile().CompleteLevel("1_1");
    Profile().SelectedSlot().AddSlotData("boosters", std::make_unique<Boosters::BoostersSlotData>());
    const std::string good = Profile().SelectedSlot().Serialize();
    // Characters that mean something in JSON, and two bytes that can't stand alone in UTF-8, so
    // that one change often hits the syntax.
    constexpr std::string_view likely = "\"{}[],:-0129.e\\ tfn\x80\xFF";
    std::mt19937 random(7);
    int refused = 0;
    constexpr int rounds = 500;
    for (int round = 0; round < rounds; ++round) {
        std::string text = good;
        const std::size_t at = random() % text.size();
        // In turn one byte is replaced, up to 39 are removed, or up to 39 are copied in from
        // elsewhere in the text.
        switch (round % 3) {
            case 0: text[at] = likely[random() % likely.size()]; break;
            case 1: text.erase(at, random() % 40); break;
            default: text.insert(at, text.substr(random() % text.size(), random() % 40)); break;
        }
        try {
            // What is accepted must be a whole slot after UpdateData(): the 7 levels are there,
            // whatever the change took away.
            auto slot = SlotJsonConverter::Deserialize<ROOT_Slot>(text);
            slot.UpdateData();
            ASSERT_EQ(slot.levelsDatas.Count(), 7U) << text;
            SlotJsonConverter::Deserialize<ROOT_Slot>(slot.Serialize());
        } catch (const std::exception&) {
            ++refused;
        }
    }
    // Both outcomes must occur, or the loop would prove little: more than 125 of the 500 are
    // refused, but not all.
    EXPECT_GT(refused, rounds / 4);
    EXPECT_LT(refused, rounds);
}

/// The plug is pulled again and again, each time at another moment of a save.
TEST_F(SavesTest, OfAKilledGameAreTheLastOnesOrThoseBefore) {
    struct Progress {
        std::atomic<std::uint32_t> asked, saved;
    };
    // Shared memory is seen by the killed process and by this one. Ordinary memory is copied by
    // fork(), and the child's numbers would be lost with it.
    auto& progress = *static_cast<Progress*>(
        mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    const auto play = [&] {
        while (true) {
            // This number goes up before the coin is earned, and the other only after the writer
            // has finished, so whenever the process dies, the file must hold a value between the
            // two.
            progress.asked = Coins() + 1;
            resources.EarnResource("coins", 1);
            Profile().ForcedSave();
            engine::FileWriter::Finish();
            progress.saved = Coins();
        }
    };
    Profile().ForcedSave();
    engine::FileWriter::Finish();
    progress.asked = progress.saved = Coins();
    std::mt19937 random(3);
    int inTheMiddle = 0;
    for (int round = 0; round < 30; ++round) {
        const std::uint32_t before = progress.saved;
        const pid_t game = fork();
        // The child never comes back from play(); only the signal ends it. The parent first waits
        // until two more coins are saved.
        if (game == 0) play();
        while (progress.saved < before + 2) std::this_thread::yield();
        // Up to 3 milliseconds more, by chance, let the end fall on different points of a save.
        std::this_thread::sleep_for(std::chrono::microseconds(random() % 3000));
        kill(game, SIGKILL);
        // The child must be gone before the files are read, or it might still be writing them.
        waitpid(game, nullptr, 0);
        Restart();
        ASSERT_GE(Coins(), progress.saved) << "in round " << round;
        ASSERT_LE(Coins(), progress.asked) << "in round " << round;
        // Counts the rounds that ended between asking and saving. Without any, the test would have
        // seen finished saves only.
        inTheMiddle += progress.asked > progress.saved;
        // The next round goes on from what was really loaded, which may be the older number or the
        // newer one.
        progress.saved = progress.asked = Coins();
    }
    EXPECT_GT(inTheMiddle, 0);
    munmap(&progress, sizeof(Progress));
}

}  // namespace
}  // namespace Root
