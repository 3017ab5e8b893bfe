/*
 * Turns the text of a board's cell into a piece name with parameters, and has the board made from
 * the level's settings.
 */
#include "game/match3/core/M3_LevelDataSheet.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Text.h"

namespace Match3 {

bool BoardLayerPieceData::TryGetParam(const std::string& key, std::string& value) const {
    const std::string* const found = parameters.Find(key);
    // Overwrites value even when the key is missing, so a default that the caller put there is
    // lost.
    value = found ? *found : "";
    return found;
}

std::string BoardLayerPieceData::ToString() const {
    std::string all;
    for (const auto& [key, value] : parameters) all += (all.empty() ? "" : ", ") + key + "=" + value;
    return engine::Format("{0} with params: {1}", BoardPieceData::ToString(), all);
}

void M3_LevelDataSheet::SetLevelDataObject() {
    MakeBoard(settings.get());
}

bool M3_LevelDataSheet::TryParseLevelObjectData(std::string_view data,
                                                std::shared_ptr<Root::BoardPieceData>& boardPieceData) {
    // For "crate(stage=2,x)" this leaves "crate(stage=2,x": the name is "crate", and the loop then
    // stores stage as "2" and x as an empty string.
    std::string text(data);
    std::erase(text, ')');
    const std::size_t bracket = text.find('(');
    const std::string name = text.substr(0, bracket);
    OrderedMap<std::string, std::string> parameters;
    // The name counts as a parameter too, so a cell that sets pieceTypeId in its brackets is
    // reported as a repeat and keeps its name.
    parameters["pieceTypeId"] = name;

    // A view into text, which must therefore stay unchanged until the loop ends.
    std::string_view rest = bracket == std::string::npos ? "" : std::string_view(text).substr(bracket + 1);
    rest = rest.substr(0, rest.find('('));
    while (!rest.empty()) {
        const std::string_view item = rest.substr(0, rest.find(','));
        // Skips the item and its comma. The last item has no comma, so min keeps the step from
        // going past the end.
        rest.remove_prefix(std::min(item.size() + 1, rest.size()));
        const std::size_t equals = std::min(item.find('='), item.size());
        const std::string key(engine::text::Trim(item.substr(0, equals)));
        // The first value wins; a repeat is logged and skipped, and parsing goes on.
        if (parameters.Contains(key)) {
            LogError("The cell says this twice: " + key, text);
            continue;
        }
        parameters[key] = engine::text::Trim(item.substr(std::min(equals + 1, item.size())));
    }
    boardPieceData = std::make_shared<BoardLayerPieceData>(name, std::move(parameters));
    return true;
}

}  // namespace Match3
