// ROOT_PlayerProfile: reading the saves, and when they are written.
#include <algorithm>

#include "engine/storage/FileWriter.h"
#include "engine/storage/Preferences.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/profile/SlotJsonConverter.h"

namespace Root {

using engine::Preferences;

// An empty prefix leaves the present one in place; going back to the default takes
// ResetPlayerPrefsSavePrefix.
void ROOT_PlayerProfile::ChangePlayerPrefsSavePrefix(const std::string& prefix) {
    if (!prefix.empty()) files.SetPrefix(prefix);
}

// The order matters: the old profiles are written while their prefix still applies. The reset
// comes before the change because an empty prefix changes nothing, so SwitchSaves with "" ends on
// the default one.
void ROOT_PlayerProfile::SwitchSaves(const std::string& prefix) {
    ForcedSave();
    ResetPlayerPrefsSavePrefix();
    ChangePlayerPrefsSavePrefix(prefix);
    slots = {};
    ReadSaves();
    const std::string last = GetLastSelectedProfileName();
    FindPlace(last) < 0 ? SelectLastProfile() : SelectProfile(last);
}

void ROOT_PlayerProfile::ReadSaves() {
    bool isAnyBroken = false;
    const SaveFiles::ReadSlot read = [&](const std::string& text) {
        Slot slot = DeserializeSlot(text);
        isAnyBroken |= !slot;
        return slot;
    };
    // Old slots go through the same reader, so a broken one among them also sets isAnyBroken.
    files.TakeOverOldSlots(MAX_SLOTS_NUMBER, read);
    // Asked before a profile may be created below, so a fresh profile does not pass for a known
    // player.
    const bool arePlayersKnown = FoundAnySaveFile();
    std::ranges::copy(files.ReadAll(MAX_SLOTS_NUMBER, read), slots.begin());
    // Filled slots come first, by name, and empty ones last: null, "b", "a" becomes "a", "b",
    // null.
    const auto byName = [](const Slot& a, const Slot& b) { return a && (!b || a->playerName < b->playerName); };
    std::ranges::sort(slots, byName);
    if (ProfilesCount() == 0) CreateProfileOnEmptySlot();
    if (arePlayersKnown) FirstLaunchFinished();
    if (isAnyBroken) saveTroubles.Tell("error_save_broken");
}

ROOT_PlayerProfile::Slot ROOT_PlayerProfile::DeserializeSlot(const std::string& text) const {
    try {
        Slot slot = std::make_shared<ROOT_Slot>(SlotJsonConverter::Deserialize<ROOT_Slot>(text));
        // A nameless save counts as broken, since profiles are sorted and selected by name.
        if (slot->playerName.empty()) throw std::runtime_error("playerName: it is empty");
        slot->UpdateData();
        return slot;
    } catch (const std::exception& mistake) {
        Report::CodeError("Save couldn't be deserialized! Try to reset PlayerPrefs!\n{0}", mistake.what());
        return nullptr;
    }
}

// The first call writes at once and starts a wait; calls during it only leave a note, so three
// quick saves make two writes. debugSave passes the wait, but not an open Together.
void ROOT_PlayerProfile::Save(bool cleanFirst, bool debugSave) {
    if (IsMultiplayer()) return;
    if (changesTogether > 0 || (saveWait.IsRunning() && !debugSave)) {
        saveAfterWait = true;
        clearPrefsBeforeSave |= cleanFirst;
        return;
    }
    InternalSave(cleanFirst);
    StartSaveWait(debugSave);
}

void ROOT_PlayerProfile::ForcedSave(bool cleanFirst) {
    if (IsMultiplayer()) return;
    if (saveWait.IsRunning()) {
        saveWait.Stop();
        StartSaveWait(false);
    }
    saveAfterWait = false;
    // The exchange stands first so that a pending clean is always taken up, even when cleanFirst
    // is already true.
    InternalSave(std::exchange(clearPrefsBeforeSave, false) || cleanFirst);
    Component* const host = Managers::Host();
    if (host && !saveWait.IsRunning() && !saveWatch.IsRunning()) host->Start(WatchSave(), saveWatch);
}

ROOT_PlayerProfile::Together::Together() : profile(Managers::PlayerProfile()) {
    if (profile) ++profile->changesTogether;
}

// Only the outermost Together saves. If a wait is running, the note is left for SaveCoroutine.
ROOT_PlayerProfile::Together::~Together() {
    if (!profile || --profile->changesTogether > 0 || profile->saveWait.IsRunning()) return;
    if (std::exchange(profile->saveAfterWait, false))
        profile->Save(std::exchange(profile->clearPrefsBeforeSave, false));
}

/// Nothing else asks what became of a save after which no wait runs. One that failed is tried again from now on.
Routine ROOT_PlayerProfile::WatchSave() {
    co_await RealSeconds(1);
    engine::FileWriter::Finish();
    if (!engine::FileWriter::HasFailed()) co_return;
    saveTroubles.Tell("error_save");
    Save();
}

void ROOT_PlayerProfile::StartSaveWait(bool debugSave) {
    if (Component* const host = Managers::Host()) host->Start(SaveCoroutine(debugSave), saveWait);
}

Routine ROOT_PlayerProfile::SaveCoroutine(bool debugSave) {
    co_await RealSeconds(SAVE_TIME_STEP);
    // Must be cleared before Save below, which would otherwise see a running wait and merely
    // postpone itself.
    saveWait = {};
    const bool hasFailed = engine::FileWriter::HasFailed();
    if (hasFailed) saveTroubles.Tell("error_save");
    // A failed write counts as a wish to save, so it is retried after each wait until it succeeds.
    const bool isWanted = std::exchange(saveAfterWait, false) || hasFailed;
    const bool cleanFirst = std::exchange(clearPrefsBeforeSave, false);
    if (isWanted) Save(cleanFirst, debugSave);
}

void ROOT_PlayerProfile::InternalSave(bool clearFirst) {
    // Clearing comes first, as it would wipe the last selected profile stored below.
    if (clearFirst) ClearPrefs();
    if (std::ranges::find(slots, currentSinglePlayerSlot) != slots.end()) files.Write(*currentSinglePlayerSlot);
    Preferences::SetText(CONSTANTS::LAST_SELECTED_PROFILE_KEY, currentProfileName);
    Preferences::SaveLater();
}

void ROOT_PlayerProfile::ClearPrefs() {
    ROOT_EventManager* const events = Managers::EventManager();
    if (events) events->OnPrePrefsCleared();
    // Read before DeleteAll and set again after it, so that the player's acceptance outlives the
    // clearing.
    const bool isAccepted = CONSTANTS::PRIVACY_POLICY_ACCEPTED();
    Preferences::DeleteAll();
    CONSTANTS::SET_PRIVACY_POLICY_ACCEPTED(isAccepted);
    if (events) events->OnPostPrefsCleared();
}

}  // namespace Root
