/*
 * Draws the camera's view into an off-screen target of the screen's size, reads the pixels back
 * and writes them to a PNG on another thread. A scoped object keeps the menu canvases off
 * meanwhile. The path and the future of the latest save are kept, because DeleteScreenshot needs
 * both.
 */
#include "game/ui/photo/PhotoCapturer.h"

#include <system_error>

#include <fmt/chrono.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"
#include "engine/storage/Folders.h"
#include "engine/ui/Canvas.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_TimeManager.h"

namespace Root {
namespace {

/// Takes the menus away for a moment, in which they go on living.
class MenusHidden {
public:
    MenusHidden() {
        const auto canvases = PersistentReferences::Canvases();
        if (!canvases) return;
        for (const Object* const sheet : canvases->object->Children()) {
            auto* const canvas = sheet->Get<engine::Canvas>();
            // Canvases that are already off are not noted, so the destructor can't switch on one
            // that was hidden for another reason.
            if (!canvas || !canvas->IsEnabled()) continue;
            canvas->SetEnabled(false);
            hidden.emplace_back(canvas);
        }
    }
    ~MenusHidden() {
        for (const Ref<engine::Canvas>& canvas : hidden) canvas->SetEnabled(true);
    }
    MenusHidden(const MenusHidden&) = delete;
    MenusHidden& operator=(const MenusHidden&) = delete;

private:
    std::vector<Ref<engine::Canvas>> hidden;
};

}  // namespace

PhotoCapturer::PhotoCapturer(Camera* camera) : camera(camera) {}

engine::Bitmap PhotoCapturer::TakeScreenShot() {
    // Without a camera nothing is saved and the path keeps its earlier value.
    if (!camera) return {};
    const MenusHidden menusHidden;
    const Vector2 size = engine::Screen::Size();
    // Read before the target is set and written back after it, so that the picture keeps the
    // framing of the screen.
    const Vector2 center = camera->Center();
    const float halfHeight = camera->HalfHeight();
    engine::RenderTarget target(static_cast<int>(size.x), static_cast<int>(size.y));
    camera->SetTarget(&target);
    camera->SetCenter(center);
    camera->SetHalfHeight(halfHeight);
    camera->DrawNow();
    // The target is a local, so the camera has to let go of it before the function ends.
    camera->SetTarget(nullptr);
    engine::Bitmap picture = target.Read();
    SaveScreenShot(picture);
    return picture;
}

/// Two within one second share the name: the second stays.
void PhotoCapturer::SaveScreenShot(engine::Bitmap picture) {
    const auto seconds = Managers::TimeManager()->CurrentDateTime().time_since_epoch();
    // Written in UTC: a time of 14:07:09 gives a name that ends in _140709.png.
    screenshotPath = engine::Folders::Cache() / fmt::format("{:%Y_%m_%d_%H%M%S}.png", fmt::gmtime(seconds.count()));
    // The task owns its bitmap and a copy of the path, so it doesn't depend on screenshotPath,
    // which may change while it runs.
    saving = std::async(std::launch::async,
                        [picture = std::move(picture), file = screenshotPath] { picture.SavePng(file); });
}

void PhotoCapturer::DeleteScreenshot() {
    // Removing the file first would let a write that is still running put it back. After get the
    // future is no longer valid, so a second call doesn't wait.
    if (saving.valid()) saving.get();
    std::error_code nothingThere;
    std::filesystem::remove(std::exchange(screenshotPath, {}), nothingThere);
}

}  // namespace Root
