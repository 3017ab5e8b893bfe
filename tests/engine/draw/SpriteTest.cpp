/*
 * Writes pictures into a temporary asset folder, shows them on a hidden screen and compares single
 * pixels with the colours expected there. Drawings are painted for the size at which they are
 * seen, kept in a cache folder, and painted again after a resize or when the kept copy is broken.
 * Much of the arithmetic rests on two scales: 100 picture units make one world unit, and 25 screen
 * pixels show it. Show adds a sprite to the world; At draws the world and reads one place.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/draw/Camera.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/storage/Folders.h"
#include "tests/Mistakes.h"

namespace engine {
namespace {

/// Pictures in files, on a hidden screen that shows 10.24 by 10.24 units on 256 by 256 pixels.
class SpriteTest : public testing::Test {
protected:
    SpriteTest() {
        Assets::AddFolder(folder);
        Folders::SetCache(folder / "cache");
        Screen::Open({.width = 256, .height = 256, .isHidden = true});
        world.emplace();
        auto& camera = Object::Create("camera").Add<Camera>();
        camera.SetHalfHeight(5.12F);
        camera.SetCenter({0, 0});
    }
    ~SpriteTest() override {
        // The world goes first, then the loaded assets, and then the screen that they were painted
        // for.
        world.reset();
        Assets::Clear();
        Screen::Close();
        std::filesystem::remove_all(folder);
    }

    void Write(const std::string& name, const std::string& content) const {
        std::filesystem::create_directories(folder / "Art");
        std::ofstream(folder / "Art" / name) << content;
    }
    static SpriteRenderer& Show(const std::string& path, Vector2 at = {}) {
        auto& renderer = Object::Create(path).Add<SpriteRenderer>();
        renderer.sprite = Assets::Load<Sprite>(path);
        renderer.object->transform.SetPosition(at);
        return renderer;
    }
    static std::string At(float x, float y) {
        const Bitmap shot = World::Part<Rendering>().Shot();
        const Vector2 pixel = Camera::Main()->WorldToScreen({x, y});
        // The camera counts pixels from the bottom and the bitmap from the top, hence the turned
        // row.
        return shot.At(static_cast<int>(pixel.x), shot.Height() - 1 - static_cast<int>(pixel.y)).ToText();
    }

    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "sprites";
    std::optional<World> world;
};

constexpr const char* flag =
    R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 100" data-pivot="0 1" data-slice="10 20 30 40">
       <rect width="100" height="100" fill="#f00"/><rect x="100" width="100" height="100" fill="#00f"/></svg>)";

TEST_F(SpriteTest, ADrawingSaysHowLargeItIsWhereItHangsAndHowItStretches) {
    Write("flag.svg", flag);
    const Sprite& sprite = *Assets::Load<Sprite>("flag");
    EXPECT_EQ(sprite.Size(), (Vector2{200, 100}));
    EXPECT_EQ(sprite.Pivot(), (Vector2{0, 1}));
    // The four numbers are left, top, right and bottom. This Rect holds widths and no corners: min
    // has left and bottom, max has right and top.
    EXPECT_EQ(sprite.Borders(), (Rect{{10, 40}, {30, 20}}));
    // Hung at its upper left corner, the 2 by 1 units reach right and down from the origin.
    EXPECT_EQ(sprite.Bounds(), (Rect{{0, -1}, {2, 0}}));
    EXPECT_EQ(sprite.Pixels().At(150, 50).ToText(), "#0000FF");
    Screen::Close();  // what was loaded is painted for the next one
    Screen::Open({.width = 256, .height = 256, .isHidden = true});

    Show("flag", {1, 1});
    EXPECT_EQ(At(1.1F, 0.9F), "#FF0000");
    EXPECT_EQ(At(2.9F, 0.1F), "#0000FF");
    EXPECT_EQ(At(0.9F, 0.9F), "#000000");
    EXPECT_EQ(At(1.1F, 1.1F), "#000000");
}

TEST_F(SpriteTest, BrokenPicturesAreReportedOnceAndDrawNothing) {
    const std::string root = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">)";
    Write("text.svg", "This is no picture.");
    Write("cut.svg", root + "<rect width='50'");
    Write("endless.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1e30 1e30"/>)");
    Write("nothing.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 0 0"/>)");
    Write("note.png", "This is no picture either.");
    Bitmap(50, 50).SavePng(folder / "Art" / "half.png");
    // A PNG's signature and header take 33 bytes, so the size can still be read while the end is
    // missing.
    std::filesystem::resize_file(folder / "Art" / "half.png", 60);
    for (const char* name : {"text", "cut", "endless", "nothing", "note", "half"}) {
        // Made anew for each name. The pictures shown before stay in the world and are drawn
        // again, so a single line also proves that they aren't reported twice.
        const Mistakes mistakes;
        Show(name);
        EXPECT_EQ(At(0, 0), "#000000") << name;
        world->Step();  // brings the lines of other threads
        EXPECT_EQ(mistakes.lines.size(), 1U) << name;
    }
}

TEST_F(SpriteTest, WhatWasPaintedIsKeptAndABrokenCopyIsPaintedAgain) {
    Write("flag.svg", flag);
    Show("flag", {0, 1});
    EXPECT_EQ(At(0.5F, 0.5F), "#FF0000");
    const auto copies = std::filesystem::recursive_directory_iterator(folder / "cache");
    const auto copy = std::ranges::find_if(copies, [](const auto& entry) { return entry.is_regular_file(); });
    ASSERT_NE(copy, end(copies));
    std::filesystem::resize_file(copy->path(), 20);
    // Drops what is loaded, or the second Show might not touch the shortened copy at all.
    Assets::Clear();
    Assets::AddFolder(folder);
    Show("flag", {0, 1});
    EXPECT_EQ(At(0.5F, 0.5F), "#FF0000");
    EXPECT_GT(std::filesystem::file_size(copy->path()), 20U);
}

TEST_F(SpriteTest, PartsOfADrawingLieWhereTheyLayAndTakeNoMoreThanIsSeen) {
    Write("doll.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400" data-slice="100 100 100 100">
        <defs><rect id="felt" width="60" height="40" fill="#00f"/></defs>
        <g id="body"><rect width="400" height="400" fill="#f00"/></g>
        <g id="hat"><use href="#felt" x="300" y="40"/></g><g id="coat"/></svg>)");
    Show("doll#hat");
    // The hat covers 300 to 360 across and 40 to 80 down of 400, with the middle at 200: 1 to 1.6
    // across and 1.2 to 1.6 up in the world.
    EXPECT_EQ(At(1.3F, 1.4F), "#0000FF");
    EXPECT_EQ(At(0.9F, 1.4F), "#000000");
    Show("doll#coat");  // nothing to see, and nothing to wait for
    EXPECT_EQ(At(1.3F, 1.4F), "#0000FF");
    const Sprite& hat = *Assets::Load<Sprite>("doll#hat");
    EXPECT_EQ(hat.Size(), (Vector2{400, 400}));
    // The hat is 0.6 units wide, or 15 pixels on this screen; the whole drawing would take 100.
    EXPECT_LT(hat.Part().area.Width() * hat.Part().texture->Width(), 30);

    // The upper right quarter, and one that holds nothing of it.
    const TexturePart corner = hat.Part().Cut({{0.5F, 0.5F}, {1, 1}});
    EXPECT_EQ(corner.area, hat.Part().area);
    // The hat's middle is at 330 of 400, or 0.825. In the right half that is (0.825 - 0.5) / 0.5 =
    // 0.65.
    EXPECT_NEAR(corner.held.Center().x, 0.65F, 0.02F);
    EXPECT_TRUE(hat.Part().Cut({{0, 0}, {0.5F, 0.5F}}).held.IsEmpty());
}

TEST_F(SpriteTest, ALargePictureLetsThroughWhatItDoesNotHide) {
    const std::string root = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1600 1024">)";
    Write("meadow.svg", root + R"(<rect width="1600" height="1024" fill="#0f0"/></svg>)");
    Write("gate.svg", root + R"(<rect width="500" height="1024" fill="#f00"/>
                                <rect x="1000" width="600" height="1024" fill="#00f" opacity="0.6"/></svg>)");
    Show("meadow");
    SpriteRenderer& gate = Show("gate");
    gate.order = 1;
    EXPECT_EQ(At(-4, 0), "#FF0000");
    EXPECT_EQ(At(0, 0), "#00FF00");
    // Blue at 0.6 over green: 0.6 * 255 = 153 is 99 in hex, and the green keeps 0.4 * 255 = 102,
    // or 66.
    EXPECT_EQ(At(4, 0), "#006699");

    gate.color.a = 0.6F;
    EXPECT_EQ(At(-4, 0), "#996600");
    gate.color.a = 1;
    gate.object->transform.SetRotation(180);
    EXPECT_EQ(At(4, 0), "#FF0000");
    EXPECT_EQ(At(0, 0), "#00FF00");
    EXPECT_EQ(At(-4, 0), "#006699");
}

TEST_F(SpriteTest, APictureShownSmallHasTheColoursOfTheWhole) {
    Bitmap stripes(64, 64);
    // One column in four is white, so a fair mean is 0.25; picking single pixels would give 0 or
    // 1.
    for (int y = 0; y < 64; ++y)
        for (int x = 0; x < 64; ++x) stripes.Set(x, y, x % 4 == 0 ? Color{1, 1, 1, 1} : Color{0, 0, 0, 1});
    std::filesystem::create_directories(folder / "Art");
    stripes.SavePng(folder / "Art" / "stripes.png");
    Show("stripes");  // at a quarter of its size on this screen
    for (const float x : {-0.2F, -0.1F, 0.1F, 0.2F}) EXPECT_NEAR(Color::Parse(At(x, 0))->r, 0.25F, 0.05F) << x;
}

TEST_F(SpriteTest, PicturesArePaintedAnewForANewScreenAndStayUntilThen) {
    Write("flag.svg", flag);
    Show("flag");
    EXPECT_EQ(At(0.5F, -0.5F), "#FF0000");
    const TexturePart before = Assets::Load<Sprite>("flag")->Part();
    // From 25 to 100 pixels a unit. The border at 1 is then two pixels away from 0.98, where it
    // was half a pixel.
    Screen::Resize(1024, 1024);
    EXPECT_EQ(At(0.5F, -0.5F), "#FF0000");
    EXPECT_EQ(At(0.98F, -0.5F), "#FF0000");  // sharp where the old one was blurred
    EXPECT_EQ(At(1.02F, -0.5F), "#0000FF");
    EXPECT_NE(Assets::Load<Sprite>("flag")->Part().area, before.area);
    EXPECT_EQ(Assets::Underway(), 0);
}

}  // namespace
}  // namespace engine
