/*
 * Holds the players' slots, knows which one is being played, and moves them to and from storage.
 * PreparePlayerProfile() reads the saves, and SelectProfile() then makes one slot current and
 * rebuilds what depends on it. Game data is reached through SelectedSlot(), which in a game for
 * two is a separate slot that is never written. Save() writes at once and starts a wait; requests
 * during that wait are merged into one write at its end, while ForcedSave() doesn't wait.
 */
#include "game/profile/ROOT_PlayerProfile.h"

#include <algorithm>

#include "engine/storage/FileWriter.h"
#include "engine/storage/Preferences.h"
#include "game/core/DebugReports.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IPlayerInventoryManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/profile/ActorNames.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/profile/SlotJsonConverter.h"

namespace Root {

using engine::Preferences;

bool Managers::IsPlayerProfileInitialized = false;

namespace {
std::unique_ptr<ROOT_PlayerProfile>& TheProfile() {
    static std::unique_ptr<ROOT_PlayerProfile> profile;
    return profile;
}
}  // namespace

Ref<ROOT_PlayerProfile> Managers::PlayerProfile() {
    return TheProfile().get();
}

void Managers::SetPlayerProfile(std::unique_ptr<ROOT_PlayerProfile> profile) {
    // Once the flag is set, a profile handed over here is not taken and is destroyed with the
    // parameter.
    if (!IsPlayerProfileInitialized) TheProfile() = std::move(profile);
}

// The first slot is a placeholder that keeps SelectedSlot() from dereferencing null before a
// profile is selected. It is not among slots, so InternalSave() doesn't write it.
ROOT_PlayerProfile::ROOT_PlayerProfile() : currentSinglePlayerSlot(std::make_shared<ROOT_Slot>()) {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    if (story && !story->Levels().empty() && IsLevelStory(story->FirstLevelName()))
        currentLevel = story->FirstLevelName();
}

ROOT_PlayerProfile::~ROOT_PlayerProfile() {
    saveWait.Stop();
    engine::FileWriter::Finish();
}

Routine ROOT_PlayerProfile::PreparePlayerProfile() {
    ResetPlayerPrefsSavePrefix();
    ReadSaves();
    // Has to come after ReadSaves(), which sets the key to 0 when it finds players. With no key at
    // all the default of 1 makes this a first launch.
    firstLaunch = Preferences::GetInt(CONSTANTS::FIRST_LAUNCH_KEY, 1) == 1;
    co_return;
}

int ROOT_PlayerProfile::ProfilesCount() const {
    return static_cast<int>(std::ranges::count_if(slots, [](const Slot& slot) { return slot != nullptr; }));
}

// Empty places are skipped, so a position in the result is not a slot index: for A, none, B the
// name B is at 1 but its slot is at 2.
ROOT_PlayerProfile::Texts ROOT_PlayerProfile::SlotsNames() const {
    Texts names;
    for (const Slot& slot : slots)
        if (slot) names.push_back(slot->playerName);
    return names;
}

bool ROOT_PlayerProfile::HasNamedPlayers() const {
    return std::ranges::any_of(slots, [](const Slot& slot) { return slot && slot->IsNamed(); });
}

ROOT_PlayerProfile::Texts ROOT_PlayerProfile::SlotsCharacterIDs() const {
    Texts ids;
    for (const Slot& slot : slots)
        if (slot) ids.push_back(slot->characterId);
    return ids;
}

int ROOT_PlayerProfile::FindPlace(const std::string& profileName) const {
    if (profileName.empty()) return -1;
    const auto found =
        std::ranges::find_if(slots, [&](const Slot& slot) { return slot && slot->playerName == profileName; });
    return found == slots.end() ? -1 : static_cast<int>(found - slots.begin());
}

bool ROOT_PlayerProfile::TryGetProfileSlotByName(const std::string& profileName,
                                                 std::pair<int, Slot>& place) const {
    // An unknown name gives -1, which the lookup by index turns into a null slot and false.
    place = {FindPlace(profileName), nullptr};
    return TryGetProfileSlotByIndex(place.first, place.second);
}

bool ROOT_PlayerProfile::TryGetProfileSlotByIndex(int index, Slot& slot) const {
    slot = index >= 0 && index < MAX_SLOTS_NUMBER ? slots[static_cast<std::size_t>(index)] : nullptr;
    return slot != nullptr;
}

bool ROOT_PlayerProfile::IsMultiplayer() const {
    return IsGameForTwo();
}

ROOT_Slot& ROOT_PlayerProfile::SelectedSlot() {
    if (!IsMultiplayer()) return *currentSinglePlayerSlot;
    InitMultiplayerSlot();
    return *currentMultiplayerSlot;
}

// An unknown name changes nothing. The order matters: InternalSave() writes whichever slot is
// current, so a postponed save has to go out before the pointer moves, and listeners hear of the
// switch only when the dependent state is ready.
void ROOT_PlayerProfile::SelectProfile(const std::string& profileName) {
    std::pair<int, Slot> place;
    if (!TryGetProfileSlotByName(profileName, place)) return;
    if (saveAfterWait) ForcedSave();  // for who has played until now
    currentProfileName = profileName;
    if (!IsMultiplayer()) currentSinglePlayerSlot = place.second;
    PrepareSelectedSlot();
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnPlayerProfileSelected(CurrentName());
}

// The last in the order of slots, which after ReadSaves() is the last by name and not the one
// played most recently.
void ROOT_PlayerProfile::SelectLastProfile() {
    if (const Texts names = SlotsNames(); !names.empty()) SelectProfile(names.back());
}

void ROOT_PlayerProfile::PrepareSelectedSlot() {
    CurrentMapData.Reset();
    News = {};
    LoadAchievements();
    if (ROOT_ResourcesManager* const resources = Managers::ResourcesManager())
        resources->ResetResourceManager(true);
    FindCurrentLevel();
}

const std::string& ROOT_PlayerProfile::CurrentName() {
    return SelectedSlot().playerName;
}

void ROOT_PlayerProfile::SetCurrentName(const std::string& name, bool isChosen) {
    ROOT_Slot& slot = SelectedSlot();
    const bool isNew = name != slot.playerName;
    if (name.empty() || (isNew && FindPlace(name) >= 0)) return;  // a name belongs to one player
    // Also done when the name stays the same, so that a player can confirm the name they already
    // have.
    slot.SetNamed(isChosen);
    if (!isNew) return;
    const std::string oldName = std::exchange(slot.playerName, name);
    // The slot already bears the new name here. If it still isn't found, the slot is not one of
    // slots, such as the one for two players, and has no file to rename.
    if (FindPlace(name) < 0) return;
    files.Rename(oldName, name);
    if (currentProfileName == oldName) currentProfileName = name;
    ForcedSave();
}

bool ROOT_PlayerProfile::IsCurrentNamed() {
    return SelectedSlot().IsNamed();
}

std::string ROOT_PlayerProfile::GetLastSelectedProfileName() const {
    return Preferences::GetText(CONSTANTS::LAST_SELECTED_PROFILE_KEY);
}

// Does nothing when all places are taken. The new profile is neither selected nor saved here.
void ROOT_PlayerProfile::CreateProfileOnEmptySlot(const std::string& profileName) {
    const auto free = std::ranges::find(slots, nullptr);
    if (free == slots.end()) return;
    *free = std::make_shared<ROOT_Slot>(profileName);
    (*free)->SetNamed(!profileName.empty());
    (*free)->musicVolume = CONSTANTS::DEFAULT_MUSIC_VOLUME();
    (*free)->soundVolume = CONSTANTS::DEFAULT_SOUND_VOLUME();
    files.KeepStrangersFile((*free)->playerName);
}

void ROOT_PlayerProfile::DeleteProfile(const std::string& profileName) {
    const int place = FindPlace(profileName);
    if (place < 0) return;
    // If this was the current slot, currentSinglePlayerSlot keeps it alive, but InternalSave() no
    // longer finds it among slots and so doesn't write its file again.
    slots[static_cast<std::size_t>(place)] = nullptr;
    if (!files.Delete(profileName)) saveTroubles.Tell("error_save_kept");
}

void ROOT_PlayerProfile::FirstLaunchFinished() {
    firstLaunch = false;
    Preferences::SetInt(CONSTANTS::FIRST_LAUNCH_KEY, 0);
}

// A game for two

void ROOT_PlayerProfile::InitMultiplayerSlot() {
    if (currentMultiplayerSlot) return;
    currentMultiplayerSlot = std::make_shared<ROOT_Slot>("multiplayer");
    currentMultiplayerSlot->characterId = ActorNames::DEFAULT_CHARACTER_ID;
    currentMultiplayerSlot->showTutorials = false;
    currentMultiplayerSlot->isIntroWatched = CONSTANTS::CUTSCENE_WATCHED;
    currentMultiplayerSlot->isOutroWatched = CONSTANTS::CUTSCENE_WATCHED;
}

void ROOT_PlayerProfile::PrepareMultiplayerSlot() {
    // The setters write to SelectedSlot(), so this method must run while IsMultiplayer() holds;
    // otherwise it would turn off the tutorials of the player's own slot.
    SetShowTutorials(false);
    SetMusicVolume(OwnersSlot().musicVolume);  // what is heard goes on
    SetSoundVolume(OwnersSlot().soundVolume);
    // The levels bring resources, so these have to be there first.
    if (ROOT_ResourcesManager* const resources = Managers::ResourcesManager())
        resources->ResetResourceManager(true);
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    DebugReports* const debug = Managers::Reports();
    if (debug && story && !story->Levels().empty())
        debug->TryCompleteLevels(story->LastLevel().ID(), true, LevelTypeFlags::All);
    GainAllItems();
}

// Earns one of each item that the genres' inventories list by tag. An item that comes up under two
// tags is earned twice.
void ROOT_PlayerProfile::GainAllItems() {
    ROOT_ResourcesManager* const resources = Managers::ResourcesManager();
    if (!resources) return;
    for (const MechanicsEnum genre : MechanicsConnector::AvailableMechanicsKeys()) {
        const Mechanics::IPlayerInventoryManager* const inventory =
            MechanicsConnector::GetMechanicsModel(genre)->PlayerInventoryManager;
        if (!inventory) continue;
        for (const std::string& tag : inventory->TabKeys()) {
            std::vector<Resource> items;
            resources->TryGetResourcesByTag(tag, items);
            for (const Resource& item : items) resources->EarnResource(item.name, 1);
        }
    }
}

// Saving

void ROOT_PlayerProfile::ChangePlayerPrefsSavePrefix(const std::string& prefix) {
    if (!prefix.empty()) files.SetPrefix(prefix);
}

void ROOT_PlayerProfile::SwitchSaves(const std::string& prefix) {
    // Comes first so that the current player is written under the old prefix, before the files and
    // slots are exchanged.
    ForcedSave();
    ResetPlayerPrefsSavePrefix();
    ChangePlayerPrefsSavePrefix(prefix);
    slots = {};
    ReadSaves();
    const std::string last = GetLastSelectedProfileName();
    // The remembered name may belong to the other set of saves, in which case the last player by
    // name is taken.
    FindPlace(last) < 0 ? SelectLastProfile() : SelectProfile(last);
}

void ROOT_PlayerProfile::ReadSaves() {
    bool isAnyBroken = false;
    const SaveFiles::ReadSlot read = [&](const std::string& text) {
        Slot slot = DeserializeSlot(text);
        // One unreadable save is enough, and the player is told once after all have been read.
        isAnyBroken |= !slot;
        return slot;
    };
    files.TakeOverOldSlots(MAX_SLOTS_NUMBER, read);
    const bool arePlayersKnown = FoundAnySaveFile();
    std::ranges::copy(files.ReadAll(MAX_SLOTS_NUMBER, read), slots.begin());
    // Players are sorted by name with empty places behind them: none, Mia, Ben becomes Ben, Mia,
    // none. Two empty places compare as false both ways, as a sort needs.
    const auto byName = [](const Slot& a, const Slot& b) { return a && (!b || a->playerName < b->playerName); };
    std::ranges::sort(slots, byName);
    if (ProfilesCount() == 0) CreateProfileOnEmptySlot();
    if (arePlayersKnown) FirstLaunchFinished();
    if (isAnyBroken) saveTroubles.Tell("error_save_broken");
}

ROOT_PlayerProfile::Slot ROOT_PlayerProfile::DeserializeSlot(const std::string& text) const {
    try {
        Slot slot = std::make_shared<ROOT_Slot>(SlotJsonConverter::Deserialize<ROOT_Slot>(text));
        // Players are found by name and FindPlace() never matches an empty one, so such a save is
        // treated as broken.
        if (slot->playerName.empty()) throw std::runtime_error("playerName: it is empty");
        slot->UpdateData();
        return slot;
    } catch (const std::exception& mistake) {
        Report::CodeError("Save couldn't be deserialized! Try to reset PlayerPrefs!\n{0}", mistake.what());
        return nullptr;
    }
}

void ROOT_PlayerProfile::Save(bool cleanFirst, bool debugSave) {
    if (IsMultiplayer()) return;
    // While a Together lives or a wait runs, the request is only noted. A debug save gets past the
    // wait but not past a Together. A wish to clean is kept until the write, even if later
    // requests don't repeat it.
    if (changesTogether > 0 || (saveWait.IsRunning() && !debugSave)) {
        saveAfterWait = true;
        clearPrefsBeforeSave |= cleanFirst;
        return;
    }
    InternalSave(cleanFirst);
    StartSaveWait(debugSave);
}

// Writes even while a Together lives. A running wait starts over, so the next ordinary save is
// held back for a full step from this write.
void ROOT_PlayerProfile::ForcedSave(bool cleanFirst) {
    if (IsMultiplayer()) return;
    if (saveWait.IsRunning()) {
        saveWait.Stop();
        StartSaveWait(false);
    }
    saveAfterWait = false;
    // The exchange stands first because || would skip it if cleanFirst were true, and the old wish
    // would then clean a later save too.
    InternalSave(std::exchange(clearPrefsBeforeSave, false) || cleanFirst);
    Component* const host = Managers::Host();
    // A running wait checks for failure at its end, so the watch is needed only without one.
    if (host && !saveWait.IsRunning() && !saveWatch.IsRunning()) host->Start(WatchSave(), saveWatch);
}

ROOT_PlayerProfile::Together::Together() : profile(Managers::PlayerProfile()) {
    if (profile) ++profile->changesTogether;
}

ROOT_PlayerProfile::Together::~Together() {
    // Only the outermost Together releases the save. If a wait is running, the noted request is
    // left for SaveCoroutine() to pick up.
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
    // This starts a wait, and SaveCoroutine() goes on trying for as long as writing fails.
    Save();
}

void ROOT_PlayerProfile::StartSaveWait(bool debugSave) {
    // Without a host no wait starts, so each Save() outside a Together writes at once.
    if (Component* const host = Managers::Host()) host->Start(SaveCoroutine(debugSave), saveWait);
}

Routine ROOT_PlayerProfile::SaveCoroutine(bool debugSave) {
    co_await RealSeconds(SAVE_TIME_STEP);
    // Cleared before Save() is called below, which would otherwise take this wait for a running
    // one and only note the request again.
    saveWait = {};
    const bool hasFailed = engine::FileWriter::HasFailed();
    if (hasFailed) saveTroubles.Tell("error_save");
    // A failed write counts as a new request, so it is repeated after each wait until it succeeds.
    const bool isWanted = std::exchange(saveAfterWait, false) || hasFailed;
    const bool cleanFirst = std::exchange(clearPrefsBeforeSave, false);
    if (isWanted) Save(cleanFirst, debugSave);
}

void ROOT_PlayerProfile::InternalSave(bool clearFirst) {
    // Clearing has to come first, since it would also delete the last selected name that is set
    // below.
    if (clearFirst) ClearPrefs();
    if (std::ranges::find(slots, currentSinglePlayerSlot) != slots.end()) files.Write(*currentSinglePlayerSlot);
    Preferences::SetText(CONSTANTS::LAST_SELECTED_PROFILE_KEY, currentProfileName);
    Preferences::SaveLater();
}

void ROOT_PlayerProfile::ClearPrefs() {
    ROOT_EventManager* const events = Managers::EventManager();
    if (events) events->OnPrePrefsCleared();
    // DeleteAll() would take the player's consent with it, so it is read before and put back
    // before listeners hear that the clearing is over.
    const bool isAccepted = CONSTANTS::PRIVACY_POLICY_ACCEPTED();
    Preferences::DeleteAll();
    CONSTANTS::SET_PRIVACY_POLICY_ACCEPTED(isAccepted);
    if (events) events->OnPostPrefsCleared();
}

}  // namespace Root
