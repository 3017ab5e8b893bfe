#include "engine/data/ContentFolders.h"

#include <algorithm>

namespace engine {
namespace {

std::vector<std::filesystem::path>& Folders() {
    static auto* folders = new std::vector<std::filesystem::path>;  // bundles may close after everything else
    return *folders;
}

}  // namespace

const std::vector<std::filesystem::path>& ContentFolders::All() {
    return Folders();
}

void ContentFolders::Add(const std::filesystem::path& folder) {
    Folders().insert(Folders().begin(), folder);
}

void ContentFolders::Remove(const std::filesystem::path& folder) {
    const auto found = std::ranges::find(Folders(), folder);
    if (found != Folders().end()) Folders().erase(found);
}

void ContentFolders::Clear() {
    Folders().clear();
}

}  // namespace engine
