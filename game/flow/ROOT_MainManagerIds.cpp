// ROOT_MainManager: the rules that turn names into ids and genres.
#include <charconv>
#include <stdexcept>

#include "engine/base/Pattern.h"
#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/LocationsSheet.h"
#include "game/data/ROOT_CharactersSheet.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/ROOT_MainSpreadSheet.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/mechanics/MechanicsConnector.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

using engine::Pattern;

namespace {

// Null stands for three cases at once: no tables yet, no locations sheet, or no row of that name.
// Callers can't tell them apart and treat them alike.
const LocationsSheetData* LocationNamed(const ROOT_MainSpreadSheet* tables, const std::string& location) {
    return tables && tables->locationsSheet ? tables->locationsSheet->Rows.Find(location) : nullptr;
}

}  // namespace

// Reads the number before the first underscore and gives -1 for whatever doesn't fit. "12_forest"
// gives 12, while "12_" fails because nothing follows the underscore, and "12forest" because no
// underscore follows the digits.
int ROOT_MainManager::SplitLocationName(std::string_view locationName) {
    int number = -1;
    const char* const end = locationName.data() + locationName.size();
    // from_chars also accepts a minus sign, so without this check "-3_cave" would give -3 and a
    // negative result would no longer mean just failure.
    const bool startsWithDigit =
        !locationName.empty() && locationName.front() >= '0' && locationName.front() <= '9';
    const auto [rest, error] = std::from_chars(locationName.data(), end, number);
    // The length is tested before rest is read, since rest may equal end. A number too large for
    // int sets error and gives -1 as well.
    return startsWithDigit && error == std::errc{} && end - rest > 1 && *rest == '_' ? number : -1;
}

// The reverse of SplitLocationName: 3 and "cave" make "3_cave". A -1 from a failed split gives an
// empty id instead of "-1_cave".
std::string ROOT_MainManager::MergeLevelID(int locationNumber, std::string_view levelName) {
    if (locationNumber < 0 || levelName.empty()) return "";
    return engine::Format("{0}_{1}", locationNumber, levelName);
}

// A level whose location has no row counts as one with gameplay. A gameplay document made of
// blanks counts as none.
bool ROOT_MainManager::IsLevelWithoutGameplay(const std::string& levelID) const {
    const std::string scene = Managers::ScenesManager()->GetSceneForContent(levelID);
    const LocationsSheetData* const location = LocationNamed(MainSpreadSheet(), scene);
    if (!location) return false;
    return location->type == CONSTANTS::NO_GAMEPLAY_LEVEL_TYPE ||
           engine::text::Trim(location->gameplayDocument).empty();
}

// The order decides here: an empty name, then a level without gameplay, then the story level's
// type in the sheet, and last the location in the hierarchy. A story level gets to that last step
// if its location has no row or if its type has no mechanic key.
std::string ROOT_MainManager::GetLevelType(const std::string& levelName, bool isStoryLevel) const {
    if (levelName.empty()) return "";
    if (IsLevelWithoutGameplay(levelName)) return CONSTANTS::NO_GAMEPLAY_LEVEL_TYPE;
    if (isStoryLevel) {
        const std::string scene = Managers::ScenesManager()->GetSceneForContent(levelName);
        if (const LocationsSheetData* location = LocationNamed(MainSpreadSheet(), scene)) {
            const std::string problem = "StoryLevel's location " + scene + " is without type";
            // A row that has a gameplay document but no type gets this far, because
            // IsLevelWithoutGameplay is false for it. Callers must expect the exception.
            if (location->type.empty()) {
                Report::InspectorError("{0} in {1}/{2}!", problem, MainSpreadSheet()->Name(),
                                       Config->locationsSheetName);
                throw std::runtime_error(problem + "!");
            }
            std::string key;
            if (MechanicsConnector::TryGetMechanicKey(MechanicsConnector::GetMechanicType(location->type), key))
                return key;
            // An unknown type is just reported; the level then gets its type from its place in the
            // hierarchy.
            Report::Error("Mechanic not found: {0}", location->type);
        }
    }
    return MechanicsConnector::GetLocationType(LevelsHierarchy() ? LevelsHierarchy()->GetLevelLocation(levelName)
                                                                 : "");
}

