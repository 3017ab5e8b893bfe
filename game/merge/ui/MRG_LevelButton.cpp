#include "game/merge/ui/MRG_LevelButton.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/merge/MRG_LevelData.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/merge/level/MRG_MainManager.h"
#include "game/merge/level/MRG_Managers.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Merge {

DESCRIBE(MRG_LevelButton) {}

void MRG_LevelButton::PrepareLevelButtonView() {
    ShowBonuses(MRG_Managers::MainManager()->FindLevel(levelName));
    GenreLevelButton::PrepareLevelButtonView();
}

const std::vector<int>* MRG_LevelButton::SideObjectives() const {
    Root::LevelData* const level = Root::Managers::PlayerProfile()->GetAllLevelData(levelName);
    const auto* const own = level ? dynamic_cast<const MRG_LevelData*>(level->MechanicData()) : nullptr;
    return own ? &own->sideObjectives : nullptr;
}

const Common::CurrentLevelScoreAnimationData* MRG_LevelButton::ScoreAnimationData() const {
    const Ref<MRG_LevelManager> manager = MRG_Managers::LevelManager();
    return manager ? &manager->animationData : nullptr;
}

}  // namespace Merge
