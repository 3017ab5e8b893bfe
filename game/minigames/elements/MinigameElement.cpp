/*
 * Gives the parts of a minigame their common footing: Init finds the click callback beside the
 * part and lets it take input, and GetMinigame looks upwards for the game that the part reports
 * to.
 */
#include "game/minigames/elements/MinigameElement.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(MinigameElement) {}

void MinigameElement::Init() {
    ClickCallback = object->Get<ROOT_ClickCallback>();
    if (ClickCallback) ClickCallback->isInteractable = true;
}

void MinigameElement::PlaySound(MinigameSoundMarker marker) const {
    // Without an audio manager the sound is simply left out.
    if (ROOT_AudioManager* const audio = Managers::AudioManager()) audio->PlaySound(marker, object);
}

ROOT_Minigame* MinigameElement::GetMinigame(const Object& from) {
    return from.GetAbove<ROOT_Minigame>();
}

}  // namespace Root
