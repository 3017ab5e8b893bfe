/*
 * Brings a genre up in three steps: a routine makes its player controller and profile from
 * registered class names, Init() runs, and a second routine loads the config document and then the
 * level sheets that it leads to. Both routines can wait, so Init() must not count on the results
 * of either.
 */
#include "game/mechanics/BaseMainManager.h"

#include "engine/data/Describe.h"
#include "game/core/DebugReports.h"
#include "game/core/Report.h"
#include "game/core/genre/IPlayerController.h"
#include "game/core/genre/IPlayerProfile.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/SheetReader.h"

namespace Mechanics {

using Root::MechanicsConnector;

DESCRIBE(BaseMainManager) {}

namespace {

/// One of the genre's own classes, by the name that it is registered under.
template <class Part>
std::unique_ptr<engine::Described> MakePart(const std::string& className, Part*& part) {
    const engine::Type* const type = engine::Type::Find(className);
    // An unknown or abstract class leaves this null and the cast below then gives null too, so
    // these cases share one report with a class of the wrong kind.
    std::unique_ptr<engine::Described> made(type && !type->IsAbstract() ? type->Create() : nullptr);
    part = dynamic_cast<Part*>(made.get());
    if (!part) Root::Report::CodeError("There is no class {0} that could be made.", className);
    return made;
}

}  // namespace

BaseMainManager::BaseMainManager() = default;
BaseMainManager::~BaseMainManager() = default;

void BaseMainManager::Started() {
    Model().MainManager = this;
    Start(ConnectGenreObjects());
    Init();
    Start(InitSpreadSheets());
}

Routine BaseMainManager::ConnectGenreObjects() {
    if (!MechanicsConnector::IsInitialized) co_await Until([] { return MechanicsConnector::IsInitialized; });
    const Root::MechanicsTypes& names = *MechanicsConnector::GetMechanicTypes(MechanicKey);
    IPlayerController* controller = nullptr;
    playerController = MakePart(names.playerControllerType, controller);
    Model().PlayerController = controller;
    IPlayerProfile* profile = nullptr;
    playerProfile = MakePart(names.playerProfileType, profile);
    Model().PlayerProfile = profile;
}

Routine BaseMainManager::InitSpreadSheets() {
    co_await LoadConfigSpreadsheet();
    co_await LoadLocationsLevels();
    // Reached with or without a document, so true means that loading has ended, not that there are
    // tables.
    areSheetsLoaded = true;
}

Routine BaseMainManager::LoadConfigSpreadsheet() {
    if (!Root::tables::IsReady()) co_await Until(Root::tables::IsReady);
    const std::string key =
        MechanicConfigSpreadsheet::GetSheetsKey(MechanicsConnector::GetMechanicKey(MechanicKey));
    std::string id;
    if (!Root::tables::Main()->TryGetSpreadSheetId(key, id)) {
        // Without an id the genre has no document, and LoadLocationsLevels() then leaves the
        // levels empty.
        configSpreadsheet = nullptr;
        co_return;
    }
    MechanicConfigSpreadsheet* document = nullptr;
    std::unique_ptr<engine::Described> made =
        MakePart(MechanicsConnector::GetMechanicTypes(MechanicKey)->configSpreadSheetType, document);
    if (!document) co_return;
    // The ownership passes from made to configSpreadsheet. Without the release both would delete
    // the same object.
    made.release();
    configSpreadsheet.reset(document);
    configSpreadsheet->spreadsheetId = id;
    co_await configSpreadsheet->Load();
    Model().ConfigSpreadsheet = configSpreadsheet;
}

Routine BaseMainManager::LoadLocationsLevels() {
    locationsLevels = {};
    if (!configSpreadsheet) {
        Root::DebugReports::NoConfigLogWarning("There is no MechanicConfigSpreadsheet for " + GetType().Namespace(),
                                               "");
        co_return;
    }
    // This copy keeps the sheet alive while the loop is suspended, even if a reload replaces the
    // document meanwhile.
    const std::shared_ptr<Root::LocationsSheet> locations = configSpreadsheet->locationsSheet;
    if (!locations) co_return;
    const std::string spreadsheetName = Root::tables::Config()->gameplaySpreadSheetName;
    // Filled aside and moved over at the end, because the loop waits for each request: until then
    // LocationsLevels() gives an empty map rather than half of one.
    Levels loaded;
    for (const auto& [location, row] : locations->Rows) {
        const Root::SheetDataRequest request =
            Root::SheetReader::GetSheet(row.gameplayDocument, "Levels", spreadsheetName);
        co_await request;
        std::shared_ptr<Root::ROOT_LevelsSheet> levels;
        // A place whose sheet can't be read gets no entry, and the others still load.
        if (Root::SheetReader::TryLoad(request, levels)) loaded[location] = levels;
    }
    locationsLevels = std::move(loaded);
}

}  // namespace Mechanics
