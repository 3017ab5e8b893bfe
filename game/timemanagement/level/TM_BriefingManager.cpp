/*
 * Fills the briefing popup for a level of this genre before the level is loaded. PreparePopupUI
 * sets the header and shows the side goal from the level's template. PrepareAndSpawnBonusRewards
 * takes up to two rewards from a pool, one for the critter and one for the objective, sets them up
 * in the popup and returns those it got. Whether a critter hides in the level comes from the
 * player's saved result or, failing that, from the level's tables.
 */
#include "game/timemanagement/level/TM_BriefingManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/data/LevelIds.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/mechanics/LevelTables.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "game/timemanagement/core/tables/TM_CritterSheet.h"
#include "game/timemanagement/goals/TM_Objective.h"
#include "game/ui/level/LevelRewardUIData.h"
#include "game/ui/level/RewardPlaceHolder.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_BriefingManager) {}

void TM_BriefingManager::PresentReward(Root::RewardPlaceHolder& reward) const {
    reward.SetAnimationTrigger("Show");
}

TM_BriefingManager::Rewards TM_BriefingManager::PrepareAndSpawnBonusRewards(const Root::LevelData& data,
                                                                            Root::ROOT_BriefingPopup& popup,
                                                                            Root::Difficulty,
                                                                            const std::string& levelId) {
    popup.ToggleBonusRewardParent(true);
    const auto* const own = dynamic_cast<const TM_LevelData*>(data.MechanicData());
    // Level data of another mechanic, or none, counts like a critter without a result.
    const int critter = own ? own->critter : -1;
    const int objective = data.RootData().diamond;
    // A result of zero or more already proves that there is a critter, so the tables are loaded
    // only when there is none.
    const bool hides = critter >= 0 || HidesCritter(levelId);
    Rewards rewards;
    for (const auto& [id, earned] : {std::pair("Critter", critter), std::pair("Objective", objective)}) {
        // The ids are character pointers; the string_view makes this compare their text.
        if (id == std::string_view("Critter") && !hides) continue;
        Root::RewardPlaceHolder* const reward = TakeReward(id, earned);
        // A reward that can't be had is reported and skipped, and the other is still shown, so the
        // list may hold two, one or none.
        if (!reward) {
            Root::Report::CodeError("Was not able to get rewardUIPool for: {0}", id);
            continue;
        }
        popup.SetupBonusReward(*reward, id);
        PresentReward(*reward);
        rewards.push_back(reward);
    }
    // For a hidden critter at -1 and an objective at 0 this passes true and false.
    popup.ActivateDiamondsOnCritterObjective(hides && critter < 0, objective < 0);
    return rewards;
}

/// The level itself isn't loaded yet.
bool TM_BriefingManager::HidesCritter(const std::string& levelId) const {
    const auto& places = Root::tables::Main()->locationsSheet;
    const Mechanics::LevelTables tables(places ? places->GetGameplaySheet(_location) : "", levelId);
    std::shared_ptr<TM_CritterSheet> critters;
    // The sheet is looked into only after it has loaded. One that fails to load, or enables
    // nothing, means no critter.
    return tables.TryLoad(tables.Ask("Critter"), critters, Root::LevelIds::LevelNameOf(levelId)) &&
           !critters->Enabled.IsEmpty();
}

void TM_BriefingManager::PreparePopupUI(Root::ROOT_BriefingPopup& popup, const std::string& levelId) {
    // For a level without a row, the popup is left as it was.
    if (!Root::ROOT_StoryLevelsSheet::RowOf(levelId))
        return Root::Report::InspectorWarning("Level {0} not declared", levelId);
    popup.ToggleNoGameplayHeader(false);
    ShowSideGoal(popup, Template<TM_Objective>("Level/" + levelId).Get());
}

}  // namespace TimeManagement
