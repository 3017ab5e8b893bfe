/*
 * Checks where text stands, how large it becomes and how it follows changes of style, room and
 * default font. Templates are pieced together from JSON fragments, loaded onto the stage's canvas
 * and measured by the boxes of their characters. The camera shows 1024 pixels as 10.24 units, so
 * 100 canvas pixels make one world unit, which the comparison between canvas and world relies on.
 */
#include "engine/ui/Text.h"

#include "engine/scene/Object.h"
#include "tests/engine/ui/Stage.h"

namespace engine {
namespace {

class TextTest : public Stage {
protected:
    // The defaults are shared by all texts and one test changes the font, so they are put back
    // after each test.
    ~TextTest() override { TextBlock::SetDefaults("Noto Sans", "en"); }

    // The fragments land inside open braces, so a caller may close Text and open a further
    // component, as the test with SizeFitter does.
    Text& Write(const std::string& fields, const std::string& rect = R"("size": [400, 200])") {
        return *Make(R"({ "name": "T", "rect": { )" + rect + R"( }, "Text": { )" + fields + " } }").Get<Text>();
    }
    /// Where the letters are, in the object's space.
    static Rect LettersOf(const Text& text) {
        const float pixel = Canvas::PixelAt(*text.object);
        const std::vector<Rect>& boxes = text.Block().Characters();
        // Takes the left edge from the first character and the other edges from the last, which
        // suits a single line and needs at least one character.
        const Rect all{{boxes.front().min.x, boxes.back().min.y}, boxes.back().max};
        return {text.BlockOrigin() + all.min * pixel, text.BlockOrigin() + all.max * pixel};
    }
};

TEST_F(TextTest, StandsInItsRectangleAsTheFileSays) {
    for (const char* way : {R"("wraps": true)", R"("wraps": false)", R"("wraps": false, "ellipsis": true)",
                            R"("wraps": false, "leastSize": 10, "ellipsis": true)"}) {
        const std::string fields = std::string(R"("text": "Quay", )") + way;
        const Rect middle = LettersOf(Write(fields));
        EXPECT_NEAR(middle.Center().x, 0, 0.1F) << way;
        EXPECT_NEAR(middle.Center().y, 0, 0.1F) << way;
        const Rect corner = LettersOf(Write(fields + R"(, "align": "Right", "place": "Bottom")"));
        EXPECT_NEAR(corner.max.x, 200, 0.2F) << way;
        EXPECT_NEAR(corner.min.y, -100, 0.1F) << way;
        const Rect upper = LettersOf(Write(fields + R"(, "align": "Left", "place": "Top")"));
        EXPECT_NEAR(upper.min.x, -200, 0.1F) << way;
        EXPECT_NEAR(upper.max.y, 100, 0.1F) << way;
    }
}

TEST_F(TextTest, WithoutARectangleItStandsAroundItsObject) {
    Text& text = Object::Create("plain").Add<Text>();
    text.Set("Quay");
    EXPECT_NEAR(LettersOf(text).Center().x, 0, 0.001F);
    EXPECT_GT(text.WorldBounds().Width(), 0.5F);
}

TEST_F(TextTest, HasItsSizeInPixelsAlsoOutInTheWorld) {
    const Text& onCanvas = Write(R"("text": "one two three", "size": 40)");
    Object& sign = Object::Create("sign");
    // 1.8 units are 180 pixels, too narrow for the three words at size 40, so they break into two
    // lines; a width of 0 asks for the size without wrapping.
    sign.transform.SetSize({1.8F, 1});
    Text& inWorld = sign.Add<Text>();
    inWorld.size = 40;
    inWorld.Set("one two three");
    EXPECT_NEAR(inWorld.PreferredSize(0).x, onCanvas.PreferredSize(0).x / 100, 0.001F);
    EXPECT_EQ(inWorld.Block().LineCount(), 2);
    EXPECT_FLOAT_EQ(inWorld.PreferredSize(1.8F).y, 2 * inWorld.PreferredSize(0).y);
}

TEST_F(TextTest, FollowsEveryChangeOfStyleTextAndRoom) {
    Text& text = Write(R"("text": "Geschwindigkeit", "size": 60, "leastSize": 10, "wraps": false)");
    const float fitted = text.Block().Size().x;
    EXPECT_LE(fitted, 400.2F);
    text.size = 20;
    EXPECT_LT(text.Block().Size().x, fitted * 0.6F);
    text.size = 60;
    text.object->transform.SetSize({200, 200});
    EXPECT_LE(text.Block().Size().x, 200.2F);
    // One letter fits at the full 60, so the block must drop the smaller size found for the long
    // word.
    text.Set("g");
    EXPECT_GT(text.Block().Size().y, 60);
}

TEST_F(TextTest, ALayoutFollowsTheDefaultFont) {
    const Text& text = Write(R"("text": "Quay" }, "SizeFitter": { "fitsWidth": true)");
    world.Step();
    const float before = text.object->transform.Size().x;
    TextBlock::SetDefaults("Noto Serif", "en");
    world.Step();
    EXPECT_NE(text.object->transform.Size().x, before);
    EXPECT_FLOAT_EQ(text.object->transform.Size().x, text.PreferredSize(0).x);
}

TEST_F(TextTest, FindsALinkInTheWorld) {
    const Text& text = Write(R"("text": "to the <link=map>map</link>")", R"("size": [400, 200], "at": [100, 50])");
    // Tags don't count as characters: t is at 0 and m at 7, so index 8 is the a of map.
    const Vector2 map = text.BlockOrigin() + text.Block().Characters()[8].Center();
    EXPECT_EQ(text.LinkAt(text.object->transform.ToWorld(map)), "map");
    EXPECT_EQ(text.LinkAt(text.object->transform.ToWorld(map + Vector2{0, 60})), "");
}

}  // namespace
}  // namespace engine
