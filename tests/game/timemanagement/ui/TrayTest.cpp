/*
 * Checks the tray of goods and the display around it as the player sees them, across windows of
 * several shapes. Begin starts a level, gives Marit a chosen number of places and records what is
 * thrown away; the tests then tap stations or slots and compare the pictures in the tray. Another
 * window shape may bring another view, so views and slots are looked up anew at every use and not
 * kept.
 */
#include "engine/scene/Search.h"
#include "engine/ui/Image.h"
#include "engine/ui/Widget.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_PlayerController.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/timemanagement/ui/InventoryView.h"
#include "game/timemanagement/ui/ItemView.h"
#include "game/timemanagement/ui/TM_HUD.h"
#include "game/timemanagement/ui/TM_IngameMenu.h"
#include "game/timemanagement/ui/TM_UIManager.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "tests/game/LevelGame.h"

namespace TimeManagement {
namespace {

using testing::ElementsAre;

/// The tray beside the points, while Marit works.
class TrayTest : public Root::LevelGame {
protected:
    void Begin(int places) {
        PlayLevel("1_5");
        // A size above 0 shows that the level has set its own, which is then replaced by the
        // wanted one. Taps come after the hold on input has ended.
        Await([] { return Marit() && Marit()->InventorySize > 0 && !Root::InputHold::InLevel(); });
        Marit()->SetInventorySize(places);
        TM_Managers::EventManager()->ItemWasted.Connect(
            Marit(), [this](Item* item) { wasted.push_back(item->object->Name()); });
    }
    static TM_Operative* Marit() { return TM_Managers::LevelManager()->GetMainOperative(); }
    static void Tap(const char* place) {
        TM_PlayerController::CallMouseEvent(*engine::FindObject(place), Root::ActionButtonEventType::ButtonDown, 0);
    }
    void AwaitRest() {
        // IsBusy covers the whole round of errands, and one more step lets the rest of the game
        // take note.
        Await([] { return !Marit()->IsBusy; });
        Step();
    }
    static engine::Button& Slot(std::size_t number) {
        return InventoryView::Shown()->itemViews[number]->object->Need<engine::Button>();
    }
    static void TapSlot(std::size_t number) { Slot(number).Click(); }
    /// As a player sees it: each place with its good, in brackets what is only on its way.
    static std::vector<std::string> Seen() {
        std::vector<std::string> seen;
        for (const Ref<ItemView>& slot : InventoryView::Shown()->itemViews) {
            // Hidden slots are left out, so the length of the result is the number of places on
            // show.
            if (!slot->object->IsActive()) continue;
            const Sprite* const picture = slot->picture->object->IsActive() ? slot->picture->sprite.Get() : nullptr;
            std::string good = "-";
            for (const char* const name : {"green_tea", "sesame_bun", "plum_cake"})
                if (picture && picture == engine::FindObject(name)->Need<Item>().InventorySprite()) good = name;
            // A picture less than opaque is a good still promised: green_tea at alpha 0.5 gives
            // (green_tea).
            seen.push_back(slot->picture->color.a < 1 ? "(" + good + ")" : good);
        }
        return seen;
    }

