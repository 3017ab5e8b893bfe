#include "game/timeline/ROOT_TimelineSheet.h"

#include <algorithm>
#include <cctype>
#include <optional>

#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/profile/ActorNames.h"
#include "game/timeline/walking/ROOT_MovementGrid.h"

namespace Root {
namespace {

constexpr float coordsUnit = 0.01F;

/// None for what is no number. Commas stand between thousands.
std::optional<float> Number(std::string_view cell) {
    std::string number(engine::text::Trim(cell));
    if (number.empty()) return 0.0F;
    std::erase(number, ',');
    return engine::text::ToFloat(number);
}

/// Takes a whole number off the text, without leading zeros.
std::optional<float> TakeInteger(std::string_view& text) {
    std::size_t length = text.starts_with('-') ? 1 : 0;
    const std::size_t first = length;
    while (length < text.size() && std::isdigit(static_cast<unsigned char>(text[length]))) ++length;
    if (length == first || (text[first] == '0' && length > first + 1)) return std::nullopt;
    const auto number = engine::text::ToFloat(text.substr(0, length));
    text.remove_prefix(length);
    return number;
}

bool Take(std::string_view& text, char expected) {
    if (!text.starts_with(expected)) return false;
    text.remove_prefix(1);
    return true;
}

/// "(40:-25:1.5)", from the parenthesis on.
std::optional<Vector3> ReadCoords(std::string_view text) {
    if (!Take(text, '(')) return std::nullopt;
    const auto x = TakeInteger(text);
    if (!x || !Take(text, ':')) return std::nullopt;
    const auto y = TakeInteger(text);
    if (!y) return std::nullopt;
    std::optional<float> z = 0.0F;
    if (Take(text, ':')) {
        const std::string_view depth = text.substr(0, text.find(')'));
        std::string_view rest = depth;
        const bool isNumber = TakeInteger(rest) && (rest.empty() || rest.front() == '.');
        z = isNumber ? engine::text::ToFloat(depth.ends_with('.') ? depth.substr(0, depth.size() - 1) : depth)
                     : std::nullopt;
        text.remove_prefix(depth.size());
    }
    if (!z || !Take(text, ')')) return std::nullopt;
    return Vector3(*x * coordsUnit, -*y * coordsUnit, *z);
}

}  // namespace

std::string_view TimelineSheetData::EventName() const {
    const std::string_view name = ev;
    const std::size_t first = name.find_first_not_of(" .");
    return first == std::string_view::npos ? "" : name.substr(first, name.find_last_not_of(" .") - first + 1);
}

TimelineSheetData ROOT_TimelineSheet::ParseRow(const SheetRowAccessor& row, bool& isValid) {
    TimelineSheetData data;
    const auto read = [&](const SheetColumn& column, float& value, const char* complaint) {
        const auto number = Number(row.AtOrNull(column).Raw());
        value = number.value_or(value);
        if (number) return;
        LogRowColumnError(column.Name, complaint, row.AtOrNull(column).Trimmed());
        isValid = false;
    };
    if (durationIx.Index >= 0) read(durationIx, data.duration, "Duration must be a proper value!");
    read(delayIx, data.delay, "Delay must be a proper value!");

    const auto args = row.At(argIx).AsArrayOfStrings();
    data.args.assign(args.begin(), args.end());
    data.ev = row.At(eventIx).Trimmed();
    data.actors = row.At(actorIx).AsArrayOfStrings();
    for (std::string& actor : data.actors)
        if (const std::string written = actor; !ActorNames::TryReplaceActorName(actor))
            LogRowColumnError(actorIx.Name, "Nobody was chosen whom this could stand for", written);
    data.places = row.At(placeIx).AsArrayOfStrings();
    data.text = row.AtOrNull(textIx).Trimmed();
    data.textModifier = row.AtOrNull(textModifierIx).Trimmed();

    const std::string_view name = data.EventName();
    if (data.delay > 0 || data.duration > 0 || name == "START_SCENE" || name == "END_SCENE") _withContent = true;
    return data;
}

std::shared_ptr<ROOT_TimelineSheet> ROOT_TimelineSheet::Clone(bool trimEnd) const {
    auto copy = std::make_shared<ROOT_TimelineSheet>(CutsceneType);
    copy->SheetName = SheetName;
    copy->IsGameCutscene = IsGameCutscene;
    copy->_withContent = _withContent;
    const auto end = trimEnd ? std::ranges::find(Rows, "END_SCENE", &TimelineSheetData::EventName) : Rows.end();
    copy->Rows.assign(Rows.begin(), end);
    for (TimelineSheetData& row : copy->Rows) row.timelineActor.clear();
    return copy;
}

bool ROOT_TimelineSheet::HasContent() const {
    return std::ranges::any_of(Rows, [](const TimelineSheetData& row) {
        return row.EventName() != "FADEIN" && row.EventName() != "FADEOUT";
    });
}

std::vector<std::string> ROOT_TimelineSheet::NamesOf(std::string_view event, std::string_view mark) const {
    OrderedSet<std::string> names;
    for (const TimelineSheetData& row : Rows)
        if (row.EventName() == event)
            for (const std::string& actor : row.actors) names.Add(actor.substr(0, actor.find_first_of(mark)));
    return {names.begin(), names.end()};
}

std::vector<TimelineSheetData> ROOT_TimelineSheet::GetTimelineRowsByEventName(std::string_view name) const {
    std::vector<TimelineSheetData> rows;
    if (!name.empty())
        std::ranges::copy_if(Rows, std::back_inserter(rows), [&](auto& row) { return row.ev == name; });
    return rows;
}

bool ROOT_TimelineSheet::TryParseLocation(std::string_view place, Vector3& position) {
    position = ROOT_MovementGrid::CORNER;
    if (place.empty()) return true;
    const auto parts = engine::text::Split(place, '+');
    Vector3 part;
    bool isRight = TryParseAddress(parts[0], part);
    position = position + part;
    if (parts.size() < 2) return isRight;
    isRight = TryParseCoords(parts[1], part) && isRight;
    position = position + part;
    return isRight;
}

bool ROOT_TimelineSheet::TryParseLocation(const Places& places, std::vector<Vector3>& positions) {
    positions.assign(places.size(), {});
    bool isLastRight = true;
    for (std::size_t i = 0; i < places.size(); ++i) isLastRight = TryParseLocation(places[i], positions[i]);
    return isLastRight;
}

bool ROOT_TimelineSheet::TryParseAddress(std::string_view address, Vector3& position) {
    position = {0, 0, -1};
    const auto isLetter = [](unsigned char sign) { return std::isalpha(sign) != 0; };
    const auto letters = static_cast<std::size_t>(std::ranges::find_if_not(address, isLetter) - address.begin());
    const auto row = engine::text::ToInteger(address.substr(letters));
    if (letters < 1 || letters > 2 || !row || address[letters] == '+') return false;
    int column = 0;
    for (const unsigned char letter : address.substr(0, letters))
        column = column * ROOT_MovementGrid::BASE_GRID_SIZE + std::toupper(letter) - 'A' + 1;
    position = ROOT_MovementGrid::MiddleOf(column, static_cast<int>(*row)) - ROOT_MovementGrid::CORNER;
    return true;
}

bool ROOT_TimelineSheet::TryParseCoords(std::string_view coords, Vector3& offset) {
    for (std::size_t at = coords.find('('); at != std::string_view::npos; at = coords.find('(', at + 1)) {
        const auto found = ReadCoords(coords.substr(at));
        if (!found) continue;
        offset = *found;
        return true;
    }
    offset = {};
    return false;
}

std::vector<std::string> ROOT_TimelineSheet::GetObtainedItemsFromArg(const std::vector<std::string>& args) {
    std::vector<std::string> items;
    std::ranges::copy_if(args, std::back_inserter(items), [](const std::string& arg) {
        const std::size_t star = arg.find('*', 1);  // a digit before it, and a name behind it
        for (std::size_t at = star; at != std::string::npos; at = arg.find('*', at + 1))
            if (std::isdigit(static_cast<unsigned char>(arg[at - 1])) && at + 1 < arg.size()) return true;
        return false;
    });
    return items;
}

bool ROOT_TimelineSheet::CheckArgsContainSpecificArg(const std::vector<std::string>& args, std::string_view name) {
    return std::ranges::find(args, name) != args.end();
}

}  // namespace Root
