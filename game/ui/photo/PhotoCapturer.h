#pragma once

#include <filesystem>
#include <future>

#include "engine/draw/Bitmap.h"
#include "game/Forward.h"

namespace Root {

/// Takes pictures of what a camera of the screen sees of the world, without the menus over it. The last one lies in
/// the cache folder until it is deleted.
class PhotoCapturer {
public:
    explicit PhotoCapturer(Camera* camera);

    /// As large as the screen.
    engine::Bitmap TakeScreenShot();
    void DeleteScreenshot();
    const std::filesystem::path& ScreenshotPath() const { return screenshotPath; }

private:
    void SaveScreenShot(engine::Bitmap picture);

    Ref<Camera> camera;
    std::filesystem::path screenshotPath;  ///< empty for none
    std::future<void> saving;              ///< nobody waits for the file but who deletes it
};

}  // namespace Root
