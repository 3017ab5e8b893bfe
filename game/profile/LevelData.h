#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/Described.h"
#include "engine/data/Json.h"

namespace Root {

/// What every genre keeps of a level.
struct ROOT_LevelData {
    RECORD(ROOT_LevelData)

    std::uint32_t bestScore = 0;
    std::vector<int> stars = {-1, -1, -1};  ///< the highest difficulty at which each was earned; -1 for never
    int diamond = -1;                       ///< the level's crown, likewise
    bool completed = false;
    bool unlocked = false;
    bool unlockedByDebug = false;
    bool unlockAnimationPlayed = false;
    int introWatched = 0;  ///< CONSTANTS::CUTSCENE_NOT_SEEN, ..._SKIPPED, ..._WATCHED
    int outroWatched = 0;
    std::string levelType;  ///< the genre's key, "NG" for a level without gameplay
    std::string lastPlayedDate = "0001-01-01T00:00:00";
    int todaysPlaysCount = 0;
    bool isLevelUnlockedByKey = false;
    bool gatheredRewards = false;
    engine::Json others;  ///< what another version of the game has saved with it

    bool HasStar(std::size_t index) const { return index < stars.size() && stars[index] >= 0; }
};

/// What a genre keeps of a level besides: each genre derives its own record.
class MechanicLevelData : public engine::Described {
    DESCRIBED(MechanicLevelData, engine::Described)
public:
    engine::Json others;
};

/// Both together, under the names that saves have for them.
struct LevelDataPair {
    RECORD(LevelDataPair)
    ROOT_LevelData Item1;
    std::unique_ptr<MechanicLevelData> Item2;
    engine::Json others;
};

/// All that a player's slot knows of one level.
class LevelData {
public:
    RECORD(LevelData)

    LevelData() = default;
    LevelData(ROOT_LevelData root, std::unique_ptr<MechanicLevelData> mechanic)
        : _levelData{std::move(root), std::move(mechanic), {}} {}

    ROOT_LevelData& RootData() { return _levelData.Item1; }
    const ROOT_LevelData& RootData() const { return _levelData.Item1; }
    /// None for a level without gameplay.
    MechanicLevelData* MechanicData() const { return _levelData.Item2.get(); }
    void SetMechanicData(std::unique_ptr<MechanicLevelData> data) { _levelData.Item2 = std::move(data); }

private:
    LevelDataPair _levelData;
    engine::Json others;
};

}  // namespace Root
