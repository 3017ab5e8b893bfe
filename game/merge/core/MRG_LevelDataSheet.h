#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>

#include "game/data/sheets/BoardLevelDataSheet.h"

namespace Merge {

/// What lies on a cell, and what holds it down: "wood2" is free, "wood2(3)" chained until it got energy of 3, and
/// "wood2(Rock)" lies under a rock.
struct MergeLevelDataSheetObjectData : Root::BoardPieceData {
    static constexpr const char* ROCK_PARAMETER = "Rock";

    explicit MergeLevelDataSheetObjectData(std::string name, int lockLevel = 0, bool isRocked = false)
        : BoardPieceData(std::move(name)), lockLevel(lockLevel), isRocked(isRocked) {}
    std::string ToString() const override;

    int lockLevel;
    bool isRocked;
};

/// A level's board. Its size stands among the level's settings.
class MRG_LevelDataSheet : public Root::BoardLevelDataSheet {
public:
    explicit MRG_LevelDataSheet(std::shared_ptr<const Root::ROOT_LevelSettings> settings)
        : settings(std::move(settings)) {}

protected:
    void SetLevelDataObject() override { MakeBoard(settings.get()); }
    bool TryParseLevelObjectData(std::string_view data,
                                 std::shared_ptr<Root::BoardPieceData>& boardPieceData) override;

private:
    std::shared_ptr<const Root::ROOT_LevelSettings> settings;
};

}  // namespace Merge
