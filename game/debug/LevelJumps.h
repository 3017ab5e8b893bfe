#pragma once

#include <functional>
#include <string>

#include "game/Forward.h"

namespace Root {

enum class LevelTypeFlags;

/// Takes a developer to any level, to the end of the present one, and far into the story.
class LevelJumps {
public:
    /// For every jump to another screen: it ends the tutorial first.
    static void ChangeGameStateByDebug(const std::function<void()>& action);
    /// Not while something is loaded.
    static bool AreDebugActionsAvailable();

    /// At once, whatever is played.
    static void LoadSpecificLevel(const std::string& levelId);
    /// One that the story doesn't have is reported. The callback runs in any case, if a genre is there.
    static void CheckAndLoadSpecificLevel(const std::string& levelId, const std::function<void()>& callback = {});
    static bool CheckGivenLevelNumber(const std::string& levelId);
    /// Of the present place.
    static std::string GetLevelIdFromLevelNumberForDebugLoad(const std::string& levelNumber);
    static void GoToTargetLevel(const std::string& levelNumber);
    /// The same for who leaves a field by Return.
    static void ReturnTargetLevelName(const std::string& levelNumber);
    static bool EnterWentDown();
    /// Won, with everything that belongs to it.
    static void ForceLevelFinish();
    static void FailCurrentLevel();
    /// With the score and the goals that are reached by now.
    static void FinishLevelWithCurrentState();
    /// A notice of whose turn it is gives way to an empty one.
    static void HideTurnPopup();
    /// What was watched doesn't become skipped.
    static void HandleLevelCutscenesState(const std::string& levelId, bool markAsWatched);

    // Far into the story. The player's levels are opened up to this one, and those of these kinds completed.
    static Routine UnlockAllLevels(bool markIntroOutroAsWatched, LevelTypeFlags levelTypesMask, bool reloadMap);
    /// Opens this one and completes all before it.
    static Routine UnlockLevelsExcludingTarget(std::string targetLevel, bool markIntroOutroAsWatched,
                                               LevelTypeFlags levelTypesMask);
    static Routine UnlockLevels(std::string levelId, bool markIntroOutroAsWatched, LevelTypeFlags levelTypesMask,
                                bool reloadMap);
    static void DebugPlay(bool markIntroOutroAsWatched, LevelTypeFlags levelTypesMask);
    /// Games for two begin with it too.
    static bool TryCompleteLevels(const std::string& targetLevel, bool markIntroOutroAsWatched,
                                  LevelTypeFlags levelTypesMask);
    /// Opens all up to this one, and completes none. The diamonds are gone.
    static void SkipToLevel(const std::string& nextLevelName);
    static void DisableAllTutorials();
};

}  // namespace Root
