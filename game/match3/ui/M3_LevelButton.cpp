#include "game/match3/ui/M3_LevelButton.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/LevelIds.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/match3/core/M3_MainManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/widgets/AwardIcon.h"

namespace Match3 {

using Root::Managers;

DESCRIBE(M3_LevelButton) {}

void M3_LevelButton::PrepareLevelButtonView() {
    const Root::ROOT_LevelSheetData* level = nullptr;
    if (!Managers::PlayerProfile()->IsLevelStory(levelName)) {
        const auto& places = M3_Managers::MainManager()->LocationsLevels();
        const auto* const levels = places.Find(Root::LevelIds::GetSceneForContent(levelName));
        level = levels ? (*levels)->Rows.Find(levelName) : nullptr;
    }
    ShowBonuses(level);
    GenreLevelButton::PrepareLevelButtonView();
}

void M3_LevelButton::SetButton(Root::LevelButtonState state) {
    GenreLevelButton::SetButton(state);
    if (state == Root::LevelButtonState::Locked) return;
    for (const Ref<Root::AwardIcon>& bonus : bonuses)
        if (bonus) bonus->Init(Managers::UIManager()->GetDifficultyDiamondSprite(Root::Difficulty::Easy, true));
    const bool waitsForStars = GetPlayingAnimation(true);
    if (!waitsForStars) AnimateAwards();
}

void M3_LevelButton::AnimateAwards() {
    for (std::size_t i = 0; i < bonuses.size(); ++i) AnimateSide(i);
}

}  // namespace Match3
