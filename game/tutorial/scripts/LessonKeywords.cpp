// The rows of scripts that teach: what each keyword takes from its row.
#include "engine/base/Text.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/TimelineEventFactory.h"
#include "game/tutorial/scripts/TimelineEventTUTORIAL.h"
#include "game/tutorial/scripts/TimelineEventTUTORIALHINT.h"

namespace Root {
namespace {

template <class List>
std::string First(const List& words) {
    // A row may leave out its actor, place or argument: that gives an empty string.
    return words.empty() ? "" : words.front();
}

const TimelineKeyword question("TUTORIAL", [](TimelineEventFactory&, TimelineSheetData& row) {
    // How many rows a no skips: "3" gives 3, and what can't be read as a whole number gives 0.
    const auto rows = static_cast<int>(engine::text::ToInteger(First(row.args)).value_or(0));
    return TimelineEventFactory::Made(new TimelineEventTUTORIAL(First(row.actors), row.text, rows));
});
const TimelineKeyword hint("TUTORIAL_HINT", [](TimelineEventFactory&, TimelineSheetData& row) {
    // The braces fill Hint by position, so the order here must stay that of its fields: speaker,
    // place, text, arg.
    return TimelineEventFactory::Made(
        new TimelineEventTUTORIALHINT({First(row.actors), First(row.places), row.text, First(row.args)}));
});

}  // namespace
}  // namespace Root
