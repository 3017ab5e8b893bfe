#pragma once

#include <cstdint>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {
enum class ActionButtonEventType;
class SelectableObject;
}  // namespace Root

namespace Match3 {

/// A small sheet that explains something in a duel. It fades in and out, and whatever the player does next closes
/// it. It keeps on the screen. Its object has a group, and is stored switched off.
class FadingHint : public Component {
    DESCRIBED(FadingHint, Component)
public:
    void Created() override;
    void Show();
    void Hide();
    void Toggle() { IsShown() ? Hide() : Show(); }
    bool IsShown() const;

private:
    void OnActionButton(Root::ActionButtonEventType event);
    void OnOtherThing();

    Vector2 home;                        ///< as a designer placed it
    Ref<Root::SelectableObject> opener;  ///< what a player without a pointer has opened it with
    std::int64_t frame = -1;             ///< in which it was opened: the click itself doesn't close it
    bool isLeaving = false;
};

}  // namespace Match3
