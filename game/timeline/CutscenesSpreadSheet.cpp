/*
 * Fetches the three cutscene sheets one after another at the start, and keeps the text of each and
 * whether it has usable rows. Playing a cutscene reads the kept text, and asks for the sheet again
 * only if that fails.
 */
#include "game/timeline/CutscenesSpreadSheet.h"

#include "engine/base/Enum.h"
#include "game/core/Report.h"
#include "game/data/sheets/SheetReader.h"
#include "game/timeline/ROOT_TimelineSheet.h"

namespace Root {

std::string CutscenesSpreadSheet::GetCutsceneTypeNameFromCutsceneType(CutsceneType type) {
    return type == CutsceneType::None ? "" : std::string(engine::NameOf(type));
}

// Null for None. PreloadSheet uses the result unchecked, since LoadSheets gives it just the three
// real types; a caller that may pass None has to check.
CutscenesSpreadSheet::Cached* CutscenesSpreadSheet::CacheOf(CutsceneType type) {
    switch (type) {
        case CutsceneType::Intro: return &intro;
        case CutsceneType::Outro: return &outro;
        case CutsceneType::Credits: return &credits;
        case CutsceneType::None: break;
    }
    return nullptr;
}

Routine CutscenesSpreadSheet::LoadSheets() {
    for (const CutsceneType type : {CutsceneType::Intro, CutsceneType::Outro, CutsceneType::Credits})
        co_await PreloadSheet(type);
}

Routine CutscenesSpreadSheet::PreloadSheet(CutsceneType type) {
    const SheetDataRequest request = GetSheet(GetCutsceneTypeNameFromCutsceneType(type));
    co_await request;
    int rows = 0;
    Cached& cached = *CacheOf(type);
    cached.data = request.Data();
    // The order matters: rows is filled in by IsSheetValid before it is compared. A valid sheet
    // without rows counts as not available.
    cached.isAvailable = request.IsSuccess() && SheetReader::IsSheetValid(cached.data, rows) && rows > 0;
}

Routine CutscenesSpreadSheet::LoadTimelineSheetFromCutsceneType(CutsceneType type, TimelineSheet& sheet) {
    // Cleared first, so that None doesn't leave the caller with an earlier script.
    sheet = nullptr;
    const Cached* const cached = CacheOf(type);
    if (!cached) co_return;
    const std::string name = GetCutsceneTypeNameFromCutsceneType(type);
    const auto make = [type] { return std::make_shared<ROOT_TimelineSheet>(type); };
    if (!SheetReader::TryLoad(cached->data, SheetReader::SheetName(Name(), name), make, sheet)) {
        const SheetDataRequest request = GetSheet(name);  // it may have been mended meanwhile
        co_await request;
        // What this second request brings isn't stored, so the kept text and isAvailable stay as
        // they were at the start.
        if (!SheetReader::TryLoad(request, make, sheet)) Report::SheetWarning(name, name + " Could not be loaded");
    }
    // Both attempts may have failed, which leaves no sheet to mark.
    if (sheet) sheet->IsGameCutscene = true;
}

}  // namespace Root
