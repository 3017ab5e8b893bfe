#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Signal.h"

namespace engine {

/// What the command line can say. `./play` and `tools/drive` share it.
struct AppOptions {
    std::vector<std::filesystem::path> content;  ///< --content DIR, once or more; an earlier one wins
    std::filesystem::path data;                  ///< --data DIR: saves and preferences
    std::filesystem::path cache;                 ///< --cache DIR: what can be made again
    std::filesystem::path libraries;             ///< --libraries DIR: of other houses
    int width = 1820;                            ///< --size WxH
    int height = 1024;
    /// --seed N; by itself 1 for a script, and another one each time for a player
    std::optional<std::uint64_t> seed;
    std::string level;           ///< --level ID: start there, as developers do
    std::string scene = "base";  ///< --scene NAME: the first one
    bool isDebug = false;        ///< --debug, --level and --scene: each mistake in the content is told
    bool hasTools = false;       ///< --debug: developers' panels and keys are there
    bool isDriven = false;       ///< --drive: without a window, played by the script on standard input

    /// None for a command line that makes no sense, after a sentence that says why.
    static std::optional<AppOptions> Parse(int count, char** words);
    static void PrintHelp();
};

/// The running application: it opens the screen, loads the first scene and keeps the frames going until
/// somebody quits.
class App {
public:
    /// All that `main` has to do; the exit code.
    static int Main(int count, char** words);
    static int Run(const AppOptions& options);
    static const AppOptions& Options();
    static void SetOptions(const AppOptions& given);  ///< for who runs no application, such as a test
    /// What a new world needs to play: clicks, touching areas, movement and layout. Who has a screen adds
    /// Rendering.
    static void MakeWorldParts();
    /// One frame, with all that players did since the last one.
    static void Step(float seconds);

    static void Quit();      ///< with the end of the frame
    static void StayOpen();  ///< calls that off
    static bool IsQuitting();
    static Signal<>& Quitting();          ///< the last chance to save
    static Signal<bool>& FocusChanged();  ///< true when the player is back
    static Signal<bool>& Paused();        ///< a phone put the application aside, or took it up again

    /// A web page, a store page or a letter, in the program that the player has for it.
    static bool OpenAddress(std::string_view address);
    static std::string Clipboard();
    static void SetClipboard(std::string_view text);
    static std::string Language();  ///< of the device: "en" or "pt_BR"
    static void Vibrate(float seconds);
};

}  // namespace engine
