#pragma once

#include <string>
#include <vector>

#include "game/meta/achievements/ROOT_Achievement.h"

namespace Root {

enum class LevelTypeFlags;

// What is achieved by playing levels, whatever their genre.

/// Levels that are won: some by name, else all of some types, such as "M3".
class ROOT_AchievementCompleteLevel : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementCompleteLevel, ROOT_Achievement)
public:
    enum class CompleteCondition { First = 0, Replay = 1, Any = 2 };
    std::vector<std::string> levelNames;
    std::vector<std::string> levelTypes;
    CompleteCondition completeCondition = CompleteCondition::First;

protected:
    void SubscribeToEvents() override;

private:
    bool IsConsidered(const std::string& levelId) const;
};

/// Levels with so many stars. One that is played again counts when it brings a star that was missing.
class ROOT_AchievementGetStars : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementGetStars, ROOT_Achievement)
public:
    int requiredStars = 3;

protected:
    void SubscribeToEvents() override;
};

/// Side goals that are reached for the first time.
class ROOT_AchievementBeatSideObjectives : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementBeatSideObjectives, ROOT_Achievement)
protected:
    void SubscribeToEvents() override;
};

/// Levels won whose side goal was reached, now or earlier.
class ROOT_AchievementUniqueSideObjectives : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementUniqueSideObjectives, ROOT_Achievement)
protected:
    void SubscribeToEvents() override;
};

/// One that is given up begins anew.
class ROOT_AchievementWinLevelsInRow : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementWinLevelsInRow, ROOT_Achievement)
protected:
    void SubscribeToEvents() override;
};

class ROOT_AchievementWinLevelsInDay : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementWinLevelsInDay, ROOT_Achievement)
protected:
    void SubscribeToEvents() override;
};

/// Days on which the game was played, one after another.
class ROOT_AchievementPlayConsecutiveDays : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementPlayConsecutiveDays, ROOT_Achievement)
protected:
    void SubscribeToEvents() override;
};

class ROOT_AchievementGatherScore : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementGatherScore, ROOT_Achievement)
protected:
    void SubscribeToEvents() override;
};

/// Scenes that are watched to their end for the first time; "Intro" and "Outro" are those of the game itself.
class ROOT_AchievementWatchCutscenes : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementWatchCutscenes, ROOT_Achievement)
public:
    ROOT_AchievementWatchCutscenes();
    std::vector<std::string> levelTypes;
    LevelTypeFlags omittedLevelTypesFlags;

protected:
    bool CanProgress() const override { return true; }
    void SubscribeToEvents() override;
};

class ROOT_AchievementCompleteTutorial : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementCompleteTutorial, ROOT_Achievement)
protected:
    void SubscribeToEvents() override;
};

/// One lesson, by the name of its file.
class ROOT_AchievementCompleteTutorialById : public ROOT_Achievement {
    DESCRIBED(ROOT_AchievementCompleteTutorialById, ROOT_Achievement)
public:
    std::string targetTutorialID;

protected:
    void SubscribeToEvents() override;
};

}  // namespace Root
