#pragma once

#include "game/Forward.h"
#include "game/ui/popups/ROOT_COMMON_PaymentPopup.h"

namespace TimeManagement {

/// The same question, with what the level has hidden beside the information: its animal and its side goal, and
/// whether each was found.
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
