/*
 * Draws a small jointed doll in a hidden window and checks, pixel by pixel, where its parts lie
 * while animations play, follow one another or have parts replaced. The fixture writes the
 * drawings and the figure's description to a temporary folder and loads them from there. At steps
 * the world once before it reads a colour, so a change made just before it is already visible. The
 * window is shared by all the tests, while the world, the files and the doll are new for each.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "engine/draw/Camera.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpritePainter.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "tests/Mistakes.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

/// A red body with a blue arm, whose hand is green.
class FigureTest : public testing::Test {
protected:
    static void SetUpTestSuite() { ASSERT_TRUE(Screen::Open({.width = 200, .height = 200, .isHidden = true})); }
    // The painter is closed while the screen still exists.
    static void TearDownTestSuite() {
        SpritePainter::Close();
        Screen::Close();
    }

    // The files must be written and their folder added before the figure's file is loaded.
    FigureTest() {
        Write("Art/doll.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" data-pivot="0.5 0">
            <g id="body"><rect x="40" y="40" width="20" height="60" fill="#F00"/></g>
            <g id="arm"><rect x="60" y="40" width="40" height="10" fill="#00F"/>
              <g id="hand"><rect x="90" y="40" width="10" height="10" fill="#0F0"/></g></g></svg>)");
        Write("Art/cup.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10" data-pivot="0.5 0">
            <rect width="10" height="10" fill="#FF0"/></svg>)");
        Write("Figures/doll.json", R"({ "class": "FigureFile", "drawing": "doll",
            "parts": [ { "name": "body" }, { "name": "arm", "parent": "body", "pivot": [0.6, 0.55] },
                       { "name": "hand", "parent": "arm" } ],
            "animations": { "rest": { "length": 1 },
                            "wave": { "length": 1, "parts": { "arm": { "turn": [[0, 90]] } } },
                            "hop": { "length": 0.5, "parts": { "body": { "at": [[0, 0, 40]] } } } } })");
        Assets::AddFolder(folder);
        auto& camera = Object::Create("camera").Add<Camera>();
        // The view is 2 units high on 200 pixels, so a unit is 100 pixels, and At counts on a
        // pixel of the drawing being one of the screen.
        camera.SetHalfHeight(1);
        figure.SetFile(Assets::Load<FigureFile>("Figures/doll"));
    }
    ~FigureTest() override {
        Assets::Clear();
        fs::remove_all(folder);
    }

    void Write(const fs::path& file, const char* content) const {
        fs::create_directories((folder / file).parent_path());
        // The stream is closed at the end of this statement, so the file is complete before
        // anything loads it.
        std::ofstream(folder / file) << content;
    }
    void Steps(int count) {
        for (int i = 0; i < count; ++i) world.Step();
    }
    /// What colour lies there, in pixels of the drawing from its lower left.
    std::string At(int x, int y) {
        world.Step();
        // The doll's pivot, the middle of its lower edge, lies at the centre of the screen. Its
        // left edge is therefore at column 50 and its lowest row is 99, with rows counted
        // downwards: (75, 55) is read at (125, 44).
        return World::Part<Rendering>().Shot().At(50 + x, 99 - y).ToText();
    }

    const fs::path folder = fs::path(testing::TempDir()) / "figures";
    World world;
    Mistakes mistakes;
    // Declared after the world, which must exist before an object is created in it.
    Figure& figure = Object::Create("doll").Add<Figure>();
};

TEST_F(FigureTest, PartsTurnAboutTheirJointsAndTakeTheirOwnWithThem) {
    figure.Play("rest");
    Steps(30);
    EXPECT_EQ(At(50, 30), "#FF0000");
    EXPECT_EQ(At(75, 55), "#0000FF");
    EXPECT_EQ(At(95, 55), "#00FF00");
    figure.Play("wave");
    Steps(30);
    // The arm's joint is at (60, 55). A quarter turn takes the hand from 35 pixels right of it to
    // 35 above it, from (95, 55) to (60, 90).
    EXPECT_EQ(At(60, 70), "#0000FF");
    EXPECT_EQ(At(60, 90), "#00FF00");
    EXPECT_EQ(At(95, 55), "#000000");
    figure.flipX = true;
    // Flipping mirrors the doll about its middle at 50, so 60 becomes 40.
    EXPECT_EQ(At(40, 90), "#00FF00");
}

TEST_F(FigureTest, AnimationsFollowOneAnotherAndSayWhenTheyEnd) {
    std::string heard;
    figure.ended.Connect([&heard](const std::string& name) { heard += name + " "; });
    figure.Play("hop", false);
    figure.Queue("wave");
    Steps(40);
    EXPECT_EQ(figure.Current(), "wave");
    figure.Play("hop", false);
    Steps(90);
    // wave was cut off by the second hop and isn't reported. The second hop is reported once,
    // however many steps follow its end.
    EXPECT_EQ(heard, "hop hop ") << "one that is over stands still";
    EXPECT_EQ(figure.Length("wave"), 1);
    figure.Play("dance");
    // An unknown name is logged and leaves the current animation as it is.
    EXPECT_EQ(figure.Current(), "hop");
    EXPECT_THAT(mistakes.lines, testing::ElementsAre(testing::HasSubstr("no animation called dance")));
}

TEST_F(FigureTest, APartCanBeReplaced) {
    figure.Play("rest");
    figure.Attach("hand", Assets::Load<Sprite>("doll#body"));
    Steps(30);
    EXPECT_EQ(At(95, 55), "#0000FF") << "the arm below it";
    EXPECT_EQ(At(50, 80), "#000000");
    // Attaching nothing gives the part its own picture back.
    figure.Attach("hand", nullptr);
    EXPECT_EQ(At(95, 55), "#00FF00");

    figure.Attach("arm", Assets::Load<Sprite>("cup"));  // at its own size, on the joint
    // The cup is 10 pixels wide and high and stands with the middle of its lower edge on the joint
    // at (60, 55). It covers 55 to 65 both ways, so 57 and 63 hit it while 53 and 66 miss. Column
    // 62 is also clear of the red body, which ends at 60.
    EXPECT_EQ(At(62, 57), "#FFFF00");
    EXPECT_EQ(At(62, 63), "#FFFF00");
    EXPECT_EQ(At(62, 66), "#000000");
    EXPECT_EQ(At(62, 53), "#000000");
    figure.flipX = true;
    EXPECT_EQ(At(38, 57), "#FFFF00");
}

}  // namespace
}  // namespace engine
