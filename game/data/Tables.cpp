/*
 * Hands out the configuration and the tables as they are at the moment of the call. The pointers
 * can be null until loading has come that far, so callers test them each time.
 */
#include "game/data/Tables.h"

#include "game/data/ROOT_MainConfig.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"

namespace Root::tables {

ROOT_MainConfig* Config() {
    return LoadedTables::Config;
}

ROOT_MainSpreadSheet* Main() {
    return LoadedTables::Present().mainSpreadSheet.get();
}

bool IsReady() {
    // The document can exist before it is read to its end, hence the second test.
    return Main() && Main()->IsLoaded;
}

const std::shared_ptr<ROOT_StoryLevelsSheet>& StoryLevels() {
    // Static, because the function returns a reference.
    static const std::shared_ptr<ROOT_StoryLevelsSheet> none;
    const ROOT_MainSpreadSheet* const main = Main();
    return main ? main->storyLevelsSheet : none;
}

ROOT_LevelsHierarchy* Hierarchy() {
    return LoadedTables::Present().levelsHierarchy.get();
}

CutscenesSpreadSheet* Cutscenes() {
    return LoadedTables::Present().cutscenesSpreadSheet.get();
}

}  // namespace Root::tables
