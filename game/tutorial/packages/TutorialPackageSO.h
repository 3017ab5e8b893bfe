#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace TutorialSystemPrototype {

class TutorialActionSO;
class TutorialConditionSO;
class TutorialPhaseTypeSO;
class TutorialTriggerEventSO;

/// One step of a package: at its moment and after its delay it shows something, waits until the player has done
/// what its type asks for, and clears up.
class TutorialPhaseSO : public engine::DataAsset {
    DESCRIBED(TutorialPhaseSO, engine::DataAsset)
public:
    Ref<TutorialPhaseTypeSO> tutorialPhaseType;
    Ref<TutorialTriggerEventSO> phaseTriggerEvent;  ///< none: at once
    float delay = 0;                                ///< in seconds of game time
    std::vector<Ref<TutorialActionSO>> actionsOnStartPhase;
    std::vector<Ref<TutorialActionSO>> actionsOnEndPhase;
};

/// A lesson that is put together from small files in content/Tutorial, for what a row of a table can't say: it can
/// ask, show a hand, and have several steps. TutorialManager runs it, once for each player.
class TutorialPackageSO : public engine::DataAsset {
    DESCRIBED(TutorialPackageSO, engine::DataAsset)
public:
    std::vector<Ref<TutorialPhaseSO>> tutorialPhases;
    std::vector<Ref<TutorialConditionSO>> tutorialConditions;  ///< all of them, when its moment comes
    Ref<TutorialTriggerEventSO> packageTriggerEvent;           ///< none: only other packages start it

    /// The name of its file, under which players have it behind them.
    std::string TutorialPackageID() const;
    bool CheckConditions() const;
    /// A popup or a small game lies over the game, and none of its moments is about such a thing.
    bool IsCovered() const;

private:
    template <class Moment>
    bool WaitsFor() const;
};

}  // namespace TutorialSystemPrototype
