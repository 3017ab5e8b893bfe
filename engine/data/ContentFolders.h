#pragma once

#include <filesystem>
#include <vector>

namespace engine {

/// Where Assets look for files: the folders that the game was started with, and behind them those that come and go
/// with bundles.
class ContentFolders {
public:
    /// The first one that has a file wins.
    static const std::vector<std::filesystem::path>& All();
    /// Changes with what is there to be found.
    static int Edition();
    static void AddFirst(const std::filesystem::path& folder);
    static void AddLast(const std::filesystem::path& folder);
    static void Remove(const std::filesystem::path& folder);
    static void Clear();
};

}  // namespace engine
