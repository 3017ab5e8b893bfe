/*
 * Adds the tray and the found animal to the score display. Init() and Clear() both hide the animal
 * and empty the tray, Show() restores the animal from the state of the level, and the CritterFound
 * event reveals it during play.
 */
#include "game/timemanagement/ui/TM_HUD.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/scenery/VFXManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/ui/InventoryView.h"
#include "game/timemanagement/ui/TM_UIManager.h"

namespace TimeManagement {

DESCRIBE(TM_HUD) {
    NEEDS(inventory, critterRawImage);
}

void TM_HUD::Init() {
    ROOT_ScoreBased_HUD::Init();
    Signal<std::string>& found = TM_Managers::EventManager()->CritterFound;
    // Disconnecting first keeps a repeated Init() from connecting the handler twice, which would
    // make the picture pulse twice for one find.
    found.Disconnect(this, &TM_HUD::OnCritterFound);
    found.Connect(this, &TM_HUD::OnCritterFound);
    critterRawImage->SetEnabled(false);
    inventory->Init();
}

void TM_HUD::Show() {
    ROOT_ScoreBased_HUD::Show();
    // The animal may have been found before the HUD is shown, so the state is asked for here and
    // not left to the event.
    ShowCritter(TM_Managers::GameplayCore()->CritterFound());
}

void TM_HUD::Clear() {
    ROOT_ScoreBased_HUD::Clear();
    critterRawImage->SetEnabled(false);
    inventory->Init();
}

void TM_HUD::ShowCritter(bool isFound) {
    critterRawImage->SetEnabled(isFound);
    if (isFound)
        critterRawImage->sprite = TM_Managers::UIManager()->GetDifficultyCritterSprite(
            Root::Managers::PlayerProfile()->CurrentDifficulty(), true);
}

void TM_HUD::OnCritterFound(const std::string&) {
    ShowCritter(true);
    Root::VFXManager::DoPulse(critterRawImage->object);
}

Vector3 TM_HUD::CritterPosition() const {
    return critterRawImage->object->transform.WorldPosition();
}

void TM_HUD::SetInventoryAnimationOrientation(bool vertical) const {
    inventory->SetOrientation(vertical);
}

}  // namespace TimeManagement
