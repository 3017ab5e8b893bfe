/*
 * Checks the helpers for placing and measuring objects, on a canvas and in the world. The fixture
 * builds on the player of the UI tests, which brings the camera, the canvas and objects made from
 * JSON, and adds Picture for sprites of a known size and centre. With these the expected numbers
 * follow from plain arithmetic on edges and halves. Where a result depends on the view, the test
 * derives it from the camera's rectangle instead of fixed numbers.
 */
#include "game/core/Extensions.h"

#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/ScrollView.h"
#include "tests/engine/ui/Player.h"

namespace Root {
namespace {

using engine::Camera;
using engine::Object;
using engine::Rect;
using engine::Vector2;
using testing::ElementsAre;

class ExtensionsTest : public engine::Player {
protected:
    /// A picture in the world.
    static Object& Picture(Vector2 at, Vector2 size) {
        Object& object = Object::Create("picture");
        object.Add<engine::SpriteRenderer>();
        // The size belongs to a rectangle, so the transform is made into one first.
        object.transform.MakeRect();
        object.transform.SetSize(size);
        object.transform.SetWorldPosition(at);
        return object;
    }
};

TEST_F(ExtensionsTest, KnowsWhichCornersAreSeen) {
    const Camera& camera = *Camera::Main();
    const Rect view = camera.View();
    Object& picture = Picture(view.min + Vector2{1, 1}, {2, 2});
    EXPECT_TRUE(Extensions::IsFullyVisibleFrom(picture.transform, camera)) << "the lower and left edges are inside";
    picture.transform.SetWorldPosition(view.max - Vector2{1, 1});
    // The upper right corner now lies exactly on the view's maximum, and the upper and right edges
    // count as outside. That leaves the lower left corner, which comes first in the list.
    EXPECT_THAT(Extensions::GetCornersVisibility(picture.transform, camera),
                ElementsAre(true, false, false, false));
    EXPECT_TRUE(Extensions::IsVisibleFrom(picture.transform, camera));

    const Object& window = Picture({0, 0}, {4, 4});
    // The picture spans x from -2 to 0 and y from 1.5 to 3.5, the window -2 to 2 both ways. Both
    // lower corners are seen, so the lower right one is the last in the list.
    picture.transform.SetWorldPosition(Vector2{-1, 2.5F});
    EXPECT_THAT(Extensions::GetCornersVisibility(picture.transform, camera, &window.transform),
                ElementsAre(true, false, false, true));
    picture.transform.SetWorldPosition(Vector2{5, 0});
    EXPECT_FALSE(Extensions::IsVisibleFrom(picture.transform, camera, &window.transform));
}

// A text is pushed back by as much as it sticks out, but no further than maxOffset. With its
// centre 1 beyond the right edge it would need 1 + half; a limit of 0.5 moves it from max + 1 to
// max + 0.5 and leaves it partly outside.
TEST_F(ExtensionsTest, FloatingTextsStayOnTheScreen) {
    const Rect view = Camera::ScreenView();
    engine::Transform& text = Make(R"({ "rect": { "size": [200, 50] }, "Text": {} })").transform;
    const float half = text.WorldBounds().Width() / 2;
    const auto xFor = [&text](float x, float maxOffset) {
        text.SetWorldPosition(Vector2{x, 0});
        Extensions::CorrectTextPosition(text, {x, 0}, maxOffset);
        return text.WorldPosition().x;
    };
    EXPECT_FLOAT_EQ(xFor(3, 5), 3);
    EXPECT_FLOAT_EQ(xFor(view.min.x, 5), view.min.x + half);
    EXPECT_FLOAT_EQ(xFor(view.max.x + 1, 5), view.max.x - half);
    EXPECT_FLOAT_EQ(xFor(view.max.x + 1, 0.5F), view.max.x + 0.5F);
}

// The frame and the button differ in pivot and scale, so copying position and size would not do:
// the corners in the world are compared. Two zooms are tried, as the canvas and the world may
// scale differently against each other.
TEST_F(ExtensionsTest, AFrameCoversWhatItMatches) {
    Object& frame = Make(R"({ "rect": { "size": [10, 10], "pivot": [0, 0] } })");
    Object& button =
        Make(R"({ "rect": { "size": [300, 80], "at": [200, -100], "pivot": [1, 0.5], "scale": 0.5 } })");
    for (const float zoom : {5.12F, 3.0F}) {
        Camera::Main()->SetHalfHeight(zoom);
        Frame();
        for (const Object* const covered : {&button, &Picture({2, 1}, {3, 1.5F})}) {
            Extensions::MatchOther(frame, *covered);
            const Rect bounds = frame.transform.WorldBounds();
            EXPECT_LT(Distance(bounds.min, covered->transform.WorldBounds().min), 0.001F);
            EXPECT_LT(Distance(bounds.max, covered->transform.WorldBounds().max), 0.001F);
        }
    }
}

TEST_F(ExtensionsTest, MeasuresAllThatIsShown) {
    Object& card = Picture({0, 0}, {2, 2});
    const auto add = [&card](Vector2 at, bool isActive) {
        Object& part = Picture(at, {1, 1});
        // Keeps the place in the world, so that the given positions stay valid below the card.
        part.SetParent(&card, engine::Keep::World);
        part.SetActive(isActive);
    };
    add({2, 0}, true);
    add({0, 9}, false);
    // The card spans x from -1 to 1 and the part 1.5 to 2.5, together 3.5. The hidden part at y 9
    // does not count, or the height would be 10.5 instead of 2.
    EXPECT_EQ(Extensions::GetTotalWorldSize(card), (Vector2{3.5F, 2}));
    card.SetActive(false);
    EXPECT_EQ(Extensions::GetTotalWorldSize(card), Vector2{});
}

TEST_F(ExtensionsTest, ScrollsAnItemToTheMiddle) {
    auto& view = *Show(R"({ "rect": { "size": [400, 400] }, "ScrollView": { "content": "content" }, "children": [
        { "name": "content", "rect": { "anchors": [0, 1, 1, 1], "pivot": [0.5, 1] },
          "LayoutGroup": {}, "SizeFitter": {} } ] })")
                      .Get<engine::ScrollView>();
    // Ten rows of 100 make a content of 1000 in a view of 400, which leaves 600 to scroll.
    for (int i = 0; i < 10; ++i) Object::Create("row", view.content).transform.SetSize({300, 100});
    const auto& rows = view.content->Children();
    const auto middle = [&](int row) {
        Extensions::ScrollToCenter(view, *rows[static_cast<std::size_t>(row)], Extensions::Axis::Vertical);
        // Measured from the middle of the view, so 0 means centred.
        return view.object->transform.FromWorld(rows[static_cast<std::size_t>(row)]->transform.WorldPosition()).y;
    };
    EXPECT_NEAR(middle(4), 0, 0.1F);
    EXPECT_NEAR(middle(5), 0, 0.1F);
    // The centre of row 0 is 50 below the top and the middle of the view 200, hence 150 above it.
    EXPECT_NEAR(middle(0), 150, 0.1F) << "no further than the content goes";
    // This one returns the position, 0 being the bottom, without moving the view, which still
    // stands at the top, 1, from row 0.
    EXPECT_FLOAT_EQ(Extensions::ScrollToVerticalCeneter(view, *rows[9]), 0);
    EXPECT_FLOAT_EQ(view.Position().y, 1);
    EXPECT_FLOAT_EQ(Extensions::ScrollToHorizontalCeneter(view, *rows[9]), 0) << "nothing to scroll";
}

