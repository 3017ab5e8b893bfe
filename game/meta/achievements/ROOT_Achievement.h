#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

struct ROOT_AchievementSlotData;

struct ROOT_AchievementStage {
    RECORD(ROOT_AchievementStage)
    std::string iconFileName;  ///< among the achievements' pictures, whose names have small letters
    int goal = 1;

    /// Also of one that isn't reached yet, which has a picture of its own.
    Ref<Sprite> LoadIcon(bool isReached = true) const;
};

/// A goal that a player comes closer to over many levels, in stages of rising goals. Kinds derive from it: each
/// hears of some events and adds progress. What was reached stands in the player's slot; a new stage is announced
/// at once, and counts as new until the player has looked at the list.
class ROOT_Achievement : public Component {
    DESCRIBED(ROOT_Achievement, Component)
public:
    std::string AchievementID;  ///< in the slot; without one nothing is kept
    std::string title;
    std::string description;
    std::vector<ROOT_AchievementStage> stages;  ///< by their goals
    int Progress = 0;
    bool WatchedLastUnlockedStage = false;

    /// Begins to count as soon as the managers are there.
    void Init();

    // Indices of stages; -1 for none
    int TargetStageByProgress() const;
    int HighestUnlockedStageByProgress() const { return HighestUnlockedStage(Progress); }
    int HighestUnlockedStage(int progress) const;
    int PreviousUnlockedStage() const;
    bool FullComplete() const { return TargetStageByProgress() < 0; }

    void AddProgress(int progress, bool showPopup);
    void SetProgress(int newProgress, bool showPopup);
    /// Unlocks what the progress has reached since the last time.
    void UpdateState(bool showPopup);
    void SetAchievementAsWatched();
    /// Also in the selected slot.
    void Reset();
    /// As the selected slot has it.
    void LoadState(int progress, bool watched);
    /// What the slot holds of the things themselves: who was killed after a purchase has them, but not their count.
    virtual int ExpectedProgress() const { return 0; }

protected:
    /// Scenes that are only watched again bring nothing.
    virtual bool CanProgress() const;
    virtual void SubscribeToEvents() {}
    /// False in a game without the genre that it is about.
    virtual bool HasSomethingToCount() const { return true; }
    virtual void SendUnlockEvent();
    virtual void ShowMessagePopup();
    void AddOne() { AddProgress(1, true); }

private:
    Routine SubscribeLater();
    void Unlock(bool showPopup);
    void CorrectStageStatus();
    ROOT_AchievementSlotData* SlotData() const;

    int targetStage = -1;
};

}  // namespace Root
