/*
 * Ties one resource's name, number and picture to a scene object that can change its container.
 * Created notes the starting parent and index, Init with arguments fills in the data, and Init
 * without them runs the subclass's own setup. Show, Hide and MoveTo then change the object and the
 * remembered state together, and IsIn answers from that state.
 */
#include "game/ui/counters/ROOT_ResourceCounter.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/StringExtension.h"
#include "game/profile/ROOT_ResourcesManager.h"

namespace Root {

DESCRIBE(ROOT_ResourceCounter) {
    FIELDS(text, image, ResourceName, IsVisible);
}

void ROOT_ResourceCounter::Created() {
    if (!text) text = object->GetBelow<engine::Text>();
    animator = object->Get<Animator>();
    _container = object->Parent();
    // RestoreDefaultOrder applies this index in whatever container the counter is by then.
    _defaultOrder = object->Index();
}

void ROOT_ResourceCounter::Init(const std::string& resourceName, std::uint32_t amount, Sprite* icon) {
    ResourceName = resourceName;
    // A null icon keeps the picture that the template came with.
    if (image && icon) image->sprite = icon;
    SetText(StringExtension::FromAmount(amount));
}

void ROOT_ResourceCounter::Init() {
    if (!std::exchange(Initialised, true)) InnerInit();
}

std::uint32_t ROOT_ResourceCounter::ResourceAmount() const {
    return Managers::ResourcesManager()->GetResourceValueByName(ResourceName);
}

Vector3 ROOT_ResourceCounter::Position() const {
    return object->transform.WorldPosition();
}

void ROOT_ResourceCounter::Show() {
    object->SetActive(true);
    // The hook runs only on a change from hidden to shown, so Show may be called repeatedly.
    if (!std::exchange(IsVisible, true)) OnShow();
}

void ROOT_ResourceCounter::Hide() {
    object->SetActive(false);
    if (std::exchange(IsVisible, false)) OnHide();
}

void ROOT_ResourceCounter::MoveTo(Object& container, bool keepsWorldPosition) {
    if (object->Parent() == &container) return;
    object->SetParent(&container, keepsWorldPosition ? engine::Keep::World : engine::Keep::Local);
    _container = container;
}

void ROOT_ResourceCounter::RestoreDefaultOrder() {
    object->SetIndex(_defaultOrder);
}

void ROOT_ResourceCounter::SetText(const std::string& newText) {
    if (text) text->Set(newText);
}

}  // namespace Root
