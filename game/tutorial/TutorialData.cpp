/*
 * Turns a row of the tutorials table into a TutorialData and answers simple questions about it.
 * FromRow splits the cells into a word and what stands in its parentheses, and passes the parts to
 * a reader for actions, objects, conditions or bubbles. Conditions are bound to their test
 * functions here, so a misspelt word shows up when the row is read and not when the lesson is due.
 */
#include "game/tutorial/TutorialData.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/core/Report.h"
#include "game/core/genre/ITutorialManager.h"
#include "game/data/sheets/TutorialsSheet.h"
#include "game/timeline/TimelineParams.h"

namespace Root {
namespace {

/// "levComp(1_1)" in two.
struct Entry {
    // "levComp(1_1)" gives the name "levComp"; eight characters are then cut off, and "1_1" is
    // what stands before the next parenthesis. Without "(" the name is the whole text and
    // hasArgument stays false, while "levComp()" has an argument that is empty.
    explicit Entry(std::string_view text) : name(text.substr(0, text.find('('))) {
        if (name.size() == text.size()) return;
        text.remove_prefix(name.size() + 1);
        argument = text.substr(0, text.find_first_of("()"));
        hasArgument = true;
    }
    std::string name;
    std::string argument;
    bool hasArgument = false;
};

std::vector<std::string> ReadActions(const Entry& kind) {
    std::vector<std::string> actions;
    // A kind without parentheses has an empty argument and so no actions; empty pieces, as in
    // "a,,b", are left out.
    for (const std::string_view action : engine::text::Split(kind.argument, ','))
        if (!action.empty()) actions.emplace_back(action);
    return actions;
}

TutorialObjectToSpotlight ReadObject(const std::string& text) {
    const TimelineParams params = GetTimelineParams(text, "objectToSelect");
    // A key that is missing and a value that isn't a number both count as 0.
    const auto number = [&params](std::string_view key) {
        const std::string* const value = params.Find(key);
        return value ? engine::text::ToFloat(*value).value_or(0) : 0;
    };
    return {Entry(text).name, number("moveX"), number("moveY"), number("radius")};
}

TutorialBubble ReadBubble(const std::string& text, const std::string& character) {
    const Entry bubble(text);
    // The bubble is kept all the same, with an empty text key.
    if (!bubble.hasArgument) Report::Error("Couldn't find bubble with id - {0}", text);
    return {bubble.name, bubble.argument, character};
}

void AddCondition(const std::string& text, const Mechanics::ITutorialManager* genre,
                  std::vector<TutorialCondition>& all) {
    const Entry entry(text);
    // The genre is asked first, so its own test wins over a common one of the same name.
    TutorialCondition::Test test = genre ? genre->TutorialConditionTest(entry.name) : nullptr;
    if (!test) test = TutorialCondition::FindTest(entry.name);
    if (!test) return Report::SheetWarning("Tutorials", "There is no such condition", text);
    // Only reported: the condition is still added with an empty argument, which some tests
    // understand. "popupOpen" then holds when any popup is open.
    if (!entry.hasArgument) Report::CodeError("Couldn't extract value from string - {0}", text);
    all.push_back({test, entry.argument});
}

}  // namespace

TutorialData TutorialData::FromRow(const TutorialsSheetData& row, const Mechanics::ITutorialManager* genre) {
    // Split once for two fields: "tut_ShowBubble(blockTimeline)" gives the Kind "tut_ShowBubble"
    // and the single action "blockTimeline".
    const Entry kind(row.tutorialId);
    TutorialData data{.ID = row.uniqueId,
                      .Kind = kind.name,
                      .Parameter = row.parameter,
                      .TriggerName = Entry(row.triggerEvent).name,
                      .Actions = ReadActions(kind),
                      .TriggerEventParams = GetTimelineParams(row.triggerEvent, "triggerEvent")};
    for (const std::string& object : row.objectsToSelect) data.ObjectsToSpotlight.push_back(ReadObject(object));
    for (const std::string& condition : row.conditions) AddCondition(condition, genre, data.Conditions);
    for (const std::string& bubble : row.bubbleSpeakers)
        data.Bubbles.push_back(ReadBubble(bubble, row.bubbleCharacter));
    return data;
}

bool TutorialData::HasAction(std::string_view action) const {
    return std::ranges::find(Actions, action) != Actions.end();
}

std::string TutorialData::TriggerParam(std::string_view key) const {
    const std::string* const value = TriggerEventParams.Find(key);
    return value ? *value : "";
}

bool TutorialData::PointsAt(std::string_view name) const {
    return std::ranges::find(ObjectsToSpotlight, name, &TutorialObjectToSpotlight::ObjectToSelect) !=
           ObjectsToSpotlight.end();
}

}  // namespace Root
