/*
 * Builds canvases from JSON on a small test screen and checks their size and the colours that are
 * drawn at given places. Places count from the middle of the canvas, in its own units. Siblings
 * are painted in order, a canvas among them counting as one, unless it has its own place and is
 * sorted by its order number. Groups and clips work down the tree of objects, whatever the order
 * of drawing.
 */
#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "tests/engine/ui/Stage.h"

namespace engine {
namespace {

/// Notes how large its object is when it is created.
class Witness : public Component {
    DESCRIBED(Witness, Component)
public:
    Vector2 size;
    void Created() override { size = object->transform.Size(); }
};
DESCRIBE(Witness) {}

class CanvasTest : public SeenStage {};

TEST_F(CanvasTest, FillsTheViewWhereverThatGoes) {
    const Transform& transform = canvas->object->transform;
    const auto fills = [&](Vector2 size) {
        // The canvas follows camera and screen in a frame, so one has to pass before measuring.
        world.Step();
        const Rect bounds = transform.WorldBounds();
        const Rect view = Camera::ScreenView();
        return Distance(transform.Size(), size) < 1 && Distance(bounds.min, view.min) < 0.001F &&
               Distance(bounds.max, view.max) < 0.001F;
    };
    EXPECT_TRUE(fills({1827, 1024}));
    Camera::Main()->SetCenter({30, -7});
    EXPECT_TRUE(fills({1827, 1024}));
    Camera::Main()->SetHalfHeight(2);
    EXPECT_TRUE(fills({1827, 1024}));
    Screen::Resize(400, 400);
    // 1024 * 4 / 3 is about 1365: the width stops shrinking there and the height grows instead.
    EXPECT_TRUE(fills({1365, 1365})) << "a narrow screen gives height, not less width";
    Screen::Resize(364, 204);
}

TEST_F(CanvasTest, HasItsSizeBeforeItsContentAsks) {
    constexpr const char* screen = R"({ "Canvas": {}, "children": [
        { "name": "Whole", "rect": { "anchors": [0, 0, 1, 1] }, "Witness": {} } ] })";
    // Already at its creation the stretched child has the full height, so the canvas was sized
    // before its children were made.
    EXPECT_NEAR(Make(screen, nullptr).GetBelow<Witness>()->size.y, 1024, 0.1F);

    Object& popup = Make(R"({ "rect": { "size": [600, 400], "at": [100, 0], "scale": 0.5 }, "Canvas": {} })");
    world.Step();
    EXPECT_EQ(popup.transform.Size(), (Vector2{600, 400})) << "inside another one it keeps its own rectangle";
    EXPECT_EQ(popup.transform.Scale(), (Vector2{0.5F, 0.5F}));
}

constexpr const char* squares = R"({ "rect": { "size": [400, 400] }, "children": [
    { "name": "Red", "rect": { "size": [400, 400] }, "Image": { "color": "#F00" } },
    { "name": "Popup", "rect": { "size": [300, 300] }, "Image": { "color": "#0F0" }, "Canvas": { "order": 5 }, "children": [
        { "name": "Blue", "rect": { "size": [100, 100] }, "Image": { "color": "#00F", "order": -9 } } ] },
    { "name": "White", "rect": { "size": [400, 100], "at": [0, 100] }, "Image": {} } ] })";

TEST_F(CanvasTest, SiblingsAreDrawnInOrderAndACanvasAmongThemIsOne) {
    Object& all = Make(squares);
    Canvas& popup = *all.GetBelow<Canvas>();
    // Blue's order of -9 counts only within Popup, so it isn't drawn below Red.
    EXPECT_EQ(At(0, 0), "#0000FF");
    EXPECT_EQ(At(100, -100), "#00FF00");
    // White comes after Popup and covers it here. Popup's order of 5 has no effect while it has no
    // own place.
    EXPECT_EQ(At(0, 100), "#FFFFFF");
    popup.hasOwnPlace = true;
    popup.order = 200;  // above the canvas around it, which has 100
    all.FindChild("Red")->MoveToFront();
    EXPECT_EQ(At(0, 100), "#00FF00");
    EXPECT_EQ(At(0, 0), "#0000FF");
    popup.SetEnabled(false);
    EXPECT_EQ(At(0, 0), "#FF0000") << "switched off, it hides its own picture and all below";
    EXPECT_EQ(Group::AlphaOf(*all.FindChild("Popup/Blue")), 0);
}

TEST_F(CanvasTest, GroupsAndClipsReachEverythingOnAndBelowTheirObject) {
    Object& all = Make(squares);
    all.FindChild("White")->Add<Group>().alpha = 0.5F;
    EXPECT_EQ(At(180, 100), "#FF8080");
    all.Add<Group>().alpha = 0.5F;
    // White is now at 0.25 over Red at 0.5 on black: red gives 0.25 + 0.75 * 0.5 = 0.625, or A0,
    // and the others 0.25, or 40.
    EXPECT_EQ(At(180, 100), "#A04040") << "groups multiply";
    EXPECT_EQ(At(100, -100), "#408000");

    Canvas& popup = *all.GetBelow<Canvas>();
    popup.hasOwnPlace = true;  // above the others now, and still in the groups around it
    popup.order = 200;
    all.FindChild("Red")->MoveToFront();
    EXPECT_EQ(At(100, -100), "#408000");
    // Only heights from -50 to 50 are left, so (100, 0) stays inside and (100, -100) falls
    // outside.
    all.transform.SetSize({400, 100});
    all.Add<Clip>();
    EXPECT_EQ(At(100, 0), "#408000");
    EXPECT_EQ(At(100, -100), "#000000");

    const Affine& toWorld = canvas->object->transform.ToWorld();
    // Shows wants places in the world, so canvas units are converted first.
    EXPECT_TRUE(Clip::Shows(*popup.object, toWorld.Point({100, 0})));
    EXPECT_FALSE(Clip::Shows(*popup.object, toWorld.Point({100, -100})));
}

}  // namespace
}  // namespace engine
