/*
 * Shows one camera's view inside a picture on the screen and checks that places can be converted
 * both ways, and that a place in the world finds the picture showing it. The picture is set up
 * while inactive and has its camera before it is switched on.
 */
#include "engine/ui/CameraPicture.h"

#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/ui/Image.h"

namespace engine {
namespace {

TEST(CameraPictureTest, PlacesLeadBothWaysThroughIt) {
    Screen::Resize(1820, 1024);
    World world;
    Object& eye = Object::Create("Eye");
    eye.transform.SetWorldPosition(Vector2{0, 30});
    Object& frame = Object::Create("Frame");
    frame.SetActive(false);
    frame.transform.MakeRect();
    frame.transform.SetSize({400, 200});
    frame.transform.SetScale(0.01F);
    frame.transform.SetWorldPosition(Vector2{1, 1});
    frame.Add<Image>();
    auto& picture = frame.Add<CameraPicture>();
    picture.camera = eye.Add<Camera>();
    frame.SetActive(true);
    // The view is 4 high and the picture 200 * 0.01 = 2, hence half size: (2, 31) lies (2, 1) from
    // the eye and so (1, 0.5) from the picture's middle, at (2, 1.5).
    picture.camera->SetHalfHeight(2);

    EXPECT_LT(Distance(picture.ToScreen({0, 30}), {1, 1}), 0.01F);
    EXPECT_LT(Distance(picture.ToScreen({2, 31}), {2, 1.5F}), 0.02F) << "it shows all at half its size";
    EXPECT_LT(Distance(picture.FromScreen({2, 1.5F}), {2, 31}), 0.04F);
    EXPECT_EQ(CameraPicture::Of({3, 29}), &picture);
    EXPECT_EQ(CameraPicture::Of({0, 40}), nullptr);
    EXPECT_EQ(CameraPicture::Of({0, 0}), nullptr) << "that is on the screen itself";
    const Vector2 hidden = CameraPicture::OnScreen(Rect{{1, 29}, {5, 31}}).max;
    EXPECT_LT(Distance(hidden, {3.5F, 1.5F}), 0.04F) << "beyond its edge";
    frame.SetActive(false);
    EXPECT_EQ(CameraPicture::Of({3, 29}), nullptr);
}

}  // namespace
}  // namespace engine
