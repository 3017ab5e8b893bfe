/*
 * Checks that a level carries on after minigames whose templates were altered at random and which
 * were then played without sense. Make varies a template from the content, writes it to a
 * temporary folder that the game reads as well, and loads it from there. A launcher starts the
 * result three times; Play brings each run to an end, and ExpectTheLevelGoesOn looks for anything
 * left behind. The same random source serves the alterations and the play, and the list of
 * alterations goes into the trace of a failure.
 */
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <memory>

#include "engine/data/Json.h"
#include "engine/data/Type.h"
#include "engine/scene/Template.h"
#include "engine/scene/Time.h"
#include "engine/ui/Widget.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/minigames/elements/MinigameElement.h"
#include "game/minigames/rewards/ResourceBasedReward.h"
#include "game/timemanagement/floor/service/MinigameLauncher.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "tests/game/LevelGame.h"
#include "tests/game/RestlessPlayer.h"

namespace Root {
namespace {

namespace fs = std::filesystem;
using engine::Json;
using engine::Type;

/// A folder beside the content, with the templates of the day.
const fs::path& Edition() {
    // Static, so that the c_str given to LevelGame stays valid. The directories are made on each
    // call, which brings them back after a destructor has removed them.
    static const fs::path folder = fs::path(testing::TempDir()) / "minigames";
    fs::create_directories(folder / "Templates" / "minigames");
    return folder;
}

/// Whatever a template says of a minigame, and however it is played: the level goes on. LQ_MINIGAMES says how many.
class AnyMinigameTest : public LevelGame {
protected:
    AnyMinigameTest() : LevelGame(Edition().c_str()) {
        Managers::PlayerProfile()->FirstLaunchFinished();  // until then nobody pauses a minigame
        for (const auto& file : fs::directory_iterator("content/Templates/minigames")) {
            // A file that cannot be read becomes an empty object, in which no minigame is found,
            // and so it is passed over.
            const Json read = engine::ParseJsonFile(file.path()).value_or(Json::object());
            // Only the parts of the template's topmost node are looked at. Keys that name no type,
            // such as that of the node's name, give null and do not count.
            const bool isMinigame = std::ranges::any_of(read.items(), [](const auto& part) {
                const Type* const type = Type::Find(part.key());
                return type && type->Is(ROOT_Minigame::ClassType());
            });
            if (isMinigame) originals.emplace_back(file.path().stem().string(), read);
        }
        // A directory is listed in no fixed order. Sorting by name lets the same seed pick the
        // same templates everywhere.
        std::ranges::sort(originals, {}, &std::pair<std::string, Json>::first);
    }
    ~AnyMinigameTest() override { fs::remove_all(Edition()); }

    template <class T>
    T Any(const std::vector<T>& choice) {
        return chance.Pick(choice);
    }

    // Templates

