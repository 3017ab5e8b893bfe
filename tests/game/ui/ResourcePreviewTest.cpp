/*
 * Checks how the resource preview finds its settings for a variant, with a fallback when there are
 * none, and how it writes a colour as hex digits.
 */
#include <gmock/gmock.h>

#include "engine/scene/World.h"
#include "game/ui/widgets/ROOT_ResourcePreview.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

TEST(ResourcePreviewTest, TheDefaultStandsInForAPresetThatIsMissing) {
    using enum ResourcePreviewSettings;
    engine::World world;
    const engine::Mistakes mistakes;
    auto& presets = engine::Object::Create("presets").Add<ROOT_ResourcePreviewSettingPresets>();
    presets.presets = {{.ResourcePreviewVariant = Merchant, .fontSize = 50}};
    EXPECT_EQ(presets.GetPreset(Merchant).fontSize, 50);
    // Only Merchant is in the list, so a default with size 34 is made, and the lack is reported.
    EXPECT_EQ(presets.GetPreset(StudentPanel).fontSize, 34);
    // The last entry is now that default, and changing it shows in the next variant that is
    // missing.
    presets.presets.back().fontSize = 20;
    EXPECT_EQ(presets.GetPreset(CB_chest).fontSize, 20) << "it was kept";
    EXPECT_THAT(mistakes.lines, testing::ElementsAre(testing::HasSubstr("does not have default settings preset")));
}

TEST(ResourcePreviewTest, WritesColoursWithoutTheirOpacity) {
    // Half of 255 is 127.5, which is cut down to 127, or 7F.
    EXPECT_EQ(ROOT_ResourcePreview::GetColorHexValue({1, 0.5F, 0, 1}), "#FF7F00");
    // Values are held between 0 and 1 first: 2 becomes FF and -1 becomes 00.
    EXPECT_EQ(ROOT_ResourcePreview::GetColorHexValue({2, -1, 0, 0.2F}), "#FF0000");
}

}  // namespace
}  // namespace Root
