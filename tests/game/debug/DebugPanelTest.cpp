/*
 * Builds debug panels from small JSON scenes and clicks through them as a tester would. The common
 * panel makes buttons for the panels below it when Init runs, so Init has to come before the
 * buttons are looked up. Further tests cover a button with a slider, the panels of the running
 * game, and drop-downs filled from an enum.
 */
#include <gmock/gmock.h>

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "game/core/LevelTypeFlags.h"
#include "game/debug/DebugPanelButton.h"
#include "game/debug/EnumDropDown.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugButtonWithSlider.h"
#include "game/debug/ROOT_DebugButtonsPanel.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/debug/ROOT_LevelDebugPanel.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "tests/game/debug/ToolsGame.h"

namespace Root {

/// Opens a popup.
class TrialDebugButton : public DebugPanelButton {
    // Together with DESCRIBE below it makes the class and its popup known by name, which lets the
    // JSON scene create one.
    DESCRIBED(TrialDebugButton, DebugPanelButton)
public:
    Ref<Object> popup;

protected:
    void InternalInit(ROOT_CommonDebugPanel& panel) override {
        // The action keeps a reference to the panel, which must live as long as the button can be
        // clicked.
        AddButtonAction([this, &panel] { panel.OpenDebugPopup(popup); });
    }
};
DESCRIBE(TrialDebugButton) {
    FIELDS(popup);
}

namespace {

using DebugPanelTest = ToolsGame;

TEST_F(DebugPanelTest, TheRowsOfTheCommonToolsAreShownByTheirButtons) {
    Object& made = Make(R"({
        "ROOT_CommonDebugPanel": { "debugButton": "ui/DebugButton", "timelineDebugPanel": "Level", "panelOnColor": "#FF0000" },
        "LayoutGroup": {},
        "children": [
            { "name": "Row", "active": false, "ROOT_DebugButtonsPanel": { "buttonName": "Time" }, "children": [
                { "name": "Tool", "Button": {}, "TrialDebugButton": { "button": ".", "popup": "Popup" } } ] },
            { "name": "Plain" },
            { "name": "Level", "ROOT_LevelDebugPanel": {}, "active": false },
            { "name": "Popup", "active": false } ] })");
    auto& panel = made.Need<ROOT_CommonDebugPanel>();
    panel.Init();
    // This object isn't in the scene above; Init makes it. Row and Level get a button each, while
    // Plain and Popup have no panel and get none.
    const Object& buttons = *made.FindChild("DebugPanelsButtons");
    ASSERT_EQ(buttons.Children().size(), 2U);
    EXPECT_EQ(buttons.GetBelow<engine::Text>()->Get(), "Time");
    EXPECT_EQ(panel.TimelineDebugPanelButton()->object->GetBelow<engine::Text>()->Get(), "Timeline (T)");

    auto& time = buttons.Children().front()->Need<engine::Button>();
    time.Click();
    EXPECT_TRUE(made.FindChild("Row")->IsActive());
    EXPECT_EQ(time.colors.normal, panel.panelOnColor);
    time.Click();
    EXPECT_FALSE(made.FindChild("Row")->IsActive());
    EXPECT_EQ(time.colors.normal, panel.panelOffColor);

    // A tool that brings its own action
    auto& tool = made.FindBelow("Tool")->Need<engine::Button>();
    // The row is hidden again by now, yet Click still runs the tool's action.
    tool.Click();
    EXPECT_TRUE(made.FindChild("Popup")->IsActive());
    panel.OpenDebugPopup(made.FindChild("Plain"));
    EXPECT_FALSE(made.FindChild("Popup")->IsActive()) << "one at a time";
    panel.Hide();
    EXPECT_FALSE(made.FindChild("Plain")->IsActiveSelf());
    int changed = 0;
    // The new listener replaces the old one: Popup stays closed, and the count is 1.
    ROOT_CommonDebugPanel::ChangeButtonListener(&tool, [&] { ++changed; });
    tool.Click();
    EXPECT_FALSE(made.FindChild("Popup")->IsActiveSelf());
    EXPECT_EQ(changed, 1);
}

TEST_F(DebugPanelTest, ASliderTellsWhatTheTesterDoes) {
    Object& made = Make(R"({
        "SkinableButton": {}, "SkinableSlider": { "isWhole": true },
        "ROOT_DebugButtonWithSlider": { "button": ".", "slider": ".", "textOnButton": "Button", "textOnSlider": "Slider" },
        "children": [ { "name": "Button", "Text": {} }, { "name": "Slider", "Text": {} } ] })");
    auto& control = made.Need<ROOT_DebugButtonWithSlider>();
    std::vector<float> told;
    // Set before the ranges, so that a call made by SetSliderValues would show in the list. In the
    // end it holds just the 3 from Set; SetQuietly adds nothing, and the label is then refreshed
    // by hand.
    control.SliderValueChangedCallback = [&](float value) { told.push_back(value); };
    const engine::Text& label = control.object->FindChild("Slider")->Need<engine::Text>();
    control.SetSliderValues(0, 3);
    control.SetSliderValues(0, 5);
    EXPECT_EQ(label.Get(), "0/5");
    control.Slider()->Set(3);
    EXPECT_EQ(label.Get(), "3/5");
    control.Slider()->SetQuietly(4);
    control.RefreshTextOnSlider();
    EXPECT_EQ(label.Get(), "4/5");
    EXPECT_THAT(told, testing::ElementsAre(3));
}

TEST_F(DebugPanelTest, TheToolsStandReadyAndOutOfSight) {
    ROOT_CommonDebugPanel* common = nullptr;
    ROOT_LevelDebugPanel* level = nullptr;
    // Asserted, since the pointers are used below and are null unless these calls set them.
    ASSERT_TRUE(Managers::DebugManager()->TryGetCommonDebugPanel(common));
    ASSERT_TRUE(Managers::DebugManager()->TryGetLevelDebugPanel(level));
    EXPECT_FALSE(common->object->IsActive() || level->object->IsActive());
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(DebugPanelTest, DropDownsChooseAnEnumerator) {
    auto& dropdown = *Make(R"({ "DropDown": { "options": ["Any"] } })").Get<engine::DropDown>();
    EnumDropDown::FillWithEnum<LevelTypeFlags>(dropdown);
    // The enumerators follow the option that was already there, so index 3 is Side. "Any" is no
    // enumerator, and parsing it returns false.
    EXPECT_THAT(dropdown.options, testing::ElementsAre("Any", "None", "Story", "Side", "Debug", "All"));
    LevelTypeFlags flags{};
    EXPECT_FALSE(EnumDropDown::TryParseEnumValue(dropdown, flags));
    dropdown.Set(3);
    EXPECT_TRUE(EnumDropDown::TryParseEnumValue(dropdown, flags));
    EXPECT_EQ(flags, LevelTypeFlags::Side);
    // Names are read without regard to case and may be mixed with numbers; here the 4 brings in
    // Debug.
    EXPECT_TRUE(FUNCTIONS::TryParseStringToEnum("story, 4", flags));
    EXPECT_EQ(flags, LevelTypeFlags::Story | LevelTypeFlags::Debug);
}

}  // namespace
}  // namespace Root
