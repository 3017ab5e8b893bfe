/*
 * Runs an endless carousel in a small world and checks that the wanted item glides to the centre,
 * that items from one end come round to the other, and that pushes and long journeys end well. The
 * scroll view moves the container "Items", while the snap component picks the target, reorders the
 * children and scales their pictures. Tests act through SetScreen(), the "Next" button or a drag,
 * step frames, and then read places relative to the carousel.
 */
#include <gmock/gmock.h>

#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Widget.h"
#include "game/ui/carousel/InfiniteScroll.h"
#include "game/ui/carousel/UI_InfiniteScrollSnap.h"
#include "tests/Content.h"

namespace Root {
namespace {

/// Five items, 200 pixels apart, of which the middle one lies in the centre.
class CarouselTest : public testing::Test {
protected:
    CarouselTest() {
        // The items carry a picture each because the scaling is read from the picture, while the
        // item itself gives the place.
        content.Write("Templates/Carousel", R"json({ "name": "Carousel", "Canvas": {}, "children": [
            { "name": "View", "rect": { "size": [600, 200] }, "ScrollView": { "content": "Items", "isHorizontal": true },
              "InfiniteScroll": {}, "UI_ResizableInfiniteScrollSnap": { "_center": "View", "nextButton": "Next" },
              "children": [ { "name": "Items", "rect": { "size": [10, 10] }, "children": [
                { "name": "a", "rect": { "at": [-400, 0] }, "children": [ { "name": "picture" } ] },
                { "name": "b", "rect": { "at": [-200, 0] }, "children": [ { "name": "picture" } ] },
                { "name": "c", "rect": { "at": [0, 0] }, "children": [ { "name": "picture" } ] },
                { "name": "d", "rect": { "at": [200, 0] }, "children": [ { "name": "picture" } ] },
                { "name": "e", "rect": { "at": [400, 0] }, "children": [ { "name": "picture" } ] } ] } ] },
            { "name": "Next", "Button": {} } ] })json");
        root = Template<Object>("Carousel").Copy();
        carousel = root->GetBelow<UI_ResizableInfiniteScrollSnap>();
        items = root->FindBelow("Items");
        // Lets the carousel pick its target and scale the pictures before a test looks at them.
        Steps(3);
    }
    void Steps(int count) {
        for (int i = 0; i < count; ++i) world.Step();
    }
    /// From left to right.
    std::string Order() const {
        // Takes the children in their own order and not by their places, so it is right only as
        // long as the carousel keeps both in step.
        std::string names;
        for (const Object* const item : items->Children()) names += item->Name();
        return names;
    }
    /// In pixels from the centre.
    float PlaceOf(const char* name) const {
        // Goes through world space into that of the carousel, so neither the scrolling of "Items"
        // nor the canvas scale gets into the number.
        return carousel->object->transform.FromWorld(items->FindChild(name)->transform.WorldPosition()).x;
    }
    float SizeOf(const char* name) const {
        return items->FindChild(name)->FindChild("picture")->transform.Scale().x;
    }

    engine::World world;
    engine::Content content;
    Ref<Object> root;
    Ref<Object> items;
    Ref<UI_ResizableInfiniteScrollSnap> carousel;
};

TEST_F(CarouselTest, WhatIsAskedForGlidesToTheCentreAndTheOthersComeRound) {
    EXPECT_EQ(carousel->TargetChild->Name(), "c");
    EXPECT_NEAR(SizeOf("c"), 1.5F, 0.01F);
    EXPECT_NEAR(SizeOf("d"), 0.8F, 0.01F);
    // Only sets the target. The signal is connected after this and still counts one, so it is sent
    // during the next step.
    carousel->SetScreen(*items->FindChild("e"));
    int told = 0;
    carousel->CenterChildChanged.Connect([&told] { ++told; });
    world.Step();
    // "e" starts at 400, and a frame covers a fifth of what is left: 400 - 80 = 320.
    EXPECT_NEAR(PlaceOf("e"), 320, 1) << "a fifth of the way";
    EXPECT_EQ(told, 1);
    Steps(60);
    EXPECT_NEAR(PlaceOf("e"), 0, 0.5F);
    // "a" and "b" were moved from the left end to the right one, which puts "e" in the middle of
    // five again.
    EXPECT_EQ(Order(), "cdeab");
    EXPECT_NEAR(SizeOf("e"), 1.5F, 0.01F);

    root->FindBelow("Next")->Get<engine::Button>()->Click();
    Steps(60);
    // After the last item comes the first, as "a" now stands to the right of "e".
    EXPECT_NEAR(PlaceOf("a"), 0, 0.5F);
}

TEST_F(CarouselTest, OfOnlyTwoEachFollowsTheOther) {
    // Leaves "c" in the centre and "d" on its right.
    for (const char* const name : {"a", "b", "e"}) items->FindChild(name)->Destroy();
    Steps(60);
    for (const char* const next : {"d", "c", "d"}) {
        root->FindBelow("Next")->Get<engine::Button>()->Click();
        // Looked at before any step: the click itself must already have put the other item on the
        // right, even when it stood on the left.
        EXPECT_GT(PlaceOf(next), 0) << "it comes from the arrow's side";
        Steps(60);
        EXPECT_NEAR(PlaceOf(next), 0, 0.5F);
    }
}

TEST_F(CarouselTest, APushIsFreeUntilItHasSlowedDown) {
    auto& scroll = *root->GetBelow<engine::ScrollView>();
    // Begin and end of the drag enclose the velocity, as if a finger had let go in full motion.
    carousel->DragBegan({});
    scroll.SetVelocity({-2000, 0});
    carousel->DragEnded({});
    Steps(10);
    // Still fast after ten frames, so snapping hasn't caught the push at the nearest item.
    EXPECT_LT(scroll.Velocity().x, -290);
    Steps(200);
    // Once slow enough it is caught: it stands exactly still, with an item other than "c" in the
    // centre.
    EXPECT_EQ(scroll.Velocity(), Vector2());
    EXPECT_NEAR(PlaceOf(carousel->TargetChild->Name().c_str()), 0, 0.5F);
    EXPECT_NE(carousel->TargetChild->Name(), "c");
}

TEST_F(CarouselTest, WhoTurnsItOnAndOnComesBackUnseen) {
    const float way = 1'500'000;
    // Shifts the container far to the right and each item back by the same amount, so the picture
    // stays as it was. At 1,500,000 a float moves only in steps of 0.125, too coarse for smooth
    // gliding.
    items->transform.SetPosition(Vector2{way, 0});
    for (Object* const item : items->Children())
        item->transform.SetPosition(Vector2(item->transform.Position()) - Vector2{way, 0});
    ASSERT_GT(items->transform.WorldPosition().x, 10000);
    Steps(2);
    carousel->SetScreen(*items->FindChild("d"));
    world.Step();
    // The container is back near zero, and the items must have been shifted against it.
    EXPECT_LT(std::abs(items->transform.WorldPosition().x), 10);
    // The return may not disturb the glide: "d" was 200 away, and one frame leaves four fifths of
    // that, 160.
    EXPECT_NEAR(PlaceOf("d"), 160, 2);
}

}  // namespace
}  // namespace Root
