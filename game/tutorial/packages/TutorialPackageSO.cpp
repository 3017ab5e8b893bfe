/*
 * Answers the questions asked of a package before it runs: its name, whether its conditions hold,
 * and whether something lies over the game that it isn't about.
 */
#include "game/tutorial/packages/TutorialPackageSO.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/tutorial/Lesson.h"
#include "game/tutorial/packages/TutorialActionSO.h"
#include "game/tutorial/packages/TutorialConditionSO.h"
#include "game/tutorial/packages/TutorialPhaseTypeSO.h"
#include "game/tutorial/packages/TutorialTriggerEventSO.h"

namespace TutorialSystemPrototype {

DESCRIBE(TutorialPhaseSO) {
    FIELDS(tutorialPhaseType, phaseTriggerEvent, delay, actionsOnStartPhase, actionsOnEndPhase);
}
DESCRIBE(TutorialPackageSO) {
    FIELDS(tutorialPhases, tutorialConditions, packageTriggerEvent);
}

std::string TutorialPackageSO::TutorialPackageID() const {
    // "content/Tutorial/Tea" gives "Tea". Without a slash rfind gives npos, which plus 1 wraps to
    // 0, and the whole path is the name. Renaming the file changes the name under which players
    // have finished it.
    return Path().substr(Path().rfind('/') + 1);
}

bool TutorialPackageSO::CheckConditions() const {
    // No conditions means yes; an entry that isn't set means no.
    return std::ranges::all_of(tutorialConditions, [](const auto& one) { return one && one->Check(); });
}

template <class Moment>
bool TutorialPackageSO::WaitsFor() const {
    const auto isSuch = [](TutorialTriggerEventSO* moment) { return dynamic_cast<Moment*>(moment); };
    return isSuch(packageTriggerEvent) || std::ranges::any_of(tutorialPhases, [&](const auto& phase) {
               return phase && isSuch(phase->phaseTriggerEvent);
           });
}

// Each cover is judged by itself: with a small game and a popup both open, the package needs a
// moment of each kind, on itself or on its phases.
bool TutorialPackageSO::IsCovered() const {
    return (Root::Lesson::IsBelowMinigame() && !WaitsFor<MinigameStartedSO>()) ||
           (Root::Lesson::IsBelowPopup() && !WaitsFor<PopupShownSO>());
}

}  // namespace TutorialSystemPrototype
