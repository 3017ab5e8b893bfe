/*
 * Checks where layouts put their children and how large they make them, mostly by comparing one
 * string of all rectangles with the expected one. Objects are made from JSON, laid out either by a
 * step of the world or at once by LayoutNow, and then read back by RectsBelow. Note stands in for
 * a text whose size can be reckoned by hand, and it counts how often it is asked, which shows
 * whether a settled layout rests. The last test uses a real Text, since there the rounding of real
 * widths matters.
 */
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "tests/engine/ui/Stage.h"

namespace engine {
namespace {

/// Wraps like a text, in lines of 20 that are as long as there is room.
class Note : public Component, public LayoutElement {
    DESCRIBED(Note, Component)
public:
    float length = 0;

    // A width of 0 means that there is no limit, so all goes on one line. Otherwise the height
    // follows from the width: a length of 450 in 150 gives 3 lines, so 150x60. The length must be
    // above 0, as the line divides it.
    Vector2 PreferredSize(float width) const override {
        ++asked;
        const float line = width > 0 ? std::min(width, length) : length;
        return {line, 20 * std::ceil(length / line)};
    }
    // Tests write length directly, with no setter that could announce the change, so the mark has
    // to carry what the preferred size depends on.
    void Watch(LayoutMark& mark) const override { mark.Add(length); }

    // Static, so that a const method can count, and shared by all notes. It also runs on from test
    // to test, so whoever reads it must set it back first.
    static inline int asked = 0;
};
DESCRIBE(Note) {
    FIELDS(length);
}

/// Where the active objects are: "A 10,20 30x40", from the parent's lower left corner.
std::string RectsBelow(const Object& parent) {
    std::string all;
    for (const Object* child : parent.Children()) {
        // Hidden children take no room in a layout, so they are left out of the string as well.
        if (!child->IsActive()) continue;
        const Transform& transform = child->transform;
        // The pivot drops out here, so expected values hold for any pivot. With a parent whose
        // rectangle starts at (-150, -100), a box of 100x20 with pivot (0, 1) starts at (0, -20)
        // from its own position; at (-20, 10) its corner is (130, 90).
        const Vector2 corner =
            Vector2(transform.Position()) + transform.LocalRect().min - parent.transform.LocalRect().min;
        const Vector2 size = transform.Size();
        all += fmt::format("{}{} {:g},{:g} {:g}x{:g}", all.empty() ? "" : " | ", child->Name(),
                           std::round(corner.x), std::round(corner.y), std::round(size.x), std::round(size.y));
    }
    return all;
}

class LayoutTest : public Stage {};

TEST_F(LayoutTest, RowsAndColumnsPlaceAndSizeTheirChildren) {
    struct Case {
        const char* what;
        const char* layout;
        const char* children;
        const char* rects;
    };
    const std::string boxes = R"({ "name": "A", "rect": { "size": [50, 40] } },
                                 { "name": "B", "rect": { "size": [100, 20], "pivot": [0, 1] } })";
    const std::string notes =
        R"({ "name": "A", "Note": { "length": 50 } }, { "name": "B", "Note": { "length": 150 } })";
    const std::string icon =
        R"({ "name": "A", "FixedSize": { "size": [60, 60] } }, { "name": "B", "Note": { "length": 400 } })";
    // In the first case 50 + 10 + 100 = 160 of 300 are taken, so A starts at 70 and B at 70 + 50 +
    // 10 = 130. Where room is added to what each likes, 50 and 150 leave 100 over, 50 for each,
    // which makes 100 and 200. Beside the icon 300 - 60 - 40 = 200 are left, so a length of 400
    // takes two lines.
    const Case cases[] = {
        {"a row in the middle", R"("axis": "Horizontal", "spacing": 10)", boxes.c_str(),
         "A 70,80 50x40 | B 130,90 100x20"},
        {"a column from the upper left", R"("spacing": 10, "align": [0, 1], "padding": { "left": 5, "top": 7 })",
         boxes.c_str(), "A 5,153 50x40 | B 5,123 100x20"},
        {"a column that sizes", R"("sizesWidth": true, "sizesHeight": true)", notes.c_str(),
         "A 125,100 50x20 | B 75,80 150x20"},
        {"a column that stretches across", R"("sizesHeight": true, "stretchesWidth": true, "align": [0, 0])",
         notes.c_str(), "A 0,20 300x20 | B 0,0 300x20"},
        {"a row that shares its room alike",
         R"("axis": "Horizontal", "stretchesWidth": true, "stretchesHeight": true)", boxes.c_str(),
         "A 0,0 150x200 | B 150,0 150x200"},
        {"a row that adds its room to what each likes",
         R"("axis": "Horizontal", "sizesWidth": true, "stretchesWidth": true, "sizesHeight": true)", notes.c_str(),
         "A 0,90 100x20 | B 100,90 200x20"},
        {"an icon keeps its size, and the text beside it wraps in the rest",
         R"("axis": "Horizontal", "sizesWidth": true, "sizesHeight": true, "spacing": 40)", icon.c_str(),
         "A 0,70 60x60 | B 100,80 200x40"},
    };
    for (const Case& one : cases) {
        Object& group = Make(
            fmt::format(R"({{ "rect": {{ "size": [300, 200] }}, "LayoutGroup": {{ {} }}, "children": [ {} ] }})",
                        one.layout, one.children));
        world.Step();
        EXPECT_EQ(RectsBelow(group), one.rects) << one.what;
    }
}

TEST_F(LayoutTest, GridsFillTheirRowsFromTheUpperLeft) {
    struct Case {
        const char* grid;
        const char* last;
        Vector2 preferred;
    };
    // Five children count, as "Off" is hidden, so E is the second in the second row of three.
    // Aligned, that row of 200 starts at 50 and E at 150. With cells of 60 a fourth column would
    // need 316 of the 300, so E lies at 8 + 60 + 20 = 88 and at 200 - 50 - 10 - 50 = 90.
    const Case cases[] = {
        {R"("columns": 3)", "E 100,0 100x100", {300, 200}},
        {R"("columns": 3, "alignsLastRow": true)", "E 150,0 100x100", {300, 200}},
        {R"("cell": [60, 50], "spacing": [20, 10], "padding": { "left": 8, "right": 8 }, "align": [0, 1])",
         "E 88,90 60x50",
         {236, 110}},  // three cells fit, since 3 * 60 + 2 * 20 + 16 = 236
        {R"("columns": 1, "cell": [100, 20], "align": [1, 0])", "E 200,0 100x20", {100, 100}},
    };
    for (const Case& one : cases) {
        Object& group =
            Make(fmt::format(R"({{ "rect": {{ "size": [300, 200] }}, "GridLayout": {{ {} }}, "children": [
            {{ "name": "A" }}, {{ "name": "B" }}, {{ "name": "C" }}, {{ "name": "Off", "active": false }}, {{ "name": "D" }},
            {{ "name": "E" }} ] }})",
                             one.grid));
        LayoutNow(group);
        const std::string rects = RectsBelow(group);
        // Skips the bar and the blank after it, which leaves the last child alone. Its place
        // already depends on the columns, the spacing and the alignment of the rows before it.
        EXPECT_EQ(rects.substr(rects.rfind('|') + 2), one.last);
        EXPECT_EQ(PreferredSizeOf(group), one.preferred);
    }
}

