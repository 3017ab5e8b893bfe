/*
 * Carries a level of serving guests from its start to its tidying up, turns served guests and
 * special deeds into score, and lets a hidden animal come and go. InnerInit gathers goods and
 * critters from the scene, OnStart readies the floor for a run, OnUpdate drives the critter's
 * timer, and Finish settles the side goal before it tidies. Guest values and bonuses both end in
 * the score manager, while their labels are shown separately. What a run has found or cleaned is
 * kept in flags that Clear puts back.
 */
#include "game/timemanagement/floor/TM_GameplayCore.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/scene/Search.h"
#include "game/core/CONSTANTS.h"
#include "game/core/DebugReports.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/bubbles/BubbleComponentHearts.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"
#include "game/timemanagement/core/TM_ConfigManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_MainConfig.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/core/tables/TM_CritterSheet.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_PlayerController.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"
#include "game/timemanagement/floor/things/Critter.h"
#include "game/timemanagement/floor/things/Stageable.h"
#include "game/timemanagement/level/TM_DebugManager.h"
#include "game/timemanagement/ui/TM_HUD.h"
#include "game/timemanagement/ui/TM_IngameMenu.h"
#include "game/timemanagement/ui/TM_UIManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace TimeManagement {

using Names = TM_MasterValuesNames;
using Root::Managers;
using Root::Report;

DESCRIBE(TM_GameplayCore) {}
TM_LOCATED_AS(GameplayCore, TM_GameplayCore)

namespace {

std::uint32_t Points(const char* name) {
    return Managers::BalanceManager()->GetValueUnsignedInt(name, 0);
}

// Null without a UI manager, so callers check the result before they use it.
TM_IngameMenu* Menu() {
    const Ref<TM_UIManager> screens = TM_Managers::UIManager();
    return screens ? screens->InGameMenu() : nullptr;
}

void HideObjective() {
    const TM_IngameMenu* const menu = Menu();
    if (menu && menu->Objectives()) menu->Objectives()->HideObjective();
}

}  // namespace

// A run of the level

void TM_GameplayCore::InnerInit() {
    // When this isn't found, EarnBonus gets no source and falls back to the speaker on its own
    // object.
    allCleanBonusBubble = engine::FindObject("AllCleanBonusSpeaker");
    items.Clear();
    disabledItems.Clear();
    // Goods that are switched off at this moment are kept apart: TryGetItem finds only those in
    // `items`, while ItemExists knows both. Of two goods with the same name and state, the later
    // one replaces the earlier.
    for (Item* const item : engine::FindAll<Item>(engine::Seek::All))
        (item->object->IsActive() ? items : disabledItems)[item->object->Name()] = item;
    critters.clear();
    enabledCritters.clear();
    currentCritter = nullptr;
    for (Critter* const critter : engine::FindAll<Critter>()) {
        critters.emplace_back(critter);
        critter->Init();
    }
    // Without a table nothing is enabled and `currentCritter` stays null, so OnUpdate returns at
    // once until a later CritterSetup names some.
    if (const TM_CritterSheet* const table = Floor::Now()->CritterSheet())
        CritterSetup({table->Enabled.begin(), table->Enabled.end()}, false, false);
    ExtractSideObjective();
}

void TM_GameplayCore::OnStart() {
    Interrupted = false;
    IsRunning = true;
    Reset();      // who left the evening before by a button doesn't begin there
    ClearView();  // the floor goes first, and then the buttons
    TM_PlayerController::AddFloorTo(*this);
    Managers::InputManager()->SetView(*this);
    // A second try for a side goal that wasn't there yet in InnerInit.
    if (!currentSideObjective) ExtractSideObjective();
    if (currentSideObjective && !Root::PlayedContent::Now().IsCutsceneStandalone) currentSideObjective->Init();
    newItemNotices.Show(items);
    for (Stageable* const thing : engine::FindAll<Stageable>(engine::Seek::All)) thing->Init();
    for (const Ref<TM_OrderTarget>& place : Floor::Now()->OrderTargets)
        if (place) place->InitOnGameplay();
    // Told last, so that listeners find the notices, the stageable things and the order places
    // already set up.
    TM_Managers::EventManager()->OnTimeManagementGameplayActivated();
}

