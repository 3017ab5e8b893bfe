/*
 * Shows on a level's map button which side goals the level has, and plays the animation of those
 * that were reached. ShowBonuses switches the icons by the level's sheet, while AnimateSide reads
 * the player's result from the profile and fires a trigger of the animator. Both go by a goal's
 * index.
 */
#include "game/mechanics/GenreLevelButton.h"

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "game/core/Managers.h"
#include "game/core/genre/MechanicObject.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/mechanics/GenreLevelManager.h"
#include "game/mechanics/board/BoardLevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/widgets/AwardIcon.h"

namespace Mechanics {

DESCRIBE(GenreLevelButton) {
    FIELDS(bonuses);
    CALLS(AnimateSide1, AnimateSide2, AnimateSide3);
}

void GenreLevelButton::HideButtonIcons() {
    for (const Ref<Root::AwardIcon>& bonus : bonuses)
        if (bonus) bonus->SetActive(false);
}

// Hiding comes first, so a null level shows no icon, and with five icons the fourth and fifth stay
// off because a sheet has three goals. A goal of blanks counts as none: with "a", " " and "b" the
// first and third icons show.
void GenreLevelButton::ShowBonuses(const Root::ROOT_LevelSheetData* level) {
    HideButtonIcons();
    if (!level) return;
    const std::array goals{&level->sO1, &level->sO2, &level->sO3};
    for (std::size_t i = 0; i < std::min(goals.size(), bonuses.size()); ++i)
        if (bonuses[i]) bonuses[i]->SetActive(!engine::text::Trim(*goals[i]).empty());
}

/// Whoever has won it needn't see it open.
void GenreLevelButton::OnScoreAnimationEnd() {
    ROOT_LevelButton::OnScoreAnimationEnd();
    Root::Managers::PlayerProfile()->SetUnlockAnimationPlayed(levelName);
}

// Null when the profile has no data for the level or the data isn't that of a board. The result
// points into that data and is no copy.
const std::vector<int>* GenreLevelButton::SideObjectives() const {
    const Root::LevelData* const level = Root::Managers::PlayerProfile()->GetAllLevelData(levelName);
    const auto* const own = level ? dynamic_cast<const BoardLevelData*>(level->MechanicData()) : nullptr;
    return own ? &own->sideObjectives : nullptr;
}

const Common::CurrentLevelScoreAnimationData* GenreLevelButton::ScoreAnimationData() const {
    const auto* const manager =
        dynamic_cast<const GenreLevelManager*>(MechanicObject(GetType()).Model().LevelManager.Get());
    return manager ? &manager->animationData : nullptr;
}

// The index counts from 0 and the triggers from 1, so index 0 fires "side1_unlocked". A negative
// number, or an index past the end of the list, fires nothing.
void GenreLevelButton::AnimateSide(std::size_t index) {
    const std::vector<int>* const reached = SideObjectives();
    if (reached && index < reached->size() && (*reached)[index] >= 0 && OwnAnimator())
        OwnAnimator()->SetTrigger(engine::Format("side{0}_unlocked", index + 1));
}

}  // namespace Mechanics
