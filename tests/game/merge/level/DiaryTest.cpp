/*
 * Checks the diary, where things the player has met are collected in tabs by family. Things are
 * unlocked through the manager or written into a player's slot, and the result is read from the
 * panels: which of three pictures is seen, where arrows are, what the texts say. A panel goes from
 * "?" to "new" when its thing is unlocked and to "known" when it is clicked. That state belongs to
 * the selected player, so choosing another changes what the panels show.
 */
#include <gmock/gmock.h>

#include "engine/draw/Group.h"
#include "engine/draw/Phrases.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/merge/level/MRG_DiaryManager.h"
#include "game/merge/ui/MRG_DiaryItemPanel.h"
#include "game/merge/ui/MRG_DiaryPopup.h"
#include "game/merge/ui/MRG_TabContent.h"
#include "game/merge/ui/MRG_TabToggle.h"
#include "game/merge/ui/MRG_UIManager.h"
#include "game/profile/ROOT_Slot.h"
#include "tests/game/merge/MergeGame.h"

namespace Merge {
namespace {

using Root::Managers;

class MergeDiaryTest : public MergeGame {
protected:
    MergeDiaryTest() {
        // The helpers below use the popup and its tabs without asking, so each test waits here
        // until both are there.
        Await([] { return Popup() && !Popup()->Tabs.IsEmpty(); });
    }

    static MRG_DiaryManager& Diary() { return *MRG_Managers::DiaryManager(); }
    static MRG_DiaryPopup* Popup() { return MRG_Managers::UIManager()->DiaryPopup(); }
    static const MRG_TabToggle& Family(const char* name) { return *Popup()->Tabs.At(name); }
    static MRG_DiaryItemPanel& Panel(const char* family, const char* id) {
        return *Ref(Family(family).tabContent->GetDiaryItemPanel(id));
    }
    /// "?", "new" or "known", as the player sees it.
    static std::string Look(const MRG_DiaryItemPanel& panel) {
        // The three are joined, not chosen between: two pictures seen at once would give "?new"
        // and match no expectation.
        return std::string(panel.LockedImage->alpha > 0 ? "?" : "") +
               (panel.UnlockedImage->alpha > 0 ? "new" : "") + (panel.VisibleImage->alpha > 0 ? "known" : "");
    }
    // One sign for each panel, in the order of the tab: '>' where an arrow leads on, '.' where
    // none does.
    static std::string Arrows(const char* family) {
        std::string arrows;
        for (const Ref<MRG_DiaryItemPanel>& panel : Family(family).tabContent->DiaryItemPanels)
            arrows += panel->ArrowImage->alpha > 0 ? '>' : '.';
        return arrows;
    }
};

TEST_F(MergeDiaryTest, AThingIsNewUntilItIsTouched) {
    MRG_DiaryItemPanel& plank = Panel("boat", "boat-1");
    EXPECT_EQ(Look(plank), "?");
    Diary().UnlockDiaryItem("boat-1");
    Diary().UnlockDiaryItem("boat-2");
    // An id that belongs to nothing is passed over without harm to the others.
    Diary().UnlockDiaryItem("no such thing");
    EXPECT_EQ(Look(plank), "new");
    EXPECT_TRUE(Family("boat").IsNotificationActive());
    EXPECT_FALSE(Family("cat").IsNotificationActive());

    // The mark on the tab goes out only with the last new thing: boat-2 still keeps it lit after
    // this click.
    plank.Button->Click();
    EXPECT_EQ(Look(plank), "known");
    EXPECT_TRUE(Family("boat").IsNotificationActive()) << "there is another one";
    Panel("boat", "boat-2").Button->Click();
    EXPECT_FALSE(Family("boat").IsNotificationActive());
    // Unlocking what is already known must not make it new again, on the panel or in the slot.
    Diary().UnlockDiaryItem("boat-1");
    EXPECT_EQ(Look(plank), "known") << "for good";
    EXPECT_EQ(*Managers::PlayerProfile()->SelectedSlot().seenItems.Find("boat-1"), "VISIBLE");
}

TEST_F(MergeDiaryTest, EachPlayerHasTheirOwnCollection) {
    Diary().UnlockDiaryItem("cat-1");
    Managers::PlayerProfile()->CreateProfileOnEmptySlot("Anna");
    std::pair<int, Root::ROOT_PlayerProfile::Slot> anna;
    ASSERT_TRUE(Managers::PlayerProfile()->TryGetProfileSlotByName("Anna", anna));
    // Written into Anna's slot before she is selected, as if saved earlier. "unlock" shows as new,
    // and a word the diary doesn't know leaves the thing hidden.
    anna.second->seenItems["cat-2"] = "unlock";
    anna.second->seenItems["cat-3"] = "bought";  // means something to others
    Managers::PlayerProfile()->SelectProfile("Anna");
    // The first player has unlocked this one, but Anna has not.
    EXPECT_EQ(Look(Panel("cat", "cat-1")), "?");
    EXPECT_EQ(Look(Panel("cat", "cat-2")), "new");
    EXPECT_EQ(Look(Panel("cat", "cat-3")), "?");
}

TEST_F(MergeDiaryTest, SpeaksThePresentLanguage) {
    // A tab's name, a thing's name and its description are asked for as well as the heading, since
    // each could keep the old language by itself.
    const auto texts = [] {
        return std::vector{Popup()->header->Get(), Family("cat").labelText->Get(),
                           Panel("cat", "cat-1").ItemName->Get(), Panel("cat", "cat-1").ItemDescription->Get()};
    };
    const std::vector<std::string> before = texts();
    Root::CONSTANTS::SET_LANGUAGE(Root::CONSTANTS::SupportedLanguages::de);
    Step(10);
    const std::vector<std::string> after = texts();
    for (std::size_t i = 0; i < before.size(); ++i) EXPECT_NE(after[i], before[i]);
}

/// A longer one is broken anywhere, or shrinks what is told of this thing alone.
TEST_F(MergeDiaryTest, EachWordThatIsToldFitsIntoItsColumn) {
    using enum Root::CONSTANTS::SupportedLanguages;
    for (const auto language : {ja, de, en}) {
        Root::CONSTANTS::SET_LANGUAGE(language);
        Step(10);
        for (const auto& [family, tab] : Popup()->Tabs)
            for (const Ref<MRG_DiaryItemPanel>& panel : tab->tabContent->DiaryItemPanels) {
                const engine::Text& told = *panel->ItemDescription;
                // The width is divided by the size of a pixel there, so that it has the same
                // measure as the text block below.
                const float room = told.object->transform.Size().x / engine::Canvas::PixelAt(*told.object);
                for (const std::string_view word : engine::Phrases(told.Get())) {
                    engine::TextBlock alone;
                    // Blanks at the ends are cut off, since they need no room in the column.
                    alone.Set(engine::text::Trim(word), told);
                    EXPECT_LE(alone.Size().x, room) << word;
                }
            }
    }
}

TEST_F(MergeDiaryTest, FamiliesShowTheWayFromTheFirstStepToTheLast) {
    EXPECT_EQ(Popup()->Tabs.First().first, "boat");
    // Nine panels: three heaps without an arrow, then six steps with five arrows between them. The
    // last step has none, as nothing follows it.
    EXPECT_EQ(Arrows("boat"), "...>>>>>.") << "heaps lead nowhere";
    EXPECT_EQ(Arrows("cat"), ">>>>.");
}

}  // namespace
}  // namespace Merge
