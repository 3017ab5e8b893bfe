/*
 * Opens an archive as a content folder. A thread of its own unpacks it into the cache, unless a
 * whole copy is there already, and hands back a folder or a mistake. The folder joins the others
 * when IsDone or IsOpen is next asked, so somebody must ask. Bundles of the same file and sum
 * share one state, and the folder leaves again with the last of them.
 */
#include "engine/data/Bundle.h"

#include <atomic>
#include <chrono>
#include <future>
#include <map>

#include <fmt/format.h>
#include <unistd.h>

#include "engine/base/Log.h"
#include "engine/data/ContentFolders.h"
#include "engine/draw/Screen.h"
#include "engine/storage/Archive.h"
#include "engine/storage/Folders.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

struct Unpacked {
    fs::path folder;  ///< empty when something was wrong
    std::string mistake;
};

/// Nothing has opened them for so long that there is a newer version, or no such bundle any more.
void RemoveOld(const fs::path& folder) {
    // Unpack renews the folder's time at each opening, so it tells the last use.
    const auto limit = fs::file_time_type::clock::now() - std::chrono::days(60);
    std::error_code error;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder, error))
        if (entry.last_write_time(error) < limit) fs::remove_all(entry, error);
}

/// Beside its place first, so that whatever happens meanwhile leaves nothing there or all of it.
void Fill(const fs::path& folder, const Archive& archive) {
    static std::atomic<int> count = 0;
    // Process and counter keep two writers apart, and the same parent folder lets a rename do the
    // move.
    fs::path beside = folder;
    beside += fmt::format(".{}-{}.new", getpid(), ++count);
    std::error_code error;
    try {
        archive.Unpack(beside);
        fs::remove_all(folder, error);  // what isn't whole
        fs::rename(beside, folder, error);
    } catch (...) {
        fs::remove_all(beside, error);
        throw;
    }
    // The rename fails if another process put its copy there in between; that one serves as well
    // if it is whole.
    if (!error) return;
    fs::remove_all(beside, error);
    if (!archive.IsIn(folder))
        throw std::runtime_error(folder.string() + " can't be written");  // nor has another copy
}

Unpacked Unpack(const fs::path& file, const std::string& sum) {
    try {
        const Archive archive(file);
        if (!sum.empty() && archive.Sum() != sum) return {{}, "it is of another version"};
        // The sum in the name gives each version a folder of its own.
        const fs::path folder = Folders::Cache() / "bundles" / (file.stem().string() + "-" + archive.Sum());
        if (!archive.IsIn(folder)) {
            Fill(folder, archive);
            RemoveOld(folder.parent_path());
        }
        std::error_code none;
        fs::last_write_time(folder, fs::file_time_type::clock::now(), none);
        return {folder, ""};
    } catch (const std::exception& error) {
        return {{}, error.what()};
    }
}

}  // namespace

struct Bundle::State {
    // If the thread still runs, destroying its future after this waits for it.
    ~State() {
        if (!folder.empty()) ContentFolders::Remove(folder);
    }

    fs::path file;
    std::future<Unpacked> unpacking;
    fs::path folder;  ///< since it is open
};

Bundle Bundle::Open(const fs::path& file, std::string_view sum) {
    // Weak, so that this table keeps no bundle open.
    static std::map<std::string, std::weak_ptr<State>> known;
    std::weak_ptr<State>& same = known[fmt::format("{}|{}", file.string(), sum)];
    Bundle bundle;
    bundle.state = same.lock();
    // Shares one that is underway or open; one that failed or was given up is started anew.
    if (!bundle.IsDone() || bundle.IsOpen()) return bundle;
    bundle.state = std::make_shared<State>();
    bundle.state->file = file;
    bundle.state->unpacking = std::async(std::launch::async, Unpack, file, std::string(sum));
    same = bundle.state;
    return bundle;
}

bool Bundle::IsVersion(const fs::path& file, std::string_view sum) {
    try {
        // Without a sum any existing file will do, and it isn't opened.
        return fs::exists(file) && (sum.empty() || Archive(file).Sum() == sum);
    } catch (const std::exception&) {
        return false;
    }
}

bool Bundle::IsDone() const {
    if (!state || !state->unpacking.valid()) return true;
    // Without a window nobody sees the wait, and each run is the same.
    const bool isReady =
        Screen::IsHidden() || state->unpacking.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    if (!isReady) return false;
    // Taking the result makes the future invalid, so the folder is added or the mistake logged
    // just once.
    const Unpacked unpacked = state->unpacking.get();
    state->folder = unpacked.folder;
    if (unpacked.folder.empty())
        Log::Error("{} can't be opened: {}", state->file.string(), unpacked.mistake);
    else
        ContentFolders::AddLast(unpacked.folder);
    return true;
}

bool Bundle::IsOpen() const {
    return IsDone() && state && !state->folder.empty();
}

}  // namespace engine
