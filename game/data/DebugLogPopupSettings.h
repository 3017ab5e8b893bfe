#pragma once

#include <filesystem>

#include "engine/data/Asset.h"

namespace Root {

/// What the log viewer shows. The game is shipped with a first choice; a developer's own is kept on the device
/// and wins.
class DebugLogPopupSettings : public engine::DataAsset {
    DESCRIBED(DebugLogPopupSettings, engine::DataAsset)
public:
    static constexpr const char* JSON_FILE_NAME = "LogsPopupSettings.json";
    static std::filesystem::path SavePath();
    static std::filesystem::path StreamingAssetsSavePath();

    bool showSheetLogs = true;
    bool showInspectorLogs = true;
    bool showCodeLogs = true;
    bool showOtherLogs = true;
    bool showWarnings = true;
    bool workingMode = false;
    bool showDebugLogPopupOnError = true;
    bool debugLogPopupDisabled = false;

    /// What the file doesn't name stays as it is.
    void Load();
    void Save(bool forceSaveToStreamingAssets) const;

private:
    using DataAsset::Load;
    void Read(const std::string& text);
};

}  // namespace Root
