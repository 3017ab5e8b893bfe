#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class ScrollView;
}  // namespace engine

namespace Root {

/// Beside a ScrollView that moves sideways: its items come round. What leaves at one end follows at the other, so
/// that the order of siblings is always the one on the screen. The items stand as far apart as the first two.
class InfiniteScroll : public Component {
    DESCRIBED(InfiniteScroll, Component)
public:
    bool InitByUser = false;  ///< whoever makes the items calls Init then

    /// The items lie in their places.
    void Init();
    /// Of only two items, each is as near on either side of the other: it comes round to the one that is wanted.
    void BringBeside(const Object& item, int way);
    void Started() override;
    void LateUpdate() override;

private:
    void Move(Object& item, float way) const;

    Ref<engine::ScrollView> scroll;
    float distance = 0;  ///< from one item to the next
};

}  // namespace Root
