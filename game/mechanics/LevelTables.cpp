/*
 * Asks for a level's tables by name in one document, using the gameplay spreadsheet name from the
 * config.
 */
#include "game/mechanics/LevelTables.h"

#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"

namespace Mechanics {

Root::SheetDataRequest LevelTables::Ask(const std::string& name) const {
    return Root::SheetReader::GetSheet(documentId, name, Root::tables::Config()->gameplaySpreadSheetName);
}

}  // namespace Mechanics
