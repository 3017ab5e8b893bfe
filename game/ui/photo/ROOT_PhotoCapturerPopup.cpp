/*
 * Opening takes the photo first and shows the popup last, with the finished picture as its
 * background. The capturer owns the file and the popup owns the sprite, so the picture on show
 * doesn't depend on the file. The button's component wraps the opening in two events, for
 * listeners that have to make room.
 */
#include "game/ui/photo/ROOT_PhotoCapturerPopup.h"

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_PhotoCapturerPopup) {
    NEEDS(background, shareButton, overlaysPrefab);
}
DESCRIBE(ROOT_ShareScreenshotButton) {
    FIELDS(takingScreenshot, takenScreenshot);
    CALLS(OpenShareScreenshotPopup, SetActive);
}

void ROOT_PhotoCapturerPopup::Started() {
    ROOT_Popup::Started();
    shareButton->clicked.Connect(this, &ROOT_PhotoCapturerPopup::OnClickShareButton);
}

void ROOT_PhotoCapturerPopup::Open() {
    // Has to come before the next line: the new capturer knows nothing of the old file, which
    // would then stay in the cache.
    capturer.DeleteScreenshot();
    capturer = PhotoCapturer(ROOT_CameraManager::MainCamera());
    Object* const overlay = overlaysPrefab.Copy();
    // The picture is drawn within this same call, so the overlay can't wait for a later layout.
    if (overlay) engine::LayoutNow(*overlay);
    picture = Sprite::FromPixels(capturer.TakeScreenShot());
    // The background gets a plain pointer; the sprite lives in picture until the next opening
    // replaces it.
    background->sprite = picture.get();
    if (overlay) overlay->Destroy();
    ROOT_Popup::Open();
}

void ROOT_PhotoCapturerPopup::Close() {
    ROOT_Popup::Close();
    capturer.DeleteScreenshot();
}

/// Who leaves the game may still be looking at the picture.
void ROOT_PhotoCapturerPopup::Destroyed() {
    ROOT_Popup::Destroyed();
    // After a normal Close the path is already empty, and this call does nothing more.
    capturer.DeleteScreenshot();
}

void ROOT_PhotoCapturerPopup::OnClickShareButton() {
    ROOT_ConfirmationPopup* notice = nullptr;
    // The photo popup stays open under the notice. Without a confirmation popup the click has no
    // effect.
    if (!Managers::UIManager()->TryGetUIElement(notice)) return;
    const ROOT_LangManager& texts = *Managers::LangManager();
    notice->OpenSingle({.title = texts["ui_social_features_title"],
                        .message = texts["ui_social_features_message"],
                        .confirmLabel = texts["ui_ok"],
                        .setLast = false});
}

void ROOT_ShareScreenshotButton::OpenShareScreenshotPopup() {
    takingScreenshot.Raise();
    ROOT_PhotoCapturerPopup* photo = nullptr;
    if (Managers::UIManager()->TryGetUIElement(photo)) {
        Managers::EventManager()->OnMetagameShare("camera_click");
        photo->Open();
    }
    // Raised even when no photo popup was found, so that whatever made room for the picture can
    // come back. Open takes the photo before it returns, so this doesn't come too early.
    takenScreenshot.Raise();
}

void ROOT_ShareScreenshotButton::SetActive(bool on) {
    object->SetActive(on);
}

}  // namespace Root
