#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// The anchor of a scene that the player decorates: under its name the player's purchases are kept.
class ROOT_CollectiblesSceneController : public Component {
    DESCRIBED(ROOT_CollectiblesSceneController, Component)
public:
    float fadeInDuration = 0.5F;
    bool CollectiblesButtonsBlocker = false;   ///< nothing can be bought just now
    bool VariantSelectWindowIsActive = false;  ///< the player chooses a look

    void Created() override;

    const std::string& SceneName() const { return sceneName; }
    void ActivateCollectiblesButtonsBlocker() { CollectiblesButtonsBlocker = true; }
    void DeactivateCollectiblesButtonsBlocker() { CollectiblesButtonsBlocker = false; }

    // While something else lies over the scene
    void Show();
    void Hide();
    /// The player leaves.
    void Clear();

private:
    void Toggle(bool on) const;

    std::string sceneName;
};

}  // namespace Root
