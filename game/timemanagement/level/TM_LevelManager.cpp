/*
 * Takes a level with guests from its tables to its end. LoadLevelSheets fetches the script and
 * then the tables of orders and guests, Init clears the floor and makes it ready, and
 * PrepareGameplay builds the timeline that StartMechanicGameplay plays or SkipMechanicGameplay
 * runs through. The manager is itself the Floor that the rest of the gameplay asks for, so the
 * tables and workers are state shared with it. FinishMechanicGameplay gives the timeline up, while
 * the score manager decides whether the level is won.
 */
#include "game/timemanagement/level/TM_LevelManager.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/scene/Search.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/level/ROOT_HintManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/mechanics/LevelTables.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/tables/TM_AdditionalLocationSpreadSheet.h"
#include "game/timemanagement/core/tables/TM_CritterSheet.h"
#include "game/timemanagement/core/tables/TM_CustomerSheet.h"
#include "game/timemanagement/core/tables/TM_OrderTargetsSheet.h"
#include "game/timemanagement/core/tables/TM_OrdersSheet.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/TM_LocationConnector.h"
#include "game/timemanagement/floor/guests/OrderTargetSlot.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_OperativeHome.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"
#include "game/timemanagement/script/TM_Timeline.h"
#include "game/timemanagement/script/TimelineEventINITPC.h"
#include "game/timemanagement/script/TimelineEventORDER.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_LevelManager) {}
TM_LOCATED_AS(LevelManager, TM_LevelManager)

Ref<Floor> Floor::Now() {
    // The level manager derives from Floor, so the running level and its floor are one object.
    return TM_Managers::LevelManager();
}
bool Floor::IsCovered() {
    return TM_Managers::LevelManager()->MinigameNested();
}
float Floor::Delta() {
    // A nested minigame covers the floor, and what counts its time with this delta then stands
    // still without being paused itself.
    return IsCovered() ? 0 : engine::Time::Delta();
}

// Defined here, where the includes give in full the types that the header merely declares.
TM_LevelManager::TM_LevelManager() = default;
TM_LevelManager::~TM_LevelManager() = default;

// Loading

Routine TM_LevelManager::LoadLevelSheets(std::string levelId, std::string gameplayDocumentId, std::string levelName,
                                         bool asStoryLevel) {
    // The tables of the level before are dropped first. If a load fails, its pointer stays null
    // rather than showing the guests of another level.
    gameplaySheet = nullptr;
    orderSheet = nullptr;
    orderTargetsSheet = nullptr;
    customerSheet = nullptr;
    critterSheet = nullptr;
    const Mechanics::LevelTables tables(gameplayDocumentId, levelId);
    const Root::SheetDataRequest script = tables.Ask(levelName);
    co_await script;
    // Without a script there is nothing to play: the base class loads nothing, and the other
    // tables stay null.
    if (!tables.TryLoad(script, gameplaySheet)) co_return;
    co_await BaseLevelManager::LoadLevelSheets(levelId, gameplayDocumentId, levelName, asStoryLevel);

    // All four are asked for before the first is awaited, so that no request has to wait for the
    // answer to another.
    const Root::SheetDataRequest orders = tables.Ask("Orders");
    const Root::SheetDataRequest orderTargets = tables.Ask("OrderTargets");
    const Root::SheetDataRequest customers = tables.Ask("Customers");
    const Root::SheetDataRequest critters = tables.Ask("Critter");
    const std::string level = Root::LevelIds::LevelNameOf(levelId);
    co_await orders;
    co_await orderTargets;
    co_await customers;
    co_await critters;
    tables.TryLoad(orders, orderSheet, level);
    tables.TryLoad(customers, customerSheet, level);
    tables.TryLoad(orderTargets, orderTargetsSheet, level);
    tables.TryLoad(critters, critterSheet, level);
}

Routine TM_LevelManager::LoadAdditionalLocationSheets(
    std::string location, std::string documentId,
    std::shared_ptr<Root::AdditionalLocationSpreadSheet>& spreadsheet) {
    // The caller's pointer is set after the load has ended, so until then it keeps what it held.
    const auto tables = std::make_shared<TM_AdditionalLocationSpreadSheet>(documentId, location);
    co_await tables->Load();
    spreadsheet = tables;
}

