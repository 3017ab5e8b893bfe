/*
 * Adds the found animal's picture to the score display. Init and Clear hide it, and the
 * CritterFound event brings it up with the sprite for the player's current difficulty. A HUD
 * without critterRawImage works too, as each use checks for it.
 */
#include "game/timemanagement/content/TM_HUD.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_UIManager.h"

namespace TimeManagement {

DESCRIBE(TM_HUD) {
    FIELDS(critterRawImage);
}

void TM_HUD::Init() {
    ROOT_ScoreBased_HUD::Init();
    Signal<std::string>& found = TM_Managers::EventManager()->CritterFound;
    // Init can run again on the same HUD; disconnecting first keeps it at one connection.
    found.Disconnect(this, &TM_HUD::OnCritterFound);
    found.Connect(this, &TM_HUD::OnCritterFound);
    ToggleCritter(false);
}

void TM_HUD::Clear() {
    ROOT_ScoreBased_HUD::Clear();
    ToggleCritter(false);
}

void TM_HUD::ToggleCritter(bool show) const {
    if (critterRawImage) critterRawImage->SetEnabled(show);
}

void TM_HUD::OnCritterFound(const std::string&) {
    if (!critterRawImage) return;
    critterRawImage->sprite = TM_Managers::UIManager()->GetDifficultyCritterSprite(
        Root::Managers::PlayerProfile()->CurrentDifficulty(), true);
    ToggleCritter(true);
}

}  // namespace TimeManagement
