#pragma once

#include <string>
#include <string_view>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"
#include "game/data/sheets/BoardLevelDataSheet.h"

namespace Root {
class ROOT_LevelSettings;
}

namespace Match3 {

/// What a cell of a board's table says: a kind of piece, and in brackets how it begins: "crate(stage=2)".
struct BoardLayerPieceData : Root::BoardPieceData {
    BoardLayerPieceData(std::string name, OrderedMap<std::string, std::string> parameters)
        : BoardPieceData(std::move(name)), parameters(std::move(parameters)) {}

    bool TryGetParam(const std::string& key, std::string& value) const;
    std::string ToString() const override;

private:
    OrderedMap<std::string, std::string> parameters;
};

/// A level's board. Its size stands among the level's settings.
class M3_LevelDataSheet : public Root::BoardLevelDataSheet {
public:
    explicit M3_LevelDataSheet(std::shared_ptr<const Root::ROOT_LevelSettings> settings)
        : settings(std::move(settings)) {}

protected:
    void SetLevelDataObject() override;
    bool TryParseLevelObjectData(std::string_view data,
                                 std::shared_ptr<Root::BoardPieceData>& boardPieceData) override;

private:
    std::shared_ptr<const Root::ROOT_LevelSettings> settings;
};

}  // namespace Match3
