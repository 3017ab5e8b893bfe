/*
 * Stores a cell's resource and sets its picture; the resource is stored before the derived Init
 * runs, so that Init can read it.
 */
#include "game/meta/inventory/SlotUI.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(SlotUI) {
    NEEDS(itemImage, backgroundImage);
    FIELDS(IsNotEmpty);
}

void SlotUI::Init(const Root::Resource& resource) {
    _resource = resource;
    Init();
}

void SlotUI::SetSprite(const Ref<Sprite>& sprite) {
    itemImage->sprite = sprite;
    itemImage->object->SetActive(true);
}

}  // namespace Root
