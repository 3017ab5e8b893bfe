#pragma once

#include "engine/data/Event.h"
#include "game/match3/ui/boosters/SelectNodeSubController.h"
#include "game/ui/level/ROOT_HUDComponent.h"

namespace engine {
class Text;
}
namespace Mechanics {
class BasePlayerController;
}
namespace Root {
class Button;
}

namespace Match3 {

/// Strikes a cell that the player chooses. Pressed, it waits for a touch on the board; pressed again, or when the
/// board is closed to the player or the button is hidden, it no longer does. Each cell takes one use.
class NodeSelectionButton : public Root::ROOT_HUDComponent {
    DESCRIBED(NodeSelectionButton, Root::ROOT_HUDComponent)
public:
    Ref<Root::Button> activateButton;
    Ref<engine::Text> counter;
    engine::Event<> onActivation;
    engine::Event<> onDeactivation;
    engine::Event<> onSelected;

    void Created() override;
    void Started() override { InitCount(); }
    void Show() override { InitCount(); }
    /// A window of another shape brings another HUD, with a button of its own.
    void Disabled() override { Deactivate(); }
    /// Only while it can be seen.
    void AddUse();
    void SetCount(int count);
    void ResetCount() { SetCount(0); }

protected:
    /// The uses that the player has now.
    virtual void InitCount();
    virtual bool CanBeSelected(const M3_Node&) const { return true; }
    virtual void OnNodeSelected(M3_Node& node, int usageCount) = 0;

private:
    void OnClick();
    void Activate();
    void Deactivate();
    void OnCleared();
    void NodeSelected(M3_Node* node);
    static Mechanics::BasePlayerController* MainPlayerController();

    static inline Ref<NodeSelectionButton> active;  ///< one at a time

    SelectNodeSubController subController;
    int uses = 0;
};

}  // namespace Match3
