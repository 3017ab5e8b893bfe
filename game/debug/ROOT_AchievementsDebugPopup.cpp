/*
 * Lets a tester give, take back or partly advance achievements. Build gathers them from the
 * config, copies one row for each and files its control in _achievementsButtons, where the sliders
 * and the colours later find it. A click on a row toggles the achievement, while its slider sets
 * the progress directly. Colours come from the profile's list of unlocked achievements and not
 * from a state kept here, so they are asked for again after each change. Derived windows can
 * replace the source of the achievements, the row and the colouring.
 */
#include "game/debug/ROOT_AchievementsDebugPopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/debug/ROOT_DebugButtonWithSlider.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_AchievementsDebugPopup) {
    NEEDS(achievementsButtonsContainer, unlockAllButton, resetAllButton);
    FIELDS(achievementRow, _unlockedColor, _lockedColor);
}

// Its rows

void ROOT_AchievementsDebugPopup::Build() {
    // Has to come first, since the check for an empty list and the rows below depend on it. The
    // two buttons for all are connected even when there are none, and then loop over nothing.
    GetAchievementsFromConfig();
    unlockAllButton->clicked.Connect(this, &ROOT_AchievementsDebugPopup::OnClickUnlockAllButton);
    resetAllButton->clicked.Connect(this, &ROOT_AchievementsDebugPopup::OnClickResetAllButton);
    if (achievements.empty())
        return Report::InspectorWarning("This project does not contain any achievements set in config scene.");
    // Without a template there are no rows, but the buttons for all still work on the
    // achievements.
    if (const Object* const row = RowTemplate()) CreateAchievementsButtons(*row);
}

Object* ROOT_AchievementsDebugPopup::RowTemplate() const {
    return achievementRow ? achievementRow->object : nullptr;
}

void ROOT_AchievementsDebugPopup::GetAchievementsFromConfig() {
    TakeAchievementsOf(Managers::ConfigManager()->AchievementsConfig);
}

void ROOT_AchievementsDebugPopup::TakeAchievementsOf(const ROOT_AchievementsConfig* config) {
    if (!config) return;
    // Appends to the list, so a derived class can gather from several configs by calling this for
    // each. Entries without an id are left out.
    std::ranges::copy_if(config->Achievements, std::back_inserter(achievements),
                         [](const auto& one) { return !one->AchievementID.empty(); });
}

void ROOT_AchievementsDebugPopup::CreateAchievementsButtons(const Object& rowTemplate) {
    for (const Ref<ROOT_Achievement>& achievement : achievements)
        SetupAchievementButton(*achievement, rowTemplate.Copy(achievementsButtonsContainer));
}

void ROOT_AchievementsDebugPopup::SetupAchievementButton(ROOT_Achievement& achievement, Object& row) {
    auto* const control = row.Get<ROOT_DebugButtonWithSlider>();
    // Such a row stays unconnected and isn't filed, which ShowOnSlider and ColorButtons can cope
    // with.
    if (!control) return;
    // The range ends at the goal of the last stage: with goals of 10, 50 and 100 it runs from 0 to
    // 100. Without stages it is 0 to 0.
    control->SetSliderValues(0, achievement.stages.empty() ? 0 : achievement.stages.back().goal);
    control->SliderValueChangedCallback = [this, one = Ref(&achievement)](float newValue) {
        UpdateAchievementsProgress(*one, newValue);
    };
    InitButton(*control->Button(), control->TextOnButton(), achievement);
    _achievementsButtons[&achievement] = control;
}

void ROOT_AchievementsDebugPopup::InitButton(engine::Button& button, engine::Text* label,
                                             ROOT_Achievement& achievement) {
    // The object carries the raw title, while the label shows what the language manager has for
    // it.
    button.object->SetName(achievement.title);
    if (label) label->Set(Managers::LangManager()->Item(achievement.title));
    button.clicked.Connect(this,
                           [this, &button, one = Ref(&achievement)] { OnClickAchievementButton(button, *one); });
}

// How things stand

void ROOT_AchievementsDebugPopup::Refresh() {
    RefreshTextOnSliders();
    ColorButtons();
}

