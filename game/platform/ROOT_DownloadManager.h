#pragma once

#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Knows whether the game could reach anybody, tells when that changes, and tells the player what went wrong with
/// something that was to come from elsewhere.
class ROOT_DownloadManager : public Component {
    DESCRIBED(ROOT_DownloadManager, Component)
public:
    enum class ErrorType { None, Download, Save, NoSpace, NoConnection };

    static bool IsDataConnection();
    static bool IsCableOrWifiConnection();
    static bool NoConnectionDetected();
    static const char* ConnectionType();  ///< "wifi", "mobile" or "none"

    /// The plain message comes below the text; a size of 0 is the popup's own.
    static void HandleError(ErrorType errorType, std::function<void()> onConfirm = {},
                            const std::string& planeErrorMessage = "", int stringSize = 0);
    /// Whether the player still reads that.
    static bool IsTelling();
    /// The text of an id; the other one while there are no texts yet.
    static std::string Text(const char* textId, const char* atStart);

    void Created() override;
    void Update() override;

private:
    bool currentStatus = false;  ///< nobody could be reached when it last looked
};

}  // namespace Root
