/*
 * Loads the fonts that lie in a folder of assets and checks that a real one is known by its family
 * name and a false one is reported.
 */
#include <gmock/gmock.h>

#include "engine/draw/FontFile.h"
#include "tests/Content.h"
#include "tests/Mistakes.h"

namespace engine {
namespace {

TEST(FontFileTest, TextsNameAFontThatComesWithTheGameByItsFamily) {
    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "fonts";
    const Content content;
    Mistakes mistakes;
    std::filesystem::create_directories(folder / "Localization/own");
    std::filesystem::copy_file("/usr/share/fonts/truetype/noto/NotoSerif-Regular.ttf",
                               folder / "Localization/own/a.ttf");
    // A header file under a font's name: LoadAll must leave it out and say so, and still give back
    // the real font.
    std::filesystem::copy_file("tests/Content.h", folder / "Localization/own/b.ttf");
    Assets::AddFolder(folder);
    const std::vector<Ref<FontFile>> fonts = Assets::LoadAll<FontFile>("own");
    ASSERT_EQ(fonts.size(), 1U);
    EXPECT_EQ(fonts.front()->Family(), "Noto Serif");
    EXPECT_THAT(mistakes.lines, testing::ElementsAre(testing::HasSubstr("b.ttf is no font")));
    std::filesystem::remove_all(folder);
}

}  // namespace
}  // namespace engine
