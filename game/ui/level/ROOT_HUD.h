#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Object.h"
#include "game/Forward.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace Root {

class ObjectiveSet;
class ROOT_HUDComponent;
class ROOT_Objective;
class ROOT_ObjectivesUI;
class ROOT_UISlideController;

/// What a player sees around a level while it is played. Every genre derives its own, and gives it parts, the
/// ROOT_HUDComponents. The genre's menu in a level has one for each layout of the screen.
class ROOT_HUD : public Component {
    DESCRIBED(ROOT_HUD, Component)
public:
    Ref<engine::Button> menuButton;  ///< to the settings
    Ref<engine::Text> levelLabel;
    Ref<ObjectiveSet> crownSet;  ///< flies when a side goal is reached
    // Its size when it was first made ready, beyond what follows the screen
    float OriginalWidth = 0;
    float OriginalHeight = 0;

    void Created() override;
    void Enabled() override;
    void Started() override;

    virtual void Init();
    /// Back to how it is before play.
    virtual void Clear() {}
    void StartGameplay();
    /// It comes in, unless it is there already, and it and all its parts are filled from what the game knows.
    virtual void Show();
    void Slide(bool slideIn);
    virtual void SetObjectiveCompleted(ROOT_Objective& objective, bool success);

    /// Its first part that is a T, of those on its own object; after Init.
    template <class T>
    bool TryGetComponent(T*& component) const {
        component = nullptr;
        for (const Ref<ROOT_HUDComponent>& one : components)
            if ((component = dynamic_cast<T*>(one.Get()))) break;
        return component;
    }

protected:
    virtual void OnGameplayStart() {}
    /// "Level 3", or where else the level lies: "Boatyard Level 3".
    static void SetLevelLabel(engine::Text* label);

    /// For genres that show such panels.
    OrderedMap<ROOT_Objective*, Ref<ROOT_ObjectivesUI>> objectivesUIReference;

private:
    Ref<ROOT_UISlideController> slideController;
    std::vector<Ref<ROOT_HUDComponent>> components;
    bool isOriginalSizeSet = false;
};

}  // namespace Root
