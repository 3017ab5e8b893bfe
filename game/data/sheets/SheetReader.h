#pragma once

#include <concepts>
#include <memory>
#include <string>
#include <string_view>

#include "game/data/DataRequest.h"
#include "game/data/sheets/Sheet.h"

namespace Root {

/// The way from a table's file, Sheets/DOCUMENT/TABLE.json, to its typed table:
///
///     const SheetDataRequest request = SheetReader::GetSheet(documentId, "Locations", "MainSpreadSheet");
///     co_await request;
///     if (!SheetReader::TryLoad(request, locationsSheet)) ...
///
/// The file holds rows of texts, the column names first: {"values": [["#id", "#value"], ["tea", "3"]]}. Whatever
/// is wrong with it is reported, and the others load.
class SheetReader {
public:
    static constexpr const char* SHEETS_RESOURCE_PATH = "Sheets";
    /// What a table is reported as: "MainSpreadSheet/Locations".
    static std::string SheetName(const std::string& docName, const std::string& sheetName) {
        return docName + "/" + sheetName;
    }

    /// Asks for a table; it is loading already. Tables of one document are all asked for before the first wait.
    static SheetDataRequest GetSheet(const std::string& spreadSheetId, const std::string& sheetName,
                                     const std::string& spreadSheetName, bool useCustomApi = false,
                                     bool forceOffline = false);
    /// A whole document at once could only come from a service, and there is none.
    static std::shared_ptr<DataRequest> GetSpreadSheet(const std::string& spreadSheetId, bool useCustomApi = false);

    /// Makes and fills the table; none when it can't be used at all.
    template <class Table>
    static bool TryLoad(const SheetDataRequest& request, std::shared_ptr<Table>& table, bool onlyWarnings = false) {
        return TryLoad(request, std::make_shared<Table>, table, onlyWarnings);
    }
    /// For tables that are made with arguments: the constructor answers a std::shared_ptr.
    template <class Table, std::invocable Constructor>
    static bool TryLoad(const SheetDataRequest& request, Constructor constructor, std::shared_ptr<Table>& table,
                        bool onlyWarnings = false) {
        table = nullptr;
        return request.IsSuccess() &&
               TryLoad(request.Data(), request.SpreadsheetName, constructor, table, onlyWarnings);
    }
    template <class Table>
    static bool TryLoad(std::string_view jsonData, const std::string& spreadsheetName,
                        std::shared_ptr<Table>& table, bool onlyWarnings = false) {
        return TryLoad(jsonData, spreadsheetName, std::make_shared<Table>, table, onlyWarnings);
    }
    template <class Table, std::invocable Constructor>
    static bool TryLoad(std::string_view jsonData, const std::string& spreadsheetName, Constructor constructor,
                        std::shared_ptr<Table>& table, bool onlyWarnings = false) {
        table = nullptr;
        SheetRows rows;
        if (jsonData.empty() || !TryPrepareSheetData(spreadsheetName, jsonData, rows, onlyWarnings)) return false;
        std::shared_ptr<Table> made = constructor();
        made->SheetName = spreadsheetName;
        if (!TryInsertDataToSheet(*made, rows)) return false;
        table = std::move(made);
        return true;
    }

    /// Whether the text holds a table at all, and how many rows, the header included. Says nothing.
    static bool IsSheetValid(std::string_view jsonData, int& rowsCount);

private:
    static bool TryPrepareSheetData(const std::string& spreadsheetName, std::string_view jsonData, SheetRows& rows,
                                    bool onlyWarnings);
    static bool TryInsertDataToSheet(Sheet& sheet, const SheetRows& rows);
    static void ReloadSheet();
};

}  // namespace Root
