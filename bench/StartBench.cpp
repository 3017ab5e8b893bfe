/*
 * Times the whole start of the game, from adding the content folder until the main manager says it
 * has loaded, beside merely reading and parsing a list of JSON files. StartGame leaves no world or
 * loaded assets behind, so it can be run again and again.
 */
#include <filesystem>
#include <vector>

#include "bench/Bench.h"
#include "engine/data/Asset.h"
#include "engine/data/Json.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "game/core/Managers.h"
#include "game/flow/ROOT_MainManager.h"

namespace {

using namespace engine;
namespace fs = std::filesystem;

void StartGame() {
    Assets::AddFolder("content");
    {
        World world;
        Scenes::Load("base");
        // Steps until the game has loaded, with no limit on their number. The null test comes
        // first because the manager may appear only after some steps.
        while (!Root::Managers::MainManager() || !Root::Managers::MainManager()->GameLoaded)
            world.Step(1);  // the splash picture takes its seconds
    }
    // After the world has ended, so none of its objects still holds an asset.
    Assets::Clear();
}

const bench::Set start([] {
    if (!bench::IsWanted("the start of the game")) return;
    const fs::path player = fs::temp_directory_path() / "lantern-quay-bench";
    Folders::SetPersistent(player);
    // Three files by name, and below every regular file in the listed folders and their
    // subfolders. A listed folder that does not exist makes the iterator throw.
    std::vector<fs::path> files{"content/Settings/Features.json", "content/Sheets/texts/en.json",
                                "content/Sheets/common_texts/en.json"};
    for (const char* folder :
         {"Scenes", "Settings/Start", "Settings/Features", "Animations/map", "Animations/ui", "Figures",
          "Templates/managers", "Templates/menus", "Templates/screens", "Templates/ui", "Sheets/main"})
        for (const auto& entry : fs::recursive_directory_iterator(fs::path("content") / folder))
            if (entry.is_regular_file()) files.push_back(entry.path());
    bench::Compare({"the start of the game", StartGame,
                    [&files] {
                        // The list is gathered beforehand, so only reading and parsing count. Both
                        // results are dereferenced unchecked: each file has to be there and hold
                        // valid JSON.
                        for (const fs::path& file : files)
                            bench::Keep(ParseJson(*ReadFile(file), file.string())->size());
                    },
                    2});
    fs::remove_all(player);
});

}  // namespace
