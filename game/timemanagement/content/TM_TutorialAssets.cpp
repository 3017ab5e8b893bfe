/*
 * Lets tutorials wait for floor events: each asset's Listen ties a plain callback to one signal of
 * the event manager and drops the signal's arguments. The listener is the connection's owner, not
 * the asset.
 */
#include "game/timemanagement/content/TM_TutorialAssets.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/service/Item.h"

namespace TimeManagement {

DESCRIBE(CleanEventSO) {}
DESCRIBE(OrderShownSO) {
    FIELDS(containsAnyItem, itemName);
}

void CleanEventSO::Listen(engine::Referable& listener, const std::function<void()>& call) {
    TM_Managers::EventManager()->CleanEvent.Connect(&listener, [call](Root::BubbleSpeaker*) { call(); });
}

void OrderShownSO::Listen(engine::Referable& listener, const std::function<void()>& call) {
    const auto isMeant = [this](const Ref<Item>& item) { return item && item->object->Name() == itemName; };
    // Copies isMeant, which is local to Listen, but keeps the asset itself by pointer, so itemName
    // and containsAnyItem are read when the order is shown.
    TM_Managers::EventManager()->OrderShown.Connect(&listener, [=, this](const TM_Order* order, Root::Bubble*) {
        if (containsAnyItem || std::ranges::any_of(order->AllItems, isMeant)) call();
    });
}

}  // namespace TimeManagement