    /// Now and then a field says something else: nothing, another thing of the file, a number that nobody expects.
    void Vary(Json& value, float share, const std::string& place) {
        // Taken before the elements are varied, so an array's line in changes shows its contents
        // from before either step.
        const Json before = value;
        // An object is never replaced as a whole; only its members are varied, each with its own
        // draw.
        if (value.is_object()) {
            for (auto& [name, member] : value.items()) Vary(member, share, place + "." + name);
            return;
        }
        if (value.is_array())
            for (std::size_t i = 0; i < value.size(); ++i) Vary(value[i], share, place + "#" + std::to_string(i));
        if (!chance.Chance(share)) return;
        // An array is emptied in 30 % of cases; otherwise it loses one element or gets a copy of
        // one at its end, 35 % each. One that is empty already matches no branch and stays as it
        // is.
        if (value.is_array() && !value.empty()) {
            const auto index = static_cast<std::size_t>(chance.Below(static_cast<int>(value.size())));
            if (chance.Chance(0.3F))
                value = Json::array();
            else if (chance.Chance(0.5F))
                value.erase(index);
            else
                value.push_back(Json(value[index]));
        } else if (value.is_boolean()) {
            // Integers have to be asked for before numbers in general, because is_number is true
            // for them too and would turn them into fractions.
            value = !value.get<bool>();
        } else if (value.is_number_integer()) {
            value = Any<int>({0, 1, -1, 2, 3, 40});
        } else if (value.is_number()) {
            value = Any<float>({0, 1, -1, 0.1F, 3, 40});
        } else if (value.is_string() || value.is_null()) {
            // A text becomes empty in 30 % of cases, a number from 0 to 3 in 35 %, and the name of
            // some node of the same template in the other 35 %. That last choice needs names to be
            // filled already.
            value = chance.Chance(0.3F)   ? Json("")
                    : chance.Chance(0.5F) ? Json(chance.Below(4))
                                          : Json(chance.Pick(names));
        }
        changes += place + ": " + before.dump() + " -> " + value.dump() + "\n";
    }
    /// What the file leaves out has a value too.
    void Complete(Json& fields, const Type& type) {
        // An abstract type cannot be created, so it has no fresh values to offer.
        if (type.IsAbstract()) return;
        // A new object is written out to learn the fields and their initial values. Each one that
        // the template lacks is added with a chance of one in five.
        const std::unique_ptr<engine::Described> fresh(type.Create());
        const Json all = type.Write(type.Whole(*fresh));
        for (const auto& [name, value] : all.items())
            if (!fields.contains(name) && chance.Chance(0.2F)) fields[name] = value;
    }
    void VaryAll(Json& node, float share) {
        const std::string name = node.value("name", "");
        for (auto& [part, value] : node.items()) {
            const Type* const type = Type::Find(part);
            if (part == "children") {
                for (Json& child : value) VaryAll(child, share);
            } else if (type && value.is_object()) {
                // Completing comes first, so that the added fields can be varied as well.
                if (type->Is(ROOT_Minigame::ClassType())) Complete(value, *type);
                Vary(value, share, name + "." + part);
            }
        }
    }
    void CollectNames(const Json& node) {
        names.push_back(node.value("name", ""));
        if (node.contains("children"))
            for (const Json& child : node["children"]) CollectNames(child);
    }
    ROOT_Minigame* Make(int number) {
        // The pair is copied, so the alterations do not reach originals and a later round starts
        // from the untouched template.
        auto [name, json] = chance.Pick(originals);
        names.clear();
        // Has to run before VaryAll, which draws its replacements from these names.
        CollectNames(json);
        changes = name + "\n";

        // The share is drawn once for the whole template. At 0 the present values stay as they
        // are, though Complete may still add fields; at 0.1 about one value in ten changes.
        VaryAll(json, Any<float>({0, 0.01F, 0.03F, 0.1F}));
        const std::string path = "minigames/Any" + std::to_string(number);
        // The stream is a temporary and closes at the end of this statement, so the file is fully
        // written before the template is loaded.
        std::ofstream(Edition() / "Templates" / (path + ".json")) << json;
        return Template<ROOT_Minigame>(path).Copy();
    }

    // Playing

    /// As a button or a script would, which go on after a mistake.
    static void Call(const std::function<void()>& operation) {
        Signal<> event;
        event.Connect(nullptr, operation);
        event.Raise();
    }
    static Mechanics::IGameplayCore& Core() { return *MechanicsConnector::CurrentMechanicsModel()->GameplayCore; }

