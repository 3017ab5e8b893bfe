#pragma once

#include "engine/base/OrderedMap.h"
#include "game/ui/widgets/SkinTypes.h"
#include "game/ui/widgets/Skins.h"

namespace Root {

class ROOT_UIConfig;

/// Answers for pictures, colours and frames by what they show: a place's own skin goes first, then the game's, then
/// the pictures that stand here for when neither has one.
class ROOT_SkinableManager : public engine::Component {
    DESCRIBED(ROOT_SkinableManager, engine::Component)
public:
    using Frames = std::vector<engine::Ref<engine::Sprite>>;

    engine::Ref<ROOT_UIConfig> gameSkin;
    engine::Ref<ROOT_UIConfig> locationSkin;
    engine::OrderedMap<ImageSkinType, engine::Ref<engine::Sprite>> images;
    engine::OrderedMap<AnimationSkinType, Frames> animations;

    engine::Sprite* GetImage(ImageSkinType type) const;
    engine::Sprite* GetImage(ImageSkinType type, bool& changeSprite) const;
    engine::Color GetColor(ImageSkinType type) const;
    engine::Color GetColor(ImageSkinType type, bool& changeColor) const;
    const Frames* GetAnimationFrames(AnimationSkinType type) const;

    /// Has every skinned widget look for its skin: at the start, and whenever the skins have changed.
    static void DressAll();

private:
    /// The first skin that says something of this kind about the picture.
    const ImageSkin* Find(ImageSkinType type, bool ImageSkin::*says) const;
};

}  // namespace Root
