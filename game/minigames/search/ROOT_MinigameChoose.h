#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/minigames/search/MinigameSearchDifferences.h"
#include "game/minigames/search/ROOT_MinigameChooseProgressData.h"

namespace Root {

/// Some things of many are to be found. Either chance chooses them, and the others are out of sight; or they come
/// in groups, and below the picture stands how many of each are still missing.
class ROOT_MinigameChoose : public MinigameSearchDifferences {
    DESCRIBED(ROOT_MinigameChoose, MinigameSearchDifferences)
public:
    enum class ChooseMode { Default = 0, ChooseItemsAndShowProgress = 2 };
    struct HiddenObjectsPair {
        RECORD(HiddenObjectsPair)
        Differences hiddenObjects;
        engine::Event<> actionAfterClick;
        Ref<ROOT_MinigameChooseProgressData> FoundedObjectProgress;
        int AmountToFound = 0;  ///< those that are missing
    };

    ChooseMode mode = ChooseMode::Default;
    int shownDifferencesCount = 0;
    Ref<Animator> feedbackAnimator;
    std::vector<HiddenObjectsPair> hiddenObjectsPairs;
    Template<ROOT_MinigameChooseProgressData> progressTemplate;

    std::string Name() const override { return "MinigameChoose"; }
    void OnStart(Action onFinish) override;
    void OnMinigameRestart() override;
    void OnMinigameFinish(bool interrupted) override;
    void OnButtonDown(MinigameElementButton& button) override;

protected:
    bool CanBePlayed() override;
    Differences ChooseDifferences() const override;
    void AddPoint() override;

private:
    void ShowChooseItemsWithProgress();
    void ChooseItemsAndShowProgressButtonDown(const MinigameElementButton& button);
    void HideProgress();
};

}  // namespace Root
