/*
 * Turns the state of a place into what its marker shows: animator triggers, one of two buttons, a
 * skin and an icon. Each change passes through ShowState, which keeps the shown state in
 * CurrentState, while stateAtRest holds what SetState gave last. A selection changes only the
 * first of them, so it can be taken back without asking the profile again.
 */
#include "game/meta/places/ROOT_LocationMarker.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/LevelIds.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/SetShown.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_LocationMarker) {
    NEEDS(locationButton);
    FIELDS(locations, lockedImageButton, unlockedImage, _levelName, iconForLevelWithoutGameplay,
           locationPreviewSprite, unlockPopupOffset, CurrentState);
}

namespace {

struct Look {
    const char* trigger;
    ButtonSkinType skin;
};

Look LookOf(LocationMarkerState state) {
    switch (state) {
        case LocationMarkerState::Locked: return {"show_lock", ButtonSkinType::None};
        case LocationMarkerState::Unlocked: return {"show_small", ButtonSkinType::locationMarkerUnlocked};
        case LocationMarkerState::Current: return {"show_current", ButtonSkinType::locationMarkerCurrent};
        case LocationMarkerState::Selected: return {"show_big", ButtonSkinType::locationMarkerSelected};
    }
    return {};
}

/// Where the present place has no look of its own, it is shown as a selected one.
const char* TriggerOf(LocationMarkerState state, const Animator& animator) {
    const char* const own = LookOf(state).trigger;
    const bool isMissing = state == LocationMarkerState::Current && !animator.HasTrigger(own);
    return isMissing ? LookOf(LocationMarkerState::Selected).trigger : own;
}

}  // namespace

bool ROOT_LocationMarker::Has(const std::string& location) const {
    return std::ranges::find(locations, location) != locations.end();
}

// One unlocked level at one of the locations is enough. A marker without locations gets false.
bool ROOT_LocationMarker::CheckCanBeUnlock() const {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    return std::ranges::any_of(locations, [&profile](const std::string& location) {
        return std::ranges::any_of(profile.GetLevelsOnLocation(location),
                                   [&profile](const std::string& level) { return profile.IsLevelUnlocked(level); });
    });
}

void ROOT_LocationMarker::SetState(LocationMarkerState state) {
    stateAtRest = state;
    ShowState(state);
}

void ROOT_LocationMarker::Activate() {
    Managers::PlayerProfile()->DiscoverLocations(locations);
    SetState(LocationMarkerState::Current);
}

// Showing the same state again resets its trigger and sets it anew, which is what RefreshMarker
// relies on.
void ROOT_LocationMarker::ShowState(LocationMarkerState state) {
    if (Animator* const animator = object->Get<Animator>()) {
        animator->ResetTrigger(TriggerOf(CurrentState, *animator));  // it may still wait
        animator->SetTrigger(TriggerOf(state, *animator));
        animator->SetFlag("current", state == LocationMarkerState::Current);
    }
    // Not earlier, since the reset above has to find the trigger of the state shown before. The
    // lines below read the new state through IsLocked.
    CurrentState = state;
    SetShown(locationButton, !IsLocked());
    SetShown(lockedImageButton, IsLocked());
    // A locked place has no skin to set, and its locationButton has just been hidden.
    if (!IsLocked()) locationButton->SetSkin(LookOf(state).skin);
    ShowIcon();
    Managers::EventManager()->OnLocationMarkerStateShown(this, std::string(engine::NameOf(state)));
}

void ROOT_LocationMarker::ShowIcon() const {
    if (!iconForLevelWithoutGameplay) return;
    // With an empty _levelName the button keeps its usual icon. Otherwise exactly one of the two
    // icons is shown, so both are switched each time.
    const bool isOnlyTold = !_levelName.empty() && LevelIds::IsLevelWithoutGameplay(_levelName);
    iconForLevelWithoutGameplay->SetActive(isOnlyTold);
    SetShown(locationButton->icon, !isOnlyTold);
}

}  // namespace Root
