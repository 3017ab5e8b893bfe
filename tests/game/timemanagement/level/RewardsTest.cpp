/*
 * Plays levels and checks how gains reach the player: the notice of new goods, the label for a
 * guest's payment and the medals of the summary popup. The fixture turns what is on show into
 * plain strings, so a test compares texts and names, not objects. What appears needs time, so
 * tests step the game before they look. The summary is built from the score the profile has just
 * handled, so points must be earned or a critter found before Summary is called.
 */
#include "engine/scene/Search.h"
#include "engine/ui/Text.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/profile/LevelData.h"
#include "game/timeline/labels/ScoreLabel.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/TM_PlayerController.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/timemanagement/level/TM_PlayerProfile.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/level/RewardPlaceHolder.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "game/ui/widgets/ROOT_NewItemText.h"
#include "tests/game/LevelGame.h"

namespace TimeManagement {
namespace {

using Root::Managers;
using testing::Contains;
using testing::ElementsAre;

class RewardsTest : public Root::LevelGame {
protected:
    static void Tap(const char* place) {
        TM_PlayerController::CallMouseEvent(*engine::FindObject(place), Root::ActionButtonEventType::ButtonDown, 0);
    }
    // Reads the canvas afresh at each call, so a label that has gone is missing from the next
    // list. The texts keep their markup.
    static std::vector<std::string> Labels() {
        std::vector<std::string> texts;
        const Object& canvas = *Managers::UIManager()->ScoreLabelCanvas()->object;
        for (const Root::ScoreLabel* const label : canvas.GetAllBelow<Root::ScoreLabel>())
            texts.push_back(label->scoreText->Get());
        return texts;
    }
    /// What the summary of the present level has places for; in brackets those that stay empty.
    std::vector<std::string> Summary(const std::string& level) {
        // HandleScore runs first, since its result is the popup's argument. The 600 steps after it
        // give the medals time to appear before their colour is read.
        Managers::SummaryManager()->ShowSummaryPopup(Managers::PlayerProfile()->HandleScore(level));
        const Root::ROOT_SummaryPopup& popup = *Managers::SummaryManager()->summaryPopup;
        Step(600);
        std::vector<std::string> medals;
        for (const Root::RewardPlaceHolder* const medal : popup.object->GetAllBelow<Root::RewardPlaceHolder>()) {
            const std::string& name = medal->object->Name();
            // Full opacity counts as won, anything less as empty: alpha 1 gives Critter, alpha 0.5
            // gives (Critter).
            medals.push_back(medal->_icon->color.a == 1 ? name : "(" + name + ")");
        }
        return medals;
    }
};

TEST_F(RewardsTest, NewGoodsAreAnnouncedAlsoToWhoPlaysTheirLevelAgain) {
    for (const bool isKnown : {false, true}) {
        PlayLevel("1_6");
        EXPECT_FALSE(engine::FindAll<Root::ROOT_NewItemText>().empty()) << isKnown;
        Managers::MainManager()->LoadMap();
        ReachMap();
        // Makes the second round a replay, as the level is completed before PlayLevel starts it
        // again. isKnown merely names the round in a failure.
        Managers::PlayerProfile()->GetLevelData("1_6")->completed = true;
    }
}

TEST_F(RewardsTest, WhatAGuestPaysIsShownOnceAndGoes) {
    PlayLevel("1_2");
    std::string value;
    int payments = 0;
    TM_Managers::EventManager()->CustomerPaid.Connect(Managers::LevelLauncher().Get(), [&](TM_Customer* guest) {
        ++payments;
        value = "+" + std::to_string(TM_Managers::GameplayCore()->GetCustomerValue(*guest));
    });
    const auto isWaiting = [] {
        const auto& sofa = engine::FindObject("Sofa")->Need<TM_OrderTarget>();
        // The sofa may still be empty, so Customer is tested before it is used.
        return sofa.Customer && sofa.Customer->CurrentAction() == TM_Customer::Action::Order;
    };
    Await(isWaiting);
    for (const char* const place : {"green_tea", "sesame_bun", "Sofa"}) Tap(place);
    Await([] { return engine::FindObject("Sofa")->Need<TM_OrderTarget>().Customer == nullptr; });
    // Taps the desk every 240 steps, at most ten times, and stops at the first payment. Running
    // out is no failure here; the count at the end tells.
    for (int frame = 0; frame < 2400 && payments == 0; ++frame) {
        if (frame % 240 == 0) Tap("CashDesk");
        Step();
    }
    // Compares the whole text, so the bold tags have to match too.
    const auto shown = [&] { return std::ranges::count(Labels(), "<b>" + value + "</b>"); };
    EXPECT_EQ(shown(), 1);
    Step(300);
    EXPECT_EQ(shown(), 0);
    EXPECT_EQ(payments, 1);
}

TEST_F(RewardsTest, TheSummaryShowsWhatTheProfileGot) {
    PlayLevel("1_5");
    TM_Managers::GameplayCore()->DebugLevelCompletion("1_5");
    EXPECT_THAT(Summary("1_5"), Contains("Critter"));
    EXPECT_EQ(TM_PlayerProfile::GetLevelData("1_5")->critter, static_cast<int>(Root::Difficulty::Medium));
}

TEST_F(RewardsTest, WhereNobodyHidesNobodyIsMissed) {
    PlayLevel("1_1");
    Managers::ScoreManager()->AdjustScore(1000);
    // ElementsAre wants this place and no other, so a place for a critter would fail even if it
    // stayed empty.
    EXPECT_THAT(Summary("1_1"), ElementsAre("(Objective)"));
}

}  // namespace
}  // namespace TimeManagement
