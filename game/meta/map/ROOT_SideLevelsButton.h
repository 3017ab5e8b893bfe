#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_LevelButton;
struct LevelButtonData;

/// A fan of up to three side levels, which hang off the story's way on lines. It is seen when they are open.
class ROOT_SideLevelsButton : public Component {
    DESCRIBED(ROOT_SideLevelsButton, Component)
public:
    // The lines, of which any may be missing
    Ref<Object> sideButtonLeft;
    Ref<Object> sideButtonMiddle;
    Ref<Object> sideButtonRight;
    // Where the buttons hang
    Ref<Object> middleButtonPosition;
    Ref<Object> leftButtonPosition;
    Ref<Object> rightButtonPosition;
    float connectorLength = 200;
    float rotationValueIfTwoActive = 20;  ///< degrees between the outer lines and the middle
    float rotationValueIfThreeActive = 30;

    /// The others make room for it. None if the level can have no button.
    ROOT_LevelButton* CreateAndAddButtonToSides(const LevelButtonData& data);
    /// When the fan has come into view: lays the lines, and opens what is open.
    void SetUpButton();

    const std::vector<Ref<ROOT_LevelButton>>& LevelsButtons() const { return buttons; }
    std::size_t SideButtonsCount() const { return buttons.size(); }

private:
    void SetUpConnectors() const;
    void PlayUnlockAnimation() const;

    std::vector<Ref<ROOT_LevelButton>> buttons;  ///< in the order of the levels
};

}  // namespace Root
