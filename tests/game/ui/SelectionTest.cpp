/*
 * Walks through the screens with keys alone and checks what is selected on each. The input manager
 * keeps the selection of player 0, key presses move it, and the tests compare the name of the
 * selected object. One helper searches the whole present view for things that no direction leads
 * to, while other tests follow single steps between neighbours. Screens take time to come up, so
 * the tests wait until nobody holds the input back before they press or look.
 */
#include <algorithm>

#include "engine/ui/Widget.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/meta/players/ROOT_ChangeProfilePopup.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_LanguagePopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/selection/SelectableObject.h"
#include "tests/game/LevelGame.h"

namespace Root {
namespace {

using engine::Key;

/// Played by keys and gamepads alone.
class SelectionTest : public LevelGame {
protected:
    static ROOT_InputManager& Input() { return *Managers::InputManager(); }
    // Also takes a null selection, so a failed check reads "nothing" instead of crashing.
    static std::string Name(const SelectableObject* selectable) {
        return selectable ? selectable->object->Name() : "nothing";
    }

    /// All that the present view offers and no way of directions leads to.
    std::vector<std::string> Unreachable() {
        // The first key only brings up a selection, which is where the search starts.
        Press(Key::Down);
        // Both the queue and the list of what was found. If Right leads from A to a new B, B is
        // appended, and its own four directions are tried later in the same loop.
        std::vector<SelectableObject*> seen{Input().SelectedBy(0)};
        // Goes by index and asks for the size each time, because the vector grows inside the loop.
        for (std::size_t i = 0; i < seen.size() && seen[i]; ++i)
            for (const Key key : {Key::Left, Key::Right, Key::Up, Key::Down}) {
                // Set back before each key, as the key before has moved the selection on.
                Input().SetSelectableObject(0, seen[i]);
                Press(key);
                SelectableObject* const next = Input().SelectedBy(0);
                if (std::ranges::find(seen, next) == seen.end()) seen.push_back(next);
            }
        std::vector<std::string> missed;
        // What can't be selected at the moment isn't counted as missed.
        for (const auto& one : Input().CurrentView()->SelectableObjects())
            if (one->CanBeSelected() && std::ranges::find(seen, one.Get()) == seen.end())
                missed.push_back(Name(one));
        return missed;
    }
};

TEST_F(SelectionTest, ComingToTheTitleFromTheTitleLeavesItAlive) {
    // Loads the main menu without a map or a level in between, and its selection must still work.
    Managers::MainManager()->LoadMainMenu();
    Press(Key::Down);
    EXPECT_EQ(Name(Input().SelectedBy(0)), "playButton");
}

TEST_F(SelectionTest, ScreensBeginWithTheButtonThatLeadsOnWhateverWasThereBefore) {
    Managers::PlayerProfile()->SetCurrentName("Marina");
    Managers::PlayerProfile()->FirstLaunchFinished();
    Managers::PlayerProfile()->ForcedSave();
    Press(Key::Down);
    Managers::MainManager()->LoadMap();
    ReachMap();
    ROOT_SettingsPopup* settings = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(settings));
    settings->Open();
    Step(60);
    settings->mainMenuButton->Click();
    // Being the current menu isn't enough: the curtain or a closing popup may still hold the
    // screen.
    Await([] { return Managers::UIManager()->IsCurrentMainMenu() && !InputHold::OnScreen(); });
    EXPECT_EQ(Name(Input().SelectedBy(0)), "playButton");
    // Moves the selection off the play button, so that finding it there again further down is a
    // new choice and not a leftover.
    Press(Key::Up);
    EXPECT_NE(Name(Input().SelectedBy(0)), "playButton");
    Managers::UIManager()->OpenPopup<ROOT_ChangeProfilePopup>();
    Step(60);
    // The change of player is announced while its popup is still open; the title below has to
    // begin anew once the popup has gone.
    Managers::EventManager()->OnPlayerProfileChanged();
    engine::Find<ROOT_ChangeProfilePopup>()->Close();
    Step(60);
    // The selection may come some frames after the closing, so it is waited for instead of read at
    // once.
    Await([] { return Input().SelectedBy(0) != nullptr; });
    EXPECT_EQ(Name(Input().SelectedBy(0)), "playButton") << "for another player";

