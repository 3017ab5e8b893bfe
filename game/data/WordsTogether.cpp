/*
 * Wraps a word and the mark beside it in nobr tags, so that a line break can't part them. The
 * patterns run one after another, each on the text the one before has left.
 */
#include "game/data/WordsTogether.h"

namespace Root {

using engine::Pattern;

const Pattern WordsTogether::FindLeftChevronsRegex(R"(<<\s(\w+))");
const Pattern WordsTogether::FindLeftGuillemetRegex(R"(«\s(\w+))");
const Pattern WordsTogether::FindColonsRegex(R"((\w+)\s\:)");
const Pattern WordsTogether::FintPercentSignRegex(R"((\w+)\s\%)");
// The longer forms stand first, so "word >> ?" is wrapped whole and not only up to the chevrons.
const Pattern WordsTogether::FindRightChevronsRegex(
    R"((\w+)\s>>\s\?|(\w+)\s»\s\?|(\w+)\s>>\s\!|(\w+)\s»\s\!|(\w+)\s\?|(\w+)\s\!|(\w+)\s>>|(\w+)(\.)*\s»)");

std::string WordsTogether::KeepWordsTogether(std::string text) {
    for (const Pattern* const pattern : {&FindLeftChevronsRegex, &FindLeftGuillemetRegex, &FindColonsRegex,
                                         &FintPercentSignRegex, &FindRightChevronsRegex})
        text = pattern->Replace(text, [](const Pattern::Match& match) { return AddNoBrTagsToText(match.whole); });
    return text;
}

std::string WordsTogether::AddNoBrTagsToText(std::string_view text) {
    return "<nobr>" + std::string(text) + "</nobr>";
}

}  // namespace Root
