/*
 * Builds a fan of side levels one button at a time and lays the lines to them. Each further button
 * moves the one before it, so that up to three stand from left to right in the order they came.
 * The lines are laid only while the fan is active: at once, or when its owner turns it on and
 * calls SetUpButton.
 */
#include "game/meta/map/ROOT_SideLevelsButton.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/meta/map/LevelButtonData.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_LevelsStateManager.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"

namespace Root {

DESCRIBE(ROOT_SideLevelsButton) {
    FIELDS(sideButtonLeft, sideButtonMiddle, sideButtonRight, middleButtonPosition, leftButtonPosition,
           rightButtonPosition, connectorLength, rotationValueIfTwoActive, rotationValueIfThreeActive);
}

// The first button hangs in the middle. The second takes the right and sends the first to the
// left; the third takes the right and sends the second to the middle.
ROOT_LevelButton* ROOT_SideLevelsButton::CreateAndAddButtonToSides(const LevelButtonData& data) {
    const bool isFirst = buttons.empty();
    ROOT_LevelButton* const button =
        Managers::MainLevelsManager()->CreateButton(data, isFirst ? middleButtonPosition : rightButtonPosition);
    if (!button) return nullptr;
    if (!isFirst)
        buttons.back()->object->SetParent(buttons.size() == 1 ? leftButtonPosition : middleButtonPosition,
                                          engine::Keep::Local);
    buttons.emplace_back(button);

    // The newest button alone decides: a locked one hides the fan even if an earlier one is open,
    // and ROOT_NavbarPopup then turns it on again.
    object->SetActive(button->IsLevelUnlocked());
    if (object->IsActive()) SetUpButton();
    return button;
}

void ROOT_SideLevelsButton::SetUpButton() {
    SetUpConnectors();
    PlayUnlockAnimation();
}

void ROOT_SideLevelsButton::SetUpConnectors() const {
    const bool isFull = buttons.size() >= 3;
    // With the defaults, two lines lie at -20 and 20 degrees, three at -30, 0 and 30.
    const float degrees = isFull ? rotationValueIfThreeActive : rotationValueIfTwoActive;
    const auto lay = [this](Object* line, bool isSeen, float turn) {
        if (!line) return;
        line->SetActive(isSeen);
        line->transform.SetRotation(turn);
        line->transform.SetSize({connectorLength * 0.25F, connectorLength});
    };
    lay(sideButtonLeft, buttons.size() > 1, -degrees);
    // Two buttons leave the middle place empty, so its line is hidden then.
    lay(sideButtonMiddle, buttons.size() != 2, 0);
    lay(sideButtonRight, buttons.size() > 1, degrees);
    for (const Ref<ROOT_LevelButton>& button : buttons) button->object->transform.SetRotation(0);
}

void ROOT_SideLevelsButton::PlayUnlockAnimation() const {
    for (const Ref<ROOT_LevelButton>& button : buttons) {
        button->RefreshState();
        Managers::LevelsStateManager()->UnlockLevel(button->levelName);
    }
}

}  // namespace Root
