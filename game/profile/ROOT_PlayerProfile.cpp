// ROOT_PlayerProfile: the players, their slots, and who of them plays.
#include "game/profile/ROOT_PlayerProfile.h"

#include <algorithm>

#include "engine/storage/FileWriter.h"
#include "engine/storage/Preferences.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/meta/players/ROOT_ChangeProfilePopup.h"
#include "game/meta/title/ROOT_MainMenu.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"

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
    if (!IsPlayerProfileInitialized) TheProfile() = std::move(profile);
}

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
    firstLaunch = Preferences::GetInt(CONSTANTS::FIRST_LAUNCH_KEY, 1) == 1;
    co_return;
}

int ROOT_PlayerProfile::ProfilesCount() const {
    return static_cast<int>(std::ranges::count_if(slots, [](const Slot& slot) { return slot != nullptr; }));
}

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

void ROOT_PlayerProfile::SelectProfile(const std::string& profileName) {
    std::pair<int, Slot> place;
    if (!TryGetProfileSlotByName(profileName, place)) return;
    if (saveAfterWait) ForcedSave();  // for who has played until now
    currentProfileName = profileName;
    if (!IsMultiplayer()) currentSinglePlayerSlot = place.second;
    PrepareSelectedSlot();
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnPlayerProfileSelected(CurrentName());
}

void ROOT_PlayerProfile::SelectLastProfile() {
    if (const Texts names = SlotsNames(); !names.empty()) SelectProfile(names.back());
}

void ROOT_PlayerProfile::PrepareSelectedSlot() {
    CurrentMapData.Reset();
    LoadAchievements();
    if (ROOT_TutorialManager* const tutorials = Managers::TutorialManager()) tutorials->ResetTutorials();
    if (ROOT_ResourcesManager* const resources = Managers::ResourcesManager())
        resources->ResetResourceManager(true);
    if (ROOT_InputManager* const input = Managers::InputManager()) input->HideInputBlocker();

    const OrderedMap<std::string, LevelData>& levels = SelectedSlot().levelsDatas;
    if (levels.IsEmpty()) return;
    currentLevel = levels.First().first;
    for (const auto& [id, data] : levels)
        if (data.RootData().unlocked && !data.RootData().completed) currentLevel = id;
}

const std::string& ROOT_PlayerProfile::CurrentName() {
    return SelectedSlot().playerName;
}

void ROOT_PlayerProfile::SetCurrentName(const std::string& name, bool isChosen) {
    ROOT_Slot& slot = SelectedSlot();
    const bool isNew = name != slot.playerName;
    if (name.empty() || (isNew && FindPlace(name) >= 0)) return;  // a name belongs to one player
    slot.SetNamed(isChosen);
    if (!isNew) return;
    const std::string oldName = std::exchange(slot.playerName, name);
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
    slots[static_cast<std::size_t>(place)] = nullptr;
    if (!files.Delete(profileName)) saveTroubles.Tell("error_save_kept");
    ROOT_UIManager* const ui = Managers::UIManager();
    if (ProfilesCount() > 0 || !ui) return;
    if (ROOT_ChangeProfilePopup* popup = nullptr; ui->TryGetUIElement(popup)) popup->Close();
    if (ROOT_MainMenu* menu = nullptr; ui->TryGetUIElement(menu)) menu->OpenProfileCreationPopup(true);
}

void ROOT_PlayerProfile::FirstLaunchFinished() {
    firstLaunch = false;
    Preferences::SetInt(CONSTANTS::FIRST_LAUNCH_KEY, 0);
}

}  // namespace Root
