/*
 * Lets tutorial packages wait for two events of the floor by connecting the package's callback to
 * the event manager, with the event's arguments dropped and, for orders, an optional test of the
 * goods.
 */
#include "game/timemanagement/lessons/TM_TutorialAssets.h"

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

// A game may do without this genre, and then nothing of it happens.

void CleanEventSO::Listen(engine::Referable& listener, const std::function<void()>& call) {
    if (const Ref<TM_EventManager> events = TM_Managers::EventManager())
        events->CleanEvent.Connect(&listener, [call](Root::BubbleSpeaker*) { call(); });
}

void OrderShownSO::Listen(engine::Referable& listener, const std::function<void()>& call) {
    const Ref<TM_EventManager> events = TM_Managers::EventManager();
    if (!events) return;
    const auto isMeant = [this](const Ref<Item>& item) { return item && item->object->Name() == itemName; };
    // The handler keeps a pointer to this asset and reads its fields at each order, so the asset
    // must outlive the connection.
    events->OrderShown.Connect(&listener, [=, this](const TM_Order* order, Root::Bubble*) {
        // With containsAnyItem set, itemName isn't looked at.
        if (containsAnyItem || std::ranges::any_of(order->AllItems, isMeant)) call();
    });
}

}  // namespace TimeManagement
