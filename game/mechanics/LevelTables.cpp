#include "game/mechanics/LevelTables.h"

#include "game/data/ROOT_MainConfig.h"
#include "game/flow/ROOT_MainManager.h"

namespace Mechanics {

Root::SheetDataRequest LevelTables::Ask(const std::string& name) const {
    return Root::SheetReader::GetSheet(documentId, name, Root::ROOT_MainManager::Config->gameplaySpreadSheetName);
}

}  // namespace Mechanics
