#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
class Figure;
class FigureFile;
class Image;
class Text;
}  // namespace engine

namespace Root {

/// Shows somebody acting, also while the game stands still. Players choose their characters by it, and developers
/// look at animations, whose names a button copies.
class AnimationViewerSlot : public Component {
    DESCRIBED(AnimationViewerSlot, Component)
public:
    using Skeleton = Ref<engine::FigureFile>;

    Ref<engine::Figure> skeletonGraphic;
    Ref<engine::Text> animationName;
    Ref<engine::Button> copyButton;
    Ref<engine::Image> background;

    void Started() override;
    void InitAnimation(const Skeleton& skeleton) const;
    /// Again and again.
    void SetAnimation(const Skeleton& skeleton, const std::string& animation) const;
    /// Puts something on that the figure can wear, or "All" of it. Nothing takes it off again.
    void ToggleAtachment(const std::string& attachment) const;

private:
    void ShowAttachment(const std::string& part) const;
};

}  // namespace Root
