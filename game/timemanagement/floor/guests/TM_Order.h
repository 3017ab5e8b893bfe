#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Ref.h"
#include "game/Forward.h"
#include "game/timeline/bubbles/BubbleKinds.h"

namespace Root {
class MinigameLauncher;
}

namespace TimeManagement {

class Item;
class TM_Customer;
class TM_Operative;

/// What a guest wants at one place. Workers bring it all at once or bit by bit. It ends well when nothing is
/// missing, and badly when the guest loses patience.
///
/// Its guest owns it. While it is being served it stays, also when the guest has gone.
class TM_Order : public engine::Referable, public std::enable_shared_from_this<TM_Order> {
public:
    using Items = std::vector<Ref<Item>>;  ///< one good stands there as often as it is wanted

    const Ref<TM_Customer> Customer;
    const std::string orderTargetCategory;  ///< where it is played
    const std::string orderKeyName;
    const Root::BubbleType bubbleType;

    Items AllItems;
    Items itemsLeft;
    Items onTheirWay;  ///< they fly to the guest by themselves
    int OrderSize = 0;

    float Timer = 0;  ///< seconds that the guest has waited for it
    bool timeThresholdReached = false;
    bool Active = false;
    bool Complete = false;
    bool Success = false;
    bool IsFullOrder = false;       ///< all came at once
    bool OrderHasMinigame = false;  ///< one of its wishes is being played

    TM_Order(TM_Customer& customer, std::string orderTargetCategory, std::string orderKeyName,
             Root::BubbleType bubbleType);

    // What it is made of
    /// Draws a good for each name.
    void Populate(const std::vector<std::string>& groupNames);
    void AddItem(Item& item);
    /// Once more, for a guest who stays.
    void Renew();
    int GetItemCount(const Item* item) const;
    /// More of it than is on its way.
    bool IsMissing(const Item& item) const;
    bool ContainsItemName(const std::string& name) const;
    std::string ToString() const;  ///< for the log

    // Waiting
    void Activate();
    void Deactivate();
    void DisplayOrderBubble() const;

    // Serving
    bool CanBeServed(TM_Operative& operative) const;
    /// What the worker holds of it, each good as often as both have it.
    Items GetItemsToServe(TM_Operative& operative) const;
    bool CheckIfOperativeHasItemsNeededForOrder(const TM_Operative& operative) const;
    /// Takes the goods, and ends the order when nothing is missing. Runs beside AnimateService.
    Routine Serve(Ref<TM_Operative> operative, Items itemsToServe);
    /// Gives hearts and bonuses.
    void AnimateService(const Items& itemsToServe, TM_Operative& operative);
    /// Something that flew to the guest by itself; then it is served.
    void HasArrived(Item& item);
    void AutoServeItem(TM_Operative* operative, Item& item);
    /// Ends the order, or shows what is still missing.
    void HandleServiceResult();
    void CompleteOrder(bool success);
    /// The game of one wish, or with none that of the place, which stands for all wishes. If it is lost, the guest
    /// leaves.
    void PlayMinigame(Root::MinigameLauncher& minigame, Item* wish, TM_Operative& operative);
    /// Its guest leaves a game unplayed, and the things for it lie about.
    bool LeavesMess() const;
    /// A goal of the level was missed by it.
    void FailOrder() { Complete = false; }

private:
    void Take(Item& item);
    bool TryToPlay(Item& wish, TM_Operative* operative);
    void FinishMinigame(Item* wish, TM_Operative* operative, bool success);
    void LoseCustomer();
    void GiveHearts(const Items& servedItems) const;
    void EarnBonuses(TM_Operative& operative) const;

    bool _firstService = true;
    bool _giveFullOrderBonus = false;
};

}  // namespace TimeManagement
