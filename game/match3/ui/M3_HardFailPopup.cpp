/*
 * Fills the goals panel of the popup for a lost level whenever the popup is activated. The panel
 * is hidden where goals don't decide the win. Otherwise it is initialised with any extra entries,
 * while the question itself is left to the base popup.
 */
#include "game/match3/ui/M3_HardFailPopup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/UIElements.h"
#include "game/ui/level/ROOT_FinishedObjectivesPanel.h"

namespace Match3 {

using Root::Managers;

DESCRIBE(M3_HardFailPopup) {
    FIELDS(objectivesPanel);
}

namespace {

/// Other questions have a popup of their own.
const Root::ForbidBaseInstanceReplacement hardFailPopup(M3_HardFailPopup::ClassType());

}  // namespace

void M3_HardFailPopup::OnViewActivate() {
    ROOT_ConfirmationPopup::OnViewActivate();
    if (!objectivesPanel) return;
    const bool isWonByGoals = M3_Managers::ObjectivesManager()->UseObjectivesToWin();
    objectivesPanel->object->SetActive(isWonByGoals);
    if (!isWonByGoals) return;
    Root::ROOT_FinishedObjectivesPanel::Elements more;
    // A star that is needed to win joins the goals as one more entry: its sprite is the key, and
    // the value says whether at least one star was reached.
    if (M3_MainConfig::Current()->starRequiredToWinLevel)
        more[Managers::UIManager()->GetDifficultyStarSprite(Managers::PlayerProfile()->CurrentDifficulty(),
                                                            false)] =
            M3_Managers::GameplayCore()->StarsReached() > 0;
    objectivesPanel->Init(more);
}

}  // namespace Match3
