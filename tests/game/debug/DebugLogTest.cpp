/*
 * Checks the log popup that gathers warnings and errors: when it shows itself, how it lists and
 * filters them, and how it holds up a start with broken tables. Messages go in through the debug
 * manager, and the tests read them back from the popup's text blocks. Being seen means that its
 * canvas is enabled.
 */
#include <gmock/gmock.h>

#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/Widget.h"
#include "game/data/DebugLogPopupSettings.h"
#include "game/debug/ROOT_DebugLogPopup.h"
#include "game/debug/ROOT_DebugManager.h"
#include "tests/game/debug/ToolsGame.h"

namespace Root {
namespace {

using testing::HasSubstr;
using testing::MatchesRegex;

class DebugLogTest : public ToolsGame {
protected:
    const engine::Object& Part(const char* path) const { return *log.object->FindChild(path); }
    void Click(const char* path) const { Part(path).Need<engine::Button>().Click(); }
    std::string Line(std::size_t block = 0) const {
        return Part("List/Viewport/Content").Children().at(block)->Need<engine::Text>().Get();
    }
    bool IsSeen() const { return log.object->Need<engine::Canvas>().IsEnabled(); }

    ROOT_DebugManager& tools = *Managers::DebugManager();
    ROOT_DebugLogPopup& log = Only<ROOT_DebugLogPopup>();
};

TEST_F(DebugLogTest, AMistakeIsShownOnceAndCounted) {
    tools.CodeWarning("A cup is missing");
    Step();
    EXPECT_FALSE(IsSeen());
    tools.LogSheetError("Orders", "No such tea", "mint");
    EXPECT_TRUE(IsSeen()) << "an error shows itself";
    EXPECT_THAT(Line(),
                MatchesRegex("\\[..:..:..\\] \\| Warning \\| A cup is missing \n.*Orders : No such tea \"mint\" "));
    // The same text again adds a count behind the line that is already there.
    tools.CodeWarning("A cup is missing");
    EXPECT_THAT(Line(), HasSubstr("A cup is missing <color=red> [2] </color>"));

    Part("Filters/Code").Need<engine::Toggle>().Set(false);
    EXPECT_THAT(Line(), testing::Not(HasSubstr("cup")));
    Part("Filters/Sheets").Need<engine::Toggle>().Set(false);
    // The log still has both messages, so this text differs from the one after Clear, when there
    // are none.
    EXPECT_EQ(Line(), ROOT_DebugLogPopup::NO_LOGS_FOR_FILTERS_MESSAGE);
    EXPECT_FALSE(log.debugLogSettings->showSheetLogs) << "it is remembered";
    Click("Buttons/Clear");
    EXPECT_EQ(Line(), ROOT_DebugLogPopup::NO_LOGS_MESSAGE);
    Click("Buttons/Close");
    EXPECT_FALSE(IsSeen());
}

TEST_F(DebugLogTest, TheMapMovesAfterALevelThatWasLeftUnderIt) {
    PlayLevel("2_2");
    log.Open(ShowingCondition::AlwaysShow, true);
    EXPECT_EQ(engine::Time::Scale(), 0);
    // The map is loaded while time still stands at 0; closing the popup afterwards has to set it
    // going again.
    Managers::MainManager()->LoadMap();
    ReachMap();
    log.Close();
    EXPECT_EQ(engine::Time::Scale(), 1);
}

TEST_F(DebugLogTest, LongListsHaveSeveralTexts) {
    // The numbers make the texts differ, or they would be one line with a count. 84 + 84 + 82 are
    // the 250 lines; one is added to the breaks of a block, as its last line has none.
    for (int i = 0; i < 250; ++i) tools.CodeWarning("Mistake " + std::to_string(i));
    tools.ToggleDebugLogPopup();
    const auto lines = [this](std::size_t block) { return std::ranges::count(Line(block), '\n') + 1; };
    EXPECT_THAT((std::array{lines(0), lines(1), lines(2)}), testing::ElementsAre(84, 84, 82));
    log.ClearLogs();
    EXPECT_EQ(Line(1), "");
}

TEST_F(DebugLogTest, AStartWithBrokenTablesWaitsUntilTheyAreMended) {
    log.debugLogSettings->debugLogPopupDisabled = true;  // whatever the settings say
    int tries = 0;
    // Blocks until the condition holds. After the first press of Reload, tries is 1 and the popup
    // stays; after the second it is 2 and the popup goes. Close can't end it earlier.
    tools.Start(tools.ShowCriticalErrorBlocker([&] { return tries > 1; },
                                               [&]() -> Routine {
                                                   ++tries;
                                                   co_return;
                                               }));
    EXPECT_TRUE(IsSeen());
    log.Close();
    Click("Buttons/Reload");
    EXPECT_TRUE(IsSeen());
    EXPECT_EQ(Part("Buttons/Retries").Need<engine::Text>().Get(), "Retries: 1");
    Click("Buttons/Reload");
    EXPECT_FALSE(IsSeen());
    EXPECT_TRUE(Part("Buttons/Close").IsActiveSelf());
}

}  // namespace
}  // namespace Root
