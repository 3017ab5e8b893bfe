/*
 * Hands itself to the genre's ConfigManager and then fills its values from the loaded tables.
 * Started finds the component for the known values; TakeMasterValues waits in two stages, for the
 * manager and for the sheets.
 */
#include "game/mechanics/BaseBalanceConfig.h"

#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/core/genre/IConfigManager.h"
#include "game/core/genre/IMainManager.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/data/Tables.h"

namespace Mechanics {

DESCRIBE(BaseBalanceConfig) {
    FIELDS(DefaultMechanicValues, RestOfMasterValues);
}

void BaseBalanceConfig::Started() {
    DefaultMechanicValues = object->Get<Common::MechanicValues>();
    // Without that component the routine never starts, so this config isn't registered either.
    if (!DefaultMechanicValues)
        return Root::Report::InspectorError("MechanicValues component for " +
                                            std::string(engine::NameOf(MechanicKey)) +
                                            " is not connected to mechanic's BalanceConfig!");
    Start(TakeMasterValues());
}

/// The genre's manager of configurations may start after this one, and its tables come later still.
Routine BaseBalanceConfig::TakeMasterValues() {
    if (!Model().ConfigManager) co_await Until([this] { return Model().ConfigManager; });
    Model().ConfigManager->SetBalanceConfig(this);
    // Both the game's main sheets and the genre's own must be loaded. MainManager is looked up at
    // each check, since it may still be null at the first.
    co_await Until([this] {
        const IMainManager* const genre = Model().MainManager;
        return Root::LoadedTables::Present().MainSheetsLoaded && genre && genre->AreSheetsLoaded();
    });
    Common::MechanicValues::SetDefaultValuesFromMasterValues(MechanicKey, DefaultMechanicValues,
                                                             &RestOfMasterValues);
}

}  // namespace Mechanics
