/*
 * Fills a row of the level list with the crown and the animal earned in that level. Init lets the
 * base fill its part, then reads both results from the profiles and turns each into a picture that
 * is shown or hidden.
 */
#include "game/timemanagement/ui/TM_LevelRow.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/level/TM_PlayerProfile.h"
#include "game/timemanagement/ui/TM_UIManager.h"
#include "game/ui/ROOT_UIManager.h"

namespace TimeManagement {

using Root::Difficulty;
using Root::Managers;

namespace {

// The picture decides on visibility too: a null one switches the whole object off, so a row that
// is filled again keeps nothing from the level before.
void Show(engine::Image& place, Sprite* award) {
    place.sprite = award;
    place.object->SetActive(award);
}

}  // namespace

DESCRIBE(TM_LevelRow) {
    // Init dereferences both without a test, so they have to be set.
    NEEDS(critter, diamond);
}

void TM_LevelRow::Init(const std::string& levelId, const std::string& label) {
    ROOT_LevelRow::Init(levelId, label);
    const Root::ROOT_LevelData* const level = Managers::PlayerProfile()->GetLevelData(levelId);
    const TM_LevelData* const own = TM_PlayerProfile::GetLevelData(levelId);
    const auto earned = [](int difficulty) { return static_cast<Difficulty>(difficulty); };
    Show(*diamond, Managers::UIManager()->GetDifficultyDiamondSprite(earned(level ? level->diamond : -1), false));
    Show(*critter, TM_Managers::UIManager()->GetDifficultyCritterSprite(earned(own ? own->critter : -1), false));
}

}  // namespace TimeManagement
