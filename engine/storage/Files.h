#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The whole content; none when there is no such file or it can't be read.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

/// Writes beside the file, flushes and renames: whatever happens meanwhile leaves the old content or the new
/// one, never a part. Makes the folder. False, after a log line, when it failed. What can be made again needn't be
/// flushed: slow disks take long, and only a crash of the machine leaves a part of it.
[[nodiscard]] bool WriteFile(const std::filesystem::path& file, std::string_view content, bool isFlushed = true);

/// Removes what writers left behind that were killed in the middle. Where a second program may write, it leaves
/// what is less than a minute old.
void RemoveLeftovers(const std::filesystem::path& folder);

/// Sets a file that can't be used aside, under a name that says so, and answers the name that it has now.
std::filesystem::path SetAside(const std::filesystem::path& file);

}  // namespace engine