TEST_F(ExtensionsTest, ClampsObjectsToBoundaries) {
    Object& picture = Picture({9, -9}, {2, 1});
    const Rect boundaries{{-5, -4}, {5, 4}};
    const auto clamped = [&](float outside) -> Vector2 {
        return Extensions::GetClampedToBoundariesPosition(picture, boundaries, outside);
    };
    // Half the size is kept inside: 5 - 1 = 4 and -4 + 0.5 = -3.5. The last argument is the share
    // of the size that may stick out, held between 0 and 1, so 0.5 adds 1 to x and takes 0.5 from
    // y, and 2 acts as 1.
    EXPECT_EQ(clamped(0), (Vector2{4, -3.5F}));
    EXPECT_EQ(clamped(-3), clamped(0));
    EXPECT_EQ(clamped(0.5F), (Vector2{5, -4}));
    EXPECT_EQ(clamped(2), (Vector2{6, -4.5F}));
    // Boundaries without width leave the picture where it was.
    Extensions::ClampToBoundaries(picture, {{3, 3}, {3, 9}});
    EXPECT_EQ(Vector2(picture.transform.WorldPosition()), (Vector2{9, -9}));
}

TEST_F(ExtensionsTest, SmallThings) {
    Object& arrow = Object::Create("arrow");
    Extensions::LookAt2D(arrow.transform, {3, 0});
    // The upper side is turned towards the target; from up to right is a quarter turn clockwise,
    // thus -90.
    EXPECT_FLOAT_EQ(arrow.transform.WorldRotation(), -90);
    Extensions::ClearAllChildrens(*canvas->object);
    // No frame has passed, so the children must be gone at once.
    EXPECT_TRUE(canvas->object->Children().empty());
}

}  // namespace
}  // namespace Root