    // The room before an evening is made when it is first seen, and the scene of another level has buttons before
    // it.
    Managers::MainManager()->Play("2_3", Difficulty::Medium, false);
    Await([] { return PlayedContent::Now().IsPlayingCutscene() && !InputHold::OnScreen(); });
    // Leaves in the middle of the cutscene, so that another level's scene has been there before
    // the room is looked at.
    Managers::LevelLauncher()->Leave(false);
    ReachMap();
    Managers::MainManager()->Play("1_3", Difficulty::Medium, false);
    Await([] {
        const auto* const room = engine::Find<ROOT_PreIntroHUD>();
        // The room is made late, so its existence, its button and the free screen are asked for
        // together.
        return room && room->playButton->IsInteractable() && !InputHold::OnScreen();
    });
    EXPECT_EQ(Name(Input().SelectedBy(0)), "Play");
}

TEST_F(SelectionTest, ABoardIsPlayedFromItsFirstCellAlsoAfterALostLevel) {
    // The second round starts after a level that was ended early, whose selection must not live
    // on.
    for (const char* const time : {"the first time", "after that"}) {
        PlayLevel("3_4");
        Step(60);
        Press(Key::Left);
        // The first key only shows where the selection begins, so Left gives the first cell as
        // well.
        EXPECT_EQ(Name(Input().SelectedBy(0)), "[0,0]") << time;
        Merge::MRG_Managers::LevelManager()->EndLevel();
        ROOT_ConfirmationPopup* question = nullptr;
        // The captured pointer is filled by the search in the condition and is used after the
        // wait.
        Await([&] { return Managers::UIManager()->TryGetUIElement(question) && question->IsOpen; });
        Step(60);
        // Declining leads out of the level to the map, where the next round can begin.
        question->declineButton->Click();
        ReachMap();
    }
}

TEST_F(SelectionTest, DirectionsLeadToEverythingOnEveryScreen) {
    EXPECT_THAT(Unreachable(), testing::IsEmpty()) << "on the title";
    // The pointer is null and never used; it only tells the lambda which popup type is meant, as a
    // call can't name it directly.
    const auto look = [this]<class Popup>(Popup*, const char* name) {
        Managers::UIManager()->OpenPopup<Popup>();
        Step(60);
        EXPECT_THAT(Unreachable(), testing::IsEmpty()) << "in the " << name;
        // Closes the popup, so that the next screen is opened from the title again.
        Managers::UIManager()->CloseAll();
        Step(60);
    };
    look(static_cast<ROOT_ChangeProfilePopup*>(nullptr), "players");
    look(static_cast<ROOT_LanguagePopup*>(nullptr), "languages");
    look(static_cast<ROOT_SettingsPopup*>(nullptr), "pause");
    ROOT_SettingsPopup* settings = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(settings));
    // These two pages are reached by buttons inside the settings popup, so it is opened first in
    // each round.
    for (const auto& [button, name] :
         {std::pair{settings->settingsButton, "settings"}, std::pair{settings->howToPlayButton, "explanations"}}) {
        settings->Open();
        Step(60);
        button->Click();
        Step(60);
        EXPECT_THAT(Unreachable(), testing::IsEmpty()) << "in the " << name;
        Managers::UIManager()->CloseAll();
        Step(60);
    }
    Managers::MainManager()->LoadMap();
    Until([] { return Managers::MainManager()->IsDuringMap(); });
    Step(180);
    EXPECT_THAT(Unreachable(), testing::IsEmpty()) << "on the map";
}

TEST_F(SelectionTest, DirectionsLeadToTheNeighbourThatTheEyeExpects) {
    ROOT_SettingsPopup* settings = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(settings));
    settings->Open();
    Step(60);
    const auto from = [this](const char* start, Key key) {
        Press(Key::Down);  // the pointer is in use until then
        const auto& all = Input().CurrentView()->SelectableObjects();
        // Takes the first object of that name in the present view. A name that isn't there leaves
        // nothing selected before the key is pressed.
        const auto found = std::ranges::find(all, start, [](const auto& one) { return one->object->Name(); });
        Input().SetSelectableObject(0, found == all.end() ? nullptr : found->Get());
        Press(key);
        return Name(Input().SelectedBy(0));
    };
    EXPECT_EQ(from("howToPlayButton", Key::Right), "languageButton");
    EXPECT_EQ(from("languageButton", Key::Left), "howToPlayButton");
    EXPECT_EQ(from("settingsButton", Key::Down), "quitButton");
    EXPECT_EQ(from("howToPlayButton", Key::Up), "quitButton");

    Object& inside = Object::Create("Inside", settings->howToPlayButton->object);
    inside.transform.MakeRect();
    // Anchored to all corners without offsets, it covers exactly the same area as the button it
    // lies in, so position alone can't tell the two apart.
    inside.transform.SetAnchors({0, 0}, {1, 1});
    inside.transform.SetOffsets({}, {});
    inside.Add<SelectableObject>();
    // From the inner one Right leads on to the neighbour, not to the button around it, and Down on
    // the button leads into it.
    EXPECT_EQ(from("Inside", Key::Right), "languageButton");
    EXPECT_EQ(from("howToPlayButton", Key::Down), "Inside");
    // Taken away again, so that the checks below don't run into it.
    inside.Destroy();

    settings->Open();
    Step(60);
    EXPECT_EQ(from("Music", Key::Down), "Sound");
    // Hints and Tutorials lie side by side below Sound, so either of them is a fair answer.
    EXPECT_THAT(from("Sound", Key::Down), testing::AnyOf("Hints", "Tutorials"));
    EXPECT_EQ(from("Hints", Key::Right), "Tutorials");
    // Within the two columns the way goes straight down: Hints to Vibration, Tutorials to
    // FullScreen.
    EXPECT_EQ(from("Hints", Key::Down), "Vibration");
    EXPECT_EQ(from("Tutorials", Key::Down), "FullScreen");
    // Here two columns meet the three difficulties. Medium may be reached from either side, but
    // Easy not from FullScreen, nor Hard from Vibration.
    EXPECT_THAT(from("FullScreen", Key::Down), testing::AnyOf("Medium", "Hard"));
    EXPECT_THAT(from("Vibration", Key::Down), testing::AnyOf("Easy", "Medium"));
    EXPECT_THAT(from("Easy", Key::Up), testing::AnyOf("Vibration", "FullScreen"));
}

}  // namespace
}  // namespace Root
