/*
 * Turns the placeholder in an actor's name into the model of the character that a player has
 * chosen. ReplaceActorName reports a failure, TryReplaceActorName leaves that to its caller, and
 * both go through TryGetReplacementById and CharacterOf. The second player's actor carries an
 * extension, which PlayerOf and ModelOf read back from the name.
 */
#include "game/profile/ActorNames.h"

#include "engine/base/Text.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

const engine::Pattern ActorNames::ReplaceSquareBracketsRegex(R"(\[(\w+)\])");

const CharactersSheetData* ActorNames::CharacterOf(int player) {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    if (!profile) return nullptr;
    // With one player the number is ignored: asking for 1 gives the same character as asking for
    // 0.
    if (!IsGameForTwo()) return profile->GetCurrentCharacterSheetData();
    const auto* const data = Managers::MultiplayerManager()->AllPlayerData.Find(player);
    return data ? profile->GetCharacterSheetData(data->CharacterID) : nullptr;
}

bool ActorNames::TryGetReplacementById(std::string_view id, std::string& replacement) {
    if (id != PLAYER && id != PLAYER2) return false;
    const CharactersSheetData* const character = CharacterOf(id == PLAYER ? 0 : 1);
    if (!character) return false;
    replacement = character->spineModel;
    // Keeps the two actors apart when both players have the same model.
    if (id == PLAYER2) replacement += CONSTANTS::PLAYER2_ACTOR_EXTENSION;
    return true;
}

bool ActorNames::TryReplaceActorName(std::string& actorName) {
    engine::Pattern::Match placeholder;
    // A name without a placeholder is already final. That is a success, not a failure.
    if (!ReplaceSquareBracketsRegex.Find(actorName, placeholder)) return true;
    std::string replacement;
    const bool isChosen = TryGetReplacementById(placeholder.group, replacement);
    // On success the text around the placeholder stays. On failure, which includes an unknown word
    // in the brackets, the default actor takes the place of the whole name.
    actorName = isChosen ? engine::text::Replace(actorName, placeholder.whole, replacement) : DEFAULT_ACTOR;
    return isChosen;
}

int ActorNames::PlayerOf(const std::string& actorName) {
    return actorName.find(CONSTANTS::PLAYER2_ACTOR_EXTENSION) == std::string::npos ? 0 : 1;
}

std::string ActorNames::ModelOf(const std::string& actorName) {
    return engine::text::Replace(actorName, CONSTANTS::PLAYER2_ACTOR_EXTENSION, "");
}

std::string ActorNames::ReplaceActorName(const std::string& actorName) {
    std::string name = actorName;
    if (!TryReplaceActorName(name))
        Report::Error(
            "Cannot get chosen character data for {0}! Characters sheet is invalid or you did not choose any "
            "character! Loading default character: {1}",
            actorName, DEFAULT_ACTOR);
    return name;
}

}  // namespace Root
