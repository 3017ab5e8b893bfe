/*
 * Picks the picture of the hidden animal from the current skin and places the score label over a
 * speaker. Both methods go through the general UI manager, which owns the skins and the label
 * canvas. They change nothing in this class.
 */
#include "game/timemanagement/ui/TM_UIManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/ui/TM_IngameMenu.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/ROOT_SkinableManager.h"
#include "game/ui/widgets/ROOT_NewItemText.h"

namespace TimeManagement {

using Root::ImageSkinType;
using Root::Managers;

DESCRIBE(TM_UIManager) {
    FIELDS(newItemPopupPrefab);
}
TM_LOCATED_AS(UIManager, TM_UIManager)

TM_UIManager::TM_UIManager() = default;
// The header only declares the menu and the text of new items, so constructor and destructor are
// defined here, where both types are complete.
TM_UIManager::~TM_UIManager() = default;

Sprite* TM_UIManager::GetDifficultyCritterSprite(Root::Difficulty difficulty, bool isHUD) const {
    const auto image = [isHUD](ImageSkinType hud, ImageSkinType popup) {
        return Managers::UIManager()->SkinableManager()->GetImage(isHUD ? hud : popup);
    };
    switch (difficulty) {
        case Root::Difficulty::Easy: return image(ImageSkinType::HudCritterEasy, ImageSkinType::PopupCritterEasy);
        case Root::Difficulty::Medium:
            return image(ImageSkinType::HudCritterNormal, ImageSkinType::PopupCritterNormal);
        case Root::Difficulty::Hard: return image(ImageSkinType::HudCritterHard, ImageSkinType::PopupCritterHard);
        // Reached with the -1 that level buttons and rows pass for an animal not yet found. They
        // rely on the null to show none.
        default: return nullptr;
    }
}

void TM_UIManager::ShowScoreLabel(std::uint32_t score, const Object* source, bool onBubble) const {
    const auto* const speaker = source ? source->Get<Root::BubbleSpeaker>() : nullptr;
    if (!speaker) return;
    const Root::Bubble* const bubble = onBubble ? speaker->bubble.Get() : nullptr;
    // The label rises from the middle of the bubble only if that was asked for, a bubble is there
    // and it has a middle; otherwise from the speaker's bubble point.
    const Object* const middle = bubble ? bubble->bubbleMiddlePosition.Get() : nullptr;
    Managers::UIManager()->ScoreLabelCanvas()->ShowScoreLabel(
        middle ? middle->transform.WorldPosition() : speaker->BubblePoint(), score,
        Managers::LangManager()->Item("ui_checkout_score_tags"));
}

}  // namespace TimeManagement
