/*
 * Holds the root folders in function-local statics, each worked out on first use from the
 * environment or a fixed relative path. The getters return references to the same objects that the
 * setters overwrite, so a reference kept from earlier sees a later move. Two text checks stand
 * beside them: one turns typed text into a single file name, the other judges a relative path by
 * its parts without touching the disk.
 */
#include "engine/storage/Folders.h"

#include <algorithm>
#include <cstdlib>

#include <fmt/format.h>

#include "engine/base/Text.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

// A relative path in the variable is ignored. With the variable unset and HOME at /home/a,
// ".cache" gives /home/a/.cache/lantern-quay.
fs::path Default(const char* variable, const char* belowHome) {
    const char* const chosen = std::getenv(variable);
    if (chosen && *chosen == '/') return fs::path(chosen) / "lantern-quay";
    const char* const home = std::getenv("HOME");
    return (home && *home ? fs::path(home) / belowHome : fs::temp_directory_path()) / "lantern-quay";
}

fs::path& PersistentFolder() {
    static fs::path folder = Default("XDG_DATA_HOME", ".local/share");
    return folder;
}
fs::path& CacheFolder() {
    static fs::path folder = Default("XDG_CACHE_HOME", ".cache");
    return folder;
}
fs::path& ShippedFolder() {
    static fs::path folder = "content";
    return folder;
}

}  // namespace

const fs::path& Folders::Persistent() {
    return PersistentFolder();
}
const fs::path& Folders::Cache() {
    return CacheFolder();
}
const fs::path& Folders::Shipped() {
    return ShippedFolder();
}
void Folders::SetPersistent(fs::path folder) {
    PersistentFolder() = std::move(folder);
}
void Folders::SetCache(fs::path folder) {
    CacheFolder() = std::move(folder);
}
void Folders::SetShipped(fs::path folder) {
    ShippedFolder() = std::move(folder);
}

std::string FileNameFor(std::string_view text) {
    // The percent sign must be encoded too: a typed "%2F" becomes "%252F" and can't meet the "%2F"
    // that a slash gives.
    constexpr std::string_view forbidden = "/\\:*?\"<>|%";
    constexpr std::size_t longest = 200;  // file systems take 255 bytes, endings included
    std::string name;
    for (const char byte : text) {
        const auto code = static_cast<unsigned char>(byte);
        // Only a leading dot is encoded, so ".." becomes "%2E." and names no parent folder.
        const bool isPlain = code >= ' ' && code != 0x7F && forbidden.find(byte) == std::string_view::npos &&
                             !(byte == '.' && name.empty());
        name += isPlain ? std::string(1, byte) : fmt::format("%{:02X}", code);
    }
    // No typed text gives a lone percent sign, as a typed one becomes "%25".
    if (name.empty()) return "%";
    if (name.size() <= longest) return name;
    // The hash covers the whole encoded name, to tell apart long texts that begin alike.
    return fmt::format("{}%{:016x}", text::Valid(name.substr(0, longest - 20)), std::hash<std::string>()(name));
}

// Only whole parts count: "a..b" passes, while "a/../b" is refused although it would end up
// inside.
bool IsInside(std::string_view path) {
    return !path.starts_with('/') &&
           std::ranges::none_of(text::Split(path, '/'), [](std::string_view part) { return part == ".."; });
}

}  // namespace engine
