/*
 * Claims a folder through flock on a file named `lock` in it, and holds the claim as long as the
 * descriptor is open.
 */
#include "engine/storage/FolderLock.h"

#include <cerrno>

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace engine {

FolderLock::FolderLock(const std::filesystem::path& folder) {
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    descriptor = open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    // Only EWOULDBLOCK means that somebody else holds it; other failures count as ours.
    isOurs = descriptor < 0 || flock(descriptor, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

FolderLock::~FolderLock() {
    if (descriptor >= 0) close(descriptor);
}

}  // namespace engine
