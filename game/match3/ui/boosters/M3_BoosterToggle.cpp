/*
 * Lets the player mark a booster before a level and takes it from the stock once it has been paid
 * out. Enabled brings the label and the toggle up to date each time the object is shown; IsActive
 * tells whether the booster is chosen, and UseUp removes one.
 */
#include "game/match3/ui/boosters/M3_BoosterToggle.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/profile/ROOT_BoostersManager.h"

namespace Match3 {

DESCRIBE(M3_BoosterToggle) {
    FIELDS(booster, counter);
}
DESCRIBE(M3_SwapRandomBoosterToggle) {
    NEEDS(pieceToAdd);
    FIELDS(flyingObjectTemplate, flyingDuration);
}

void M3_BoosterToggle::Created() {
    // The toggle is sought on the same object and may be missing; the booster then can't be
    // chosen, as IsActive stays false.
    toggle = object->Get<engine::Toggle>();
    if (toggle) toggle->changed.Connect(this, &M3_BoosterToggle::OnToggle);
}

void M3_BoosterToggle::Enabled() {
    const Ref<Root::ROOT_BoostersManager>& boosters = Root::ROOT_BoostersManager::Instance;
    // Without a manager the count is 0, so the toggle is shown but can't be pressed.
    const int count = boosters ? boosters->GetBoosterCount(booster) : 0;
    if (counter) counter->Set(std::to_string(count));
    if (!toggle) return;
    toggle->SetInteractable(count > 0);
    toggle->Set(false);  // it was chosen for a level that wasn't played then, or by another player
}

void M3_BoosterToggle::UseUp() const {
    if (Root::ROOT_BoostersManager::Instance)
        Root::ROOT_BoostersManager::Instance->RemoveFromBoosterCount(booster, 1);
    if (toggle) toggle->Set(false);  // the next level would take another one unasked
}

bool M3_BoosterToggle::IsActive() const {
    return toggle && toggle->IsOn();
}

}  // namespace Match3
