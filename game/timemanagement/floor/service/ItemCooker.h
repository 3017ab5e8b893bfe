#pragma once

#include "game/timemanagement/floor/service/ItemMaker.h"

namespace engine {
class Image;
class Slider;
}  // namespace engine

namespace TimeManagement {

/// A station that needs time. Something is put in, cooks, is done for a while, and burns when nobody fetches it.
class ItemCooker : public ItemMaker {
    DESCRIBED(ItemCooker, ItemMaker)
public:
    using Good = TimeManagement::Item;
    enum class State { Idle = 0, Cooking = 1, Done = 2, Burned = 3, BeforeBurned = 4 };

    std::vector<TM_CookerRecipe> cookerRecipes;
    bool unburnable = false;
    bool showRawItem = true;
    int vibrationStrength = 3;
    std::vector<Ref<Good>> items;  ///< its pictures, of which one is seen at most
    bool useTimerDisplay = true;
    Ref<Object> timerDisplay;        ///< a dial, seen while it cooks; its first child unless another one is named
    Ref<engine::Image> timerRing;    ///< fills up until it is done, and runs out until it burns
    Ref<engine::Slider> timeSlider;  ///< a bar for the cooking alone, which then has a time of its own
    bool hideTriggerOnCook = false;  ///< the station that feeds it is out of sight meanwhile
    bool useColliderSwap = false;    ///< it is tapped while it cooks, and the feeding station while it doesn't
    bool holdOperativeForCooking = false;  ///< whoever began stays until it is done
    bool useItemGhostWhileCooking = false;

    Ref<Object> TriggerOfCurrentCooker;  ///< the station that feeds it
    Ref<Good> receivedItem;              ///< what that one put in last

    void Init() override;
    State CurrentState() const { return currentState; }
    const std::vector<TM_CookerRecipe>& CookerRecipes() const { return cookerRecipes; }
    float RawTime() const;  ///< seconds until it is done
    const TM_CookerRecipe* CurrentCookerRecipe() const { return currentRecipe; }
    Good* GetCookedItem() const;
    bool IsHalfStage(const Good* item) const;

    void OnActionStart(Object& source, Action onSuccess, Action onFailure) override;
    void OnActionEnd(Object& source) override;
    /// Puts something in, or takes out what is done.
    void OnActionEnd(TM_Operative& worker);
    bool SuccessAvailable() const override;
    /// It goes no further, and so doesn't burn until the worker is there.
    void StopCooker() { stopped = true; }
    void ResetCooker();

    const TM_Recipe* GetScheduledRecipe(TM_Operative& worker) override;
    const TM_Recipe* GetRecipeForOutputItem(const Good* item, bool checkEveryStage) const override;
    const TM_Recipe* GetRecipeForInputItem(const Good* item) const override;
    std::vector<Good*> GetAllOutputs() const override;
    bool IsSingleClick(const Good* item) const override;
    bool IsRestocker() const override;
    bool IsRestockerFor(const Good& item) const override;

private:
    struct Times {
        float raw;
        float done;
        float burned;
        /// When it begins to smell.
        float Warning() const { return raw + done - 0.67F * done; }
        /// Of the dial's arrow: a third of a round for each of them.
        float RotationAt(float time) const;
    };

    float Balance(const char* name) const;
    const TM_CookerRecipe* ChooseRecipe(const TM_Operative& worker) const;
    void PutIn(TM_Operative& worker);
    void TakeOut(TM_Operative& worker);
    Routine Cook(Ref<TM_Operative> worker, const TM_CookerRecipe& recipe);
    State StateAt(float time, const Times& times) const;
    void EnterState(State state, const TM_CookerRecipe& recipe, const Times& times);
    void ShowCooking(float time, const Times& times, const TM_CookerRecipe& recipe) const;
    void ShowTime(float time, const Times& times) const;
    void ShowSlider(float share) const;
    void ShowState() const;
    void FindDial();
    void RemoveMakersOfLooks() const;
    void ToggleTrigger(bool value) const;
    void SwapColliders();
    bool IsAutoServed() const;
    bool FlyOut(TM_Operative* worker);
    /// For a cooker that was started by itself.
    TM_Operative* WorkerOfRole() const;
    void ShowItem(const Good* item) const;
    void Call();
    void ReleaseWorker(TM_Operative& worker);

    State currentState = State::Idle;
    const TM_CookerRecipe* currentRecipe = nullptr;  ///< one of its own, which never change
    bool stopped = false;
    bool areCollidersSwapped = false;
    float untilCall = 0;
    Ref<Object> timerArrow;
    Running cooking;
};

}  // namespace TimeManagement
