#include "game/tutorial/packages/TutorialPackageSO.h"

#include <algorithm>

#include "engine/data/Describe.h"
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
    return Path().substr(Path().rfind('/') + 1);
}

bool TutorialPackageSO::CheckConditions() const {
    return std::ranges::all_of(tutorialConditions, [](const auto& one) { return one && one->Check(); });
}

bool TutorialPackageSO::IsAboutPopup() const {
    const auto isPopup = [](TutorialTriggerEventSO* moment) { return dynamic_cast<PopupShownSO*>(moment); };
    return isPopup(packageTriggerEvent) || std::ranges::any_of(tutorialPhases, [&](const auto& phase) {
               return phase && isPopup(phase->phaseTriggerEvent);
           });
}

}  // namespace TutorialSystemPrototype
