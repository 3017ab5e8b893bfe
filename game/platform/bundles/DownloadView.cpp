/*
 * Shows a download in one of two ways, by its kind: on the loading dim with a text in megabytes,
 * or in a popup with a bar. With None the screen stays as it is. The order is Show, SetProgress as
 * often as needed, then Hide; Show may come again for a new attempt.
 */
#include "game/platform/bundles/DownloadView.h"

#include "game/core/Managers.h"
#include "game/platform/ROOT_DownloadManager.h"
#include "game/ui/ROOT_LoadingDim.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_DownloadManagerPopup.h"

namespace Root {

ROOT_DownloadManagerPopup* DownloadView::Popup() {
    ROOT_DownloadManagerPopup* popup = nullptr;
    Managers::UIManager()->TryGetUIElement(popup);
    return popup;
}

void DownloadView::Show() {
    // A new attempt starts from 0, so a first report of 0 counts as already shown.
    shown = 0;
    if (kind == DownloadVisualization::LoadingDim) Managers::UIManager()->ShowLoadingDimOnTop();
    ROOT_DownloadManagerPopup* const popup = kind == DownloadVisualization::DownloadPopup ? Popup() : nullptr;
    if (!popup) return;
    popup->Open(0, true, ROOT_DownloadManager::Text("ui_please_wait", "One moment"),
                ROOT_DownloadManager::Text("ui_downloading_assets_body", "Downloading assets..."));
    popup->SetTargetProgress(targetDownloadProgress);
}

void DownloadView::SetProgress(float share) {
    // Stores the new share and compares the old one; reports can come each frame, and unchanged
    // values stop here.
    if (std::exchange(shown, share) == share) return;
    if (kind == DownloadVisualization::LoadingDim)
        Managers::UIManager()->LoadingDim()->SetMessage(
            ROOT_DownloadManager::Text("ui_downloading_assets_body", "Downloading assets...") + " " +
            ROOT_DownloadManagerPopup::Amount(share, targetDownloadProgress) + "MB");
    ROOT_DownloadManagerPopup* const popup = kind == DownloadVisualization::DownloadPopup ? Popup() : nullptr;
    if (popup) popup->SetProgress(share, false);
}

void DownloadView::Hide() const {
    if (kind == DownloadVisualization::LoadingDim) Managers::UIManager()->HideLoadingDim();
    ROOT_DownloadManagerPopup* const popup = kind == DownloadVisualization::DownloadPopup ? Popup() : nullptr;
    if (popup) popup->Close();
}

}  // namespace Root
