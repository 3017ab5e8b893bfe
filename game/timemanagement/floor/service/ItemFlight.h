#pragma once

#include <functional>

#include "game/ui/flying/ROOT_FlyingCanvas.h"

namespace TimeManagement {

class Item;

/// Sends the picture of a good from one place of the floor to another.
Root::ROOT_FlyingObject* FlyGood(const Item& item, const Vector3& from, const Vector3& to, Root::FadeType fade,
                                 std::function<void()> onArrival,
                                 Root::FlyingAnimationType animation = Root::FlyingAnimationType::NONE,
                                 float seconds = -1);

}  // namespace TimeManagement
