#include "game/merge/ui/MRG_LevelButton.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/merge/core/MRG_MainManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/meta/map/CurrentLevelScoreAnimationData.h"
#include "game/platform/SoundMarkers.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/widgets/AwardIcon.h"

namespace Merge {

using Root::Managers;

DESCRIBE(MRG_LevelButton) {}

void MRG_LevelButton::PrepareLevelButtonView() {
    ShowBonuses(MRG_Managers::MainManager()->FindLevel(levelName));
    GenreLevelButton::PrepareLevelButtonView();
}

void MRG_LevelButton::SetButton(Root::LevelButtonState state) {
    GenreLevelButton::SetButton(state);
    const std::vector<int>* const reached = SideObjectives();
    for (std::size_t i = 0; i < bonuses.size(); ++i) {
        const int best = reached && i < reached->size() ? (*reached)[i] : -1;
        if (!bonuses[i]) continue;
        bonuses[i]->Init(Managers::UIManager()->GetDifficultyDiamondSprite(
            static_cast<Root::Difficulty>(std::max(best, 0)), true));
        bonuses[i]->iconImage->SetEnabled(best >= 0 && !IsSideNew(i));
    }
}

void MRG_LevelButton::AnimateAwards() {
    for (std::size_t i = 0; i < bonuses.size(); ++i)
        if (bonuses[i] && IsSideNew(i)) bonuses[i]->Light(UISoundMarker::NavbarPopupDiamond);
}

bool MRG_LevelButton::IsSideNew(std::size_t index) const {
    const Common::CurrentLevelScoreAnimationData* const fresh = ScoreAnimationData();
    return fresh && GetPlayingAnimation(fresh->AnimatingSide(static_cast<int>(index)));
}

}  // namespace Merge
