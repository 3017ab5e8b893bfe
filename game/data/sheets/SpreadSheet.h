#pragma once

#include <memory>
#include <string>

#include "engine/scene/Routine.h"
#include "game/Forward.h"

namespace Root {

class SheetDataRequest;

/// A document: tables that belong together and are loaded together. Held by a std::shared_ptr, it stays until its
/// loading has ended, even if another one has taken its place meanwhile.
class SpreadSheet : public std::enable_shared_from_this<SpreadSheet> {
public:
    SpreadSheet() = default;
    explicit SpreadSheet(std::string spreadsheetId) : spreadsheetId(std::move(spreadsheetId)) {}
    virtual ~SpreadSheet() = default;

    std::string spreadsheetId;
    bool IsLoaded = false;  ///< also when some of its tables couldn't be

    virtual std::string Name() const = 0;
    Routine Load();

protected:
    /// Asks for all tables, waits for them and then reads them, each reported on its own.
    virtual Routine LoadSheets() = 0;
    SheetDataRequest GetSheet(const std::string& sheetName) const;
};

}  // namespace Root
