/*
 * Reads the levels of the characters that a player can be, one per row, and lists those of one
 * character by the experience they take.
 */
#include "game/match3/battle/M3_CharactersSheet.h"

#include <algorithm>

#include "engine/base/Format.h"

namespace Match3 {

std::vector<std::pair<std::string, std::uint32_t>> M3_CharactersSheet::GetSortedExperience(
    const std::string& characterId) const {
    std::vector<std::pair<std::string, std::uint32_t>> levels;
    // The underscore closes the name: "knight" takes "knight_2" but not "knights_1". Levels that
    // take the same experience keep the order of Rows.
    for (const auto& [id, level] : Rows)
        if (id.starts_with(characterId + "_")) levels.emplace_back(id, level.experience);
    std::ranges::stable_sort(levels, {}, &std::pair<std::string, std::uint32_t>::second);
    return levels;
}

std::pair<std::string, M3_CharactersSheetData> M3_CharactersSheet::ParseRow(const Root::SheetRowAccessor& row,
                                                                            bool& isValid) {
    M3_CharactersSheetData data;
    isValid = columns.TryRead(row, data);
    const std::optional<std::uint32_t> experience = row.At(experienceIx).UnsignedInt();
    if (!experience) LogRowColumnError(experienceIx.Name, "Was not able to parse value into int");
    data.experience = experience.value_or(0);
    const bool isNew = !Rows.Contains(data.id);
    if (!isNew)
        LogError(
            engine::Format("Row: {0}. Sheet already contains row with same combination of '#id + #Level'. That is "
                           "not allowed, #id + #Level should be unique.",
                           RowNumber));
    // Both checks only lower what TryRead has found, so a row needs readable columns, a number as
    // its experience and an id that Rows doesn't hold yet. Without a number the experience is 0
    // and the row is invalid.
    isValid &= experience && isNew;
    return {data.id, std::move(data)};
}

}  // namespace Match3