// The type in the sheet goes before the one derived from the location's name. Unlike GetLevelType,
// a row without type isn't an error here.
MechanicsEnum ROOT_MainManager::GetLocationMechanics(const std::string& location) const {
    const LocationsSheetData* const row = LocationNamed(MainSpreadSheet(), location);
    const bool hasType = row && !row->type.empty();
    return MechanicsConnector::GetMechanicType(hasType ? row->type : MechanicsConnector::GetLocationType(location));
}

// The result is cleared first, so a false return leaves it empty.
bool ROOT_MainManager::TryGetReplacementById(std::string_view id, std::string& replacement) const {
    replacement.clear();
    if (id != PLAYER && id != PLAYER2) return false;
    const CharactersSheetData* const character = Managers::PlayerProfile()->GetCurrentCharacterSheetData();
    if (!character) return false;
    replacement = character->spineModel;
    if (id == PLAYER2) replacement += CONSTANTS::PLAYER2_ACTOR_EXTENSION;
    return true;
}

// A name without brackets comes back as it is. If X is the PLAYER id and the model is "fox",
// "[X]_hat" becomes "fox_hat". An id that can't be resolved gives the default actor for the whole
// name, so "_hat" is lost too.
std::string ROOT_MainManager::ReplaceActorName(const std::string& actorName) const {
    std::string id, placeholder, replacement;
    if (!TryReplaceByRegex(actorName, ReplaceSquareBracketsRegex, id, placeholder)) return actorName;
    if (!TryGetReplacementById(id, replacement)) {
        Report::Error(
            "Cannot get chosen character data for {0}! Characters sheet is invalid or you did not choose any "
            "character! Loading default character: {1}",
            actorName, DEFAULT_ACTOR);
        return DEFAULT_ACTOR;
    }
    return engine::text::Replace(actorName, placeholder, replacement);
}

const Pattern ROOT_MainManager::FindLeftChevronsRegex(R"(<<\s(\w+))");
const Pattern ROOT_MainManager::FindLeftGuillemetRegex(R"(«\s(\w+))");
const Pattern ROOT_MainManager::FindColonsRegex(R"((\w+)\s\:)");
const Pattern ROOT_MainManager::FintPercentSignRegex(R"((\w+)\s\%)");
// The forms with a closing ? or ! stand before the bare >> and » forms. Tried later, they would
// lose to the shorter match, and the sign in "word >> ?" would stay outside it.
const Pattern ROOT_MainManager::FindRightChevronsRegex(
    R"((\w+)\s>>\s\?|(\w+)\s»\s\?|(\w+)\s>>\s\!|(\w+)\s»\s\!|(\w+)\s\?|(\w+)\s\!|(\w+)\s>>|(\w+)(\.)*\s»)");
const Pattern ROOT_MainManager::ReplaceSquareBracketsRegex(R"(\[(\w+)\])");

// Nothing is replaced here: it hands out the captured word and the whole match, "abc" and "[abc]"
// for "[abc]_x". Both outputs are overwritten even when nothing is found.
bool ROOT_MainManager::TryReplaceByRegex(const std::string& value, const Pattern& pattern, std::string& foundMatch,
                                         std::string& valueToReplace) {
    Pattern::Match match;
    const bool isFound = pattern.Find(value, match);
    foundMatch = std::move(match.group);
    valueToReplace = std::move(match.whole);
    return isFound;
}

// Each pattern works on the text that the one before it left, so "Prix : 50 %" first becomes
// "<nobr>Prix :</nobr> 50 %" and then "<nobr>Prix :</nobr> <nobr>50 %</nobr>".
std::string ROOT_MainManager::KeepWordsTogether(std::string text) {
    for (const Pattern* const pattern : {&FindLeftChevronsRegex, &FindLeftGuillemetRegex, &FindColonsRegex,
                                         &FintPercentSignRegex, &FindRightChevronsRegex})
        text = pattern->Replace(text, [](const Pattern::Match& match) { return AddNoBrTagsToText(match.whole); });
    return text;
}

std::string ROOT_MainManager::AddNoBrTagsToText(std::string_view text) {
    return "<nobr>" + std::string(text) + "</nobr>";
}

}  // namespace Root
