#pragma once

#include <string>
#include <vector>

#include "game/timemanagement/goals/TM_Objective.h"

namespace TimeManagement {

class Item;
class TM_Customer;
class TM_Order;

/// So many goods are served: certain ones, or whatever certain guests get, or guests at certain places. It can also
/// demand that nobody who wants them is sent away. What cleans a place counts as served there.
class SideObjectiveServeNItems : public TM_Objective {
    DESCRIBED(SideObjectiveServeNItems, TM_Objective)
public:
    using Items = std::vector<Ref<Item>>;
    struct TargetData {
        RECORD(TargetData)
        std::string Target;  ///< a place, or a kind of guest
        Names ItemNames;     ///< empty for all
        Items TargetItems;   ///< of this level
    };

    bool serveCheck = false;                  ///< it is lost when one of the goods was wanted in vain
    bool failAfterNotCompletedServe = false;  ///< likewise when a listed guest or place got less than was wanted
    bool onlyFullOrder = false;
    Names itemNames;  ///< goods, or groups of the level's goods, of which one each is drawn
    std::vector<TargetData> orderTargetDatas;
    std::vector<TargetData> customerDatas;

    /// For scenes that serve in a way of their own.
    void IncreaseProgress() { Score(); }

protected:
    void Listen() override;

private:
    using Targets = std::vector<TargetData>;
    static Items Resolve(const Names& names);
    static const TargetData* Find(const Targets& targets, const std::string& name);
    static bool Counts(const Targets& targets, const std::string& name, const Ref<Item>& item);

    void OnOrderService(const TM_Order& order, const Items& served);
    void OnOrderFailed(TM_Order& order);
    bool IsListed(const TM_Customer& guest) const;

    Items _orderItems;
};

}  // namespace TimeManagement
