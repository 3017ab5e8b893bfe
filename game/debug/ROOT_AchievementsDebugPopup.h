#pragma once

#include <vector>

#include "engine/base/Color.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Template.h"
#include "game/debug/DebugPopup.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

class ROOT_Achievement;
class ROOT_AchievementsConfig;
class ROOT_DebugButtonWithSlider;

/// The game's achievements, each with a button that gives it to the selected player or takes it back, and a slider
/// for how far the player has come.
class ROOT_AchievementsDebugPopup : public DebugPopup {
    DESCRIBED(ROOT_AchievementsDebugPopup, DebugPopup)
protected:
    void Build() final;
    void Refresh() final;

    // What kinds of achievements differ in
    virtual bool ShowAchievementPopup() const { return true; }
    virtual Object* RowTemplate() const;
    virtual void GetAchievementsFromConfig();
    virtual void ColorButtons();
    virtual void SetupAchievementButton(ROOT_Achievement& achievement, Object& row);

    /// Those that players can keep.
    void TakeAchievementsOf(const ROOT_AchievementsConfig* config);
    void InitButton(engine::Button& button, engine::Text* label, ROOT_Achievement& achievement);
    void ColorButton(engine::Button& button, bool unlocked) const;
    static bool CheckAchievementUnlocked(const ROOT_Achievement& achievement);

private:
    void CreateAchievementsButtons(const Object& rowTemplate);
    void RefreshTextOnSliders();
    void ShowOnSlider(const ROOT_Achievement& achievement, int progress);

    void OnClickAchievementButton(engine::Button& button, ROOT_Achievement& achievement);
    void ToggleAchievement(bool unlocked, ROOT_Achievement& achievement);
    void UnlockAchievement(ROOT_Achievement& achievement);
    void ResetAchievement(ROOT_Achievement& achievement);
    void UpdateAchievementsProgress(ROOT_Achievement& achievement, float newValue);
    void OnClickUnlockAllButton();
    void OnClickResetAllButton();

    Ref<Object> achievementsButtonsContainer;
    Ref<engine::Button> unlockAllButton;
    Ref<engine::Button> resetAllButton;
    Template<ROOT_DebugButtonWithSlider> achievementRow;
    Color _unlockedColor{0, 1, 0, 1};
    Color _lockedColor{1, 0, 0, 1};

    std::vector<Ref<ROOT_Achievement>> achievements;
    OrderedMap<Ref<const ROOT_Achievement>, Ref<ROOT_DebugButtonWithSlider>> _achievementsButtons;
};

}  // namespace Root
