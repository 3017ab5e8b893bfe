#pragma once

#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {

/// A stock that changes by itself, some time after somebody last took from it: it fills up, or runs out.
class TM_AutoStocker : public TM_Stocker {
    DESCRIBED(TM_AutoStocker, TM_Stocker)
public:
    enum class AutoRestockType {
        None = 0,
        WhenNotFull = 1,
        WhenEmpty = 2,
        WhenEmptyAndNotInTray = 3,
        WhenEmptyAndNotInTrayAndNeverDelivered = 4,
        Destock = 5,  ///< it runs out, and its restockers empty it
    };

    AutoRestockType autoRestockType = AutoRestockType::None;
    float autoRestockDelay = 0;

    AutoRestockType Type() const { return autoRestockType; }
    bool IsConditionForAutoRestockTypeMet() const;
    using TM_Stocker::Increment;
    void Increment(int amount) override;
    void Decrement(int amount, bool canBeRestored) override;
    bool IsEmptiedByWork() const override { return autoRestockType == AutoRestockType::Destock; }
    void Update() override;

private:
    bool IsBeingUsed() const;
    bool IsInTray() const;
    bool WasDelivered() const;

    float _autoRestockTimer = 0;
};

}  // namespace TimeManagement
