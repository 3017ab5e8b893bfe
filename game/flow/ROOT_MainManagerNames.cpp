// ROOT_MainManager: what the names of actors and the words of texts become before they are used.

#include "engine/base/Pattern.h"
#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/data/ROOT_CharactersSheet.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

using engine::Pattern;

namespace {

/// Of two players, each is somebody.
const CharactersSheetData* CharacterOf(int player) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // With one player the number is ignored, so PLAYER and PLAYER2 both lead to the current
    // character.
    if (!IsGameForTwo()) return profile.GetCurrentCharacterSheetData();
    // The keys are the 0 and 1 that TryGetReplacementById passes. A player without data gives
    // null, which ends as the default actor in ReplaceActorName.
    const auto* const data = Managers::MultiplayerManager()->AllPlayerData.Find(player);
    return data ? profile.GetCharacterSheetData(data->CharacterID) : nullptr;
}

}  // namespace

// Ids other than the two players' fail before a profile is asked for.
bool ROOT_MainManager::TryGetReplacementById(std::string_view id, std::string& replacement) const {
    replacement.clear();
    if (id != PLAYER && id != PLAYER2) return false;
    const CharactersSheetData* const character = CharacterOf(id == PLAYER ? 0 : 1);
    if (!character) return false;
    replacement = character->spineModel;
    // The extension is added to the second player's model in a game for one as well, since it
    // depends on the id and not on the number of players.
    if (id == PLAYER2) replacement += CONSTANTS::PLAYER2_ACTOR_EXTENSION;
    return true;
}

std::string ROOT_MainManager::ReplaceActorName(const std::string& actorName) const {
    std::string id, placeholder, replacement;
    // The id is the word inside the brackets, the placeholder the same word with them. The first
    // serves the lookup, the second the replacement.
    if (!TryReplaceByRegex(actorName, ReplaceSquareBracketsRegex, id, placeholder)) return actorName;
    if (!TryGetReplacementById(id, replacement)) {
        Report::Error(
            "Cannot get chosen character data for {0}! Characters sheet is invalid or you did not choose any "
            "character! Loading default character: {1}",
            actorName, DEFAULT_ACTOR);
        // The actor's name is given up entirely here, including what stood around the brackets.
        return DEFAULT_ACTOR;
    }
    return engine::text::Replace(actorName, placeholder, replacement);
}

// The patterns ask for exactly one whitespace character between word and sign, so "word:" or a
// double space is left alone.
const Pattern ROOT_MainManager::FindLeftChevronsRegex(R"(<<\s(\w+))");
const Pattern ROOT_MainManager::FindLeftGuillemetRegex(R"(«\s(\w+))");
const Pattern ROOT_MainManager::FindColonsRegex(R"((\w+)\s\:)");
const Pattern ROOT_MainManager::FintPercentSignRegex(R"((\w+)\s\%)");
// Just the last form allows dots between the word and its sign, so "fin... »" is kept together as
// a whole.
const Pattern ROOT_MainManager::FindRightChevronsRegex(
    R"((\w+)\s>>\s\?|(\w+)\s»\s\?|(\w+)\s>>\s\!|(\w+)\s»\s\!|(\w+)\s\?|(\w+)\s\!|(\w+)\s>>|(\w+)(\.)*\s»)");
const Pattern ROOT_MainManager::ReplaceSquareBracketsRegex(R"(\[(\w+)\])");

bool ROOT_MainManager::TryReplaceByRegex(const std::string& value, const Pattern& pattern, std::string& foundMatch,
                                         std::string& valueToReplace) {
    Pattern::Match match;
    const bool isFound = pattern.Find(value, match);
    foundMatch = std::move(match.group);
    valueToReplace = std::move(match.whole);
    return isFound;
}

// The added tags contain no whitespace, which these five patterns need beside a word, so a tag's
// own name isn't taken for a word to keep.
std::string ROOT_MainManager::KeepWordsTogether(std::string text) {
    for (const Pattern* const pattern : {&FindLeftChevronsRegex, &FindLeftGuillemetRegex, &FindColonsRegex,
                                         &FintPercentSignRegex, &FindRightChevronsRegex})
        text = pattern->Replace(text, [](const Pattern::Match& match) { return AddNoBrTagsToText(match.whole); });
    return text;
}

// Text inside nobr tags isn't broken across lines, which keeps a sign from starting a line without
// its word.
std::string ROOT_MainManager::AddNoBrTagsToText(std::string_view text) {
    return "<nobr>" + std::string(text) + "</nobr>";
}

}  // namespace Root
