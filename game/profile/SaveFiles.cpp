/*
 * Finds, reads, names and writes the players' files in one folder. At the start, ReadAll lists
 * them with the latest first, chooses one for each player, sets the others aside and corrects
 * wrong names. Saves go through FileWriter, so code that lists, moves or deletes files first
 * finishes or forgets what is still waiting there. The prefix is part of the names that are built
 * and searched for, so it has to be set before anything else is called.
 */
#include "game/profile/SaveFiles.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "engine/storage/FileWriter.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "game/profile/ROOT_Slot.h"
#include "game/profile/SlotJsonConverter.h"

namespace Root {

namespace fs = std::filesystem;
using engine::FileWriter;
using engine::Log;
using engine::Preferences;

namespace {

// With an error code nothing is thrown; a file whose state can't be found out counts as absent.
bool Exists(const fs::path& file) {
    std::error_code error;
    return fs::exists(file, error);
}

bool Move(const fs::path& from, const fs::path& to) {
    std::error_code error;
    fs::rename(from, to, error);
    if (error) Log::Error("{} can't be renamed: {}", from.string(), error.message());
    return !error;
}

}  // namespace

fs::path SaveFiles::Folder() {
    return engine::Folders::Persistent() / "GameSaves";
}

// Prefix "Slot" and player "Ann" give "Slot_Ann.sav", provided that FileNameFor leaves both as
// they are.
fs::path SaveFiles::FileOf(const std::string& playerName) const {
    return Folder() / (engine::FileNameFor(start) + "_" + engine::FileNameFor(playerName) + SAVE_FILE_EXTENSION);
}

std::vector<SaveFiles::Save> SaveFiles::Find() const {
    FileWriter::Finish();
    const std::string begin = engine::FileNameFor(start) + "_";
    std::vector<Save> saves;
    std::error_code error;
    // If the folder can't be opened, the iterator is at its end at once, and the result is empty.
    for (const fs::directory_entry& entry : fs::directory_iterator(Folder(), error))
        if (entry.path().extension() == SAVE_FILE_EXTENSION && entry.path().filename().string().starts_with(begin))
            saves.push_back({entry.path(), entry.last_write_time(error), nullptr});
    // Files with equal times are ordered by path, so the order doesn't depend on how the folder
    // was listed.
    std::ranges::sort(
        saves, [](const Save& a, const Save& b) { return std::tie(a.time, a.file) > std::tie(b.time, b.file); });
    return saves;
}

bool SaveFiles::AreThereAny() const {
    return !Find().empty();
}

std::vector<SaveFiles::Slot> SaveFiles::ReadAll(std::size_t most, const ReadSlot& read) const {
    engine::RemoveLeftovers(Folder());
    std::vector<Save> saves = Find();
    // Points into the vector above, which must not grow or be sorted from here on.
    engine::OrderedMap<std::string, const Save*> players;
    for (Save& save : saves) {
        const std::optional<std::string> text = engine::ReadFile(save.file);
        save.slot = read(text.value_or(""));
        if (!text) Log::Error("the save {} can't be opened", save.file.string());
        // Only a text that was read but not understood is set aside here; a file that can't be
        // opened is just logged.
        if (text && !save.slot)
            Log::Error("a save can't be read; it is kept as {}", engine::SetAside(save.file).string());
        if (!save.slot) continue;
        const std::string& name = save.slot->playerName;
        // The latest file comes first and is chosen, but one that already has the player's proper
        // name takes over even if it is older.
        if (!players.Contains(name) || save.file == FileOf(name)) players[name] = &save;
    }
    // Needs a loop of its own: the choice for a player can still change until the last file has
    // been read.
    for (const Save& save : saves) {
        if (save.slot && players.At(save.slot->playerName) != &save)
            Log::Warning("another save of {} is kept as {}", save.slot->playerName,
                         engine::SetAside(save.file).string());
    }

    std::vector<const Save*> misnamed;
    std::vector<Slot> slots;
    for (const auto& [name, save] : players) {
        // Players beyond the limit aren't returned, but their files still get the right names.
        if (slots.size() < most) slots.push_back(save->slot);
        if (save->file != FileOf(name)) misnamed.push_back(save);
    }
    GiveEachHisName(misnamed);
    return slots;
}

/// Two may have each other's name, so all let go of theirs first. If the game is killed in between, the next start
/// finds them under the names that they have then.
void SaveFiles::GiveEachHisName(const std::vector<const Save*>& saves) const {
    std::vector<std::pair<fs::path, std::string>> moved;
    for (const Save* const save : saves) {
        // No player's name is written like this.
        const std::string between =
            fmt::format("{}_%{}{}", engine::FileNameFor(start), moved.size(), SAVE_FILE_EXTENSION);
        // The name in between, such as "Slot_%0.sav", keeps the prefix and the extension that Find
        // looks for. A file that can't be moved stays where it is and is left out of the second
        // round.
        if (Move(save->file, Folder() / between)) moved.emplace_back(Folder() / between, save->slot->playerName);
    }
    for (const auto& [file, name] : moved) {
        // A rename can replace an existing file, so one that still has this name is set aside
        // first.
        KeepStrangersFile(name);
        Move(file, FileOf(name));
    }
}

void SaveFiles::TakeOverOldSlots(int count, const ReadSlot& read) const {
    for (int i = 0; i < count; ++i) {
        const std::string key = start + std::to_string(i);
        const std::string text = Preferences::GetText(key);
        if (text.empty()) continue;
        const Slot slot = read(text);
        // An unreadable text goes to a file like "Slot1.broken", whose extension keeps it out of
        // Find.
        const fs::path file = slot ? FileOf(slot->playerName) : Folder() / (key + ".broken");
        if (!slot) Log::Error("an old save can't be read; it is kept as {}", file.string());
        // The preference is deleted only when a file is there, so a failed write can be tried
        // again on a later call. A file that exists already is left as it is.
        if (Exists(file) || engine::WriteFile(file, slot ? slot->Serialize() : text)) Preferences::Delete(key);
    }
    Preferences::SaveLater();
}

void SaveFiles::Write(const ROOT_Slot& slot) const {
    // The slot is copied into JSON at once, so it may change or go away afterwards; only the
    // conversion to text is left to the writer.
    const auto json = std::make_shared<const engine::Json>(slot.ToJson());
    FileWriter::Write(FileOf(slot.playerName), [json] { return SlotJsonConverter::ToText(*json); });
}

void SaveFiles::Rename(const std::string& oldName, const std::string& newName) const {
    KeepStrangersFile(newName);
    // A write still waiting under the old name would bring that file back after the move.
    FileWriter::Forget(FileOf(oldName));
    if (Exists(FileOf(oldName))) Move(FileOf(oldName), FileOf(newName));  // there is none before the first save
}

bool SaveFiles::Delete(const std::string& playerName) const {
    // Comes before the removal, or a waiting write could create the file again.
    FileWriter::Forget(FileOf(playerName));
    std::error_code error;
    fs::remove(FileOf(playerName), error);
    // A file that didn't exist is no error, so deleting a player who was not saved yet returns
    // true.
    if (error) Log::Error("the save of {} can't be deleted: {}", playerName, error.message());
    return !error;
}

void SaveFiles::KeepStrangersFile(const std::string& playerName) const {
    FileWriter::Finish();
    const fs::path file = FileOf(playerName);
    if (Exists(file)) Log::Warning("another save of {} is kept as {}", playerName, engine::SetAside(file).string());
}

}  // namespace Root
