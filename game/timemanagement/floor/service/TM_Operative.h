#pragma once

#include <deque>
#include <string>

#include "game/timemanagement/floor/service/OperativeInventory.h"

namespace Root {
class BubbleSpeaker;
}

namespace TimeManagement {

class TM_ServicePoint;

/// A worker whom the player sends to places by tapping them. It goes there in the order of the taps, works, fetches
/// and serves; with nothing planned it rests, or walks home.
class TM_Operative : public OperativeInventory {
    DESCRIBED(TM_Operative, OperativeInventory)
public:
    using Action = std::function<void()>;

    struct Event {
        Ref<OperativeTarget> operativeTarget;
        Entry ghostItem;  ///< what the visit will bring
    };
    struct AddOptions {
        bool addAsFirst = false;
        bool breakLock = false;   ///< also from a cooker that holds the worker
        bool ignoreLock = false;  ///< for this visit only
        bool insertGhostItem = false;
        bool checkTargets = true;  ///< otherwise it only waits in the plan
    };

    Ref<OperativeTarget> CurrentInteractionTarget;  ///< where it goes or works now
    bool IsBusy = false;
    bool targetLock = false;  ///< a cooker holds it
    bool ignoreIdleAnimation = false;
    bool IgnoreNextAmbient = false;

    void Init();
    Root::BubbleSpeaker* BubbleSpeaker() const;
    void HideBubble();
    /// A short text of the interface over its head.
    void Warn(const std::string& textId) const;

    // The plan
    void AddTarget(OperativeTarget& target, AddOptions options);
    void AddTarget(OperativeTarget& target) { AddTarget(target, AddOptions()); }
    /// Goes on with the next visit, or rests.
    void CheckTargets(bool breakLock = false, bool ignoreLock = false, bool removeGhostItem = true);
    /// Before somebody sends it about: where it is going now comes first in the plan again.
    void PutOffVisit();
    /// And afterwards: the plan goes on, unless a visit isn't over yet.
    void GoOn();
    void DeleteTargetFromSchedule(const OperativeTarget* target);
    void ClearScheduleFromCurrentTarget();
    bool HasTargetInSchedule(const OperativeTarget* target) const;
    bool HasyAnyTargetInSchedule() const { return !_schedule.empty(); }
    const std::deque<Event>& Schedule() const { return _schedule; }
    /// Where it is going, and then the plan.
    std::vector<const OperativeTarget*> PlannedPlaces() const;
    bool IsGettingItem(const Item* item) const;
    bool IsGonnaUseItemElsewhere(const Item* item, const OperativeTarget* checkTarget) const;
    bool HasItemInSchedule(const Item* item) const;

    bool IsFreezable() const override { return false; }
    void Idle(const std::string& ambientAnimationName) override;
    void Halt() override;
    bool MayLeave() const override;
    void PutOffWay() override;
    void TakeUpWay() override;
    /// Shakes the head.
    Routine NoRoutine();

    // The same work several times in a row
    void CheckInteractionSeries(InteractionType type);
    void CheckSeriesBonus(InteractionType type);
    void ResetSeriesCounters();
    void StartSeriesTimer();
    void StopSeriesTimer() { _seriesTimer.Stop(); }

private:
    void StartNextVisit();
    void GoTo(OperativeTarget& place);
    OperativeTarget* Redirected(OperativeTarget& target) const;
    bool IsTakenByOther(const OperativeTarget& target) const;
    void GiveUpUnfitCompound(const OperativeTarget& place);
    Action FinishVisit();
    void OnTargetServicePointDespawn(TM_ServicePoint* servicePoint);

    OperativeTarget* Home() const;
    void GoHome(OperativeTarget& home);
    bool IsGoingHome() const;
    void Rest(OperativeTarget* home, const std::string& ambientAnimationName);
    Routine IdleRoutine();
    Routine SeriesTimerRoutine();

    std::deque<Event> _schedule;
    bool isHeldUp = false;       ///< a visit has ended while somebody held it, or sent it about
    Ref<OperativeTarget> _home;  ///< where it last went to rest
    InteractionType _lastInteractionType = InteractionType::Default;
    int seriesLength = 0;
    float _seriesTimerDuration = 0;
    float _idleMinThreshold = 0;
    float _idleMaxThreshold = 0;
    Running _idleRoutine;
    Running _seriesTimer;
};

}  // namespace TimeManagement
