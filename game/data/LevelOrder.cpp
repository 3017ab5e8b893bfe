/*
 * Numbers the story's levels and finds neighbours, numbers and last levels among them. OfStory
 * builds the list in one pass over the table and builds it again when another table is loaded. The
 * ids returned by reference live in that list, so copy one that must outlast such a change.
 */
#include "game/data/LevelOrder.h"

#include <algorithm>
#include <map>
#include <memory>

#include "engine/base/Text.h"
#include "game/data/LevelIds.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"

namespace Root {
namespace {

// Lets the methods return an empty answer by reference.
const std::string none;

}  // namespace

const LevelOrder& LevelOrder::OfStory() {
    static LevelOrder order;
    static std::weak_ptr<const ROOT_StoryLevelsSheet> counted;  // keeps the identity, not the table
    const std::shared_ptr<ROOT_StoryLevelsSheet>& present = tables::StoryLevels();
    // Neither before the other means the same owner. The weak pointer keeps the control block, so
    // a new table is told apart even at the old address. Before any table is loaded both are empty
    // and so is the order.
    if (!counted.owner_before(present) && !present.owner_before(counted)) return order;

    counted = present;
    // Drops the numbers by genre too, so they are counted again for the new table.
    order = {};
    if (!present) return order;
    std::map<LevelTypeFlags, int> counts;
    for (const auto& [id, row] : present->Rows) {
        const int index = static_cast<int>(order.levels.Count());
        const LevelTypeFlags kind = KindOf(id);
        // Each kind has its own count: "1_1", "1_1_s", "1_2" get 1, 1, 2.
        order.levels[id] = {index, kind, ++counts[kind]};
    }
    return order;
}

LevelTypeFlags LevelOrder::KindOf(std::string_view levelId) {
    const std::string_view end = levelId.substr(levelId.rfind('_') + 1);
    if (engine::text::EqualIgnoringCase(end, "s")) return LevelTypeFlags::Side;
    if (engine::text::EqualIgnoringCase(end, "d")) return LevelTypeFlags::Debug;
    return LevelTypeFlags::Story;
}

const std::string& LevelOrder::Offset(std::string_view levelId, int offset, LevelTypeFlags kinds) const {
    const Level* const start = levels.Find(levelId);
    const int count = static_cast<int>(levels.Count());
    // Steps count all levels, not just the wanted kinds: from index 1 an offset of 2 tries 3, then
    // 5.
    for (int i = (start ? start->index : -1) + offset; i >= 0 && i < count; i += offset) {
        if (const auto& [id, level] = levels.begin()[i]; level.kind & kinds) return id;
        // An offset of 0 would stay on this level forever.
        if (offset == 0) break;
    }
    return none;
}

// An id that isn't in the table gets 1.
int LevelOrder::Number(std::string_view levelId) const {
    if (levelId.empty()) return -1;
    const Level* const level = levels.Find(levelId);
    return level ? level->number : 1;
}

int LevelOrder::NumberInGenre(std::string_view levelId) const {
    const Level* const level = levels.Find(levelId);
    if (!level) return Number(levelId);
    if (numbersInGenre.empty()) CountGenres();
    return numbersInGenre[static_cast<std::size_t>(level->index)];
}

// Pushes one number for each level in list order, because NumberInGenre reads the vector by index.
void LevelOrder::CountGenres() const {
    std::map<std::pair<LevelTypeFlags, std::string>, int> counts;
    for (const auto& [id, level] : levels) numbersInGenre.push_back(++counts[{level.kind, LevelIds::GenreOf(id)}]);
}

// Compares the kind for equality, so pass a single one; Offset takes a mask.
const std::string& LevelOrder::ByNumber(int number, LevelTypeFlags kind) const {
    const auto found = std::ranges::find_if(
        levels, [=](const auto& entry) { return entry.second.number == number && entry.second.kind == kind; });
    return found == levels.end() ? none : found->first;
}

const std::string& LevelOrder::Last(LevelTypeFlags kind) const {
    const std::string* last = &none;
    for (const auto& [id, level] : levels)
        if (level.kind == kind) last = &id;
    return *last;
}

}  // namespace Root
