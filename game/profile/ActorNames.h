#pragma once

#include <string>
#include <string_view>

#include "engine/base/Pattern.h"

namespace Root {

struct CharactersSheetData;

/// Scripts call an actor [PLAYER], or [PLAYER2], and mean the character that was chosen.
class ActorNames {
public:
    static constexpr const char* PLAYER = "PLAYER";
    static constexpr const char* PLAYER2 = "PLAYER2";
    static constexpr const char* DEFAULT_ACTOR = "WarriorM";
    static constexpr const char* DEFAULT_CHARACTER_ID = "character_2";
    static const engine::Pattern ReplaceSquareBracketsRegex;

    /// The actor's name in which the character stands for the placeholder.
    static std::string ReplaceActorName(const std::string& actorName);
    /// The same, for who complains on their own. False when nobody was chosen: then it is the default actor.
    static bool TryReplaceActorName(std::string& actorName);
    /// Who the player is: of two, the first is 0. None where nobody chooses.
    static const CharactersSheetData* CharacterOf(int player);

    // Both players may have the same character: the actor of the second is called "helper_player2" then.
    /// Whose an actor of this name is.
    static int PlayerOf(const std::string& actorName);
    /// How the character is called in tables and templates.
    static std::string ModelOf(const std::string& actorName);

private:
    static bool TryGetReplacementById(std::string_view id, std::string& replacement);
};

}  // namespace Root
