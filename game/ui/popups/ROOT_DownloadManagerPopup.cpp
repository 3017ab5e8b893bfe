/*
 * Shows how far a download has come, as a bar and, once the total is known, as an amount in
 * megabytes. Open starts the bar afresh, and SetProgress and SetTargetProgress then update bar and
 * text through ShowAmount. The buttons report the player's choice as an event, and the popup lives
 * on the top canvas until Close.
 */
#include "game/ui/popups/ROOT_DownloadManagerPopup.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_EventManager.h"
#include "game/platform/ROOT_DownloadManager.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_DownloadManagerPopup) {
    NEEDS(declineButton, acceptButton, progressSlider, downloadMessage, downloadProgressText);
}

std::string ROOT_DownloadManagerPopup::Amount(float share, float megabytes) {
    // Rounds to two decimals: a third of 10 megabytes is 333.3 hundredths, so 333, and gives 3.33.
    // The total isn't rounded.
    const double done = std::nearbyint(static_cast<double>(share) * megabytes * 100) / 100;
    return engine::text::FromFloat(static_cast<float>(done)) + " / " + engine::text::FromFloat(megabytes);
}

void ROOT_DownloadManagerPopup::Init() {
    _originalParent = object->Parent();
    progressSlider->SetQuietly(0);
    // Declining only reports the choice here, while accepting reports it and closes the popup too.
    declineButton->clicked.Connect(this, [this] { Leave(true); });
    acceptButton->clicked.Connect(this, [this] {
        Leave(false);
        Close();
    });
    ROOT_Popup::Init();
}

void ROOT_DownloadManagerPopup::Leave(bool isCanceled) {
    Managers::EventManager()->OnDownloadPopupClosed("progress", ROOT_DownloadManager::ConnectionType(), isCanceled);
}

void ROOT_DownloadManagerPopup::Open(float currentProgress, bool disableClosing, const std::string& newHeader,
                                     const std::string& message) {
    if (header) header->Set(newHeader);
    downloadMessage->Set(message);
    // Hidden until SetTargetProgress, since _targetProgress may still hold the total of an earlier
    // download.
    SetShown(downloadProgressText, false);
    // Forced, because the slider may still stand where the last download left it.
    SetProgress(currentProgress, true);
    SetOnTop();
    // Its Close(true) doesn't pass through the Close() below, so the move made by SetOnTop lasts.
    Open();
    SetShown(declineButton, !disableClosing);
    SetShown(acceptButton, !disableClosing);
}

void ROOT_DownloadManagerPopup::SetTargetProgress(float absoluteValue) {
    _targetProgress = absoluteValue;
    SetShown(downloadProgressText, true);
    ShowAmount();
}

void ROOT_DownloadManagerPopup::SetProgress(float percent, bool forceValue) {
    // After 0.6, a report of 0.4 leaves the bar at 0.6 unless it is forced.
    progressSlider->SetQuietly(forceValue ? percent : std::max(percent, progressSlider->Get()));
    ShowAmount();
}

void ROOT_DownloadManagerPopup::ShowAmount() {
    downloadProgressText->Set(Amount(progressSlider->Get(), _targetProgress) + " MB");
}

void ROOT_DownloadManagerPopup::SetOnTop() {
    ROOT_Popup::SetOnTop();
    object->SetParent(PersistentReferences::Canvases()->onTopCanvas, engine::Keep::Local);
    // On that canvas it stays behind whatever else is there.
    object->MoveToBack();
}

void ROOT_DownloadManagerPopup::Close() {
    ROOT_Popup::Close();
    object->SetParent(_originalParent, engine::Keep::Local);
}

bool ROOT_DownloadManagerPopup::TryHandlingEscape() {
    return acceptButton->object->IsActive() && ROOT_Popup::TryHandlingEscape();
}

}  // namespace Root