    std::vector<std::string> wasted;
};

TEST_F(TrayTest, ShowsWhatIsPromisedAndWhatIsHeldInWindowsOfAnyShape) {
    Begin(3);
    Tap("green_tea");
    Tap("sesame_bun");
    // One step is enough to show the promise and too short for Marit to fetch anything.
    Step();
    EXPECT_THAT(Seen(), ElementsAre("(green_tea)", "(sesame_bun)", "-"));
    AwaitRest();
    Step(60);
    EXPECT_THAT(Seen(), ElementsAre("green_tea", "sesame_bun", "-"));
    const InventoryView* const beside = InventoryView::Shown();
    engine::Screen::Resize(1365, 1024);
    Step(30);
    // Makes sure that the window did bring another view; otherwise the next line would look at the
    // same tray twice.
    EXPECT_NE(InventoryView::Shown(), beside);
    EXPECT_THAT(Seen(), ElementsAre("green_tea", "sesame_bun", "-"));
}

TEST_F(TrayTest, ATapThrowsAwayAfterAMomentAndOnce) {
    Begin(2);
    Tap("green_tea");
    Tap("sesame_bun");
    Step();
    // Comes while the tea is still on its way, and must not be remembered until it arrives.
    TapSlot(0);
    AwaitRest();
    Step(60);
    EXPECT_THAT(Seen(), ElementsAre("green_tea", "sesame_bun")) << "what is on its way can't be thrown away";
    TapSlot(0);
    Step(30);
    // The second tap falls into the moment of waiting. After 30 steps both goods are there, after
    // 50 the tea is gone, so this tap doesn't start the wait again. Nor may it hit the bun, which
    // moves up into place 0.
    TapSlot(0);
    EXPECT_THAT(Seen(), ElementsAre("green_tea", "sesame_bun"));
    Step(20);
    EXPECT_THAT(Seen(), ElementsAre("sesame_bun", "-"));
    Step(60);
    EXPECT_THAT(wasted, ElementsAre("green_tea"));
}

TEST_F(TrayTest, ALessonMayBeAboutThrowingAway) {
    Begin(2);
    Tap("green_tea");
    Tap("sesame_bun");
    AwaitRest();
    Step(60);
    Root::ROOT_InputManager& input = *Root::Managers::InputManager();
    input.TutorialBlockActive = true;
    // Lets the second slot through the block. The tap on the first comes before it and must do
    // nothing, so the bun alone is wasted.
    input.inputBlocker->LetThrough(Slot(1));
    TapSlot(0);
    TapSlot(1);
    Step(60);
    EXPECT_THAT(wasted, ElementsAre("sesame_bun"));
}

TEST_F(TrayTest, TheAnimalThatWasFoundStaysInItsLevel) {
    const auto isShown = [] {
        // Asks for the current HUD each time, since the resize below may change it.
        return TM_Managers::UIManager()->InGameMenu()->CurrentHUD()->critterRawImage->IsEnabled();
    };
    Begin(2);
    TM_Managers::GameplayCore()->OnCritterClicked();
    Await(isShown);
    Root::Managers::LevelLauncher()->Exit();
    ReachMap();
    Begin(2);
    // Done in the second visit, so that a HUD which comes up just now must not show the old find
    // either.
    engine::Screen::Resize(1365, 1024);
    Step(30);
    EXPECT_FALSE(isShown());
}

TEST_F(TrayTest, TheClockGoesOnInWindowsOfAnyShape) {
    const auto timeLeft = [] {
        const Root::ROOT_HUD& hud = *TM_Managers::UIManager()->InGameMenu()->CurrentHUD();
        return hud.object->FindBelow("Clock")->FindChild("Time")->Need<engine::Image>().fillAmount;
    };
    Begin(2);
    Step(1200);
    // Taken after 1200 steps, when the clock has visibly run down, so a HUD that starts with a
    // full clock would be noticed.
    const float before = timeLeft();
    EXPECT_LT(before, 0.95F);
    for (const int width : {1365, 1820}) {
        engine::Screen::Resize(width, 1024);
        Step(60);
        // Allows for the 60 steps that pass in each window. The last check then wants less than
        // before, so a clock that stands still fails too.
        EXPECT_NEAR(timeLeft(), before, 0.02F) << width;
    }
    EXPECT_LT(timeLeft(), before);
}

TEST_F(TrayTest, LeavesTheStarsFree) {
    Begin(4);
    for (const int width : {1624, 1820}) {
        engine::Screen::Resize(width, 1024);
        Step(120);
        const auto star = TM_Managers::UIManager()->InGameMenu()->CurrentHUD()->object->FindBelow("Star3");
        const auto starCorners = star->transform.WorldCorners();
        const auto slotCorners = Slot(0).object->transform.WorldCorners();
        // The right edge of the third star against the left edge of the first slot; they may
        // touch. Both come from all corners in world space, so the order of the corners doesn't
        // matter.
        EXPECT_LE(std::ranges::max(starCorners, {}, &Vector2::x).x,
                  std::ranges::min(slotCorners, {}, &Vector2::x).x)
            << width;
    }
}

}  // namespace
}  // namespace TimeManagement
