#pragma once

#include <string>
#include <vector>

#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/search/HiddenDifference.h"

namespace Root {

/// Two pictures differ in some places, which are to be found in either of them. A touch of anything else is a miss,
/// which costs nothing.
class MinigameSearchDifferences : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(MinigameSearchDifferences, ROOT_Minigame)
public:
    using Differences = std::vector<Ref<HiddenDifference>>;

    engine::Event<> onMiss;
    Ref<Object> FalseObject;  ///< goes where a miss was
    Differences differencesToHide;
    bool useCounter = false;
    bool ShowChecks = true;  ///< for whoever lays out a new picture

    std::string Name() const override { return "MinigameSearchDifferences"; }
    /// Keys that led from one to the next would give all away.
    bool IsDragged() const override { return true; }
    void OnStart(Action onFinish) override;
    void OnMinigameRestart() override;
    void OnButtonDown(MinigameElementButton& button) override;

    // For events: on what was found last, and on the mark of a miss
    void TriggerAnimationOnActiveDifference(const std::string& trigger);
    void ShowFalseWithAnimationName(const std::string& trigger);

protected:
    bool CanBePlayed() override;
    /// What is there to be found in a new run. The others are out of sight.
    virtual Differences ChooseDifferences() const { return differencesToHide; }
    virtual void AddPoint();
    Routine AutoplayMinigameRoutine() override;

private:
    HiddenDifference* GetHiddenDifferenceByButton(const MinigameElementButton& button) const;
    void Miss(Vector2 place) const;
    void ShowCount() const;

    Differences differences;  ///< of this run
    Ref<HiddenDifference> activeDifference;
    std::size_t _points = 0;
};

/// Some of many things are hidden in each run, none of them behind another.
class MinigameSearch : public MinigameSearchDifferences {
    DESCRIBED(MinigameSearch, MinigameSearchDifferences)
public:
    int shownDifferencesCount = 0;  ///< all for which there is room unless set

    std::string Name() const override { return "MinigameSearch"; }
    void OnStart(Action onFinish) override;

protected:
    Differences ChooseDifferences() const override;
};

}  // namespace Root
