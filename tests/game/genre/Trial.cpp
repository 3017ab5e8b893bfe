/*
 * Runs a small genre from its registration to its result. The tables decide whether a level can be
 * played and what a lantern is worth, and the HUD's buttons call the gameplay core. The core
 * passes points to the score manager and the end of the level to the launcher, and the score
 * against the first star then decides whether it was won. The profile reads the lantern count from
 * the core, so it has to do so before Clear sets the count back to 0.
 */
#include "tests/game/genre/Trial.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/sheets/DictionarySheet.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/SheetReader.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Trial {

using Root::Managers;

namespace {

// The initializer registers the genre while the program's static objects are set up, and the
// variable exists only for that. The class names are plain strings, so they have to change
// together with the classes described below.
[[maybe_unused]] const bool isKnown = Root::MechanicsConnector::Add(
    {TRIAL,
     "TRL",
     "Trial",
     {"Trial_PlayerProfile", "Trial_PlayerController", "Trial_LevelData", "Trial_ConfigSpreadsheet"}});

}  // namespace

DESCRIBE(Trial_GameplayCore) {
    FIELDS(lit);
    CALLS(AddScore, LightLantern, RingBell);
}
DESCRIBE(Trial_HUD) {
    FIELDS(lanternButton, bellButton);
}
DESCRIBE(Trial_IngameMenu) {}
DESCRIBE(Trial_UIManager) {}
DESCRIBE(Trial_LevelManager) {}
DESCRIBE(Trial_MainManager) {}
DESCRIBE(Trial_ConfigSpreadsheet) {}
DESCRIBE(Trial_MechanicValues) {
    FIELDS(pointsForLantern);
}
DESCRIBE(Trial_BalanceConfig) {}
DESCRIBE(Trial_BalanceManager) {}
DESCRIBE(Trial_ConfigManager) {}
DESCRIBE(Trial_BriefingManager) {}
DESCRIBE(Trial_PlayerController) {}
DESCRIBE(Trial_PlayerProfile) {}
DESCRIBE(Trial_LevelData) {
    FIELDS(mostLit);
}

// Play

Trial_GameplayCore* Trial_GameplayCore::Present() {
    const auto* const genre = Root::MechanicsConnector::CurrentMechanicsModel();
    // Null without a genre, and also when the core belongs to another genre, since the cast then
    // fails.
    return genre ? dynamic_cast<Trial_GameplayCore*>(genre->GameplayCore.Get()) : nullptr;
}

void Trial_GameplayCore::Play(std::uint32_t points) {
    Trial_GameplayCore& core = *Ref(Present());
    // The points go in before the bell, because the bell ends the level and the score decides how
    // it ended. Both calls do nothing while the core is paused or not running.
    core.AddScore(points);
    core.RingBell();
}

void Trial_GameplayCore::OnStart() {
    BaseGameplayCore::OnStart();
    // The core may serve several runs, so both counts begin at zero each time.
    starsReached = lit = 0;
}

void Trial_GameplayCore::Clear() {
    BaseGameplayCore::Clear();
    lit = 0;
}

void Trial_GameplayCore::AddScore(std::uint32_t points) {
    if (!IsRunning || IsPaused()) return;
    Managers::ScoreManager()->AddScore(points, object);
}

void Trial_GameplayCore::LightLantern() {
    ++lit;
    const auto* const genre = Root::MechanicsConnector::CurrentMechanicsModel();
    const std::uint32_t own = dynamic_cast<Trial_LevelManager&>(*genre->LevelManager).pointsForLantern;
    // With 250 in the level's own row a lantern gives 250. With 0 the shared value from the
    // balance manager is used.
    AddScore(own ? own : Managers::BalanceManager()->GetValueUnsignedInt("pointsForLantern", 100));
}

void Trial_GameplayCore::RingBell() {
    if (IsRunning && !IsPaused()) Managers::LevelLauncher()->OnTransition();
}

void Trial_GameplayCore::DebugLevelCompletion(const std::string&) {
    // This only adds points, under the same conditions as any others. It doesn't ring the bell.
    AddScore(10'000);
}

// HUD

void Trial_HUD::Started() {
    ROOT_HUD::Started();
    // Whoever leaves the level may still tap while the curtain falls.
    const auto bind = [this](engine::Button& button, void (Trial_GameplayCore::*action)()) {
        // The core is looked up at the click and not when the button is bound, so the button never
        // holds on to the core of an earlier run.
        button.clicked.Connect(this, [action] {
            if (Trial_GameplayCore* const core = Trial_GameplayCore::Present()) (core->*action)();
        });
    };
    bind(*lanternButton, &Trial_GameplayCore::LightLantern);
    bind(*bellButton, &Trial_GameplayCore::RingBell);
}

// Tables

Routine Trial_ConfigSpreadsheet::LoadSheets() {
    co_await MechanicConfigSpreadsheet::LoadSheets();
    // Both sheets are requested before either is awaited, so the second needn't wait for the
    // first.
    const Root::SheetDataRequest locations = GetSheet("Locations");
    const Root::SheetDataRequest values = GetSheet("MasterValues");
    co_await locations;
    co_await values;
    Root::SheetReader::TryLoad(locations, locationsSheet);
    Root::SheetReader::TryLoad(values, masterValuesSheet);
}

// The strings are taken by value because the routine may go on after the caller's own are gone.
Routine Trial_LevelManager::LoadLevelSheets(std::string levelId, std::string gameplayDocumentId,
                                            std::string levelName, bool asStoryLevel) {
    const Root::SheetDataRequest request = Root::SheetReader::GetSheet(gameplayDocumentId, "Lanterns", "Trial");
    co_await request;
    std::shared_ptr<Root::DictionarySheet> lanterns;
    Root::SheetReader::TryLoad(request, lanterns);
    // A sheet that didn't load is treated like one without a row for this level: worth stays null
    // and the level can't be played.
    const std::string* const worth = lanterns ? lanterns->Rows.Find(levelName) : nullptr;
    isPlayable = worth;
    // A row that isn't a number still makes the level playable. It gives 0 here, and so the shared
    // value for each lantern.
    pointsForLantern = worth ? static_cast<std::uint32_t>(engine::text::ToInteger(*worth).value_or(0)) : 0;
    co_await GenreLevelManager::LoadLevelSheets(levelId, gameplayDocumentId, levelName, asStoryLevel);
}

bool Trial_LevelManager::IsLevelCompleted() const {
    const Root::ROOT_ScoreManager& score = *Managers::ScoreManager();
    // Reaching the threshold exactly is enough: 900 points complete a level whose first star is at
    // 900. The comparison stays right even if one side is signed and the other isn't.
    return std::cmp_greater_equal(score.Score(), score.FirstStarThreshold());
}

std::uint32_t Trial_PlayerProfile::HandleGoals(const Root::RewardsHandlingData& data) {
    // Data of another genre is left alone. The record only rises: after a best of 5, a run with 3
    // lanterns leaves it at 5.
    if (auto* const own = dynamic_cast<Trial_LevelData*>(data.MechanicData))
        own->mostLit = std::max(own->mostLit, Ref(Trial_GameplayCore::Present())->lit);
    return 0;
}

void Trial_PlayerController::InterpretInputInternal(Root::ROOT_InputData& input) {
    const auto& players = Managers::InputManager()->CurrentPlayerControllers();
    // The player's number is the index of the controller, and at() throws if there is none for it.
    players.at(static_cast<std::size_t>(input.InputPlayer))->InterpretInput(input);
}

}  // namespace Trial
