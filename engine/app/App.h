#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Signal.h"

namespace engine {

/// What the command line can say; `./play` and `tools/drive` share it.
struct AppOptions {
    std::vector<std::filesystem::path> content;  ///< --content DIR, the first one wins over later ones
    std::filesystem::path data;                  ///< --data DIR: saves and preferences
    int width = 1820;                            ///< --size WxH
    int height = 1024;
    std::uint64_t seed = 1;           ///< --seed N
    std::string level;                ///< --level ID: start there
    bool isDriven = false;            ///< --drive: without a window, steered by a script
    std::string firstScene = "base";  ///< --scene NAME

    /// None, after a sentence that says why, for a command line that makes no sense.
    static std::optional<AppOptions> Parse(int count, char** words);
};

/// The running application: it opens the screen, loads the first scene and keeps the frames going until
/// somebody quits.
class App {
public:
    static int Run(const AppOptions& options);
    static const AppOptions& Options();

    static void Quit();
    static Signal<>& Quitting();          ///< the last chance to save
    static Signal<bool>& FocusChanged();  ///< true when the player is back
    static Signal<bool>& Paused();        ///< a phone put the application aside, or took it up again

    static void OpenAddress(std::string_view address);  ///< a web or store page
    static std::string Clipboard();
    static void SetClipboard(std::string_view text);
    static std::string Language();  ///< of the device: "en", "pt_BR"
    static void Vibrate(float seconds);
};

}  // namespace engine
