#pragma once

#include "game/Forward.h"
#include "game/ui/popups/ROOT_COMMON_PaymentPopup.h"

namespace TimeManagement {

/// The question whether to pay for a level, as it is asked where guests are served: below the information stand the
/// hidden animal and the side goal, each with a tick or a cross.
class TM_PaymentPopup : public Root::ROOT_COMMON_PaymentPopup {
    DESCRIBED(TM_PaymentPopup, Root::ROOT_COMMON_PaymentPopup)
public:
    struct GoalRow {
        RECORD(GoalRow)
        Ref<engine::Image> icon;
        Ref<Object> tickObject;
        Ref<Object> crossObject;
    };
    GoalRow critterGoal;
    GoalRow objectiveGoal;

    using ROOT_COMMON_PaymentPopup::Open;
    void Open(const std::string& title, const std::string& message, const PaymentButtonData& cancel,
              const ConfirmData& confirm, const std::string& information, Sprite* picture,
              const Goals& goals) override;
};

}  // namespace TimeManagement
