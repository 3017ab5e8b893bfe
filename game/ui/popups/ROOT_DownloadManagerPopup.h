#pragma once

#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class Slider;
}  // namespace engine

namespace Root {

/// A bar that fills while a part of the game is on its way. Who opens it says whether the player may leave it.
class ROOT_DownloadManagerPopup : public ROOT_Popup {
    DESCRIBED(ROOT_DownloadManagerPopup, ROOT_Popup)
public:
    Ref<engine::Button> declineButton;
    Ref<engine::Button> acceptButton;
    Ref<engine::Slider> progressSlider;
    Ref<engine::Text> downloadMessage;
    Ref<engine::Text> downloadProgressText;

    /// "6.25 / 12.5", for a share of so many megabytes.
    static std::string Amount(float share, float megabytes);

    void Init() override;
    using ROOT_Popup::Open;
    void Open(float currentProgress, bool disableClosing, const std::string& newHeader, const std::string& message);
    /// In megabytes: from then on it says how much there is.
    void SetTargetProgress(float absoluteValue);
    /// It never goes back, unless it is forced to.
    void SetProgress(float percent, bool forceValue);
    void SetOnTop() override;
    using ROOT_Popup::Close;
    void Close() override;
    /// The Back key closes it only where the player may.
    bool TryHandlingEscape() override;

private:
    void Leave(bool isCanceled);
    void ShowAmount();

    Ref<Object> _originalParent;
    float _targetProgress = 0;
};

}  // namespace Root
