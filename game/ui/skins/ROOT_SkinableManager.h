#pragma once

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"
#include "game/ui/skins/SkinTypes.h"
#include "game/ui/skins/Skins.h"

namespace Root {

class ROOT_UIConfig;

/// Answers for pictures, colours and frames by what they show: a place's own skin goes first, then the game's, then
/// what stands here for when neither has one.
class ROOT_SkinableManager : public Component {
    DESCRIBED(ROOT_SkinableManager, Component)
public:
    using Frames = std::vector<Ref<Sprite>>;

    Ref<ROOT_UIConfig> gameSkin;
    Ref<ROOT_UIConfig> locationSkin;
    OrderedMap<ImageSkinType, Ref<Sprite>> images;
    OrderedMap<AnimationSkinType, Frames> animations;
    Color exclamationMarkColor;
    Color starOffColor;
    Color starSilverColor;
    Color starGoldColor;
    Color starRainbowColor;

    Sprite* GetImage(ImageSkinType type) const;
    Sprite* GetImage(ImageSkinType type, bool& changeSprite) const;
    Color GetColor(ImageSkinType type) const;
    Color GetColor(ImageSkinType type, bool& changeColor) const;
    const Frames* GetAnimationFrames(AnimationSkinType type) const;

    /// Has every skinned widget look for its skin: at the start, and whenever the skins have changed.
    static void DressAll();

private:
    /// The first skin that says something of this kind about the picture.
    const ImageSkin* Find(ImageSkinType type, bool ImageSkin::*says) const;
    Color UsualColor(ImageSkinType type) const;
};

}  // namespace Root
