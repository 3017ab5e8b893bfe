/*
 * When enabled, takes the place's number from its object's name and, if the level being played
 * belongs to that place, hands itself to the genre's level manager.
 */
#include "game/mechanics/BaseLocationConnector.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/data/LevelIds.h"
#include "game/data/Tables.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Mechanics {

DESCRIBE(BaseLocationConnector) {}

void BaseLocationConnector::Enabled() {
    const Root::PlayedContent& played = Root::PlayedContent::Now();
    // Without a level launcher nothing happens at all, not even the enabling of the base class.
    if (!Root::Managers::LevelLauncher()) return;
    MechanicComponent::Enabled();
    if (!Root::tables::IsReady()) return;
    const int location = Root::LevelIds::SplitLocationName(object->Name());
    if (Root::ROOT_PlayerProfile::GetLocationNumberFromLevelName(played.LevelID) != location) return;
    if (ILevelManager* const manager = Model().LevelManager) manager->SetLocationConnector(this);
}

}  // namespace Mechanics
