/*
 * Loads and saves the settings of the log popup as JSON, using the described fields, so a new
 * setting has to be added to FIELDS to be kept. Load prefers the file in the persistent folder and
 * falls back to the shipped one; both end in Read.
 */
#include "game/data/DebugLogPopupSettings.h"

#include "engine/data/Describe.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_StreamingAssetsManager.h"

namespace Root {

DESCRIBE(DebugLogPopupSettings) {
    FIELDS(showSheetLogs, showInspectorLogs, showCodeLogs, showOtherLogs, showWarnings, workingMode,
           showDebugLogPopupOnError, debugLogPopupDisabled);
}

std::filesystem::path DebugLogPopupSettings::SavePath() {
    return engine::Folders::Persistent() / JSON_FILE_NAME;
}

std::filesystem::path DebugLogPopupSettings::StreamingAssetsSavePath() {
    return engine::Folders::Shipped() / JSON_FILE_NAME;
}

void DebugLogPopupSettings::Load() {
    // Once the own file can be read, the shipped one isn't consulted, even if the text fails to
    // parse.
    if (const std::optional<std::string> own = engine::ReadFile(SavePath())) return Read(*own);
    ROOT_StreamingAssetsManager* const files = Managers::StreamingAssetsManager();
    if (!files) return engine::Log::Info("STREAMING ASSETS NULL");
    // The text may arrive after this object is gone; the Ref is then empty and the callback does
    // nothing.
    const Ref<DebugLogPopupSettings> self = this;
    files->Start(files->ReadTextFromStreamingAssetsPath(JSON_FILE_NAME, [self](const std::string& text) {
        if (self && !text.empty()) self->Read(text);
    }));
}

void DebugLogPopupSettings::Read(const std::string& text) {
    const std::optional<engine::Json> json = engine::ParseJson(text, JSON_FILE_NAME);
    // Text that can't be parsed leaves the present settings as they are.
    if (!json) return;
    engine::Reader reader(JSON_FILE_NAME);
    GetType().Read(GetType().Whole(*this), *json, reader);
}

void DebugLogPopupSettings::Save(bool forceSaveToStreamingAssets) const {
    const std::filesystem::path file = forceSaveToStreamingAssets ? StreamingAssetsSavePath() : SavePath();
    // A failed write is ignored on purpose.
    static_cast<void>(engine::WriteFile(file, GetType().Write(GetType().Whole(*this)).dump(4)));  // a tool's log
}

}  // namespace Root
