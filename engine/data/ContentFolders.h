#pragma once

#include <filesystem>
#include <vector>

namespace engine {

/// Where Assets look for files. Whoever adds one that holds more than the others goes through Assets, which
/// remember what wasn't there before.
class ContentFolders {
public:
    /// The latest comes first.
    static const std::vector<std::filesystem::path>& All();
    static void Add(const std::filesystem::path& folder);
    /// What was loaded from it stays.
    static void Remove(const std::filesystem::path& folder);
    static void Clear();
};

}  // namespace engine
