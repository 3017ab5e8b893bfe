#pragma once

#include <string>

namespace Root {

class ROOT_DownloadManagerPopup;

enum class DownloadVisualization { None, DownloadPopup, LoadingDim };

/// What the player sees of a download: a popup with a bar, or at the start of the game, the sheet over everything.
class DownloadView {
public:
    DownloadView(DownloadVisualization kind, float targetDownloadProgress)
        : kind(kind), targetDownloadProgress(targetDownloadProgress) {}

    void Show();
    void SetProgress(float share);
    void Hide() const;

private:
    static ROOT_DownloadManagerPopup* Popup();

    const DownloadVisualization kind;
    const float targetDownloadProgress;  ///< in megabytes
    float shown = 0;
};

}  // namespace Root
