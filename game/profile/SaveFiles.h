#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Root {

class ROOT_Slot;

/// The files in which the players' slots are saved: one for each player, named after him.
///
/// Files come from anywhere: a restored backup or a cloud folder leaves a second one for the same player, and
/// somebody swaps two. So all of them are read before any is renamed, and none is thrown away: what is broken or
/// too much is set aside under a name that says so.
class SaveFiles {
public:
    using Slot = std::shared_ptr<ROOT_Slot>;
    /// None for a text that is no save.
    using ReadSlot = std::function<Slot(const std::string& text)>;

    static constexpr const char* SAVE_FILE_EXTENSION = ".sav";
    static std::filesystem::path Folder();

    /// What all names begin with; other files are somebody else's.
    void SetPrefix(const std::string& prefix) { start = prefix; }

    bool AreThereAny() const;
    /// The players who played last, as many as there is room for. Afterwards each has his own file.
    std::vector<Slot> ReadAll(std::size_t most, const ReadSlot& read) const;
    /// Takes over who was kept in the preferences, as in the game's first versions.
    void TakeOverOldSlots(int count, const ReadSlot& read) const;

    /// Beside the frame.
    void Write(const ROOT_Slot& slot) const;
    void Rename(const std::string& oldName, const std::string& newName) const;
    bool Delete(const std::string& playerName) const;  ///< false when the file stays
    /// Makes room for a new player: there may be a file of his name already, a fifth player's or a broken one.
    void KeepStrangersFile(const std::string& playerName) const;

private:
    struct Save {
        std::filesystem::path file;
        std::filesystem::file_time_type time;
        Slot slot;
    };

    std::filesystem::path FileOf(const std::string& playerName) const;
    /// The latest first.
    std::vector<Save> Find() const;
    void GiveEachHisName(const std::vector<const Save*>& saves) const;

    std::string start;
};

}  // namespace Root
