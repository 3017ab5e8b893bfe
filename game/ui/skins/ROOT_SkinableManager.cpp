/*
 * Looks up sprites, colours and animation frames by key, through the location's skin, then the
 * game's, then the defaults held here. Images and colours go through Find, which also asks whether
 * a skin means to change that property. The overloads with a flag tell the caller whether to apply
 * the result.
 */
#include "game/ui/skins/ROOT_SkinableManager.h"

#include "engine/data/Describe.h"
#include "engine/scene/Search.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/skins/Skinable.h"

namespace Root {

DESCRIBE(ROOT_SkinableManager) {
    FIELDS(locationSkin, images, animations, exclamationMarkColor, starOffColor, starSilverColor, starGoldColor,
           starRainbowColor);
}

// The member pointer names the flag that must be set. A skin that has the type but not the flag is
// passed over, so one type can take its colour from the location and its sprite from the game.
const ImageSkin* ROOT_SkinableManager::Find(ImageSkinType type, bool ImageSkin::*says) const {
    for (const ROOT_UIConfig* const skins : {locationSkin.Get(), gameSkin.Get()}) {
        const ImageSkin* const skin = skins ? skins->FindSkin(type) : nullptr;
        if (skin && skin->*says) return skin;
    }
    return nullptr;
}

Sprite* ROOT_SkinableManager::GetImage(ImageSkinType type) const {
    bool changeSprite = false;
    return GetImage(type, changeSprite);
}

Sprite* ROOT_SkinableManager::GetImage(ImageSkinType type, bool& changeSprite) const {
    const ImageSkin* const skin = Find(type, &ImageSkin::changeSprite);
    // True only when a skin supplied the sprite, even if that sprite is null. A default from
    // images comes back with false.
    changeSprite = skin;
    if (skin) return skin->sprite;
    const Ref<Sprite>* const usual = images.Find(type);
    return usual ? usual->Get() : nullptr;
}

Color ROOT_SkinableManager::GetColor(ImageSkinType type) const {
    bool changeColor = false;
    return GetColor(type, changeColor);
}

Color ROOT_SkinableManager::GetColor(ImageSkinType type, bool& changeColor) const {
    const ImageSkin* const skin = Find(type, &ImageSkin::changeColor);
    const ROOT_UIConfig* const last = gameSkin ? gameSkin : locationSkin;
    // False only when no skin sets the colour and the last skin in line, the game's or else the
    // location's, does have an entry for the type. The usual colour is returned even then, so
    // callers that must respect the entry have to read the flag.
    changeColor = skin || !last || !last->FindSkin(type);
    return skin ? skin->color : UsualColor(type);
}

Color ROOT_SkinableManager::UsualColor(ImageSkinType type) const {
    switch (type) {
        case ImageSkinType::IconExclamationMark: return exclamationMarkColor;
        case ImageSkinType::MiscSlotBackground: return starOffColor;
        case ImageSkinType::PopupStarEasy:
        case ImageSkinType::HudStarEasy: return starSilverColor;
        case ImageSkinType::PopupStarNormal:
        case ImageSkinType::HudStarNormal: return starGoldColor;
        case ImageSkinType::PopupStarHard:
        case ImageSkinType::HudStarHard: return starRainbowColor;
        // Types without a colour of their own get a default-constructed one.
        default: return {};
    }
}

const ROOT_SkinableManager::Frames* ROOT_SkinableManager::GetAnimationFrames(AnimationSkinType type) const {
    for (const ROOT_UIConfig* const skins : {locationSkin.Get(), gameSkin.Get()})
        if (const Frames* const frames = skins ? skins->FindSkin(type) : nullptr) return frames;
    // Null when neither the skins nor the defaults know the type.
    return animations.Find(type);
}

void ROOT_SkinableManager::DressAll() {
    for (ISkinableObject* const widget : engine::FindAll<ISkinableObject>(engine::Seek::All)) widget->UISkin();
}

}  // namespace Root
