/*
 * Starts levels from the map and, after a win, shows what it brought. ShowNews takes the news from
 * the profile and runs ShowWonLevel as a routine: score, celebration, page turn, then the opening
 * of the next level. The player can turn pages meanwhile, so the routine keeps comparing the
 * profile's current page with the one it began on.
 */
#include "game/meta/map/ROOT_MapController.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/GameFlow.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_LevelsStateManager.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"
#include "game/meta/map/ROOT_MapPage.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/skins/SkinTemplates.h"

namespace Root {

DESCRIBE(ROOT_MapController) {
    FIELDS(RequiredLevelToUnlockBy);
}

void ROOT_MapController::Created() {
    ROOT_UIManager* const ui = Managers::UIManager();
    if (!ui || !ui->GameSkin()) return;
    for (SkinTemplate* const model : object->GetAllBelow<SkinTemplate>(engine::Seek::All))
        model->Init(*ui->GameSkin());
}

void ROOT_MapController::Enabled() {
    Managers::UIManager()->AssignMapController(this);
}

void ROOT_MapController::OnPlayClick(const std::string& levelID, Difficulty difficulty, bool onSkipIntro,
                                     bool onSkipGameplay) {
    Managers::InputManager()->StartTransition();
    Managers::PlayerProfile()->SetCurrentDifficulty(difficulty);
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    // Has to come before the two skips are set, and these before TryPlayLevel, or the choices for
    // this level would be lost.
    launcher.ClearSkips();  // of a level that was left early
    launcher.SkipIntro = onSkipIntro;
    launcher.SkipGameplay = onSkipGameplay;
    launcher.ResetStandaloneCutscene();
    Managers::Flow()->TryPlayLevel(levelID);
    Managers::InputManager()->ShowInputBlocker();
}

void ROOT_MapController::ShowNews() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string next = profile.LevelAfterNews();
    // Next is read above, while the news is still there. Emptying it here means that a second call
    // doesn't show the same win again.
    const std::string played = std::exchange(profile.News, {}).Level;
    if (profile.IsLevelCompleted(played)) Start(ShowWonLevel(played, next));
}

// Takes its strings by value: the routine waits across frames and outlives the locals of ShowNews.
Routine ROOT_MapController::ShowWonLevel(std::string won, std::string next) {
    const int page = Managers::PlayerProfile()->CurrentMapData.Page;
    const auto isPageSeen = [page] { return Managers::PlayerProfile()->CurrentMapData.Page == page; };
    const MapPageData* const shown = GetCurrentMapPageData();
    const bool isPageDone = shown && !shown->Levels.empty() && shown->Levels.back() == won;

    Managers::LevelsStateManager()->PlayScoreAnimation(won);
    // Also ends when the button is gone or the player has left the page, so the routine can't hang
    // on an animation that nobody sees.
    co_await Until([won, isPageSeen] {
        const ROOT_LevelButton* const button = Managers::MainLevelsManager()->GetLevelButton(won);
        return !button || !button->PlayingScoreAnimation || !isPageSeen();
    });
    const bool turnsPage = isPageDone && isPageSeen();  // else the player does
    co_await Celebrate(won, isPageDone);
    if (next.empty() || !Managers::PlayerProfile()->IsLevelUnlocked(next)) co_return;

    // Checked again because the player may have turned the page during the celebration; turning
    // once more would skip one. The next level is opened either way.
    if (turnsPage && isPageSeen()) TurnPages(1);
    Managers::LevelsStateManager()->UnlockLevel(next);
    OnNextLevelOpened(won, next);
}

}  // namespace Root
