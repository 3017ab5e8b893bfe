#include "game/data/sheets/MechanicConfigSpreadsheet.h"

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/BalanceSheet.h"
#include "game/data/sheets/CharacterSlotsSheet.h"
#include "game/data/sheets/SheetReader.h"

namespace Mechanics {

using Root::SheetDataRequest;
using Root::SheetReader;

DESCRIBE(MechanicConfigSpreadsheet) {}

Routine MechanicConfigSpreadsheet::LoadSheets() {
    const Ref<Root::ROOT_MainConfig> config = Root::tables::Config();
    const SheetDataRequest balance = GetSheet(config->balanceSheetName);
    const SheetDataRequest characterSlots = GetSheet(config->characterSlotsSheetName);
    co_await balance;
    co_await characterSlots;
    if (!SheetReader::TryLoad(balance, balanceSheet)) CouldntLoadSheetWarning(config->balanceSheetName);
    const bool isChosen = config->firstGameLaunchAction == Root::FirstGameLaunchActionEnum::ChooseCharacter;
    if (isChosen && !SheetReader::TryLoad(characterSlots, characterSlotsSheet))
        CouldntLoadSheetWarning(config->characterSlotsSheetName);
}

void MechanicConfigSpreadsheet::CouldntLoadSheetWarning(const std::string& sheetName) {
    Root::Report::SheetWarning(sheetName, "Couldn't load " + sheetName + " sheet!");
}

}  // namespace Mechanics
