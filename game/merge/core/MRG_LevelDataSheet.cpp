/*
 * Splits the text of a board cell into a thing's name and what holds it down.
 */
#include "game/merge/core/MRG_LevelDataSheet.h"

#include "engine/base/Format.h"
#include "engine/base/Text.h"

namespace Merge {

std::string MergeLevelDataSheetObjectData::ToString() const {
    return engine::Format("name: {0}, lockLevel: {1}, isRocked: {2}", name, lockLevel, isRocked ? "True" : "False");
}

/// Of several brackets the last one counts.
bool MRG_LevelDataSheet::TryParseLevelObjectData(std::string_view data,
                                                 std::shared_ptr<Root::BoardPieceData>& boardPieceData) {
    // Without a bracket find gives npos, and the whole text is the name.
    const std::string name(data.substr(0, data.find('(')));
    const std::size_t bracket = data.rfind('(');
    std::string_view cover = bracket == std::string_view::npos ? "" : data.substr(bracket + 1);
    while (cover.ends_with(')')) cover.remove_suffix(1);
    // "wood2(Rock)" gives the cover "Rock", so isRocked is true and the lock level falls back to
    // 0. "wood2(3)" gives lock level 3 and no rock.
    const bool isRocked = cover == MergeLevelDataSheetObjectData::ROCK_PARAMETER;
    const auto lockLevel = static_cast<int>(engine::text::ToInteger(cover).value_or(0));
    boardPieceData = std::make_shared<MergeLevelDataSheetObjectData>(name, lockLevel, isRocked);
    // No text is refused: an empty one gives a piece with an empty name.
    return true;
}

}  // namespace Merge
