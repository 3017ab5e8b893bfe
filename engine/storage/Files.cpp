/*
 * Reads whole files and replaces them by way of a second file. WriteFile lets WriteAll fill a
 * `.new` file, renames it and then calls FlushFolder; the order matters, since the content must be
 * on the disk before the name leads to it. RemoveLeftovers looks for that same ending, so the two
 * have to change together.
 */
#include "engine/storage/Files.h"

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <chrono>
#include <cstring>
#include <fstream>

#include <fcntl.h>
#include <fmt/format.h>
#include <unistd.h>

#include "engine/base/Log.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

bool WriteAll(const fs::path& file, std::string_view content, bool isFlushed) {
    const int descriptor = open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (descriptor < 0) return false;
    while (!content.empty()) {
        const ssize_t written = write(descriptor, content.data(), content.size());
        // A signal came before anything was written, so the same bytes are tried again. A write
        // may also take only a part: of 10 bytes with 4 taken, the next round offers 6.
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) break;
        content.remove_prefix(static_cast<std::size_t>(written));
    }
    const bool isDone = content.empty() && (!isFlushed || fsync(descriptor) == 0);
    // close stands first so that it runs after a failure too, and its own error counts as one.
    return close(descriptor) == 0 && isDone;
}

/// Without this a crash of the machine could forget the renaming.
void FlushFolder(const fs::path& folder) {
    const int descriptor = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (descriptor < 0) return;
    fsync(descriptor);
    close(descriptor);
}

}  // namespace

std::optional<std::string> ReadFile(const fs::path& file) {
    std::error_code error;
    const std::uintmax_t size = fs::file_size(file, error);  // only a regular file has one
    if (error) return std::nullopt;
    std::string content(size, '\0');
    std::ifstream stream(file, std::ios::binary);
    // A file that became shorter since its size was asked fails here; one that grew is cut at the
    // old size. An empty file gives an empty string, not none.
    if (!stream.read(content.data(), static_cast<std::streamsize>(size))) return std::nullopt;
    return content;
}

bool WriteFile(const fs::path& file, std::string_view content, bool isFlushed) {
    static std::atomic<int> count = 0;  // two threads may write the same file
    std::error_code error;
    if (file.has_parent_path()) fs::create_directories(file.parent_path(), error);
    fs::path beside = file;
    // Gives names like `save.71-3.new`: the process number keeps programs apart, the counter
    // threads. In the same folder the renaming needn't cross to another disk.
    beside += fmt::format(".{}-{}.new", getpid(), ++count);

    if (WriteAll(beside, content, isFlushed)) {
        fs::rename(beside, file, error);
        if (!error) {
            if (isFlushed) FlushFolder(file.has_parent_path() ? file.parent_path() : ".");
            return true;
        }
    }
    // `error` speaks for the folder or the renaming; when it is empty, the reason is in errno from
    // WriteAll.
    const std::string why = error ? error.message() : std::strerror(errno);
    Log::Error("{} can't be written: {}", file.string(), why);
    fs::remove(beside, error);
    return false;
}

void RemoveLeftovers(const fs::path& folder) {
    std::error_code error;
    // With an error the iterator is at its end, so a missing folder means nothing to do.
    for (const fs::directory_entry& entry : fs::directory_iterator(folder, error)) {
        const auto age = fs::file_time_type::clock::now() - entry.last_write_time(error);
        if (entry.path().extension() == ".new" && age > std::chrono::minutes(1)) fs::remove(entry.path(), error);
    }
}

fs::path SetAside(const fs::path& file) {
    std::error_code error;
    fs::path aside;
    // Looks for a free name, because renaming would replace a file that is there: when
    // `save.broken1` exists, `save` becomes `save.broken2`.
    for (int i = 1; aside.empty() || fs::exists(aside, error); ++i) {
        aside = file;
        aside += fmt::format(".broken{}", i);
    }
    fs::rename(file, aside, error);
    if (!error) return aside;
    Log::Error("{} can't be set aside: {}", file.string(), error.message());
    return file;
}

}  // namespace engine
