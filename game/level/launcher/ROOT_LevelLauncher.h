#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_ResourcesIds.h"
#include "game/data/LevelIds.h"
#include "game/timeline/Stage.h"

namespace Root {

class AdditionalLocationSpreadSheet;
class LevelRewardData;
class ROOT_Timeline;
class ROOT_TimelineSheet;
class StateManager;
struct ConfirmationQuestion;
struct ROOT_LevelData;
struct StoryLevelSheetData;
enum class CutsceneType;
enum class TimelineType;

/// Runs whatever is played: a level of any genre, one that only tells the story, or one of the game's own
/// cutscenes. It loads the tables, makes the scene ready, takes the level through its states, and asks the main
/// flow what follows. Everybody may ask it what is going on.
///
/// Its code stands in four files: what is going on, the loading, the states with their scripts, and the end.
class ROOT_LevelLauncher : public Component, public PlayedContent, public Stage, public GameplayRoutines {
    DESCRIBED(ROOT_LevelLauncher, Component)
public:
    using TimelineSheet = std::shared_ptr<ROOT_TimelineSheet>;

    float noOutroDelay = 1.75F;  ///< seconds from the end of play to the summary when there is no outro

    std::string ContentToLoad;  ///< played by the next request that names nothing

    std::shared_ptr<Root::LevelRewardData> LevelRewardData;  ///< of the level that ended; the genre fills it
    Ref<StateManager> LevelStateManager;

    void Created() override;
    void Update() override;
    void LateUpdate() override;
    virtual void Init();

    // Ids
    /// With all that it says. What is no id changes nothing.
    void SetLevelID(const std::string& id);
    bool TrySetIDs(std::string contentId);
    void ClearCurrentContentIDs();
    /// The genre's key, or the name of the game's cutscene.
    std::string CurrentContentType() const;

    // What is going on
    bool IsPlayingGameplay() const override;
    bool IsPlayingCutscene() const override;
    bool IsPlayingContent() const;
    bool IsPlayingIntro() const;
    bool IsPlayingOutro() const;
    bool IsDuringPreLevelIntroState() const override;
    bool IsCurrentContentCutscene() const { return LevelIds::IsContentCutscene(ContentID); }
    bool SkippingTimeline() const override;
    bool IsOnMainLevelScene(const Object* thing) const;

    // Loading
    virtual Routine UpdateData(std::string contentId, bool asStoryLevel);
    /// The tables of other places whose scenes the content uses.
    Routine LoadAdditionalData();
    Routine LoadIntroOutroSheets(std::string levelId, std::string levelName, bool asStoryLevel);
    bool TryGetCutscenesSpreadsheetID(const std::string& location, std::string& cutscenesId) const;
    /// Again from the tables, for the developers' tools.
    Routine ReloadData(Ref<ROOT_Timeline> timeline);
    template <class Sheets>
    bool TryGetLocationSheets(const std::string& location, std::shared_ptr<Sheets>& sheets) const {
        const auto* const found = additionalLocationSpreadSheets.Find(location);
        sheets = found ? std::dynamic_pointer_cast<Sheets>(*found) : nullptr;
        return sheets != nullptr;
    }

    // Scripts
    const TimelineSheet& IntroSheet() const { return introSheet; }
    const TimelineSheet& OutroSheet() const { return outroSheet; }
    bool IntroSheetValid() const;
    bool OutroSheetValid() const;
    /// Whether it does more than fade.
    bool OutroSheetHasContent() const;
    ROOT_Timeline* CurrentTimeline() const override;
    void AttachTimeline(ROOT_Timeline* timeline);
    void ClearCurrentTimeline();  ///< it is only forgotten
    virtual ROOT_Timeline* AddTimeline(Object* target);
    ROOT_Timeline* CreateAndAttachTimeline(TimelineType type, const TimelineSheet& sheet);
    ROOT_Timeline* PlayIntro();
    ROOT_Timeline* PlayOutro();
    void PlayOutro(float delay);
    void ClearTimelines();          ///< with all that they have changed in the scenes
    void DestroyCurrentTimeline();  ///< and leaves what it has changed
    /// To its next break, as if it had been watched.
    virtual void SkipCurrentTimeline(bool startNextTimeline, bool ignoreBreaks);
    virtual void ForceTimelineFinish();
    /// The outro is played also after a lost level.
    void ForceOutro() { forceOutro = true; }
    virtual bool ShouldPlayOutro() const { return forceOutro; }

