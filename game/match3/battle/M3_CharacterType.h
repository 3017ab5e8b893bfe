#pragma once

namespace Match3 {

/// Who plays one side of a duel. A minion only gains mana and calls; a boss moves pieces too.
enum class M3_CharacterType { None = 0, PlayerOne = 1, PlayerTwo = 2, AI_minion = 3, AI_boss = 4 };

}  // namespace Match3
