#pragma once

#include <memory>
#include <string>
#include <utility>

#include "game/core/Report.h"
#include "game/data/sheets/SheetReader.h"

namespace Mechanics {

/// The tables of one level, from the document that has them for its whole place:
///
///     const LevelTables tables(documentId, levelId);
///     const Root::SheetDataRequest settings = tables.Ask("LevelSettings");
///     co_await settings;
///     if (tables.TryLoad(settings, levelSettingsSheet, levelName)) ...
///
/// One that can't be used is reported.
class LevelTables {
public:
    LevelTables(std::string documentId, std::string levelId)
        : documentId(std::move(documentId)), levelId(std::move(levelId)) {}

    /// It is loading already: all are asked for before the first wait.
    Root::SheetDataRequest Ask(const std::string& name) const;

    /// The rest is for the table's constructor.
    template <class Table, class... Arguments>
    bool TryLoad(const Root::SheetDataRequest& request, std::shared_ptr<Table>& table,
                 const Arguments&... arguments) const {
        const auto make = [&] { return std::make_shared<Table>(arguments...); };
        if (Root::SheetReader::TryLoad(request, make, table)) return true;
        Root::Report::SheetError(request.SpreadsheetName, "Could not be loaded!", levelId);
        return false;
    }

private:
    std::string documentId;
    std::string levelId;
};

}  // namespace Mechanics