/// A panel as large as its rows, which are as large as what they hold.
constexpr const char* panel = R"json({
    "name": "Panel",
    "LayoutGroup": { "padding": { "left": 10, "bottom": 10, "right": 10, "top": 10 }, "spacing": 5 },
    "SizeFitter": { "fitsWidth": true },
    "children": [
        { "name": "Row",
          "LayoutGroup": { "axis": "Horizontal", "sizesWidth": true, "sizesHeight": true, "spacing": 10 },
          "SizeFitter": { "fitsWidth": true, "most": [200, 0] },
          "children": [
              { "name": "Icon", "FixedSize": { "size": [40, 40] } },
              { "name": "Text", "Note": { "length": 100 } },
              { "name": "Frame", "rect": { "anchors": [0, 0, 1, 1] }, "FixedSize": { "isIgnored": true } } ] },
        { "name": "Foot", "rect": { "size": [80, 30] } } ] })json";

TEST_F(LayoutTest, NestedBoxesSettleInOneFrameAndRest) {
    Object& made = Make(panel);
    Object& row = *made.FindChild("Row");
    Note& text = *made.GetBelow<Note>();
    // Just one step comes before the check, so sizes must travel from the note through the row to
    // the panel, and places back down, within a single frame.
    const auto isSettledAs = [&](const std::string& inPanel, const std::string& inRow) {
        world.Step();
        EXPECT_EQ(RectsBelow(made), inPanel);
        EXPECT_EQ(RectsBelow(row), inRow);
    };
    // The row likes 40 + 10 + 100 = 150, and the panel adds 10 on both sides, so it is 170 wide.
    // Foot then starts at (170 - 80) / 2 = 45, and the row lies at 10 + 30 + 5 = 45 above the
    // bottom.
    isSettledAs("Row 10,45 150x40 | Foot 45,10 80x30", "Icon 0,0 40x40 | Text 50,10 100x20 | Frame 0,0 150x40");
    text.length = 450;  // three lines of 150, since the row takes no more than 200
    isSettledAs("Row 10,45 200x60 | Foot 70,10 80x30", "Icon 0,10 40x40 | Text 50,0 150x60 | Frame 0,0 200x60");
    // The spacing goes with the icon, so the text gets the whole 200. 450 still needs three lines
    // there, and the height stays at 60.
    row.FindChild("Icon")->SetActive(false);
    isSettledAs("Row 10,45 200x60 | Foot 70,10 80x30", "Text 0,0 200x60 | Frame 0,0 200x60");
    // Now 450 wraps into five lines of 100, so the row becomes 100 high.
    row.Get<SizeFitter>()->most.x = 100;
    isSettledAs("Row 10,45 100x100 | Foot 20,10 80x30", "Text 0,0 100x100 | Frame 0,0 100x100");
    made.FindChild("Foot")->Destroy();
    isSettledAs("Row 10,10 100x100", "Text 0,0 100x100 | Frame 0,0 100x100");

    // The count must be above 0 first. If the notes were never asked at all, the 0 expected below
    // would prove nothing.
    const int asked = std::exchange(Note::asked, 0);
    EXPECT_GT(asked, 0);
    // A new object outside the panel must not cause its notes to be measured again.
    Object::Create("something else");
    for (int i = 0; i < 3; ++i) world.Step();
    EXPECT_EQ(Note::asked, 0) << "nothing has changed around it";
}

