/*
 * Packs the inventory sprite of a good, both ends, the look of the flight and the arrival callback
 * into one FlyingItem. The flying canvas of the UI manager starts it and returns the flying
 * object; seconds is passed on unchanged, -1 included.
 */
#include "game/timemanagement/floor/service/ItemFlight.h"

#include "game/core/Managers.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/ui/ROOT_UIManager.h"

namespace TimeManagement {

Root::ROOT_FlyingObject* FlyGood(const Item& item, const Vector3& from, const Vector3& to, Root::FadeType fade,
                                 std::function<void()> onArrival, Root::FlyingAnimationType animation,
                                 float seconds) {
    Root::FlyingItem flight;
    flight.from = from;
    flight.to = to;
    flight.sprites = {item.InventorySprite()};
    flight.callback = std::move(onArrival);
    flight.fade = fade;
    flight.animation = animation;
    flight.flyingTime = seconds;
    return Root::Managers::UIManager()->FlyingCanvas()->FlyItem(flight);
}

}  // namespace TimeManagement
