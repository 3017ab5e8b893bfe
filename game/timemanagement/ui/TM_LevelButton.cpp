/*
 * Lists the two extra awards of a level on the map and lets clips animate each of them. Awards
 * reads the crown from the general level data and the animal from the genre's own data, and puts
 * them in slots numbered by TM_LevelData. The two animation methods use the same numbers, so slot
 * and clip stay in step.
 */
#include "game/timemanagement/ui/TM_LevelButton.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/platform/SoundMarkers.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/level/TM_PlayerProfile.h"
#include "game/timemanagement/ui/TM_UIManager.h"

namespace TimeManagement {

DESCRIBE(TM_LevelButton) {
    CALLS(AnimateDiamond, AnimateCritter);
}

std::vector<Root::LevelAward> TM_LevelButton::Awards() const {
    const Root::ROOT_LevelData* const level = Root::Managers::PlayerProfile()->GetLevelData(levelName);
    const TM_LevelData* const own = TM_PlayerProfile::GetLevelData(levelName);
    std::vector<Root::LevelAward> awards(2);
    awards[TM_LevelData::CrownAward] = Crown(level ? level->diamond : -1);
    awards[TM_LevelData::CrownAward].Name = "diamond";
    // Without a record the value is -1. Cast to a difficulty it matches no case in
    // GetDifficultyCritterSprite, which then gives no picture.
    const int critter = own ? own->critter : -1;
    awards[TM_LevelData::CritterAward] = {.Best = critter,
                                          .Picture = TM_Managers::UIManager()->GetDifficultyCritterSprite(
                                              static_cast<Root::Difficulty>(critter), true),
                                          .Sound = UISoundMarker::NavbarPopupCritter,
                                          .Name = "critter"};
    return awards;
}

void TM_LevelButton::AnimateDiamond() {
    AnimateAward(TM_LevelData::CrownAward);
}
void TM_LevelButton::AnimateCritter() {
    AnimateAward(TM_LevelData::CritterAward);
}

}  // namespace TimeManagement
