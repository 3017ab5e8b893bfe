/*
 * Copies the templates in content and duels one after another and expects no mistakes to be
 * reported meanwhile, then checks that some progress bars cannot be moved by touch. The folders
 * are registered with engine::Assets outside the test's own objects, so each test clears them when
 * done.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/Slider.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

namespace fs = std::filesystem;

TEST(ShippedTemplatesTest, EachCanBeCopiedAndNamesWhatItsClassesNeed) {
    const engine::World world;
    const engine::Mistakes mistakes;
    for (const fs::path content : {"content", "duels"}) {
        // content stays registered while duels is checked.
        engine::Assets::AddFolder(content);
        const fs::path folder = content / "Templates";
        for (const auto& entry : fs::recursive_directory_iterator(folder)) {
            // A template is asked for by its path below Templates without the extension:
            // match3/duel/Meter.json becomes "match3/duel/Meter".
            const fs::path file = fs::relative(entry.path(), folder);
            const bool isCompleted = file.parent_path() == "kinds";  // by those that use it
            if (entry.is_regular_file() && !isCompleted)
                EXPECT_TRUE(engine::Template<>((file.parent_path() / file.stem()).string())) << file;
        }
    }
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
    engine::Assets::Clear();
}

TEST(ShippedTemplatesTest, ATouchMovesNoBarThatTellsHowFarSomethingHasCome) {
    const engine::World world;
    engine::Assets::AddFolder("content");
    for (const char* const bar : {"match3/duel/Meter", "merge/GoalDescription", "minigames/NailTheStep"})
        EXPECT_FALSE(engine::Template<engine::Slider>(bar)->IsInteractable()) << bar;
    engine::Assets::Clear();
}

}  // namespace
}  // namespace Root