// A side goal that is already complete is left as it is. One that is still open is completed with
// its own `succeedAtTimelineEnd` when the level was played out, and only cleared when it was left.
// This comes before TidyUp, so the goal is settled on the floor as the run left it.
void TM_GameplayCore::Finish(bool interrupted) {
    BaseGameplayCore::Finish(interrupted);
    newItemNotices.Clear();
    // A level that is left decides nothing, whatever tidying up does.
    if (currentSideObjective && !currentSideObjective->IsComplete())
        interrupted ? currentSideObjective->Clear()
                    : currentSideObjective->Complete(currentSideObjective->succeedAtTimelineEnd);
    if (interrupted)
        HideObjective();
    else
        Extensions::DelayedInvoke(*this, 1, &HideObjective);  // how the side goal ended is seen for a moment
    TidyUp();
    Managers::InputManager()->HideAllHints();
    HideCritter(!interrupted);
}

// Cleans the order places without giving anything for it. CheckLevelEndBonuses has to be called
// earlier, since it judges by the same dirt that is removed here. Places that the bonus ignores
// keep theirs.
void TM_GameplayCore::TidyUp() const {
    Floor& floor = *Floor::Now();
    for (const Ref<ItemCooker>& cooker : floor.ItemCookers)
        if (cooker) cooker->ResetCooker();
    for (const Ref<TM_ProgressPoint>& point : floor.ProgressPoints)
        if (point) point->HideBar();
    for (const Ref<TM_Operative>& worker : floor.operatives)
        if (worker) worker->Halt();
    for (TM_OrderTarget* const place : engine::FindAll<TM_OrderTarget>())
        if (place->NeedsCleaning() && !place->ignoreByAllCleanBonus) place->SetDirty(false);
}

// Whose turn it is and the choice of critters outlast this; only the timer and the find begin
// anew.
void TM_GameplayCore::Clear() {
    BaseGameplayCore::Clear();
    critterFound = false;
    critterTimer = 0;
    HideCritter(true);
    anythingWasCleaned = false;
    IsRunning = false;
    Managers::InputManager()->HideAllHints();
}

void TM_GameplayCore::Pause() {
    BaseGameplayCore::Pause();
    Managers::LevelLauncher()->PauseActors();
}

void TM_GameplayCore::Resume() {
    BaseGameplayCore::Resume();
    Managers::LevelLauncher()->ResumeActors();
}

// Without effects there is nothing to wait for at the end.
float TM_GameplayCore::GameplayEndDelay() const {
    return Managers::ScoreManager()->UseVFX() ? Root::tables::Config()->outroDelay : 0;
}

// Sets the marks of a full success without a run. The difficulty has to be set first, because the
// thresholds are looked up by it. The last threshold becomes the score: of 100, 200 and 300 it is
// 300.
void TM_GameplayCore::DebugLevelCompletion(const std::string& levelId) {
    currentDifficulty = Root::Difficulty::Medium;
    starsReached = 3;
    if (!currentSideObjective)
        currentSideObjective = TM_Managers::DebugManager()->object->Add<Root::ROOT_Objective>();
    currentSideObjective->DebugSetSuccess();
    critterFound = true;
    const std::vector<int>* thresholds = nullptr;
    if (Root::tables::StoryLevels()->TryGetStarsThresholds(levelId, currentDifficulty, thresholds) &&
        !thresholds->empty())
        Managers::ScoreManager()->AdjustScore(static_cast<std::uint32_t>(thresholds->back()));
}

// Points

