/*
 * Renders a white land at dusk, with a red window image and one lamp on it, and reads single
 * pixels back. The tests move, dim or destroy the lamp and expect the next pixel read to show it.
 */
#include "game/scenery/DuskImage.h"
#include "game/scenery/LampLight.h"
#include "tests/engine/ui/Stage.h"

namespace Root {
namespace {

class DuskTest : public engine::SeenStage {
protected:
    DuskTest() {
        Write("Art/land.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1600 800">
            <path fill="#FFF" d="M0 0H1600V800H0Z"/></svg>)");
        Write("Art/windows.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80">
            <path fill="#F00" d="M0 0H80V80H0Z"/></svg>)");
        Object& land = Make(R"({ "rect": { "size": [1600, 800] }, "Dusk": { "color": "#404040" }, "children": [
            { "name": "Land", "rect": { "size": [1600, 800] }, "DuskImage": { "sprite": "land" } },
            { "name": "Windows", "rect": { "at": [420, 0], "size": [80, 80] }, "DuskImage": { "sprite": "windows", "isLight": true } },
            { "name": "Lamp", "rect": { "at": [-416, -16], "size": [0, 0] }, "LampLight": { "reach": [300, 200] } } ] })");
        lamp = land.FindChild("Lamp")->Get<LampLight>();
    }
    Ref<LampLight> lamp;
};

TEST_F(DuskTest, ALampBrightensTheLandAroundIt) {
    // The lamp reaches 300 across and 200 up and down. The point at -216 is 200 away, two thirds
    // of the reach, and so half lit; (-416, 200) is 216 above the lamp and gets nothing.
    EXPECT_GE(At(-416, -16), "#F8F8F8");
    EXPECT_LT(At(-216, -16), "#B0B0B0") << "less and less outwards";
    EXPECT_GT(At(-216, -16), "#484848");
    EXPECT_EQ(At(-416, 200), "#404040") << "it reaches less far up and down";
    EXPECT_EQ(At(0, 0), "#404040");
    lamp->strength = 0;
    EXPECT_EQ(At(-416, -16), "#404040");
}

TEST_F(DuskTest, WindowsAreLitWhenALampComesNear) {
    // Unlit windows show the dusky land, not a darkened red; lit ones have their full colour.
    EXPECT_EQ(At(420, 0), "#404040");
    lamp->object->transform.SetAnchoredPosition({416, -16});
    EXPECT_EQ(At(420, 0), "#FF0000");
    lamp->object->Destroy();
    EXPECT_EQ(At(420, 0), "#404040");
}

}  // namespace
}  // namespace Root
