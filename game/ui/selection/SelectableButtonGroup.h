#pragma once

#include "game/Forward.h"
#include "game/ui/selection/SelectableObject.h"

namespace engine {
class Button;
}  // namespace engine

namespace Root {

/// Several buttons of one panel, each clicked by another button of the gamepad while the panel is selected. Hints
/// beside them show which.
class SelectableButtonGroup : public SelectableObject {
    DESCRIBED(SelectableButtonGroup, SelectableObject)
public:
    struct ButtonGroupElement {
        RECORD(ButtonGroupElement)
        Ref<engine::Button> interactionButton;
        ActionButtonType actionType = ActionButtonType::None;
        Ref<Object> hintMatch;  ///< where the hint goes

        Ref<Object> CurrHint;
    };
    std::vector<ButtonGroupElement> interactions;
    bool showHints = true;

    void FireAction(ActionButtonType type) const;

    bool TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) override;
    void OnHover(int playerId) override;
    void OnDeselect(int playerId) override;
    void Update() override;

private:
    const ButtonGroupElement* Find(ActionButtonType type) const;
};

}  // namespace Root
