#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace engine {

/// Where the application keeps its files. Each place can be moved by an option, so that a test or a second
/// player starts from an empty folder.
class Folders {
public:
    /// Saves and preferences. Kept.
    static const std::filesystem::path& Persistent();
    /// What can be made again, such as painted pictures and screenshots.
    static const std::filesystem::path& Cache();
    /// What is shipped with the application, to be read only.
    static const std::filesystem::path& Shipped();

    static void SetPersistent(std::filesystem::path folder);
    static void SetCache(std::filesystem::path folder);
    static void SetShipped(std::filesystem::path folder);
};

/// A file name for whatever a player typed. Ordinary names stay as they are; what could lead elsewhere, or
/// isn't allowed in a name, is encoded, so that two different texts never share a file.
std::string FileNameFor(std::string_view text);

/// A path that comes from a file may not leave the folder that it is meant for.
bool IsInside(std::string_view path);

}  // namespace engine
