#include "game/level/ROOT_LevelLauncher.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(LevelLauncher, ROOT_LevelLauncher)
DESCRIBE(ROOT_LevelLauncher) {
    FIELDS(LevelID, ContentID, SkipIntro, SkipGameplay, SkipOutro);
}

engine::Routine ROOT_LevelLauncher::UpdateData(std::string, bool) {
    co_return;
}
engine::Routine ROOT_LevelLauncher::LoadAdditionalData() {
    co_return;
}

}  // namespace Root
