/*
 * Turns the command line into AppOptions, or into a sentence on standard error and none at all.
 * Parse walks through the words once: a switch stands alone, and any other option takes the word
 * after it as its value. What no word sets keeps the default from the struct, and what follows
 * from several options together is worked out after the last word.
 */
#include <cstdio>

#include <fmt/format.h>

#include "engine/app/App.h"
#include "engine/base/Text.h"

namespace engine {
namespace {

constexpr const char* help = R"(options:
  --data DIR     keep saves and preferences there; a script without it begins with none
  --cache DIR    keep what can be made again there, such as painted pictures
  --libraries DIR  look there for libraries of a publisher, and not beside the program
  --size WxH     the window's size in pixels
  --seed N       chance: the same number gives the same run
  --level ID     start with this level, and tell each mistake in its tables; "1_4:hard" also says how hard it is,
                 and "1_4:known" that the player needs no lessons
  --scene NAME   start with this scene
  --content DIR  read content from there; may stand more than once, an earlier one wins
  --debug        the tools of who builds levels (D and T show them), and a line for each mistake in the tables
  --drive        no window: play by the script on standard input
)";

// What is no number becomes 0, which the range then refuses: "640xabc" gives a height of 0 and
// false. Width and height are written even so; Parse drops its options in that case.
bool ReadSize(std::string_view text, int& width, int& height) {
    const auto parts = text::Split(text, 'x');
    if (parts.size() != 2) return false;
    width = static_cast<int>(text::ToInteger(parts[0]).value_or(0));
    height = static_cast<int>(text::ToInteger(parts[1]).value_or(0));
    return width >= 100 && height >= 100 && width <= 8192 && height <= 8192;
}

}  // namespace

void AppOptions::PrintHelp() {
    fmt::print("{}", help);
}

std::optional<AppOptions> AppOptions::Parse(int count, char** words) {
    AppOptions options;
    for (int i = 1; i < count; ++i) {
        const std::string_view word = words[i];
        if (word == "--drive" || word == "--debug") {
            (word == "--drive" ? options.isDriven : options.hasTools) = true;
            continue;
        }
        // The last word has no value after it, and the empty one makes isGood false, so "--seed"
        // at the end is refused.
        const std::string_view value = i + 1 < count ? words[i + 1] : "";
        bool isGood = !value.empty();
        if (word == "--data")
            options.data = value;
        else if (word == "--cache")
            options.cache = value;
        else if (word == "--libraries")
            options.libraries = value;
        else if (word == "--size")
            isGood = ReadSize(value, options.width, options.height);
        else if (word == "--seed")
            isGood = (options.seed = text::ToInteger(value)).has_value();
        else if (word == "--level")
            options.level = value;
        else if (word == "--scene")
            options.scene = value;
        else if (word == "--content")
            options.content.emplace_back(value);
        else
            isGood = false;
        if (!isGood) {
            fmt::print(stderr, "{} {} makes no sense here\n{}", word, value, help);
            return std::nullopt;
        }
        // Passes over the value; the loop itself passes over the option.
        ++i;
    }
    if (options.content.empty()) options.content.emplace_back("content");
    // A scene counts by its name and not by being asked for: "--scene base" leaves this off.
    options.isDebug = options.hasTools || !options.level.empty() || options.scene != AppOptions().scene;
    return options;
}

}  // namespace engine
