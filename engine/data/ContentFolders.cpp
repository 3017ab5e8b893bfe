/*
 * Keeps one list of folders for the whole program, in the order of search, and a number that goes
 * up with each folder added.
 */
#include "engine/data/ContentFolders.h"

#include <algorithm>

namespace engine {
namespace {

std::vector<std::filesystem::path>& AllFolders() {
    static auto* folders = new std::vector<std::filesystem::path>;  // bundles may close after everything else
    return *folders;
}

int edition = 0;

}  // namespace

const std::vector<std::filesystem::path>& ContentFolders::All() {
    return AllFolders();
}

int ContentFolders::Edition() {
    return edition;
}

void ContentFolders::AddFirst(const std::filesystem::path& folder) {
    AllFolders().insert(AllFolders().begin(), folder);
    ++edition;
}

void ContentFolders::AddLast(const std::filesystem::path& folder) {
    AllFolders().push_back(folder);
    ++edition;
}

void ContentFolders::Remove(const std::filesystem::path& folder) {
    // Paths are compared as written, so "a/b" and "a/./b" differ. One that isn't listed is passed
    // over, and of two equal ones only the first goes.
    const auto found = std::ranges::find(AllFolders(), folder);
    if (found != AllFolders().end()) AllFolders().erase(found);
}

void ContentFolders::Clear() {
    AllFolders().clear();
}

}  // namespace engine
