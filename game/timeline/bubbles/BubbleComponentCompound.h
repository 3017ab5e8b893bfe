#pragma once

#include <string>

#include "engine/draw/Sprite.h"
#include "engine/motion/Tween.h"
#include "game/timeline/bubbles/BubbleComponent.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

/// Something that is made of several things: each one that is added slides onto what is there already, and both
/// become something new.
class BubbleComponentCompound : public BubbleComponent {
    DESCRIBED(BubbleComponentCompound, BubbleComponent)
public:
    Ref<engine::Image> leftItemRI;
    Ref<engine::Text> signT;
    Ref<engine::Image> rightItemRI;

    void SetBubble(Bubble& newBubble) override;
    void Init() override;
    void ComponentSpecificUpdate() override;
    void AddCompoundItem(Sprite* addedItem, Sprite* newUpdatedItem, bool closeAfterCombine);

private:
    void ShowItem(engine::Image& item, Sprite* sprite) const;
    /// With room for what it shows now.
    engine::Tween Grow();
    void OnMovingRightItemComplete();

    Ref<Sprite> updatedItem;  ///< what the present combination will come to
    bool shouldCloseAfterCombine = false;
    std::string signSymbol;
    engine::Tween combining;
};

}  // namespace Root
