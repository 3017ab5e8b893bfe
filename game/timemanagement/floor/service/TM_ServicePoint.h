#pragma once

#include <string>
#include <vector>

#include "game/timemanagement/floor/service/CleaningPoint.h"

namespace TimeManagement {

class TM_Customer;

/// Where a worker deals with the guest of a place: serves the order, takes the money or sends the guest to the
/// desk, cleans up afterwards, and shakes the head when there is nothing to do.
class TM_ServicePoint : public CleaningPoint {
    DESCRIBED(TM_ServicePoint, CleaningPoint)
public:
    /// A good that a special worker serves here.
    struct ItemOperativePair {
        RECORD(ItemOperativePair)
        Ref<Item> item;
        OperativeRole operativeRole = OperativeRole::Main;
    };
    /// What both say while the guest is served, line by line.
    struct Dialogue {
        RECORD(Dialogue)
        bool operativeFirst = true;
        std::vector<std::string> operativeTexts;
        std::vector<std::string> customerTexts;
        bool wasUsed = false;
    };

    std::vector<Dialogue> dialogues;
    bool hideBubbleImmediately = false;
    bool autoBill = true;  ///< guests pay at the desk
    std::string workAnimation = "work";
    std::string customerBeingServedAnimation = "ambient";
    bool giveInARowBonus = true;
    std::vector<ItemOperativePair> customItemsForOperatives;
    bool handleMinigamesRemotely = false;  ///< nobody has to come for them

    bool ServiceAnimating = false;  ///< served goods are on their way

    void Interact(Root::ROOT_PathWalker& walker, Callback onFinish) override;
    OperativeTarget* GetTarget() override;

    /// Otherwise guests pay at the desk.
    bool TakesMoney() const;
    /// The worker stays where it is.
    bool IsServedFromAfar() const;
    TM_Customer* Customer() const;
    void SetCustomer(TM_Customer* newCustomer);
    bool HasCustomOperativeForAnyItemInOrder(const std::vector<Ref<Item>>& orderItems, OperativeRole& role) const;
    /// Nobody waits for the goods that still fly.
    void StopServiceAnimation();

protected:
    virtual Routine Serving(Ref<TM_Operative> worker, Callback onFinish);
    Dialogue* ChooseDialogue();
    Routine Talk(Ref<TM_Operative> worker, Dialogue& dialogue);
    virtual std::string TextOf(const std::string& line) const;
    /// The guest gets what the worker has for it.
    void Serve(TM_Operative& worker);

private:
    bool CheckIfConditionsMet() const;
    void ServeOrRefuse(TM_Operative& worker, Callback onFinish);
    void TakeMoney(TM_Operative& worker, Callback onFinish);
    void CleanOrRefuse(TM_Operative& worker, Callback onFinish);
    void Refuse(TM_Operative& worker, Callback onFinish);
    Routine NoNo(Ref<TM_Operative> worker, Callback onFinish);
    Routine GoToCheckout(Ref<TM_Operative> worker, Callback onFinish);

    Routine ServeRoutine(Ref<TM_Operative> worker);
    void ServeCustomer(TM_Operative& worker, const std::vector<Ref<Item>>& items);
    void AnimateService(TM_Operative& worker, const std::vector<Ref<Item>>& items);
    void OnItemDelivered(Item& item) override;
    Vector3 PlaceInBubble(const Item& item, const Vector3& otherwise) const;

    Ref<TM_Customer> customer;
    bool _customerItemsServed = false;
};

}  // namespace TimeManagement
