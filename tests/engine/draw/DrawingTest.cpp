/*
 * Draws small scenes on a hidden screen and reads single pixels back to check what ends up on top,
 * in which colour and in how many draw calls. The screen is shared by the suite, while the world
 * and its camera are made anew for each test. Reading a place draws the scene first, so a change
 * shows in the next reading, and the draw call counts belong to the latest one.
 */
#include <gtest/gtest.h>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Group.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"

namespace engine {
namespace {

/// A world of 10 by 10 units on a hidden screen of 100 by 100 pixels, drawn with plain squares.
class DrawingTest : public testing::Test {
protected:
    static void SetUpTestSuite() { ASSERT_TRUE(Screen::Open({.width = 100, .height = 100, .isHidden = true})); }
    static void TearDownTestSuite() { Screen::Close(); }

    void SetUp() override {
        auto& camera = Object::Create("camera").Add<Camera>();
        camera.SetHalfHeight(5);
        camera.SetCenter({0, 0});
    }

    SpriteRenderer& Square(const Color& color, Vector2 at, Vector2 size, Object* parent = nullptr) {
        auto& renderer = Object::Create("square", parent).Add<SpriteRenderer>();
        renderer.sprite = white.get();
        renderer.color = color;
        renderer.object->transform.SetSize(size);
        renderer.object->transform.SetPosition(at);
        return renderer;
    }
    /// The colour at a place of the world.
    static std::string At(float x, float y) {
        const Bitmap shot = World::Part<Rendering>().Shot();
        // The world's y goes up and the picture's rows go down, hence the minus: (1.8, 0.8) is
        // read at column 68, row 42.
        return shot.At(static_cast<int>(50 + x * 10), static_cast<int>(50 - y * 10)).ToText();
    }

