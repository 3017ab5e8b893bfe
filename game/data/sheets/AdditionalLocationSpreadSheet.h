#pragma once

#include "game/data/sheets/SpreadSheet.h"

namespace Root {

/// A further document of one place. The genre that has one says what is in it.
class AdditionalLocationSpreadSheet : public SpreadSheet {
public:
    AdditionalLocationSpreadSheet(std::string spreadsheetId, std::string location)
        : SpreadSheet(std::move(spreadsheetId)), location(std::move(location)) {}

    const std::string& Location() const { return location; }
    std::string Name() const override { return location; }

private:
    const std::string location;
};

}  // namespace Root
