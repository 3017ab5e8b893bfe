/*
 * Declares the manager that is at once the level and its Floor. The launcher's calls come in
 * through the overrides: load the sheets, Init, PrepareGameplay, then start or skip, and at the
 * end finish and clear. Between these calls it keeps the script's sheet, the timeline built from
 * it and whether the level belongs to the story.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/mechanics/BaseLevelManager.h"
#include "game/timemanagement/floor/Floor.h"

namespace Root {
class ROOT_Timeline;
class ROOT_TimelineSheet;
}  // namespace Root

namespace TimeManagement {

class TM_GameplayCore;

/// Drives a level in which guests are served: loads its tables, makes the floor ready, plays its script and ends
/// it.
class TM_LevelManager : public Mechanics::BaseLevelManager<TM_GameplayCore>, public Floor {
    DESCRIBED(TM_LevelManager, Mechanics::BaseLevelManager<TM_GameplayCore>)
public:
    TM_LevelManager();
    ~TM_LevelManager() override;

    // The level
    Routine LoadLevelSheets(std::string levelId, std::string gameplayDocumentId, std::string levelName,
                            bool asStoryLevel) override;
    Routine LoadAdditionalLocationSheets(
        std::string location, std::string documentId,
        std::shared_ptr<Root::AdditionalLocationSpreadSheet>& spreadsheet) override;
    std::vector<std::string> AllUsedScenes() const override;
    std::vector<std::string> AllUsedThemes() const override;
    std::vector<std::string> AllUsedActors() const override;
    bool GameplaySheetValid() const override;
    Routine ReloadData() override;
    void Init(const Root::StoryLevelSheetData* level) override;
    // Does nothing on purpose of its empty body: the floor is made ready by the overload for story
    // levels, which also takes null.
    void Init(const Root::ROOT_LevelSheetData&) override {}
    void PrepareGameplay() override;
    void Pause() override;
    void Resume() override;
    bool IsLevelCompleted() const override;
    std::string WhyLost() const override;
    float OutroDelay() const override;
    void ClearAfterGameplay() override;
    void Clear() override;

    /// The script of the guests; none outside play.
    Root::ROOT_Timeline* GameplayTimeline() const { return gameplayTimeline; }
    bool HasCritter() const override;

protected:
    void StopTime(bool stop) override;
    void StartMechanicGameplay() override;
    void SkipMechanicGameplay() override;
    void FinishMechanicGameplay() override;

private:
    // Shared by Init and ReloadData, both of which call Clear first.
    void PrepareComponentsForGameplay();
    Root::ROOT_Timeline* MakeGameplayTimeline(bool asSkipped);

    // Null before loading and after a failed load. A timeline is populated from it, so it has to
    // be loaded before PrepareGameplay.
    std::shared_ptr<Root::ROOT_TimelineSheet> gameplaySheet;
    // Set by PrepareGameplay, or by a skip that comes before it, and emptied by
    // FinishMechanicGameplay.
    Ref<Root::ROOT_Timeline> gameplayTimeline;
    bool isStoryLevel = false;
};

}  // namespace TimeManagement
