#pragma once

#include <string>

#include "game/data/sheets/SheetRows.h"

namespace Root {

/// One table of a document, made from its cells by SheetReader::TryLoad and only read from then on. Most tables
/// are a DictionaryBasedSheet or a ListBasedSheet.
///
/// Problems are reported with the table's name and the row. While the header is read they make the table useless;
/// later on the other rows still load.
class Sheet {
public:
    Sheet() = default;
    virtual ~Sheet() = default;
    Sheet(const Sheet&) = delete;  // columns know their table
    Sheet& operator=(const Sheet&) = delete;

    std::string SheetName;  ///< the document's name and the table's: "MainSpreadSheet/Locations"
    bool IsSheetValid = true;

    void MarkAsInvalid() { IsSheetValid = false; }
    void LogError(const std::string& text, const std::string& value = "");
    void LogWarning(const std::string& text, const std::string& value = "");

    // The steps of loading, in their order
    /// Sees all cells before any row is read.
    virtual void PreprocessCells(const SheetRows& rows) = 0;
    virtual void ParseCells(const SheetRows& rows) = 0;
    virtual void OnParsingCellsFinished() {}
    virtual void OnLoadingFinished() {}

protected:
    /// What messages name as their place.
    virtual std::string LogPrefix() const { return SheetName; }
};

}  // namespace Root
