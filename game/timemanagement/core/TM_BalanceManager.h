#pragma once

#include "game/mechanics/BaseBalanceManager.h"

namespace TimeManagement {

/// Knows how patient guests are, and how long they think: each kind as its table says, or all alike.
class TM_BalanceManager : public Mechanics::BaseBalanceManager {
    DESCRIBED(TM_BalanceManager, Mechanics::BaseBalanceManager)
public:
    float GetThinkingTime(const std::string& customerName, const Object& customer) const;
    /// While an order is waited for. The level, and what was bought for it, change everybody's.
    virtual float GetSatisfactionDropSpeed(const std::string& customerName) const;
    virtual int ModifyInventorySize(int size) const { return size; }
};

}  // namespace TimeManagement