void ROOT_AchievementsDebugPopup::RefreshTextOnSliders() {
    for (const Ref<ROOT_Achievement>& achievement : achievements) ShowOnSlider(*achievement, achievement->Progress);
}

// Sets the slider quietly, so that showing a value isn't taken for the tester moving it, which
// would write the progress back. The text beside it therefore has to be refreshed by hand.
void ROOT_AchievementsDebugPopup::ShowOnSlider(const ROOT_Achievement& achievement, int progress) {
    const auto* const row = _achievementsButtons.Find(&achievement);
    if (!row) return;
    (*row)->Slider()->SetQuietly(static_cast<float>(progress));
    (*row)->RefreshTextOnSlider();
}

void ROOT_AchievementsDebugPopup::ColorButtons() {
    for (const auto& [achievement, row] : _achievementsButtons)
        ColorButton(*row->Button(), CheckAchievementUnlocked(*achievement));
}

void ROOT_AchievementsDebugPopup::ColorButton(engine::Button& button, bool unlocked) const {
    ChangeColor(button, unlocked ? _unlockedColor : _lockedColor);
}

bool ROOT_AchievementsDebugPopup::CheckAchievementUnlocked(const ROOT_Achievement& achievement) {
    const std::vector<ROOT_Achievement*> unlocked = Managers::PlayerProfile()->GetUnlockedAchievements(true);
    // Compared by address: the achievement must be the same object that the profile hands out, not
    // a copy with the same id.
    return std::ranges::find(unlocked, &achievement) != unlocked.end();
}

// What the tester does

void ROOT_AchievementsDebugPopup::OnClickAchievementButton(engine::Button& button, ROOT_Achievement& achievement) {
    ToggleAchievement(CheckAchievementUnlocked(achievement), achievement);
    // Asked anew rather than assumed, because an achievement without stages isn't unlocked by the
    // click.
    ColorButton(button, CheckAchievementUnlocked(achievement));
}

void ROOT_AchievementsDebugPopup::ToggleAchievement(bool unlocked, ROOT_Achievement& achievement) {
    unlocked ? ResetAchievement(achievement) : UnlockAchievement(achievement);
}

void ROOT_AchievementsDebugPopup::UnlockAchievement(ROOT_Achievement& achievement) {
    if (achievement.stages.empty()) return;
    // Adds the goal of the first stage alone: with goals of 10, 50 and 100 it adds 10, and the
    // later stages are not aimed at. The slider then shows the progress as it is read back.
    achievement.AddProgress(achievement.stages.front().goal, ShowAchievementPopup());
    ShowOnSlider(achievement, achievement.Progress);
    ROOT_MapMenu* map = nullptr;
    if (Managers::UIManager()->TryGetUIElement(map)) map->ActivateObjects();
}

void ROOT_AchievementsDebugPopup::ResetAchievement(ROOT_Achievement& achievement) {
    // Shows 0 outright instead of reading the progress, which the profile resets only in the next
    // line.
    ShowOnSlider(achievement, 0);
    Managers::PlayerProfile()->ResetAchievement(&achievement);
}

/// The slider stays where it was put, also where nothing is reached yet.
void ROOT_AchievementsDebugPopup::UpdateAchievementsProgress(ROOT_Achievement& achievement, float newValue) {
    // Cuts off the fraction: with a first goal of 10, a slider at 9.9 gives 9, which is below it,
    // and the profile's record is reset.
    const int progress = static_cast<int>(newValue);
    achievement.SetProgress(progress, true);
    if (!achievement.stages.empty() && progress < achievement.stages.front().goal)
        Managers::PlayerProfile()->ResetAchievement(&achievement);
    ColorButtons();
}

void ROOT_AchievementsDebugPopup::OnClickUnlockAllButton() {
    for (const Ref<ROOT_Achievement>& achievement : achievements) UnlockAchievement(*achievement);
    // Once after the loop, as each call goes through all rows and asks the profile for each of
    // them.
    ColorButtons();
}

void ROOT_AchievementsDebugPopup::OnClickResetAllButton() {
    for (const Ref<ROOT_Achievement>& achievement : achievements) ResetAchievement(*achievement);
    ColorButtons();
}

}  // namespace Root
