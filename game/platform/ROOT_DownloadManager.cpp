/*
 * Asks the network in each frame which way leads out, and sends an event when being cut off begins
 * or ends. Errors take a path of their own: HandleError finds the text for the kind of error and
 * shows it in the confirmation popup. Its words come through Text, which falls back to the ones
 * built in here while no translations are loaded. The static questions about the connection ask
 * the network afresh and do not use the remembered state.
 */
#include "game/platform/ROOT_DownloadManager.h"

#include <map>

#include "engine/data/Describe.h"
#include "engine/services/Network.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {

LOCATED_AS(DownloadManager, ROOT_DownloadManager)
DESCRIBE(ROOT_DownloadManager) {}

namespace {

using Way = engine::Network::Way;

Way WayOut() {
    return engine::Network::Present().WayOut();
}

struct ErrorText {
    const char* textId;
    const char* atStart;
};
// ErrorType::None has no entry, and so HandleError shows nothing for it.
const std::map<ROOT_DownloadManager::ErrorType, ErrorText> errorTexts{
    {ROOT_DownloadManager::ErrorType::Download,
     {"ui_download_error_download", "A part of the game did not arrive as it should."}},
    {ROOT_DownloadManager::ErrorType::Save, {"ui_download_error_save", "What has arrived cannot be kept."}},
    {ROOT_DownloadManager::ErrorType::NoSpace,
     {"ui_download_error_nospace", "There is no room left on this device."}},
    {ROOT_DownloadManager::ErrorType::NoConnection,
     {"ui_download_error_noconnection", "Nothing can be reached just now. Is this device online?"}}};

}  // namespace

bool ROOT_DownloadManager::IsDataConnection() {
    return WayOut() == Way::Mobile;
}
bool ROOT_DownloadManager::IsCableOrWifiConnection() {
    return WayOut() == Way::Local;
}
bool ROOT_DownloadManager::NoConnectionDetected() {
    return WayOut() == Way::None;
}

const char* ROOT_DownloadManager::ConnectionType() {
    if (IsCableOrWifiConnection()) return "wifi";
    return IsDataConnection() ? "mobile" : "none";
}

// The state at the start counts as known, so the first Update sends an event only if it has
// changed since.
void ROOT_DownloadManager::Created() {
    currentStatus = NoConnectionDetected();
}

void ROOT_DownloadManager::Update() {
    const bool isCutOff = NoConnectionDetected();
    // The exchange stores the new state and yields the old one, so each change is told once. The
    // event has the opposite sense of the field: true means that there is a connection.
    if (std::exchange(currentStatus, isCutOff) != isCutOff)
        Managers::EventManager()->OnConnectionChanged(!isCutOff);
}

void ROOT_DownloadManager::HandleError(ErrorType errorType, std::function<void()> onConfirm,
                                       const std::string& planeErrorMessage, int stringSize) {
    // A download that fails while cut off is told as a missing connection. The second call has
    // another type, so it cannot come back here.
    if (errorType == ErrorType::Download && NoConnectionDetected()) return HandleError(ErrorType::NoConnection);
    const auto found = errorTexts.find(errorType);
    ROOT_ConfirmationPopup* popup = nullptr;
    // Without a text or a popup nothing opens, and onConfirm is not called.
    if (found == errorTexts.end() || !Managers::UIManager()->TryGetUIElement(popup)) return;
    std::string message = Text(found->second.textId, found->second.atStart);
    if (!message.empty() && !planeErrorMessage.empty()) message += "\n" + planeErrorMessage;
    // The plain message is already part of the text here, so a size of 30 puts both between
    // <size=30> and </size>.
    if (stringSize > 0) message = engine::Format("<size={0}>{1}</size>", stringSize, message);
    popup->OpenSingle({.title = Text("ui_download_error_header", "Fog on the water"),
                       .message = message,
                       .confirmLabel = Text("ui_ok", "OK"),
                       .confirm = std::move(onConfirm),
                       .setLast = false});
}

bool ROOT_DownloadManager::IsTelling() {
    ROOT_ConfirmationPopup* popup = nullptr;
    return Managers::UIManager()->TryGetUIElement(popup) && popup->IsOpen;
}

std::string ROOT_DownloadManager::Text(const char* textId, const char* atStart) {
    const ROOT_LangManager* const texts = Managers::LangManager();
    // One of the two sets of translations is enough to leave the built-in text.
    const bool areThere = texts && (texts->Translations || texts->CommonTranslations);
    return areThere ? texts->Item(textId) : atStart;
}

}  // namespace Root
