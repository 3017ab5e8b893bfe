/*
 * Shows the bubble's sprites one at a time, round and round. ComponentSpecificUpdate starts again
 * at the first sprite and gives the bubble the size of this object; Update then counts down the
 * delay and steps on.
 */
#include "game/timeline/bubbles/BubbleComponentThought.h"

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "game/core/genre/ILevelManager.h"
#include "game/timeline/bubbles/Bubble.h"

namespace Root {

DESCRIBE(BubbleComponentThought) {
    NEEDS(iconRI);
    FIELDS(thoughtDelayBetweenSprites);
}

void BubbleComponentThought::ComponentSpecificUpdate() {
    bubble->rectangularI->SetEnabled(false);
    thoughtIndex = 0;
    timeLeftForChange = thoughtDelayBetweenSprites;
    ShowPicture();
    bubble->SetOwnSize(object->transform.Size());
}

void BubbleComponentThought::Update() {
    const auto* const level = Mechanics::ILevelManager::Now();
    // The countdown rests while a minigame is nested in the level.
    if (level && level->MinigameNested()) return;
    timeLeftForChange -= engine::Time::Delta();
    // Without sprites the modulo below would divide by zero.
    if (timeLeftForChange > 0 || bubble->Sprites().empty()) return;
    timeLeftForChange = thoughtDelayBetweenSprites;
    thoughtIndex = (thoughtIndex + 1) % bubble->Sprites().size();
    ShowPicture();
}

void BubbleComponentThought::ShowPicture() {
    const auto& sprites = bubble->Sprites();
    iconRI->sprite = thoughtIndex < sprites.size() ? sprites[thoughtIndex] : nullptr;
    iconRI->SetEnabled(iconRI->sprite);
    iconRI->SetNativeSize();
}

}  // namespace Root