bool TM_LevelManager::GameplaySheetValid() const {
    return KnowsItsGenre() && Root::ROOT_TimelineSheet::IsValid(gameplaySheet.get());
}

bool TM_LevelManager::HasCritter() const {
    // Either source is enough: the critter table with something enabled, or a CRITTER row in the
    // script. Both tables may be null here, as the level may be asked about before or without a
    // load.
    return (critterSheet && !critterSheet->Enabled.IsEmpty()) ||
           (gameplaySheet && !gameplaySheet->GetTimelineRowsByEventName("CRITTER").empty());
}

std::vector<std::string> TM_LevelManager::AllUsedScenes() const {
    return GameplaySheetValid() ? gameplaySheet->GetAllScenes() : std::vector<std::string>();
}

std::vector<std::string> TM_LevelManager::AllUsedThemes() const {
    return GameplaySheetValid() ? gameplaySheet->GetAllThemes() : std::vector<std::string>();
}

/// Those who work here too, whom no story may have brought. Of a group of guests anybody may come.
std::vector<std::string> TM_LevelManager::AllUsedActors() const {
    // Starts from the actors the script names itself and adds those behind its orders and its
    // workers. An order for "@sailor_2" loses the "@" and the "_2", and "sailor" is then looked up
    // as a group in the customer table. Without that table the name stands for itself.
    if (!GameplaySheetValid()) return {};
    std::vector<std::string> actors = gameplaySheet->GetAllActors();
    const auto add = [&actors](const std::string& actor) {
        const std::string model = actor.substr(0, actor.find('_'));  // "sailor_2" is another sailor
        // Names that begin with "#" are left out, and a model already in the list isn't added
        // again.
        if (!model.starts_with('#') && std::ranges::find(actors, model) == actors.end()) actors.push_back(model);
    };
    const auto addGroup = [&](std::string_view group) {
        if (group.starts_with('@')) group.remove_prefix(1);
        group = group.substr(0, group.find('_'));
        const auto guests = customerSheet ? customerSheet->GetAll(group) : std::vector{std::string(group)};
        std::ranges::for_each(guests, add);
    };
    // Order rows name groups, INIT_PC names one worker in its first actor, in a form that NameOf
    // has to read, and INIT_SC may name several.
    for (const Root::TimelineSheetData& row : gameplaySheet->Rows) {
        if (TimelineEventORDER::IsOrder(row.EventName())) std::ranges::for_each(row.actors, addGroup);
        if (row.EventName() == "INIT_PC" && !row.actors.empty())
            add(TimelineEventINITPC::NameOf(row.actors.front()));
        if (row.EventName() == "INIT_SC") std::ranges::for_each(row.actors, add);
    }
    return actors;
}

void TM_LevelManager::PrepareComponentsForGameplay() {
    GameplayCore()->Init();
    // The cast gives null for a location whose connector is of another kind, and PrepareFloor is
    // called all the same.
    PrepareFloor(dynamic_cast<const TM_LocationConnector*>(LocationConnector()));
}

Routine TM_LevelManager::ReloadData() {
    // What still runs in this frame ends with the floor as it was; clearing starts in the next
    // one.
    co_await NextFrame();
    Clear();
    PrepareComponentsForGameplay();
}

void TM_LevelManager::Init(const Root::StoryLevelSheetData* level) {
    // Clearing comes before anything is set, so that nothing of the former level mixes with the
    // new one.
    Clear();
    // Null means that the level is played outside the story; OutroDelay depends on this later.
    isStoryLevel = level;
    // An id that is set already wins over the one from the story sheet.
    if (LevelID.empty() && level) LevelID = level->level;
    RememberAsPlayed();
    PrepareComponentsForGameplay();
}

// Playing

void TM_LevelManager::PrepareGameplay() {
    PrepareOrderTargets();
    // May turn out null. That is answered when play starts, not here.
    gameplayTimeline = MakeGameplayTimeline(false);
    Managers::LevelLauncher()->AttachTimeline(gameplayTimeline);
    TM_Managers::OrderManager()->Init(true);
}

Root::ROOT_Timeline* TM_LevelManager::MakeGameplayTimeline(bool asSkipped) {
    const Ref<TM_Timeline> guests = TM_Managers::Timeline();
    Root::ROOT_Timeline::Builder builder(guests ? guests->object : nullptr);
    // Has to be told before Collect, which ends the building. Apart from this, a skipped timeline
    // is built from the same sheet as a played one.
    if (asSkipped) builder.AsSkipped();
    return builder.AttachGameplayTimeline(guests).PopulateFrom(gameplaySheet).Collect();
}