TEST_F(LayoutTest, WhatWasElsewhereWhileItsRowWasHiddenIsPutIntoItAgain) {
    Object& made = Make(panel);
    Object& row = *made.FindChild("Row");
    Object& icon = *row.FindChild("Icon");
    world.Step();
    const std::string settled = RectsBelow(row);
    // While the row is hidden, a step lets the panel place the icon among its own children.
    // Afterwards the row has the same children in the same order as when it settled, so nothing
    // but the icon's place tells that it must be laid out again.
    row.SetActive(false);
    icon.SetParent(&made, Keep::Local);
    world.Step();
    row.SetActive(true);
    icon.SetParent(&row, Keep::Local);
    icon.SetIndex(0);
    world.Step();
    EXPECT_EQ(RectsBelow(row), settled);
}

TEST_F(LayoutTest, TheNextLineReadsItsSizes) {
    Object& made = Make(panel);
    made.GetBelow<Note>()->length = 50;
    // No step of the world runs here, so the sizes have to be right as soon as the call returns.
    // The row takes 40 + 10 + 50 = 100.
    LayoutNow(made);
    EXPECT_EQ(RectsBelow(made), "Row 10,45 100x40 | Foot 20,10 80x30");
}

TEST_F(LayoutTest, WhatFollowsItsPanelDoesNotMakeItGrow) {
    Object& made =
        Make(R"({ "LayoutGroup": { "padding": { "left": 10, "right": 10 } }, "SizeFitter": { "fitsWidth": true },
        "children": [ { "name": "Line", "rect": { "anchors": [0, 0, 1, 0], "size": [0, 4] } },
                      { "name": "Box", "rect": { "size": [100, 50] } } ] })");
    // The line spans the panel and so is as wide as the panel itself. Were its width counted, each
    // pass would add the padding of 20 once more: 120, 140, 160. Repeating the layout brings that
    // to light.
    for (int i = 0; i < 3; ++i) {
        LayoutNow(made);
        EXPECT_EQ(made.transform.Size(), (Vector2{120, 54}));
    }
}

TEST_F(LayoutTest, LayoutsOutInTheWorldCountInItsUnits) {
    Object& board = Make(R"({ "rect": { "size": [4, 4], "at": [10, 0] },
        "GridLayout": { "cell": [1, 1], "columns": 2, "align": [0, 1] }, "children": [ {}, {}, {} ] })",
                         nullptr);
    world.Step();
    // The board reaches from 8 to 12 and from -2 to 2. The third cell opens the second row, so its
    // middle is at 8 + 0.5 and 2 - 1.5.
    EXPECT_EQ(Vector2(board.Children()[2]->transform.WorldPosition()), (Vector2{8.5F, 0.5F}));
}

TEST_F(LayoutTest, ATextKeepsItsLinesInABoxOfItsOwnWidth) {
    // The uneven anchors and sizes give widths that floats can't hold exactly. If the fitted box
    // came out a hair narrower than its text, the text would wrap and have a line too many.
    for (Object* parent : {canvas->object, static_cast<Object*>(nullptr)}) {  // in pixels, and in units
        Object& label = Make(R"({ "rect": { "anchors": [0.1, 0, 0.9, 0], "at": [0.37, 0] }, "Text": {},
                                  "SizeFitter": { "fitsWidth": true } })",
                             parent);
        Text& text = *label.Get<Text>();
        for (int i = 0; i < 50; ++i) {
            text.size = 20 + static_cast<float>(i % 17) * 1.3F;
            text.Set(fmt::format("{} lanterns{}", i * 7919, i % 2 == 0 ? "" : "\nshine"));
            world.Step();
            // Odd rounds contain one line break and even ones none, so any further line comes from
            // wrapping.
            ASSERT_EQ(text.Block().LineCount(), 1 + i % 2) << text.Get();
        }
    }
}

}  // namespace
}  // namespace engine
