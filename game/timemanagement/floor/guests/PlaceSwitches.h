#pragma once

#include <string>
#include <vector>

#include "engine/data/Described.h"
#include "game/Forward.h"

namespace TimeManagement {

/// What a guest's place switches on and off by itself: a candle at a step of the guest, a napkin as one comes near,
/// a plate for what is served.

struct ActionObject {
    RECORD(ActionObject)
    enum class ActionType {
        Occupy = 0,
        Think = 1,
        Order = 2,
        Consume = 3,
        Checkout = 4,
        Release = 5,
        StoryCustomerRelease = 6,
    };

    Ref<Object> sceneObject;
    bool activeOnInit = false;
    ActionType actionType = ActionType::Occupy;
    bool setAsActive = false;
    float delay = 0;
    bool doIfNoOrdersLeft = true;  ///< otherwise only while somebody is here
    bool doOnForcedLeave = true;
};

struct OnWalkInAction {
    RECORD(OnWalkInAction)
    Ref<Object> sceneObject;
    bool setAsActive = false;
};

struct ObjectActivatedByItem {
    RECORD(ObjectActivatedByItem)
    Ref<Object> objectToSetActive;
    std::vector<std::string> activatingItems;  ///< any of them; all goods when none is named
};

}  // namespace TimeManagement
