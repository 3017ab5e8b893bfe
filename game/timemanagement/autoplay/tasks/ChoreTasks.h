#pragma once

#include "game/timemanagement/autoplay/tasks/TM_AutoplayTask.h"

/// What there is to do beside serving guests.

namespace TimeManagement {

class Item;
class ItemCooker;
class TM_CheckoutRegister;
class TM_ProgressPoint;
class TM_ServicePoint;
class TM_Stocker;

class TM_CheckoutCustomersAutoplayTask : public TM_AutoplayTask {
    DESCRIBED(TM_CheckoutCustomersAutoplayTask, TM_AutoplayTask)
public:
    TM_CheckoutCustomersAutoplayTask(TM_Operative* operative, TM_CheckoutRegister& checkoutRegister);
    bool IsTaskValid() const override { return operative && _checkoutRegister; }

protected:
    Routine StartJobCoroutine() override;

private:
    const Ref<TM_CheckoutRegister> _checkoutRegister;
};

class TM_CleanTableAutoplayTask : public TM_AutoplayTask {
    DESCRIBED(TM_CleanTableAutoplayTask, TM_AutoplayTask)
public:
    TM_CleanTableAutoplayTask(TM_Operative* operative, TM_ServicePoint& servicePoint);
    bool IsTaskValid() const override { return operative && _servicePoint; }

protected:
    Routine StartJobCoroutine() override;

private:
    const Ref<TM_ServicePoint> _servicePoint;
};

/// Puts something on, waits until it is done, and fetches it. What is done already is only fetched.
class TM_CookerAutoplayTask : public TM_AutoplayTask {
    DESCRIBED(TM_CookerAutoplayTask, TM_AutoplayTask)
public:
    TM_CookerAutoplayTask(TM_Operative* operative, ItemCooker& cooker, const Item& item);

protected:
    Routine StartJobCoroutine() override;

private:
    /// Over where its ingredient is to be had, if it needs one. Some of those stations feed it themselves.
    Routine PutOn();

    const Ref<ItemCooker> _cooker;
    const Ref<const Item> _item;
};

/// A long task, for as long as there is nothing else to do.
class TM_FillSideProgressBarsAutoplayTask : public TM_AutoplayTask {
    DESCRIBED(TM_FillSideProgressBarsAutoplayTask, TM_AutoplayTask)
public:
    TM_FillSideProgressBarsAutoplayTask(TM_Operative* operative, TM_ProgressPoint& progressPoint);

protected:
    Routine StartJobCoroutine() override;

private:
    const Ref<TM_ProgressPoint> _progressPoint;
};

/// Fills a station up, so many times: over what that is made of, where it is made of something.
class TM_RestockStockerAutoplayTask : public TM_AutoplayTask {
    DESCRIBED(TM_RestockStockerAutoplayTask, TM_AutoplayTask)
public:
    TM_RestockStockerAutoplayTask(TM_Operative* operative, TM_Stocker& stocker, int howManyTimes);
    bool IsTaskValid() const override;

protected:
    Routine StartJobCoroutine() override;

private:
    const Ref<TM_Stocker> _stockerToRestock;
    const int _howManyTimes;
};

}  // namespace TimeManagement
