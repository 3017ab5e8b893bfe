#include "game/merge/ui/MRG_LevelButton.h"

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LevelsSheet.h"
#include "game/merge/MRG_LevelData.h"
#include "game/merge/level/MRG_MainManager.h"
#include "game/merge/level/MRG_Managers.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/widgets/AwardIcon.h"

namespace Merge {

using Root::Managers;

DESCRIBE(MRG_LevelButton) {
    FIELDS(bonuses);
    CALLS(AnimateSide1, AnimateSide2, AnimateSide3);
}

void MRG_LevelButton::PrepareLevelButtonView() {
    ShowProperAmountOfBonuses();
    ROOT_LevelButton::PrepareLevelButtonView();
}

void MRG_LevelButton::HideButtonIcons() {
    for (const Ref<Root::AwardIcon>& bonus : bonuses)
        if (bonus) bonus->SetActive(false);
}

void MRG_LevelButton::ShowProperAmountOfBonuses() {
    HideButtonIcons();
    const Root::ROOT_LevelSheetData* const level = MRG_Managers::MainManager()->FindLevel(levelName);
    if (!level) return;
    const std::array goals{&level->sO1, &level->sO2, &level->sO3};
    for (std::size_t i = 0; i < std::min(goals.size(), bonuses.size()); ++i)
        if (bonuses[i]) bonuses[i]->SetActive(!engine::text::Trim(*goals[i]).empty());
}

void MRG_LevelButton::AnimateSide(std::size_t index) {
    Root::LevelData* const level = Managers::PlayerProfile()->GetAllLevelData(levelName);
    const auto* const own = level ? dynamic_cast<MRG_LevelData*>(level->MechanicData()) : nullptr;
    if (own && index < own->sideObjectives.size() && own->sideObjectives[index] >= 0 && OwnAnimator())
        OwnAnimator()->SetTrigger(engine::Format("side{0}_unlocked", index + 1));
}

}  // namespace Merge
