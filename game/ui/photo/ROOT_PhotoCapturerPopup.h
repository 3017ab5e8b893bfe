#pragma once

#include <memory>

#include "engine/data/Event.h"
#include "engine/scene/Template.h"
#include "game/ui/photo/PhotoCapturer.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

class SkinableImage;

/// Takes a picture of the place behind the menus when it opens, with a frame around it, and shows it. The file is
/// kept until the popup closes.
class ROOT_PhotoCapturerPopup : public ROOT_Popup {
    DESCRIBED(ROOT_PhotoCapturerPopup, ROOT_Popup)
public:
    Ref<SkinableImage> background;  ///< shows the picture
    Ref<engine::Button> shareButton;
    Template<Object> overlaysPrefab;  ///< a canvas that is seen in the picture only

    void Started() override;
    void Open() override;
    using ROOT_Popup::Close;
    void Close() override;
    void Destroyed() override;

private:
    void OnClickShareButton();

    PhotoCapturer capturer{nullptr};
    std::unique_ptr<Sprite> picture;
};

/// The camera's button on a screen. What the screen has in the way can make room for the moment.
class ROOT_ShareScreenshotButton : public Component {
    DESCRIBED(ROOT_ShareScreenshotButton, Component)
public:
    engine::Event<> takingScreenshot;
    engine::Event<> takenScreenshot;

    void OpenShareScreenshotPopup();
    void SetActive(bool on);
};

}  // namespace Root
