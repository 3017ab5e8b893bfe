/*
 * Checks what an Image draws by looking at single points of the stage instead of whole pictures.
 * The fixture writes two small drawings, and ColorsAt turns the colours at a list of places into a
 * string with one letter for each place, so a test can compare a whole look at once. Places count
 * from the middle of the stage with y upwards, and the letters keep the order of the places.
 */
#include <map>

#include "engine/ui/Image.h"
#include "tests/engine/ui/Stage.h"

namespace engine {
namespace {

class ImageTest : public SeenStage {
protected:
    ImageTest() {
        // Red corners of 20 by 20, green edges, blue inside.
        Write("Art/frame.svg",
              R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60" data-slice="20 20 20 20">
            <path fill="#0F0" d="M0 0H60V60H0Z"/><path fill="#00F" d="M20 20H40V40H20Z"/>
            <path fill="#F00" d="M0 0H20V20H0ZM40 0H60V20H40ZM0 40H20V60H0ZM40 40H60V60H40Z"/></svg>)");
        Write("Art/halves.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80">
            <path fill="#F00" d="M0 0H40V80H0Z"/><path fill="#0F0" d="M40 0H80V80H40Z"/></svg>)");
    }

    /// A letter for the colour at each place; a dot where there is nothing.
    std::string ColorsAt(const std::vector<Vector2>& places) const {
        // The match is exact, so the places must lie well inside an area, away from borders where
        // two colours could blend. Black reads as nothing, so a drawing for these tests shouldn't
        // use it.
        static const std::map<std::string, char> letters{
            {"#000000", '.'}, {"#FF0000", 'R'}, {"#00FF00", 'G'}, {"#0000FF", 'B'}, {"#FFFFFF", 'W'}};
        std::string colors;
        for (const Vector2 place : places) {
            const auto letter = letters.find(At(place));
            // A colour outside the map becomes '?', so a blend shows in the compared string
            // instead of passing for a letter.
            colors += letter == letters.end() ? '?' : letter->second;
        }
        return colors;
    }
};

TEST_F(ImageTest, LooksAsItsModeSays) {
    const std::vector<Vector2> row{{-190, 0}, {-150, 0}, {-110, 0}, {-50, 0},
                                   {50, 0},   {110, 0},  {150, 0},  {190, 0}};
    const std::vector<Vector2> tiles{{-190, 0}, {-150, 0}, {-110, 0}, {-70, 0}, {190, 0}};
    const std::vector<Vector2> quarters{{50, 25}, {50, -25}, {-50, -25}, {-50, 25}};  // with the clock
    const auto filled = [](const char* from, float amount) {
        return fmt::format(R"("mode": "Filled", "fillFrom": "{}", "fillAmount": {})", from, amount);
    };
    struct Case {
        std::string image;
        const char* rect;
        std::vector<Vector2> places;
        const char* colors;
    };
    // Kept square in 400 by 200, the halves reach from -100 to 100, so of the row just -50 and 50
    // hit them. Tiles are 80 wide from -200 on: -190 lies 10 into the first, which is red, and
    // -150 lies 50 into it, which is green. A quarter filled from the left ends at -100, so -110
    // is the last white place.
    const Case cases[] = {
        {R"("sprite": "halves")", "[400, 100]", row, "RRRRGGGG"},
        {R"("sprite": "halves", "keepsAspect": true)", "[400, 200]", row, "...RG..."},
        {R"("sprite": "halves", "mode": "Tiled")", "[400, 80]", tiles, "RGRGG"},
        {R"("sprite": "frame")", "[400, 200]", {{-190, 90}, {0, 90}, {0, 0}, {190, 0}, {190, -90}}, "RGBGR"},
        // Lower than its corners: they shrink together.
        {R"("sprite": "frame")", "[400, 20]", {{-195, 5}, {-195, -5}, {0, 5}, {0, -5}, {195, -5}}, "RRGGR"},
        {R"("sprite": "frame", )" + filled("Left", 0.5F), "[400, 200]", {{-190, 90}, {-10, 0}, {10, 0}}, "RB."},
        {filled("Left", 0.25F), "[400, 100]", row, "WWW....."},
        {filled("Right", 0.25F), "[400, 100]", row, ".....WWW"},
        {filled("Bottom", 0.5F), "[400, 100]", quarters, ".WW."},
        {filled("Top", 0.5F), "[400, 100]", quarters, "W..W"},
        {filled("Clockwise", 0.25F), "[400, 100]", quarters, "W..."},
        {filled("Clockwise", 0.75F), "[400, 100]", quarters, "WWW."},
        {filled("CounterClockwise", 0.5F), "[400, 100]", quarters, "..WW"},
        {filled("Clockwise", 0), "[400, 100]", quarters, "...."},
        {filled("Top", 1), "[400, 100]", quarters, "WWWW"},
    };
    for (const Case& one : cases) {
        Object& image =
            Make(fmt::format(R"({{ "rect": {{ "size": {} }}, "Image": {{ {} }} }})", one.rect, one.image));
        EXPECT_EQ(ColorsAt(one.places), one.colors) << one.image;
        // Otherwise the next case would be drawn over this picture, and its empty places would
        // show the old colours.
        image.Destroy();
    }
}

TEST_F(ImageTest, TurnsAndMirrorsWithItsObject) {
    Object& object = Make(R"({ "Image": { "sprite": "halves" } })");
    object.Get<Image>()->SetNativeSize();
    EXPECT_EQ(object.transform.Size(), (Vector2{80, 80}));
    // The first two places lie left and right, the last two below and above. Each check reads the
    // pair across which the halves lie at that moment.
    const std::vector<Vector2> around{{-30, 0}, {30, 0}, {0, -30}, {0, 30}};
    object.transform.SetScale(Vector2{-1, 1});
    EXPECT_EQ(ColorsAt(around).substr(0, 2), "GR");
    // A positive angle turns against the clock: the right side, red after the mirroring, comes to
    // the top.
    object.transform.SetRotation(90);
    EXPECT_EQ(ColorsAt(around).substr(2), "GR");
    object.transform.SetScale(1);
    EXPECT_EQ(ColorsAt(around).substr(2), "RG");

    Image& image = *object.Get<Image>();
    // Before the turn the filling keeps the left, red half. Turned by 90 that half lies at the
    // bottom, so the place above is empty.
    image.mode = ImageMode::Filled;
    image.fillAmount = 0.5F;
    EXPECT_EQ(ColorsAt(around).substr(2), "R.") << "the filling turns as well";
}

}  // namespace
}  // namespace engine
