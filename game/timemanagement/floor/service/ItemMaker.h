#pragma once

#include <functional>
#include <vector>

#include "game/timemanagement/floor/service/ItemMakerEffects.h"
#include "game/timemanagement/floor/service/TM_Recipe.h"

namespace TimeManagement {

/// A station where workers get goods: it hands them out, makes them of what the worker carries, or fills up another
/// one. When a worker begins, it decides by its recipes what will happen, and does it when the work is done.
class ItemMaker : public ItemMakerEffects {
    DESCRIBED(ItemMaker, ItemMakerEffects)
public:
    std::vector<TM_Recipe> recipes;
    bool getLastOutputOfOutput = false;  ///< it promises what its only recipe makes

    void Started() override;
    void Destroyed() override;
    virtual void Init();

    // While a worker works here
    void OnActionStart(Object& source, Action onSuccess, Action onFailure) override;
    void OnActionEnd(Object& source) override;
    bool SuccessAvailable() const override { return !makerActions.empty(); }
    /// With both goods only this recipe is tried, else all that suit the worker.
    void SetActions(TM_Operative* worker, TimeManagement::Item* input, TimeManagement::Item* output);
    void PerformMakerActions();

    /// What the next visit will make. What it takes for that is booked, so that it feeds no other visit.
    virtual const TM_Recipe* GetScheduledRecipe(TM_Operative& worker);
    TimeManagement::Item* GetOutputOfItem(TimeManagement::Item* item) const;

    // What it can do
    const std::vector<TM_Recipe>& Recipes() const { return recipes; }
    std::vector<TM_Recipe> GetCurrentRecipes(const TM_Operative& worker) const;
    virtual const TM_Recipe* GetRecipeForOutputItem(const TimeManagement::Item* item, bool checkEveryStage) const;
    virtual const TM_Recipe* GetRecipeForInputItem(const TimeManagement::Item* item) const;
    virtual std::vector<TimeManagement::Item*> GetAllOutputs() const;
    /// It needs nothing for it.
    virtual bool IsSingleClick(const TimeManagement::Item* item) const;
    virtual bool ContainsItemInOutput(const TimeManagement::Item* item) const;
    virtual bool OperativeHasInputItem(const TM_Operative& worker, const TimeManagement::Item* item) const;
    /// It fills up another station.
    virtual bool IsRestocker() const;
    virtual bool IsRestockerFor(const TimeManagement::Item& item) const;

private:
    using MakerAction = std::function<void()>;

    MakerAction GetActionForItems(TimeManagement::Item* input, TimeManagement::Item* output);
    MakerAction FeedCooker(ItemCooker& cooker, TimeManagement::Item* input, TimeManagement::Item& output);
    MakerAction Restock(TM_Stocker& filled, TimeManagement::Item* input, TimeManagement::Item& output);
    MakerAction HandOut(TimeManagement::Item* input, TimeManagement::Item& output);
    MakerAction ServeByItself(TimeManagement::Item* input, TimeManagement::Item& output);
    bool TakeFromStock(const TimeManagement::Item* output);
    void FailCompound() const;
    static ItemCooker* GetTargetCooker(const TimeManagement::Item& item);
    static TM_Customer* GetTargetCustomer(const TimeManagement::Item& item);

    std::vector<MakerAction> makerActions;
    bool _isStockerInCompound = false;
};

}  // namespace TimeManagement
