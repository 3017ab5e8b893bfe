#pragma once

#include <filesystem>

namespace engine {

/// Keeps a folder for one program at a time: two copies of a game would undo each other's saves. However the
/// program ends, its lock ends with it.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    /// False while another program has the folder. Where there are no locks, everybody may write.
    bool IsOurs() const { return isOurs; }

private:
    int descriptor = -1;
    bool isOurs = true;
};

}  // namespace engine
