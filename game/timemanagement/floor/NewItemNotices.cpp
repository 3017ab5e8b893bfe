/*
 * Puts a text over each good that stands on the floor and is named in the floor's `newItems`, and
 * takes those texts away again. Both methods share `shown`: Show adds to it without looking at
 * what is there, so Clear has to come before the next Show, or the same goods get a second text.
 */
#include "game/timemanagement/floor/NewItemNotices.h"

#include <optional>
#include <utility>

#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/ui/TM_UIManager.h"
#include "game/ui/widgets/ROOT_NewItemText.h"

namespace TimeManagement {
namespace {

/// Above its picture, however high that is. What has none, such as the wish for a game, stands nowhere in the room.
std::optional<Vector3> PlaceOver(const Item& item) {
    // A position set on the item itself goes before anything worked out from its picture.
    if (item.newItemPopupPosition) return item.newItemPopupPosition->transform.WorldPosition();
    constexpr float gap = 0.25F;
    const auto* const picture = item.object->Get<engine::SpriteRenderer>();
    if (!picture) return std::nullopt;
    return Vector3{item.object->transform.WorldPosition().x, picture->WorldBounds().max.y + gap};
}

}  // namespace

void NewItemNotices::Show(const OrderedMap<std::string, Ref<Item>>& goods) {
    for (const std::string& name : Floor::Now()->newItems) {
        // The name may be missing among the goods, or its reference may be empty. Both give no
        // place and end this turn, so `*item` can be used freely below.
        const Ref<Item>* const item = goods.Find(name);
        const std::optional<Vector3> place = item && *item ? PlaceOver(**item) : std::nullopt;
        if (!place) continue;
        Root::ROOT_NewItemText* const notice =
            TM_Managers::UIManager()->newItemPopupPrefab.Copy((*item)->object->Parent());
        if (!notice) continue;
        notice->TextComponent->Set(Root::Managers::LangManager()->Item("ui_new_item"));
        notice->SetPosition(*place);
        TM_Managers::EventManager()->OnNewItemShown(*item);
        shown.emplace_back(notice);
    }
}

void NewItemNotices::Clear() {
    // The exchange empties `shown` before the first object is destroyed, so the list holds nothing
    // old whatever the destruction sets off.
    for (const Ref<Root::ROOT_NewItemText>& notice : std::exchange(shown, {}))
        if (notice) notice->object->Destroy();
}

}  // namespace TimeManagement