    static RestlessPlayer::Things ThingsToTouch(const ROOT_Minigame& minigame) {
        RestlessPlayer::Things things;
        for (const MinigameElement* const one : minigame.object->GetAllBelow<MinigameElement>())
            things.push_back(one->object);
        // A minigame without a popup offers just its own elements.
        if (!minigame.MinigamePopup) return things;
        for (const engine::Widget* const one : minigame.MinigamePopup->object->GetAllBelow<engine::Widget>())
            things.push_back(one->object);
        return things;
    }
    void Play(ROOT_Minigame& minigame) {
        RestlessPlayer player(
            chance, [&] { return ThingsToTouch(minigame); }, [this] { Step(); });
        // There may be no acts at all, which takes the minigame from its start straight to one of
        // the endings below.
        for (int acts = chance.Between(0, 50); acts > 0 && minigame.IsRunning(); --acts) {
            player.Act();
            Step(chance.Below(12));
        }
        // In the other 30 % the ending comes while the player may still be in the middle of
        // something; it comes to rest only at the very end.
        if (chance.Chance(0.7F)) player.ComeToRest();
        // Skipped, closed by its X or left to run fast; on a 3 nothing is done, and a minigame
        // still running is closed through its popup below.
        switch (chance.Below(4)) {
            case 0: Call([&] { minigame.Skip(); }); break;
            case 1: Call([&] { minigame.OnCloseMiniGameByX(); }); break;
            case 2:
                // 200 frames at this speed cover the time of 6000 ordinary ones. The scale must go
                // back to 1, which ExpectTheLevelGoesOn checks.
                engine::Time::SetScale(30);
                for (int frame = 0; frame < 200 && minigame.IsRunning(); ++frame) Step();
                engine::Time::SetScale(1);
        }
        if (minigame.IsRunning() && !minigame.WithoutPopup()) Call([&] { minigame.MinigamePopup->Close(true); });
        // Finishing is called even when the minigame has ended already. The test's count of
        // endings shows whether a second finish is passed on.
        Call([&] { minigame.OnMinigameFinish(true); });
        player.ComeToRest();
    }
    void ExpectTheLevelGoesOn() {
        ASSERT_TRUE(Managers::LevelLauncher()->IsPlayingGameplay());
        // Rewards may open popups of their own, so these get up to 600 frames to go away before
        // they count as left behind.
        for (int frame = 0; frame < 600 && Managers::UIManager()->OpenedPopupsCount() > 0; ++frame)
            Step();  // rewards
        EXPECT_FALSE(Core().IsPaused());
        EXPECT_EQ(Managers::UIManager()->OpenedPopupsCount(), 0);
        EXPECT_EQ(InputHold::InLevel().by, InputHold::By::Nobody);
        EXPECT_EQ(engine::Time::Scale(), 1);
        EXPECT_FALSE(dynamic_cast<ROOT_Minigame*>(Managers::InputManager()->CurrentView()));
    }

    std::vector<std::pair<std::string, Json>> originals;
    std::vector<std::string> names;
    std::string changes;
    engine::Random chance{1};
};

TEST_F(AnyMinigameTest, WhateverATemplateSaysTheLevelGoesOn) {
    const char* const wanted = std::getenv("LQ_MINIGAMES");
    for (int round = 0; round < (wanted ? std::atoi(wanted) : 40) && !HasFailure(); ++round) {
        // A new level starts every fourth round: 1_1 at round 0, 2_1 at 4, 3_1 at 8, and 1_1 again
        // at 12. The rounds between share a level, so what one leaves behind can disturb the next.
        if (round % 4 == 0) PlayLevel(std::array{"1_1", "2_1", "3_1"}.at(static_cast<std::size_t>(round / 4 % 3)));
        const Ref<ROOT_Minigame> minigame = Make(round);
        SCOPED_TRACE("round " + std::to_string(round) + ": " + changes);
        // An altered template may yield no minigame, and then there is nothing to launch.
        if (!minigame) continue;
        auto& launcher = Object::Create("Launcher").Add<MinigameLauncher>();
        launcher.singleMinigame = minigame;
        switch (chance.Below(3)) {
            case 0: launcher.reward = launcher.object->Add<ROOT_CoinReward>(); break;
            case 1: launcher.reward = launcher.object->Add<ROOT_PremiumCurrencyReward>(); break;
            default: launcher.reward = launcher.object->Add<ROOT_StoryBasedReward>();
        }
        int ended = 0;
        // The same minigame is launched again without being made anew, so a run also has to leave
        // it fit for another start.
        for (int run = 1; run < 4 && !HasFailure(); ++run) {
            SCOPED_TRACE("run " + std::to_string(run));
            // Given for both callbacks, so either counts as an end. The count is kept over the
            // runs: after the second it must be 2, which catches an end that is missing and one
            // that is told twice.
            const auto count = [&ended] { ++ended; };
            Call([&] { launcher.OnActionStart(*launcher.object, count, count); });
            Step(chance.Below(30));
            Play(*minigame);
            ExpectTheLevelGoesOn();
            EXPECT_EQ(ended, run);
        }
        minigame->object->Destroy();
        launcher.object->Destroy();
        // Altered templates may well cause recorded mistakes, so these are dropped here and not
        // held against the round.
        mistakes.lines.clear();
    }
}

}  // namespace
}  // namespace Root
