/*
 * Checks the geometry of text bent along an arc, and which link targets count as web pages.
 * Letters are placed by their share of the way along the line, from 0 to 1, and the matrix of each
 * is compared by origin, turn and height.
 */
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "game/ui/widgets/TextMeshLinkHandler.h"
#include "game/ui/widgets/TextProOnAnArc.h"

namespace Root {
namespace {

class ArcTest : public testing::Test {
protected:
    /// Of a letter on the only line of the text.
    engine::Affine Place(float along, int letters = 12) const {
        return text.ComputeTransformationMatrix(along, {.length = 100, .lettersPerLine = letters, .top = 1});
    }
    // In degrees, counterclockwise, read from where the letter's right side points.
    static float Turn(const engine::Affine& letter) {
        return std::atan2(letter.right.y, letter.right.x) / engine::DegreesToRadians;
    }

    engine::World world;
    TextProOnAnArc& text = engine::Object::Create("text").Add<TextProOnAnArc>();
};

TEST_F(ArcTest, LettersStandOnACircleAndItsEndsOnTheGround) {
    const engine::Affine first = Place(0);
    // The numbers fit a quarter circle of radius 10: its ends lie at 10 * sin 45 = 7.07 beside the
    // middle, and its top is 10 - 7.07 = 2.93 high.
    EXPECT_NEAR(Distance(first.origin, {-7.07F, 0}), 0, 0.01F);
    EXPECT_NEAR(Turn(first), 45, 0.01F);
    const engine::Affine middle = Place(0.5F);
    EXPECT_NEAR(Distance(middle.origin, {0, 2.93F}), 0, 0.01F);
    EXPECT_NEAR(Turn(middle), 0, 0.01F);
    EXPECT_NEAR(middle.up.y, 0.157F, 0.001F) << "as long as the arc";
    EXPECT_NEAR(Turn(Place(1)), -45, 0.01F);

    // Three letters at 20 degrees make 60 instead of 90, so the first one leans by 30.
    text.maxDegreesPerLetter = 20;
    EXPECT_NEAR(Turn(Place(0, 3)), 30, 0.01F) << "few letters aren't torn apart";
    text.arcDegrees = -90;
    EXPECT_NEAR(Turn(Place(0, 3)), 150, 0.01F) << "-30 degrees, mirrored by the length";
}

TEST_F(ArcTest, IsBentAgainOnlyAfterAChange) {
    // Asking also takes note of the present values, so a second question without a change gets a
    // no.
    EXPECT_TRUE(text.ParametersHaveChanged());
    EXPECT_FALSE(text.ParametersHaveChanged());
    text.shiftToMiddle = false;
    EXPECT_TRUE(text.ParametersHaveChanged());
    EXPECT_FALSE(text.ParametersHaveChanged());
}

TEST(TextMeshLinkHandlerTest, OnlyPagesAreOpened) {
    for (const char* const page : {"https://example.com/quay", "HTTP://example.com"})
        EXPECT_TRUE(TextMeshLinkHandler::IsPage(page)) << page;
    for (const char* const other : {"", "lighthouse", "mailto:marit@example.com", "file:///etc/passwd", "https://"})
        EXPECT_FALSE(TextMeshLinkHandler::IsPage(other)) << other;
}

}  // namespace
}  // namespace Root
