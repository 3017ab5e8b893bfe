#include "engine/data/ContentFolders.h"

#include <algorithm>

namespace engine {
namespace {

std::vector<std::filesystem::path>& Folders() {
    static auto* folders = new std::vector<std::filesystem::path>;  // bundles may close after everything else
    return *folders;
}

int edition = 0;

}  // namespace

const std::vector<std::filesystem::path>& ContentFolders::All() {
    return Folders();
}

int ContentFolders::Edition() {
    return edition;
}

void ContentFolders::AddFirst(const std::filesystem::path& folder) {
    Folders().insert(Folders().begin(), folder);
    ++edition;
}

void ContentFolders::AddLast(const std::filesystem::path& folder) {
    Folders().push_back(folder);
    ++edition;
}

void ContentFolders::Remove(const std::filesystem::path& folder) {
    const auto found = std::ranges::find(Folders(), folder);
    if (found != Folders().end()) Folders().erase(found);
}

void ContentFolders::Clear() {
    Folders().clear();
}

}  // namespace engine