    // The states of a run
    /// Begins what was loaded; false when there is nothing to play.
    bool PrepareData();
    void Enter() { LoadInitState(); }
    void LoadInitState();
    void LoadPreIntroState();
    void LoadIntroState();
    void LoadGameplayState();
    void LoadOutroState();
    void LoadClearState();
    /// Asks the present state what follows: a script, play or the summary is over.
    void OnTransition();
    // For the states themselves
    void StateTransitionClear();
    bool CanPlayGameplay() const;
    /// So that the next one is shown from its beginning.
    void ForgetLastSummary();
    /// Gives the screen to the script that has just begun.
    void ShowCutscene(bool instant);
    /// Something went wrong that can't be played on with: back to the map.
    void Abandon(const std::string& reason);
    /// The way to the map for all who leave before the summary does. One that isn't finished is lost.
    void Leave(bool isFinished);
    /// The same for a player who says yes. The question needs no words: they tell what is lost by it.
    void AskToLeave(bool isFinished, ConfirmationQuestion question);
    /// Only its last scene is still to come, or plays.
    bool IsWonForGood() const;
    /// For who leaves a won level before the end of its last scene: what that gives is given, and the journal has
    /// it.
    void LeaveOutroBehind();

    // Leaving out parts of a level: everything stands as if they had been played
    void DoIntroSkip();
    void DoOutroSkip();
    void DoGameplaySkip();
    virtual void DoGameplayComplete();
    void SkipAllStates(bool completeGameplay);
    void SkipToOutro(bool completeGameplay);
    Routine PrepareDataForGameplay();
    Routine PrepareDataForOutro(bool completeGameplay);

    // Play and its end
    virtual void PlayGameplay();
    void FinishGameplay();
    /// Shows the summary.
    void CompleteLevel();
    void FailLevel();
    /// Asks whether to try again.
    virtual void OnLevelSoftFailed();
    void OnTryAgain();
    void OnGiveUp();
    void CompleteLevelWithoutGameplay();
    void PrepareLevelRewardsForLevelWithoutGameplay(Root::LevelRewardData& rewards, bool isLevelCompleted);
    void SetStarsForLevelWithoutGameplay(ROOT_LevelData* data) const;
    virtual void Restart();
    /// Ends what is played, and asks the main flow what follows.
    void Exit();
    virtual ROOT_ResourcesIdsBitMap SoftFailPopupResources() const;

    // Clearing
    /// The scenes stand as before the run, which can begin again. If so wished, nobody is still on the way out.
    virtual void Clear(bool cleanNow);
    /// What was loaded for it is gone too, with its states and its genre.
    void Cleanup();
    void LeaveStateAndClear(bool cleanNow);
    void ClearStateManager();
    void ClearSkips();
    void SetStandaloneCutscene() { IsCutsceneStandalone = true; }
    void ResetStandaloneCutscene();
    void MarkAsFromCutscenesViewer() { FromCutscenesViewer = true; }
    void ResetFromCutscenesViewer() { FromCutscenesViewer = false; }

protected:
    virtual void PrepareLevelManager();
    void PrepareLevelManager(const StoryLevelSheetData* levelSheetData);

private:
    bool CanBePlayed() const;
    bool TryConnectGenre();
    std::string LocationOfLevel(bool asStoryLevel) const;
    Routine LoadCutsceneSheets(CutsceneType type);
    Routine LoadLevelSheets(bool asStoryLevel);
    Routine LoadIntroSheet(std::string spreadsheetId, std::string levelName);
    Routine LoadOutroSheet(std::string spreadsheetId, std::string levelName);
    Routine LoadScript(CutsceneType type, std::string spreadsheetId, std::string sheetName);
    void LoadUsedContent();

    template <class Step>
    void SetState();
    void SwitchAsIntroBegins() const;
    void SkipScript(TimelineType type, const TimelineSheet& sheet);
    Routine FixOutroFade();
    Routine ReplayInTheDark();

    TimelineSheet introSheet;
    TimelineSheet outroSheet;
    std::string storyDocument;  ///< with the present level's intro and outro
    OrderedMap<std::string, std::shared_ptr<AdditionalLocationSpreadSheet>> additionalLocationSpreadSheets;
    Ref<ROOT_Timeline> currentTimeline;
    bool forceOutro = false;
    bool isLeft = false;  ///< by the player: what still ends behind the curtain leads nowhere, and doesn't count
};

}  // namespace Root
