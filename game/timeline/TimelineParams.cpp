/*
 * Splits a script's cell into a name and its parameters. GetTimelineParams looks for the old
 * separator first and leaves cells without it to ReadBrackets; both cut keys from values with
 * TakePiece and store them through AddParam, which keeps the first value of a key. The main name
 * goes in first, so no parameter can replace it.
 */
#include "game/timeline/TimelineParams.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/core/CONSTANTS.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"

namespace Root {
namespace {

/// What stands before the separator; the text becomes what follows it.
std::string_view TakePiece(std::string_view& text, char separator) {
    const std::size_t end = text.find(separator);
    // Without a separator the end is npos, which makes the whole text the piece and leaves nothing
    // behind.
    const std::string_view piece = text.substr(0, end);
    text = end == std::string_view::npos ? std::string_view() : text.substr(end + 1);
    return piece;
}

void AddParam(TimelineParams& params, std::string_view key, std::string_view value) {
    if (!params.Contains(key)) params[key] = value;
}

void WarnOfObsoleteParam(std::string_view param) {
    if (const ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline())
        Report::TimelineWarning(
            timeline, "You are using obsolete way of setting timeline params: ", "@" + std::string(param));
}

TimelineParams ReadBrackets(std::string_view argString, std::string_view mainParamName) {
    std::string text(argString);
    // "Walk(speed=2, flp)" becomes "Walk(speed=2, flp", which splits at the bracket into "Walk"
    // and "speed=2, flp".
    std::erase(text, ')');
    const auto pieces = engine::text::Split(text, '(');
    TimelineParams params;
    AddParam(params, mainParamName, pieces[0]);
    if (pieces.size() < 2) return params;
    for (std::string_view entry : engine::text::Split(pieces[1], ',')) {
        const std::string_view key = engine::text::Trim(TakePiece(entry, '='));
        // The first call has moved entry past the "=", so this takes the value; for "flp" nothing
        // is left and the value is empty. A second "=" ends it: "a=b=c" gives "b".
        AddParam(params, key, engine::text::Trim(TakePiece(entry, '=')));
    }
    return params;
}

}  // namespace

TimelineParams GetTimelineParams(std::string_view argString, std::string_view mainParamName) {
    const auto pieces = engine::text::Split(argString, CONSTANTS::TIMELINE_SHEET_SEPARATOR);
    if (pieces.size() < 2) return ReadBrackets(argString, mainParamName);
    TimelineParams params;
    AddParam(params, mainParamName, pieces[0]);
    // Each old parameter warns by itself, so "Walk@speed:2@flp" warns twice.
    for (std::size_t i = 1; i < pieces.size(); ++i) {
        WarnOfObsoleteParam(pieces[i]);
        std::string_view value = pieces[i];
        const std::string_view key = TakePiece(value, ':');
        AddParam(params, key, TakePiece(value, ':'));
    }
    return params;
}

}  // namespace Root
