#include "game/timemanagement/ui/TM_LevelButton.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/platform/SoundMarkers.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timemanagement/core/TM_LevelData.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/timemanagement/ui/TM_UIManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "game/ui/widgets/AwardIcon.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_LevelButton) {
    NEEDS(critterIcon, objectiveIcon);
    FIELDS(critterBackground, objectiveBackground);
}

void TM_LevelButton::GetDifficultySprites(const Root::LevelData& data) {
    const auto* const own = dynamic_cast<const TM_LevelData*>(data.MechanicData());
    _critter = own ? own->critter : -1;
    _objective = data.RootData().diamond;
    critterIcon->Init(
        TM_Managers::UIManager()->GetDifficultyCritterSprite(static_cast<Root::Difficulty>(_critter), true));
    objectiveIcon->Init(
        Managers::UIManager()->GetDifficultyDiamondSprite(static_cast<Root::Difficulty>(_objective), true));
}

/// What is new is lit before the player's eyes.
void TM_LevelButton::SetButton(Root::LevelButtonState state) {
    ROOT_LevelButton::SetButton(state);
    ToggleIcons(isLevelWithGameplay && state != Root::LevelButtonState::Locked);
    const Common::CurrentLevelScoreAnimationData& fresh = *ScoreAnimationData();
    critterIcon->iconImage->SetEnabled(_critter >= 0 && !GetPlayingAnimation(fresh.AnimatingCritter()));
    objectiveIcon->iconImage->SetEnabled(_objective >= 0 && !GetPlayingAnimation(fresh.AnimatingDiamond()));
}

void TM_LevelButton::HideButtonIcons() {
    ToggleIcons(false);
}

void TM_LevelButton::ToggleIcons(bool show) const {
    critterIcon->SetActive(show && _critter >= 0);
    objectiveIcon->SetActive(show);
}

void TM_LevelButton::AnimateAwards() {
    const Common::CurrentLevelScoreAnimationData& fresh = *ScoreAnimationData();
    if (_objective >= 0 && GetPlayingAnimation(fresh.AnimatingDiamond()))
        objectiveIcon->Light(UISoundMarker::NavbarPopupDiamond);
    if (_critter >= 0 && GetPlayingAnimation(fresh.AnimatingCritter()))
        critterIcon->Light(UISoundMarker::NavbarPopupCritter);
}

void TM_LevelButton::OnScoreAnimationEnd() {
    ROOT_LevelButton::OnScoreAnimationEnd();
    const Root::ROOT_LevelData* const record = Managers::PlayerProfile()->GetLevelData(levelName);
    if (!isLevelWithGameplay || !record || record->stars.empty() || record->stars.back() >= 0) return;
    if (critterBackground) critterBackground->SetSkin(Root::ImageSkinType::HudCritterSlot);
    if (objectiveBackground) objectiveBackground->SetSkin(Root::ImageSkinType::HudDiamondSlot);
}

const Common::CurrentLevelScoreAnimationData* TM_LevelButton::ScoreAnimationData() const {
    return &TM_Managers::LevelManager()->animationData;
}

}  // namespace TimeManagement
