/*
 * Builds an index of the story table, in row order, and answers questions about neighbours and
 * numbers from it. OfStory rebuilds it when another table is loaded, which also drops the genre
 * numbers. References to ids point into the index, so they shouldn't be kept across a change of
 * table.
 */
#include "game/profile/LevelOrder.h"

#include <algorithm>
#include <map>
#include <memory>

#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_MainManager.h"
#include "game/data/ROOT_StoryLevelsSheet.h"
#include "game/profile/Tables.h"

namespace Root {
namespace {

// Returned by reference where there is no level, so it has to outlive the calls.
const std::string none;

}  // namespace

const LevelOrder& LevelOrder::OfStory() {
    static LevelOrder order;
    static std::weak_ptr<const ROOT_StoryLevelsSheet> counted;  // keeps the identity, not the table
    const std::shared_ptr<ROOT_StoryLevelsSheet>& present = tables::StoryLevels();
    // Neither owner comes before the other only if both are the same, or both are empty. The weak
    // pointer keeps the control block, so a new table can't pass for the old one by lying at its
    // address.
    if (!counted.owner_before(present) && !present.owner_before(counted)) return order;

    counted = present;
    order = {};
    if (!present) return order;
    std::map<LevelTypeFlags, int> counts;
    for (const auto& [id, row] : present->Rows) {
        const LevelTypeFlags kind = KindOf(id);
        order.indices[id] = static_cast<int>(order.levels.size());
        // Each kind counts for itself: two story rows, a side row and a story row get 1, 2, 1 and
        // 3.
        order.levels.push_back({id, kind, ++counts[kind]});
    }
    return order;
}

LevelTypeFlags LevelOrder::KindOf(std::string_view levelId) {
    // Without an underscore rfind gives npos, and npos + 1 is 0, so the whole id is looked at.
    const std::string_view end = levelId.substr(levelId.rfind('_') + 1);
    if (engine::text::EqualIgnoringCase(end, "s")) return LevelTypeFlags::Side;
    if (engine::text::EqualIgnoringCase(end, "d")) return LevelTypeFlags::Debug;
    return LevelTypeFlags::Story;
}

const LevelOrder::Level* LevelOrder::Find(const std::string& levelId) const {
    const auto found = indices.find(levelId);
    return found == indices.end() ? nullptr : &levels[static_cast<std::size_t>(found->second)];
}

const std::string& LevelOrder::Offset(const std::string& levelId, int offset, LevelTypeFlags kinds) const {
    if (offset == 0) return none;
    const Level* const start = Find(levelId);
    // An unknown level starts at -1, just before the table: an offset of 1 leads to index 0, a
    // negative one to nothing.
    const std::ptrdiff_t from = start ? start - levels.data() : -1;
    // Goes in whole steps, whatever kinds lie between: from index 3 an offset of 2 looks at 5,
    // then 7.
    for (std::ptrdiff_t i = from + offset; i >= 0 && i < std::ssize(levels); i += offset)
        if (const Level& level = levels[static_cast<std::size_t>(i)]; level.kind & kinds) return level.id;
    return none;
}

int LevelOrder::Number(const std::string& levelId) const {
    if (levelId.empty()) return -1;
    const Level* const level = Find(levelId);
    // A level that the table doesn't have counts as the first.
    return level ? level->number : 1;
}

int LevelOrder::NumberInGenre(const std::string& levelId) const {
    if (levelId.empty()) return -1;
    const Level* const level = Find(levelId);
    if (!level) return 1;
    // Counted once for each table, with the genres as they are known at that moment.
    if (numbersInGenre.empty()) CountGenres();
    return numbersInGenre[static_cast<std::size_t>(level - levels.data())];
}

void LevelOrder::CountGenres() const {
    const ROOT_MainManager* const manager = Managers::MainManager();
    std::map<std::pair<LevelTypeFlags, std::string>, int> counts;
    // Runs parallel to levels, so that one index serves for both.
    for (const Level& level : levels)
        numbersInGenre.push_back(++counts[{level.kind, manager ? manager->GetLevelType(level.id, true) : ""}]);
}

const std::string& LevelOrder::ByNumber(int number, LevelTypeFlags kind) const {
    const auto found = std::ranges::find_if(
        levels, [=](const Level& level) { return level.number == number && level.kind == kind; });
    return found == levels.end() ? none : found->id;
}

const std::string& LevelOrder::Last(LevelTypeFlags kind) const {
    const auto found =
        std::find_if(levels.rbegin(), levels.rend(), [kind](const Level& level) { return level.kind == kind; });
    return found == levels.rend() ? none : found->id;
}

}  // namespace Root