/// Each further order of a guest is worth more than the one before it. A heart counts when it is nearly full.
std::uint32_t TM_GameplayCore::GetCustomerValue(const TM_Customer& customer) const {
    const Root::ROOT_BalanceManager& balance = *Managers::BalanceManager();
    const Floor& floor = *Floor::Now();
    const float increment = Balance(Names::ORDER_SEQUENCE_SCORE_MULTIPLIER_ICREMENT);
    float multiplier = 1;
    int sum = 0;
    for (const std::shared_ptr<TM_Order>& order : customer.Orders()) {
        int points = 0;
        for (const Ref<Item>& item : order->AllItems) {
            if (!item) continue;
            points += floor.GetPointsForItem(item->object->Name());
            // The tip goes straight into the sum, so the multiplier for later orders doesn't raise
            // it. Fractions are dropped for each item by itself.
            sum += static_cast<int>(balance.GetValueForObject(Names::EXTRA_TIP_FOR_ITEM, *item->object));
        }
        // Rounded up for each order. With an increment of 0.5, three orders of 15 points give 15,
        // 23 (from 22.5) and 30. An order without points still raises the multiplier for the next
        // one.
        sum += static_cast<int>(std::ceil(multiplier * static_cast<float>(points)));
        multiplier += increment;
    }
    const float perHeart = Balance(Names::SCORE_PER_HEART);
    // Whole hearts and the begun one are counted apart, and each is rounded down. The begun heart
    // is measured against `span`, not against 1. If the span were 0.5 and a heart worth 10, a
    // satisfaction of 2.25 would give 20 + 5, and anything from 2.5 up to 3 would give 30.
    const float whole = std::trunc(customer.patience.Satisfaction());
    const float span =
        Root::BubbleComponentHearts::HeartMaxThreshold - Root::BubbleComponentHearts::HeartMinThreshold;
    const float part = std::clamp(customer.patience.Satisfaction() - whole, 0.0F, span) / span;
    return static_cast<std::uint32_t>(sum) + static_cast<std::uint32_t>(whole * perHeart) +
           static_cast<std::uint32_t>(part * perHeart);
}

// The value is worked out once, so the label shows the same number that the score gets.
void TM_GameplayCore::AddCustomerScore(const TM_Customer& customer, bool showOnBubble) const {
    const std::uint32_t value = GetCustomerValue(customer);
    Managers::ScoreManager()->AddScore(value, customer.object);
    TM_Managers::UIManager()->ShowScoreLabel(value, customer.object, showOnBubble);
}

void TM_GameplayCore::EarnBonus(BonusType type, const std::string& message, std::uint32_t score, int seriesSize,
                                Object* source, float extraOffset) const {
    const Root::ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    // Only a config that refuses the level stops the bonus; without a config it is given.
    const Ref<TM_MainConfig> config = TM_Managers::ConfigManager()->MainConfig;
    if (config && !config->CanEarnBonus(launcher.LevelID)) return;
    Report::Log("Earned bonus: {0} + {1}", message, score);
    Managers::ScoreManager()->AddScore(score, source);
    TM_Managers::EventManager()->OnBonusEarned(type, seriesSize, score, launcher.LevelSceneName, source);
    // The speaker matters for the label alone. Score and event have gone out by now, also when no
    // speaker is found or effects are off.
    const auto* speaker = source ? source->Get<Root::BubbleSpeaker>() : nullptr;
    if (!speaker) speaker = object->Get<Root::BubbleSpeaker>();
    if (speaker && Managers::ScoreManager()->UseVFX())
        Managers::UIManager()->ScoreLabelCanvas()->ShowScoreLabel(speaker, score, message, type, extraOffset);
}

void TM_GameplayCore::CheckLevelEndBonuses() const {
    const auto isClean = [](const Ref<TM_OrderTarget>& place) {
        return !place || !place->NeedsCleaning() || place->ignoreByAllCleanBonus;
    };
    // A floor that never needed cleaning earns nothing, however tidy it is. For an empty list
    // `all_of` is true, so there the flag alone decides.
    if (anythingWasCleaned && std::ranges::all_of(TM_Managers::OrderManager()->orderPoints, isClean))
        EarnBonus(BonusType::AllClean, Managers::LangManager()->Item("bonus_all_clean"),
                  Points(Names::ALL_CLEAN_BONUS), 1, allCleanBonusBubble);
}

// Goods and stations

bool TM_GameplayCore::TryGetItem(const std::string& name, Item*& item) const {
    // `item` is written in either case and is null for a name that is unknown or belongs to a
    // switched-off good.
    const Ref<Item>* const found = items.Find(name);
    item = found ? found->Get() : nullptr;
    return item;
}

