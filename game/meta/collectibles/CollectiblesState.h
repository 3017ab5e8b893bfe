#pragma once

#include <string>

#include "game/Forward.h"
#include "game/core/states/State.h"

namespace Root {

class ROOT_CollectiblesSceneController;

/// A scene with the things that the player has gathered, over the map. Whoever opens it leaves the scene's name as
/// "collectiblesSceneToLaunch".
class CollectiblesState : public State {
    DESCRIBED(CollectiblesState, State)
public:
    const engine::Type* PrevStateType() const override;
    Routine Init() override;
    void Clear() override;
    void OnPause() override;
    void OnResume() override;
    void OnTransition() override;
    void OnQuit() override;

private:
    std::string _currentCollectiblesSceneName;
    Ref<ROOT_CollectiblesSceneController> _collectiblesSceneManager;
};

}  // namespace Root
