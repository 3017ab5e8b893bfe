#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace Root {

class ROOT_LevelButton;
struct LevelButtonData;

/// A fan of up to three side levels, which hang off the story's way on lines. It is seen when they are open.
class ROOT_SideLevelsButton : public engine::Component {
    DESCRIBED(ROOT_SideLevelsButton, engine::Component)
public:
    // The lines, of which any may be missing
    engine::Ref<engine::Object> sideButtonLeft;
    engine::Ref<engine::Object> sideButtonMiddle;
    engine::Ref<engine::Object> sideButtonRight;
    // Where the buttons hang
    engine::Ref<engine::Object> middleButtonPosition;
    engine::Ref<engine::Object> leftButtonPosition;
    engine::Ref<engine::Object> rightButtonPosition;
    float connectorLength = 200;
    float rotationValueIfTwoActive = 20;  ///< degrees between the outer lines and the middle
    float rotationValueIfThreeActive = 30;

    /// The others make room for it. None if the level can have no button.
    ROOT_LevelButton* CreateAndAddButtonToSides(const LevelButtonData& data);
    /// When the fan has come into view: lays the lines, and opens what is open.
    void SetUpButton();

    const std::vector<engine::Ref<ROOT_LevelButton>>& LevelsButtons() const { return buttons; }
    std::size_t SideButtonsCount() const { return buttons.size(); }

private:
    void SetUpConnectors() const;
    void PlayUnlockAnimation() const;

    std::vector<engine::Ref<ROOT_LevelButton>> buttons;  ///< in the order of the levels
};

}  // namespace Root