bool TM_GameplayCore::ItemExists(const std::string& name) const {
    return items.Contains(name) || disabledItems.Contains(name);
}

void TM_GameplayCore::AddItemMaker(ItemMaker& maker) {
    // A maker that reports twice is listed once.
    if (std::ranges::find(itemMakers, Ref<ItemMaker>(&maker)) == itemMakers.end()) itemMakers.emplace_back(&maker);
}

// The hidden animal

void TM_GameplayCore::CritterSetup(const std::vector<std::string>& names, bool instant, bool stays) {
    instantShow = instant;
    dontHide = stays;
    enabledCritters.clear();
    for (const Ref<Critter>& critter : critters) {
        if (!critter) continue;
        critter->showBlocked = false;
        if (std::ranges::find(names, critter->object->Name()) != names.end()) enabledCritters.push_back(critter);
    }
    // The critter that is out may lose its turn in the new draw. It has to be remembered here,
    // because HideCritter only reaches `currentCritter` and the old one would stay in sight.
    const Ref<Critter> before = currentCritter;
    DrawCritter();
    if (before && before != currentCritter && before->Visible()) before->Show(false, true, false);
}

void TM_GameplayCore::DrawCritter() {
    // With nothing enabled the turn stays with whoever had it. The draw may also pick the same one
    // again.
    if (!enabledCritters.empty()) currentCritter = engine::Random::Shared().Pick(enabledCritters);
}

// The flag stays on this critter when the turn passes to another; CritterSetup takes it off all of
// them.
void TM_GameplayCore::SetCritterShowBlocker() {
    DrawCritter();
    if (currentCritter) currentCritter->showBlocked = true;
}

void TM_GameplayCore::HideCritter(bool animate) const {
    if (currentCritter) currentCritter->Show(false, animate, false);
}

// One timer serves both phases and starts again at each change. With a show time of 5 and a hide
// time of 10, a critter comes at about 10 seconds, goes at 15, and the next comes at 25. Once one
// is found, nothing moves any more until Clear.
void TM_GameplayCore::OnUpdate(float seconds) {
    if (critterFound || !currentCritter) return;
    critterTimer += seconds;
    if (currentCritter->Visible()) {
        if (dontHide || critterTimer < Balance(Names::CRITTER_SHOW_TIME)) return;
        critterTimer = 0;
        HideCritter(true);
        // Drawn only after hiding, since HideCritter works on `currentCritter`.
        DrawCritter();
    } else if (instantShow || critterTimer >= Balance(Names::CRITTER_HIDE_TIME)) {
        critterTimer = 0;
        // The wish to appear at once holds for a single showing; the exchange passes it on and
        // drops it, so later ones wait for the timer.
        currentCritter->Show(true, true, std::exchange(instantShow, false));
    }
}

void TM_GameplayCore::OnCritterClicked(Critter* tapped) {
    if (tapped && !critterFound) currentCritter = tapped;
    // The exchange lets only the first find through, so event and bonus come once until Clear.
    // Without a critter the check stops before it, and the find stays open.
    if (!currentCritter || std::exchange(critterFound, true)) return;
    TM_Managers::EventManager()->OnCritterClicked(currentCritter);
    HideCritter(true);
    // A level completed by force gives no bonus, but the find itself still counts.
    if (!Managers::Reports()->ForceCompleted)
        EarnBonus(BonusType::Critter, Managers::LangManager()->Item("critter_found"), Points(Names::CRITTER_BONUS),
                  1, currentCritter->object);
    if (Root::CONSTANTS::RUN_METHOD_FROM_DEBUG) return;  // the tools tell of it themselves
    // The level's id is copied now, because the menu receives this as a callback and another level
    // could be current when it runs.
    const auto tell = [level = Root::PlayedContent::Now().LevelID] {
        TM_Managers::EventManager()->OnCritterFound(level);
    };
    TM_IngameMenu* const menu = Menu();
    // Without a menu there is no flight to wait for, so the find is told at once.
    menu ? menu->FlyCritter(currentCritter->object->transform.WorldPosition(), tell) : tell();
}

}  // namespace TimeManagement
