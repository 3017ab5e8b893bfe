#pragma once

#include <string>
#include <string_view>

#include "engine/base/Pattern.h"

namespace Root {

/// Words that mustn't be parted from the mark beside them when a text is broken over lines: "Où ?", "« Là".
class WordsTogether {
public:
    static const engine::Pattern FindLeftChevronsRegex;
    static const engine::Pattern FindLeftGuillemetRegex;
    static const engine::Pattern FindColonsRegex;
    static const engine::Pattern FintPercentSignRegex;
    static const engine::Pattern FindRightChevronsRegex;

    static std::string AddNoBrTagsToText(std::string_view text);
    static std::string KeepWordsTogether(std::string text);
};

}  // namespace Root
