#pragma once

namespace Root {

/// The genres of the game.
enum class MechanicsEnum { NONE = 0, TIME_MANAGEMENT = 1, MATCH_3 = 2, MERGE = 3 };

enum class GameplayType { Singleplayer = 0, Multiplayer = 1 };

enum class Difficulty { Easy = 0, Medium = 1, Hard = 2 };

}  // namespace Root