    World world;
    Bitmap pixel = [] {
        Bitmap one(1, 1);
        one.Set(0, 0, {1, 1, 1, 1});
        return one;
    }();
    std::unique_ptr<Sprite> white = Sprite::FromPixels(pixel);
    const Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1};
};

TEST_F(DrawingTest, SortsByLayerThenOrderThenDepthThenTree) {
    SpriteRenderer& first = Square(red, {0, 0}, {4, 4});
    SpriteRenderer& second = Square(green, {0, 0}, {4, 4});
    EXPECT_EQ(At(0, 0), "#00FF00");
    // From here on the square that lies below gets the better value of the next stronger rule, so
    // each step must turn the result round: a smaller depth beats the later place in the tree,
    // order beats depth, and the layer beats order.
    first.object->transform.SetDepth(-1);
    EXPECT_EQ(At(0, 0), "#FF0000");
    second.order = 1;
    EXPECT_EQ(At(0, 0), "#00FF00");
    first.sortingLayer = 1;
    EXPECT_EQ(At(0, 0), "#FF0000");
    first.object->SetActive(false);
    EXPECT_EQ(At(0, 0), "#00FF00");
}

TEST_F(DrawingTest, AnOrderGroupIsOneEntryInTheWorld) {
    Object& piece = Object::Create("piece");
    piece.Add<OrderGroup>();
    // The 100 counts inside the piece alone. To the world the piece is one entry of order 0, so a
    // square of order 1 covers it.
    Square(red, {0, 0}, {4, 4}, &piece).order = 100;
    EXPECT_EQ(At(0, 0), "#FF0000");
    Square(green, {0, 0}, {4, 4}).order = 1;
    EXPECT_EQ(At(0, 0), "#00FF00");
}

TEST_F(DrawingTest, ColoursFillsAndGroupsMix) {
    SpriteRenderer& square = Square(red, {0, 0}, {4, 4});
    square.fill = {0, 0, 1, 1};
    EXPECT_EQ(At(0, 0), "#0000FF");
    square.fill.a = 0;
    square.greyness = 1;
    // Pure red turns into a grey of 76, or 4C, since red weighs about 0.3 in brightness: 0.299 *
    // 255 = 76.
    EXPECT_EQ(At(0, 0), "#4C4C4C");
    square.greyness = 0;

    Object& outer = Object::Create("outer");
    outer.Add<Group>().alpha = 0.5F;
    square.object->SetParent(&outer, Keep::World);
    EXPECT_EQ(At(0, 0), "#800000");
    outer.Get<Group>()->alpha = 0;
    EXPECT_EQ(At(0, 0), "#000000");
}

TEST_F(DrawingTest, ClipsCutAlsoWhenTheyAreTurned) {
    Object& window = Object::Create("window");
    window.Add<Clip>();
    window.transform.SetSize({4, 2});
    Square(red, {0, 0}, {9, 9}, &window);
    EXPECT_EQ(At(1.8F, 0.8F), "#FF0000");
    EXPECT_EQ(At(0, 1.2F), "#000000");
    window.transform.SetRotation(90);
    EXPECT_EQ(At(0.8F, 1.8F), "#FF0000");
    EXPECT_EQ(At(1.2F, 0), "#000000");
    // Now the long side runs along the rising diagonal. Both points are 1.7 from the middle: the
    // first along the long side, which reaches 2, the second along the short one, which reaches 1.
    window.transform.SetRotation(45);
    EXPECT_EQ(At(1.2F, 1.2F), "#FF0000");
    EXPECT_EQ(At(1.2F, -1.2F), "#000000");
}

TEST_F(DrawingTest, ATurnedAndMirroredPictureStandsAsItShould) {
    Bitmap halves(2, 1);
    halves.Set(0, 0, red);
    halves.Set(1, 0, green);
    const auto sprite = Sprite::FromPixels(halves);
    SpriteRenderer& renderer = Square({}, {0, 0}, {8, 4});
    renderer.sprite = sprite.get();
    EXPECT_EQ(At(-3.8F, 0), "#FF0000");
    renderer.flipX = true;
    EXPECT_EQ(At(-3.8F, 0), "#00FF00");
    renderer.flipX = false;
    // The turn runs against the clock, so the left end, red, comes to lie at the bottom.
    renderer.object->transform.SetRotation(90);
    EXPECT_EQ(At(0, -3.8F), "#FF0000");
    EXPECT_EQ(At(0, 3.8F), "#00FF00");
}

TEST_F(DrawingTest, AnInnerGroupMayIgnoreTheOnesAroundIt) {
    Object& outer = Object::Create("outer");
    outer.Add<Group>().alpha = 0;
    outer.Add<OrderGroup>();
    Object& inner = Object::Create("inner", &outer);
    inner.Add<Group>().ignoresOuter = true;
    Square(red, {0, 0}, {4, 4}, &inner);
    EXPECT_EQ(At(0, 0), "#FF0000");
    inner.Get<Group>()->ignoresOuter = false;
    EXPECT_EQ(At(0, 0), "#000000");
}

TEST_F(DrawingTest, MeshesHaveTheirOwnFormAndColours) {
    auto& mesh = Object::Create("mesh").Add<MeshRenderer>();
    mesh.points = {{-4, -4}, {4, -4}, {-4, 4}};
    mesh.triangles = {0, 1, 2};
    mesh.colors = {red, red, red};
    EXPECT_EQ(At(-2, -2), "#FF0000");
    EXPECT_EQ(At(2, 2), "#000000");
    mesh.color = {0.5F, 1, 1, 1};
    EXPECT_EQ(At(-2, -2), "#800000");
    // Names a point that isn't there, as the mesh has three; nothing of it is drawn then.
    mesh.triangles = {0, 1, 7};
    EXPECT_EQ(At(-2, -2), "#000000");

    mesh.color = green;
    // A closed line of width 1 through corners at 3 covers 2.5 to 3.5 on each side. (0, -3) lies
    // on the piece that closes it, and (3.3, 3.3) shows that the corners are filled.
    mesh.SetLine(std::array<Vector2, 4>{{{-3, -3}, {-3, 3}, {3, 3}, {3, -3}}}, 1, true);
    for (const Vector2 on : {Vector2{-3, 0}, {0, 3}, {3, 0}, {0, -3}, {3.3F, 3.3F}, {-3.3F, -3.3F}})
        EXPECT_EQ(At(on.x, on.y), "#00FF00") << on.x << ", " << on.y;
    EXPECT_EQ(At(0, 0), "#000000");
    EXPECT_EQ(mesh.WorldBounds(), (Rect{{-3.5F, -3.5F}, {3.5F, 3.5F}}));
}

TEST_F(DrawingTest, TheOuterEdgesOfMeshesAreSmooth) {
    auto& mesh = Object::Create("mesh").Add<MeshRenderer>();
    // The left edge falls at 19.8 pixels, so pixel 19, read at -3.05, is covered by a fifth: it
    // gets a part of the green with softness, and none without, because its middle lies outside.
    mesh.points = {{-3.02F, -3}, {3, -3}, {3, 3}, {-3.02F, 3}};
    mesh.triangles = {0, 1, 2, 0, 2, 3};
    mesh.color = green;
    const auto greenAt = [](float x) { return Color::Parse(At(x, 0))->g; };
    EXPECT_EQ(greenAt(0), 1) << "where two triangles meet";
    EXPECT_EQ(greenAt(-2.95F), 1);
    EXPECT_GT(greenAt(-3.05F), 0.2F);
    EXPECT_LT(greenAt(-3.05F), 0.8F);
    EXPECT_EQ(greenAt(-3.15F), 0);
    mesh.softness = 0;
    EXPECT_EQ(greenAt(-3.05F), 0);
}

/// More than one draw call can hold.
TEST_F(DrawingTest, ManyPicturesAndClipsTakeFewDrawCalls) {
    Object& window = Object::Create("window");
    window.Add<Clip>();
    window.transform.SetSize({4, 4});
    for (int i = 0; i < 20; ++i) Square(red, {0, 0}, {9, 9}, i % 2 ? &window : nullptr);
    At(0, 0);
    EXPECT_EQ(World::Part<Rendering>().DrawCalls(), 1);

    for (int i = 0; i < 20'000; ++i) Square(blue, {0, 0}, {0.1F, 0.1F});
    std::vector<std::unique_ptr<Sprite>> pictures;
    for (int i = 0; i < 9; ++i) {
        pixel.Set(0, 0, i % 2 ? red : green);
        pictures.push_back(Sprite::FromPixels(pixel));
        Square({}, {i - 4.0F, 2}, {0.5F, 0.5F}).sprite = pictures.back().get();
    }
    for (int i = 0; i < 9; ++i) EXPECT_EQ(At(i - 4.0F, 2), i % 2 ? "#FF0000" : "#00FF00");
    // The 20,020 white squares are too many for one call and take two; the nine pictures take one
    // each.
    EXPECT_EQ(World::Part<Rendering>().DrawCalls(), 2 + 9);
}

TEST_F(DrawingTest, EqualPicturesAreDrawnTogetherUnlessSomethingLiesBetweenThem) {
    pixel.Set(0, 0, green);
    const auto leaf = Sprite::FromPixels(pixel);
    const auto addPair = [&](float x) {
        Square(red, {x, 0}, {0.8F, 0.8F});
        Square({}, {x, 0}, {0.4F, 0.4F}).sprite = leaf.get();
    };
    for (int i = 0; i < 8; ++i) addPair(i - 4.0F);
    for (int i = 0; i < 8; ++i) {
        EXPECT_EQ(At(i - 4.0F, 0), "#00FF00");
        EXPECT_EQ(At(i - 3.7F, 0), "#FF0000");
    }
    // The pairs don't touch one another, so the eight squares can go into one call and the eight
    // leaves into a second.
    EXPECT_EQ(World::Part<Rendering>().DrawCalls(), 2);

    // This square reaches from -0.9 to -0.1 and so over the leaves at -1 and 0. It must be drawn
    // after them, and its own leaf after it, which makes two more calls.
    addPair(-0.5F);
    EXPECT_EQ(At(-0.8F, 0), "#FF0000") << "over the leaf that was there";
    EXPECT_EQ(At(-0.5F, 0), "#00FF00");
    EXPECT_EQ(World::Part<Rendering>().DrawCalls(), 4);
}

TEST_F(DrawingTest, ACameraDrawsIntoAPictureThatIsShownElsewhere) {
    Square(red, {20, 0}, {1, 1});
    Square(green, {20, 0.75F}, {1, 0.5F}).object->layer = 3;
    const auto picture = Sprite::FromCamera(20, 20);
    auto& camera = Object::Create("portrait").Add<Camera>();
    camera.SetTarget(picture->Target());
    camera.SetHalfHeight(1);
    camera.SetCenter({20, 0});
    EXPECT_EQ(camera.WorldToScreen({20, 0}), (Vector2{10, 10}));
    EXPECT_EQ(At(0, 0), "#000000");

    // The picture shows 2 units and is stretched to 4, so the green at 0.5 to 1 above the middle
    // appears at 1 to 2.
    Square({}, {0, 0}, {4, 4}).sprite = picture.get();
    EXPECT_EQ(At(0, 0), "#FF0000");
    EXPECT_EQ(At(0, 1.5F), "#00FF00");
    EXPECT_EQ(At(0, -1.5F), "#000000");
    // Leaves out layer 3, the green one. Row 2 of 20, read below, lies about 0.75 above the
    // middle, where green was.
    camera.layers = ~(1U << 3U);
    camera.DrawNow();
    EXPECT_EQ(picture->Target()->Read().At(10, 2).ToText(), "#000000");
}

}  // namespace
}  // namespace engine
