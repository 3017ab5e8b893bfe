#pragma once

#include <utility>
#include <vector>

#include "game/timemanagement/autoplay/tasks/TM_AutoplayTask.h"

namespace TimeManagement {

class Item;
class TM_Customer;
class TM_Stocker;

/// Gathers what a guest wants, and brings it, together with what others want who can be served on the same way.
/// What is used up is filled up first: meanwhile this task is paused.
class TM_ServeCustomerAutoplayTask : public TM_AutoplayTask {
    DESCRIBED(TM_ServeCustomerAutoplayTask, TM_AutoplayTask)
public:
    TM_ServeCustomerAutoplayTask(TM_Operative* operative, TM_Customer& customer);
    bool IsTaskValid() const override;
    bool IsUrgent() const;
    /// Something is still being made.
    bool HasToWait() const override;
    /// No stock is too small for it.
    bool CanDoTask() override;

protected:
    Routine StartJobCoroutine() override;

private:
    using Items = std::vector<Item*>;

    /// Side goals are none of his business, and this guest would decide one.
    bool CheckIsBlockedByServeSideObjectives() const;
    bool IsToGetNothing() const;
    void CheckNeedRestockStockers();
    void OnCannotDoTask();

    bool IsWaiting() const;
    Items MissingItems() const;
    Routine MakeRoom();
    Routine Cook();

    const Ref<TM_Customer> _customer;
    std::vector<std::pair<Ref<TM_Stocker>, int>> _stockersToRestockBeforeServe;
};

}  // namespace TimeManagement
