#pragma once

#include "engine/scene/Component.h"

namespace Root {

class InputView;

/// Brings the players' doings to the present view, and blocks them during transitions. There is no view yet.
class ROOT_InputManager : public engine::Component {
    DESCRIBED(ROOT_InputManager, engine::Component)
public:
    void Init() {}
    void Update() override;
    void DeactivateAll() {}
    void ShowInputBlocker() {}
    void HideInputBlocker() {}
    void ClearTutorialBlock() {}
    void DeselectSelectedObjects() {}
    void SetView(InputView& view) { (void)view; }
    void ReturnToPreviousView(InputView& view) { (void)view; }
    void StartTransition() {}
    void StopTransition() {}
};

}  // namespace Root
