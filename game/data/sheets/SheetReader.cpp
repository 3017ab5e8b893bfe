/*
 * Turns a table's JSON text into rows of cells and feeds them to a sheet. TryPrepareSheetData
 * tries the quick reader of SheetRows first and falls back to a full JSON parse, which also
 * recognises error answers. TryInsertDataToSheet then takes the sheet through its loading steps
 * and can stop only after the header. Asking for online data brings a warning, after which a table
 * still comes from resources and a whole document is null.
 */
#include "game/data/sheets/SheetReader.h"

#include "engine/base/Log.h"
#include "engine/data/Json.h"
#include "game/core/CONSTANTS.h"
#include "game/core/DebugReports.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {
namespace {

/// The status of a failed export, in words.
std::string ExplainError(const engine::Json& error) {
    // The order of the checks matters: status is dereferenced only once it is known to have been
    // found in an object.
    const auto status = error.is_object() ? error.find("status") : error.end();
    if (!error.is_object() || status == error.end() || !status->is_string()) return "";
    const auto& text = status->get_ref<const std::string&>();
    if (text == "INVALID_ARGUMENT") return "Unknown spreadsheet ID or missing sheet.";
    if (text == "PERMISSION_DENIED") return "Sheet is not public. Set sheet as available to everyone with link.";
    // A status without words of its own passes through unchanged; TryPrepareSheetData relies on
    // that to recognise RESOURCE_EXHAUSTED.
    return text;
}

/// Numbers and flags as they are written, and nothing for null.
std::string CellText(const engine::Json& cell) {
    // Strings are taken bare, as dump would put quotes around them: 3 and "3" both become the text
    // 3.
    if (cell.is_string()) return cell.get_ref<const std::string&>();
    return cell.is_null() ? "" : cell.dump();
}

}  // namespace

SheetDataRequest SheetReader::GetSheet(const std::string& spreadSheetId, const std::string& sheetName,
                                       const std::string& spreadSheetName, bool, bool forceOffline) {
    if (CONSTANTS::IF_ONLINE_MODE() && !forceOffline)
        Report::Warning(
            "Trying to load online sheets, but online sheets are not allowed through Scripting Define "
            "Symbols. Using offline sheets instead.");
    SheetDataRequest request(std::make_shared<ResourcesRequest>(), SheetName(spreadSheetName, sheetName));
    // The same helper joins the path: id "abc" and table "Locations" give "Sheets/abc/Locations",
    // while messages use the document's name in place of the id.
    request.Load(SheetName(SheetName(SHEETS_RESOURCE_PATH, spreadSheetId), sheetName));
    return request;
}

std::shared_ptr<DataRequest> SheetReader::GetSpreadSheet(const std::string&, bool) {
    Report::Warning(
        "Trying to load online spreadsheet, but online sheets are not allowed through Scripting Define "
        "Symbols. Returning null.");
    return nullptr;
}

bool SheetReader::IsSheetValid(std::string_view jsonData, int& rowsCount) {
    rowsCount = 0;
    if (SheetRows rows; rows.TryReadPlain(jsonData)) {
        rowsCount = rows.Count();
        return true;
    }
    // With exceptions turned off, text that can't be parsed gives a discarded value, which is no
    // object and so counts as invalid.
    const engine::Json document = engine::Json::parse(jsonData, nullptr, false, true);
    if (!document.is_object() || document.contains("error")) return false;
    const auto values = document.find("values");
    if (values == document.end() || !values->is_array()) return false;
    rowsCount = static_cast<int>(values->size());
    return true;
}

bool SheetReader::TryPrepareSheetData(const std::string& spreadsheetName, std::string_view jsonData,
                                      SheetRows& rows, bool onlyWarnings) {
    // On failure TryReadPlain leaves rows empty, so the slow path can't double any cells. That
    // path stores its texts through AddCell, which keeps them in rows, because document is gone
    // when this returns.
    if (!rows.TryReadPlain(jsonData)) {
        const std::optional<engine::Json> document = engine::ParseJson(jsonData, spreadsheetName);
        if (!document || !document->is_object()) {
            Report::SheetWarning(spreadsheetName, "SheetReader.LoadSheet: Could not read sheet (empty json), ");
            return false;
        }
        if (const auto error = document->find("error"); error != document->end()) {
            const std::string reason = ExplainError(*error);
            if (reason == "RESOURCE_EXHAUSTED")
                ReloadSheet();
            else
                (onlyWarnings ? Report::SheetWarning : Report::SheetError)(spreadsheetName, "Error reading sheet",
                                                                           reason);
            return false;
        }
        const auto values = document->find("values");
        if (values != document->end() && values->is_array()) {
            for (const engine::Json& row : *values) {
                if (row.is_array())
                    for (const engine::Json& cell : row) rows.AddCell(CellText(cell));
                else
                    Report::SheetWarning(engine::Format("{0} | Row: {1} ", spreadsheetName, rows.Count() + 1),
                                         "The row is no list of cells.");
                // A row that is no list still ends here as an empty one, so the numbers of the
                // rows after it keep matching the table's.
                rows.EndRow();
            }
        }
    }
    // Both paths end here: {"values": []} reads without trouble yet has no rows, and a RowSheet's
    // PreprocessCells needs rows[0].
    if (rows.Count() > 0) return true;
    Report::SheetWarning(spreadsheetName, "Sheet is empty!");
    return false;
}

bool SheetReader::TryInsertDataToSheet(Sheet& sheet, const SheetRows& rows) {
    // The header comes first because row parsing looks up cells by the indices it sets. Validity
    // is asked only here, so a LogError while rows are parsed marks the sheet but doesn't undo the
    // load.
    sheet.PreprocessCells(rows);
    if (!sheet.IsSheetValid) return false;
    sheet.ParseCells(rows);
    sheet.OnParsingCellsFinished();
    sheet.OnLoadingFinished();
    return true;
}

/// The service has no more to give today: the player may try again, or go back to the title.
void SheetReader::ReloadSheet() {
    const ROOT_UIManager* const ui = Managers::UIManager();
    const ROOT_LangManager* const texts = Managers::LangManager();
    ROOT_ConfirmationPopup* popup = nullptr;
    if (!ui || !texts || !ui->TryGetUIElement(popup)) return;
    popup->Open({.title = texts->Item("error_generic_title"),
                 .message = texts->Item("error_sheet"),
                 .confirmLabel = texts->Item("try_again"),
                 .confirm =
                     [] {
                         DebugReports& tools = *Managers::Reports();
                         tools.ReloadCurrentState(false, false);
                         tools.IsReloading = false;
                     },
                 .decline = [] { Managers::Flow()->LoadMainMenu(); }});
}

}  // namespace Root
