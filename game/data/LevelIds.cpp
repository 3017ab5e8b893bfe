/*
 * Takes level ids apart and finds out from the loaded tables where a level plays and which genre
 * it has. The parsing works on the text alone. The look-ups go from the id's place number to a
 * location name, and from that name to its row in the locations sheet. A table that isn't loaded
 * counts as one without the entry, so most questions then get an empty answer.
 */
#include "game/data/LevelIds.h"

#include <algorithm>
#include <charconv>
#include <memory>
#include <stdexcept>

#include "engine/base/Text.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Report.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"

namespace Root {
namespace {

// Cuts the leading digits off the text, even when they are too many for an int. Without digits, as
// in "-3", it returns false and leaves both arguments as they were.
bool TakeNumber(std::string_view& text, int& number) {
    const std::size_t end = std::min(text.find_first_not_of("0123456789"), text.size());
    const bool fits = std::from_chars(text.data(), text.data() + end, number).ec == std::errc{};
    text.remove_prefix(end);
    return fits;
}

const LocationsSheetData* LocationNamed(const std::string& location) {
    const ROOT_MainSpreadSheet* const main = tables::Main();
    return main && main->locationsSheet ? main->locationsSheet->Rows.Find(location) : nullptr;
}

}  // namespace

bool LevelIds::IsContentCutscene(std::string_view contentId) {
    return contentId == CONSTANTS::GAME_INTRO_NAME || contentId == CONSTANTS::GAME_OUTRO_NAME ||
           contentId == CONSTANTS::GAME_CREDITS_NAME;
}

// Looks from the last underscore on, or through the whole text without one. A d anywhere in that
// part is enough, while LevelOrder::KindOf wants it to stand alone.
bool LevelIds::IsDebugLevel(const std::string& levelId) {
    const std::size_t end = levelId.rfind('_');
    return levelId.find_first_of("dD", end == std::string::npos ? 0 : end) != std::string::npos;
}

// The results are reset first and filled only at the very end, so a text that fails halfway leaves
// no partial answer. The id must not be a view into levelNo or flags, which are cleared before it
// is read.
void LevelIds::SplitLevelID(std::string_view id, int& locationNo, std::string& levelNo, std::string& flags) {
    locationNo = -1;
    levelNo.clear();
    flags.clear();
    int location = 0;
    int level = 0;
    if (!TakeNumber(id, location) || !id.starts_with('_')) return;
    id.remove_prefix(1);
    const std::string_view levelAndFlags = id;
    if (!TakeNumber(id, level)) return;
    const auto isLetter = [](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); };
    // Flags need an underscore and at least one letter, and nothing but letters: "3_12_", "3_12x"
    // and "3_12_s2" are all refused.
    const bool areFlags = id.size() > 1 && id[0] == '_' && std::ranges::all_of(id.substr(1), isLetter);
    if (!id.empty() && !areFlags) return;
    locationNo = location;
    // Copied from the text and not from the parsed number, so zeros in front stay: of "07_s" the
    // last two characters are flags, which leaves "07".
    levelNo = levelAndFlags.substr(0, levelAndFlags.size() - id.size());
    flags = id;
}

std::string LevelIds::LevelNameOf(std::string_view id) {
    int location = 0;
    std::string level;
    std::string flags;
    SplitLevelID(id, location, level, flags);
    return level + flags;
}

// Joins what SplitLevelID takes apart: 3 and "12_s" give "3_12_s". The place -1 of a failed split
// gives an empty id.
std::string LevelIds::MergeLevelID(int locationNumber, std::string_view levelName) {
    if (locationNumber < 0 || levelName.empty()) return "";
    return engine::Format("{0}_{1}", locationNumber, levelName);
}

int LevelIds::SplitLocationName(std::string_view locationName) {
    int number = -1;
    return TakeNumber(locationName, number) && locationName.size() > 1 && locationName.front() == '_' ? number : -1;
}

// Only the number in front and its underscore matter here; whether the level itself exists isn't
// checked.
std::string LevelIds::GetSceneForContent(const std::string& contentId) {
    if (IsContentCutscene(contentId)) return tables::Config() ? tables::Config()->cutscenesSceneName : "";
    std::string_view rest = contentId;
    int number = 0;
    if (!TakeNumber(rest, number) || !rest.starts_with('_')) return "";
    const auto nameIn = [number](const LocationsSheet* places) {
        return places ? places->LocationIdToLocationName.Find(number) : nullptr;
    };
    const ROOT_MainSpreadSheet* const main = tables::Main();
    if (const std::string* const name = main ? nameIn(main->locationsSheet.get()) : nullptr) return *name;

    // A genre may have places of its own: the present one, or without one the first that knows the number.
    for (const MechanicsEnum genre : MechanicsConnector::AvailableMechanicsKeys()) {
        // With a genre connected the others are skipped, since their places may use the same
        // numbers.
        const bool isAsked =
            !MechanicsConnector::IsMechanicConnected() || MechanicsConnector::IsThisMechanicConnected(genre);
        if (const std::string* const name = isAsked ? nameIn(MechanicsConnector::OwnLocations(genre)) : nullptr)
            return *name;
    }
    return "";
}

// False for an unknown location too, so it doesn't prove that there is gameplay.
bool LevelIds::IsLevelWithoutGameplay(const std::string& levelId) {
    const LocationsSheetData* const location = LocationNamed(GetSceneForContent(levelId));
    if (!location) return false;
    return location->type == CONSTANTS::NO_GAMEPLAY_LEVEL_TYPE ||
           engine::text::Trim(location->gameplayDocument).empty();
}

std::string LevelIds::GetLevelType(const std::string& levelId, bool isStoryLevel) {
    if (levelId.empty()) return "";
    // Comes before the check for a missing type, so a location without a gameplay document may
    // leave its type empty without an exception.
    if (IsLevelWithoutGameplay(levelId)) return CONSTANTS::NO_GAMEPLAY_LEVEL_TYPE;
    const std::string scene = isStoryLevel ? GetSceneForContent(levelId) : "";
    if (const LocationsSheetData* const location = LocationNamed(scene)) {
        if (location->type.empty()) {
            const std::string problem = "StoryLevel's location " + scene + " is without type";
            Report::InspectorError("{0} in {1}/{2}!", problem, tables::Main()->Name(),
                                   tables::Config()->locationsSheetName);
            throw std::runtime_error(problem + "!");
        }
        std::string key;
        if (MechanicsConnector::TryGetMechanicKey(MechanicsConnector::GetMechanicType(location->type), key))
            return key;
        // A type that no genre answers to is reported, and then the hierarchy below decides.
        Report::Error("Mechanic not found: {0}", location->type);
    }
    return MechanicsConnector::GetLocationType(tables::Hierarchy() ? tables::Hierarchy()->GetLevelLocation(levelId)
                                                                   : "");
}

// LevelOrder asks this for each level in turn, so one faulty row must not end its count.
std::string LevelIds::GenreOf(const std::string& levelId) {
    try {
        return GetLevelType(levelId, true);
    } catch (const std::exception&) {
        return "";
    }
}

// The type in the sheet goes first; the location's name is consulted only without a row or a type.
MechanicsEnum LevelIds::GetLocationMechanics(const std::string& location) {
    const LocationsSheetData* const row = LocationNamed(location);
    const bool hasType = row && !row->type.empty();
    return MechanicsConnector::GetMechanicType(hasType ? row->type : MechanicsConnector::GetLocationType(location));
}

}  // namespace Root
