#pragma once

#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/OrderedMap.h"
#include "game/debug/DebugPopup.h"

namespace TutorialSystemPrototype {
class TutorialPackageSO;
}  // namespace TutorialSystemPrototype

namespace Root {

/// Which of the lessons in content/Tutorial/Packages the selected player has behind them. A click changes it, and
/// the lesson comes again, or no more.
class ROOT_TutorialsDebugPopup : public DebugPopup {
    DESCRIBED(ROOT_TutorialsDebugPopup, DebugPopup)
protected:
    void Build() override;
    void Refresh() override { ColorButtons(); }

private:
    using TutorialPackageSO = TutorialSystemPrototype::TutorialPackageSO;

    void CreateAchievementsButtons();
    void ColorButtons();
    void ColorButton(engine::Button* button, bool unlocked) const;
    void OnClickTutorialButton(engine::Button& button, const TutorialPackageSO& package);
    void OnClickFinishAllButton();
    void OnClickResetAllButton();

    Ref<Object> tutorialsButtonsContainer;
    Ref<engine::Button> finishAllButton;
    Ref<engine::Button> resetAllButton;
    Color _unlockedColor{0, 1, 0, 1};
    Color _lockedColor{1, 0, 0, 1};

    std::vector<Ref<TutorialPackageSO>> _tutorialPackages;
    OrderedMap<std::string, Ref<engine::Button>> _tutorialsButtons;
};

}  // namespace Root
