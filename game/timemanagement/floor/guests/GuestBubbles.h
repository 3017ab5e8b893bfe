#pragma once

#include <vector>

#include "game/Forward.h"

namespace Root {
class Bubble;
struct ROOT_BubbleShowData;
}  // namespace Root

namespace TimeManagement {

/// What the bubbles over guests and their places show beside goods.
class GuestBubbles {
public:
    /// None without a canvas.
    static Root::Bubble* Show(const Root::ROOT_BubbleShowData& shown);
    static std::vector<Ref<Sprite>> Dots();
    static Sprite* ExclamationMark();
    /// The more hearts, the friendlier. None for a guest without any.
    static Sprite* Payment(int hearts);
};

}  // namespace TimeManagement