void TM_LevelManager::StartMechanicGameplay() {
    // Abandons the level instead of leaving the player in one whose script can't run.
    if (!gameplayTimeline) return Managers::LevelLauncher()->Abandon("There is no TM_Timeline in the scene.");
    gameplayTimeline->Play();
    Managers::EventManager()->OnTimelineStarted(gameplayTimeline.Get());
}

void TM_LevelManager::SkipMechanicGameplay() {
    Root::ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    // A level may be skipped before PrepareGameplay has run. Then the launcher's current timeline
    // gives way to a fresh one, built as skipped, so that the script still runs to its end and
    // leaves its effects. A timeline that is there already is used as it is.
    if (!gameplayTimeline) {
        launcher.DestroyCurrentTimeline();
        gameplayTimeline = MakeGameplayTimeline(true);
        launcher.AttachTimeline(gameplayTimeline);
    }
    if (gameplayTimeline) gameplayTimeline->SkipToEnd(true);
    FinishMechanicGameplay();
    // The guests are cleared after the script has ended, and the event goes out last, so that its
    // listeners find the level finished.
    if (const Ref<TM_Timeline> guests = TM_Managers::Timeline()) guests->ClearAfterGameplaySkip();
    Managers::EventManager()->OnLevelStateSkipped(true, true);
}

void TM_LevelManager::StopTime(bool stop) {
    Managers::TimeManager()->TimeScaleGameplayPause(stop);
}

void TM_LevelManager::Pause() {
    BaseLevelManager::Pause();
    // The script that runs now needn't be the one of the guests, so the played content is asked
    // rather than gameplayTimeline.
    if (Root::ROOT_Timeline* const script = Root::PlayedContent::Now().CurrentTimeline()) script->Pause();
}

void TM_LevelManager::Resume() {
    BaseLevelManager::Resume();
    if (Root::ROOT_Timeline* const script = Root::PlayedContent::Now().CurrentTimeline()) script->Resume();
}

// The end

void TM_LevelManager::FinishMechanicGameplay() {
    // The member is emptied before the timeline is destroyed, so a second call does nothing, and
    // whatever the destruction sets off finds no gameplay timeline.
    if (Root::ROOT_Timeline* const script = std::exchange(gameplayTimeline, nullptr)) script->Destroy();
}

bool TM_LevelManager::IsLevelCompleted() const {
    const Root::ROOT_ScoreManager& score = *Managers::ScoreManager();
    // Reaching the threshold exactly is enough. The comparison is made for mixed signs, as the
    // score is unsigned and the threshold is not.
    return std::cmp_greater_equal(score.Score(), score.FirstStarThreshold());
}

std::string TM_LevelManager::WhyLost() const {
    const Root::ROOT_ScoreManager& score = *Managers::ScoreManager();
    const Root::ROOT_LangManager& texts = *Managers::LangManager();
    const int missing = score.FirstStarThreshold() - static_cast<int>(score.Score());
    // Close means that at most a fifth of the first threshold is missing. With a threshold of
    // 1000, a score of 800 misses 200, and 200 * 5 is 1000, so it was close; with 799 it is 1005,
    // so it wasn't. Multiplying avoids the rounding of a division.
    const bool wasClose = missing * 5 <= score.FirstStarThreshold();
    return wasClose ? engine::Format(texts["lost_star_close"], missing) : texts["lost_star"];
}

float TM_LevelManager::OutroDelay() const {
    return isStoryLevel ? GameplayCore()->GameplayEndDelay() : 0;
}

void TM_LevelManager::ClearAfterGameplay() {
    // A worker may be gone by now, while the entry in the list remains.
    for (const Ref<TM_Operative>& worker : operatives)
        if (worker) worker->CurrentCompound.HideCompoundBubble();
    Managers::LevelLauncher()->ClearCurrentTimeline();
}

void TM_LevelManager::Clear() {
    // The own floor and tutorial go first and the base class last, so that its part is still
    // intact while the floor is taken apart.
    ClearFloor();
    SetShowTutorial(false);
    Managers::HintManager()->Clear();
    BaseLevelManager::Clear();
}

}  // namespace TimeManagement
