#include "game/timemanagement/ui/TM_HUD.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/scenery/VFXManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/ui/InventoryView.h"
#include "game/timemanagement/ui/TM_UIManager.h"

namespace TimeManagement {

DESCRIBE(TM_HUD) {
    NEEDS(inventory, critterRawImage);
}

void TM_HUD::Init() {
    ROOT_ScoreBased_HUD::Init();
    Signal<std::string>& found = TM_Managers::EventManager()->CritterFound;
    found.Disconnect(this, &TM_HUD::OnCritterFound);
    found.Connect(this, &TM_HUD::OnCritterFound);
    Signal<>& cleared = Root::Managers::EventManager()->GameplayCoreCleared;
    cleared.Disconnect(this, &TM_HUD::ForgetCritter);
    cleared.Connect(this, &TM_HUD::ForgetCritter);
    ForgetCritter();
    inventory->Init();
}

void TM_HUD::Clear() {
    ROOT_ScoreBased_HUD::Clear();
    inventory->Init();
}

/// Also in the layout that isn't shown: the window may have another shape in the next level.
void TM_HUD::ForgetCritter() {
    critterRawImage->SetEnabled(false);
}

void TM_HUD::OnCritterFound(const std::string&) {
    critterRawImage->sprite = TM_Managers::UIManager()->GetDifficultyCritterSprite(
        Root::Managers::PlayerProfile()->CurrentDifficulty(), true);
    critterRawImage->SetEnabled(true);
    Root::VFXManager::DoPulse(critterRawImage->object);
}

Vector3 TM_HUD::CritterPosition() const {
    return critterRawImage->object->transform.WorldPosition();
}

void TM_HUD::SetInventoryAnimationOrientation(bool vertical) const {
    inventory->SetOrientation(vertical);
}

}  // namespace TimeManagement
