#include "game/mechanics/GenreLevelButton.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/mechanics/board/BoardLevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Mechanics {

DESCRIBE(GenreLevelButton) {}

std::vector<Root::LevelAward> GenreLevelButton::Awards() const {
    const Root::ROOT_LevelSheetData* const level = Level();
    const Root::LevelData* const record = Root::Managers::PlayerProfile()->GetAllLevelData(levelName);
    const auto* const own = record ? dynamic_cast<const BoardLevelData*>(record->MechanicData()) : nullptr;
    if (!level) return {};
    std::vector<Root::LevelAward> awards;
    for (const std::string* const goal : {&level->sO1, &level->sO2, &level->sO3}) {
        const std::size_t place = awards.size();
        const int best = own && place < own->sideObjectives.size() ? own->sideObjectives[place] : -1;
        awards.push_back(engine::text::Trim(*goal).empty() ? Root::LevelAward() : Crown(best));
    }
    return awards;
}

}  // namespace Mechanics
