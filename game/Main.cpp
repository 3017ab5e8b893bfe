#include "engine/app/App.h"
#include "game/core/ROOT_MainManager.h"

int main(int count, char** words) {
    const auto options = engine::AppOptions::Parse(count, words);
    if (!options) return 2;
    Root::ROOT_MainManager::DebugData.Level = options->level;
    return engine::App::Run(*options);
}
