// ROOT_PlayerProfile: the files of the saves, and when they are written.
#include <algorithm>

#include "engine/base/Log.h"
#include "engine/storage/FileWriter.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/flow/ROOT_GameInitializer.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/SlotJsonConverter.h"

namespace Root {

namespace fs = std::filesystem;
using engine::FileWriter;
using engine::Log;
using engine::Preferences;

namespace {

bool Exists(const fs::path& file) {
    std::error_code error;
    return fs::exists(file, error);
}

}  // namespace

fs::path ROOT_PlayerProfile::SaveDirectoryPath() {
    return engine::Folders::Persistent() / "GameSaves";
}

void ROOT_PlayerProfile::ChangePlayerPrefsSavePrefix(const std::string& prefix) {
    if (!prefix.empty()) currentPlayerPrefsSavePrefix = prefix;
}

void ROOT_PlayerProfile::ResetPlayerPrefsSavePrefix() {
    currentPlayerPrefsSavePrefix = PLAYER_PREFS_SAVE_PREFIX();
}

fs::path ROOT_PlayerProfile::SaveFilePath(const std::string& profileName) const {
    return SaveDirectoryPath() / (engine::FileNameFor(currentPlayerPrefsSavePrefix) + "_" +
                                  engine::FileNameFor(profileName) + SAVE_FILE_EXTENSION);
}

std::vector<fs::path> ROOT_PlayerProfile::FindSaves() const {
    const std::string start = engine::FileNameFor(currentPlayerPrefsSavePrefix) + "_";
    std::vector<std::pair<fs::file_time_type, fs::path>> found;
    std::error_code error;
    for (const fs::directory_entry& entry : fs::directory_iterator(SaveDirectoryPath(), error))
        if (entry.path().extension() == SAVE_FILE_EXTENSION && entry.path().filename().string().starts_with(start))
            found.emplace_back(entry.last_write_time(error), entry.path());
    std::ranges::sort(found, std::greater());
    std::vector<fs::path> files;
    for (auto& [time, file] : found) files.push_back(std::move(file));
    return files;
}

bool ROOT_PlayerProfile::FoundAnySaveFile() const {
    FileWriter::Finish();
    return !FindSaves().empty();
}

void ROOT_PlayerProfile::ReadSaves() {
    const bool arePlayersKnown = FoundAnySaveFile();
    engine::RemoveLeftovers(SaveDirectoryPath());
    for (const fs::path& file : FindSaves())
        if (AreThereAnyAvailableSlots()) ReadSave(file);
    const auto byName = [](const Slot& a, const Slot& b) { return a && (!b || a->playerName < b->playerName); };
    std::ranges::sort(slots, byName);
    if (ProfilesCount() == 0) CreateProfileOnEmptySlot();
    if (arePlayersKnown) FirstLaunchFinished();
}

void ROOT_PlayerProfile::ReadSave(const fs::path& file) {
    const std::optional<std::string> text = engine::ReadFile(file);
    if (!text) return Log::Error("the save {} can't be opened", file.string());
    const Slot slot = DeserializeSlot(*text);
    if (!slot) return Log::Error("a save can't be read; it is kept as {}", engine::SetAside(file).string());
    if (FindPlace(slot->playerName) >= 0)
        return Log::Warning("an older save of {} is kept as {}", slot->playerName, engine::SetAside(file).string());

    slot->UpdateData();
    *std::ranges::find(slots, nullptr) = slot;
    if (const fs::path own = SaveFilePath(slot->playerName); own != file) {
        KeepStrangersSave(slot->playerName);
        std::error_code error;
        fs::rename(file, own, error);
    }
}

ROOT_PlayerProfile::Slot ROOT_PlayerProfile::DeserializeSlot(const std::string& text) const {
    try {
        Slot slot = std::make_shared<ROOT_Slot>(SlotJsonConverter::Deserialize<ROOT_Slot>(text));
        if (!slot->playerName.empty()) return slot;
        throw std::runtime_error("playerName: it is empty");
    } catch (const std::exception& mistake) {
        Report::CodeError("Save couldn't be deserialized! Try to reset PlayerPrefs!\n{0}", mistake.what());
        return nullptr;
    }
}

/// Before there were files, players were kept in the preferences.
void ROOT_PlayerProfile::TakeOverOldSlots() const {
    for (int i = 0; i < MAX_SLOTS_NUMBER; ++i) {
        const std::string key = currentPlayerPrefsSavePrefix + std::to_string(i);
        const std::string text = Preferences::GetText(key);
        if (text.empty()) continue;
        const Slot slot = DeserializeSlot(text);
        const fs::path file = slot ? SaveFilePath(slot->playerName) : SaveDirectoryPath() / (key + ".broken");
        if (!slot) Log::Error("an old save can't be read; it is kept as {}", file.string());
        if (Exists(file) || engine::WriteFile(file, slot ? slot->Serialize() : text)) Preferences::Delete(key);
    }
    Preferences::SaveLater();
}

/// A new name may have a file already: that of a fifth player, or of another device.
void ROOT_PlayerProfile::KeepStrangersSave(const std::string& profileName) const {
    FileWriter::Finish();
    const fs::path file = SaveFilePath(profileName);
    if (Exists(file))
        Log::Warning("another save of {} is kept as {}", profileName, engine::SetAside(file).string());
}

void ROOT_PlayerProfile::MoveSave(const std::string& oldName, const std::string& newName) {
    KeepStrangersSave(newName);
    FileWriter::Forget(SaveFilePath(oldName));
    std::error_code error;
    fs::rename(SaveFilePath(oldName), SaveFilePath(newName), error);  // there is none before the first save
    if (currentProfileName == oldName) currentProfileName = newName;
    ForcedSave();
}

void ROOT_PlayerProfile::DeleteSave(const std::string& profileName) const {
    FileWriter::Forget(SaveFilePath(profileName));
    std::error_code error;
    fs::remove(SaveFilePath(profileName), error);
    if (error) Log::Error("the save of {} can't be deleted: {}", profileName, error.message());
}

void ROOT_PlayerProfile::Save(bool cleanFirst, bool debugSave) {
    if (IsMultiplayer()) return;
    if (saveWait.IsRunning() && !debugSave) {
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
    InternalSave(std::exchange(clearPrefsBeforeSave, false) || cleanFirst);
}

void ROOT_PlayerProfile::StartSaveWait(bool debugSave) {
    if (ROOT_GameInitializer* const host = Managers::GameInitializer())
        host->Start(SaveCoroutine(debugSave), saveWait);
}

Routine ROOT_PlayerProfile::SaveCoroutine(bool debugSave) {
    co_await RealSeconds(SAVE_TIME_STEP);
    saveWait = {};
    const bool isWanted = std::exchange(saveAfterWait, false);
    const bool cleanFirst = std::exchange(clearPrefsBeforeSave, false);
    if (isWanted) Save(cleanFirst, debugSave);
}

void ROOT_PlayerProfile::InternalSave(bool clearFirst) {
    if (clearFirst) ClearPrefs();
    if (std::ranges::find(slots, currentSinglePlayerSlot) != slots.end()) {
        const auto json = std::make_shared<const engine::Json>(currentSinglePlayerSlot->ToJson());
        FileWriter::Write(SaveFilePath(currentSinglePlayerSlot->playerName),
                          [json] { return SlotJsonConverter::ToText(*json); });
    }
    Preferences::SetText(CONSTANTS::LAST_SELECTED_PROFILE_KEY, currentProfileName);
    Preferences::SaveLater();
}

void ROOT_PlayerProfile::ClearPrefs() {
    ROOT_EventManager* const events = Managers::EventManager();
    if (events) events->OnPrePrefsCleared();
    const bool isAccepted = CONSTANTS::PRIVACY_POLICY_ACCEPTED();
    Preferences::DeleteAll();
    CONSTANTS::SET_PRIVACY_POLICY_ACCEPTED(isAccepted);
    if (events) events->OnPostPrefsCleared();
}

}  // namespace Root
