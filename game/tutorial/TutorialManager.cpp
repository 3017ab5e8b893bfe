#include "game/tutorial/TutorialManager.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/Report.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/tutorial/AwaitedUse.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/packages/TutorialActionSO.h"
#include "game/tutorial/packages/TutorialCursor.h"
#include "game/tutorial/packages/TutorialPackageSO.h"
#include "game/tutorial/packages/TutorialPhaseTypeSO.h"
#include "game/tutorial/packages/TutorialTriggerEventSO.h"
#include "game/ui/ROOT_Spotlight.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace TutorialSystemPrototype {

using Root::Managers;
using Root::Report;

DESCRIBE(TutorialManager) {
    fields.AddAnswer<&TutorialManager::TutorialActive>("TutorialActive");
}

Ref<TutorialManager> TutorialManager::Instance() {
    static Ref<TutorialManager> known;
    if (!known) known = engine::Find<TutorialManager>();
    return known;
}

// Which ones are to come

Routine TutorialManager::QueueForInit() {
    co_await Until(Managers::AreThere);
    Managers::Flow()->AddManagerToInit(this);
}

void TutorialManager::Init() {
    tutorialPackages = engine::Assets::LoadAll<TutorialPackageSO>("Tutorial/Packages");
    if (tutorialPackages.empty()) Report::Warning("This project doesn't have any tutorials in new system.");
    Root::ROOT_EventManager& events = *Managers::EventManager();
    events.TutorialPackageTriggered.Connect(this, &TutorialManager::OnTutorialPackageTriggered);
    events.PlayerProfileSelected.Connect(this, &TutorialManager::RefreshPackages);
    events.PlayerProfileChanged.Connect(this, &TutorialManager::RefreshPackages);
    events.LevelFinished.Connect(this, &TutorialManager::BreakOff);
    events.LevelStateClear.Connect(this, &TutorialManager::BreakOff);
    RefreshPackages();
}

void TutorialManager::RefreshPackages() {
    ears = std::make_unique<engine::Referable>();
    for (const Ref<TutorialPackageSO>& package : tutorialPackages) {
        const std::string id = package->TutorialPackageID();
        if (!package->packageTriggerEvent || Managers::PlayerProfile()->CheckTutorialPackageCompleted(id)) continue;
        package->packageTriggerEvent->Listen(*ears, [package, id] {
            if (package->CheckConditions()) Managers::EventManager()->OnTutorialPackageTriggered(id);
        });
    }
}

void TutorialManager::OnTutorialPackageTriggered(const std::string& id) {
    if (!Managers::TutorialManager()->MayTeach() || Managers::PlayerProfile()->CheckTutorialPackageCompleted(id))
        return;
    const auto found =
        std::ranges::find(tutorialPackages, id, [](const auto& one) { return one->TutorialPackageID(); });
    if (found == tutorialPackages.end()) return Report::Error("There is no tutorial package {0}", id);
    StartTutorial(**found);
}

// One of them

void TutorialManager::StartTutorial(TutorialPackageSO& package) {
    SkipAllTutorialPhases();
    currentPackage = package;
    Start(Run(currentPackage), running);
}

Routine TutorialManager::Run(Ref<TutorialPackageSO> package) {
    for (const Ref<TutorialPhaseSO>& phase : package->tutorialPhases)
        if (phase) co_await Run(phase);
    Complete();
}

Routine TutorialManager::Run(Ref<TutorialPhaseSO> phase) {
    engine::Referable listener;
    if (phase->phaseTriggerEvent) {
        bool hasCome = false;
        phase->phaseTriggerEvent->Listen(listener, [&hasCome] { hasCome = true; });
        Managers::InputManager()->HideInputBlocker();  // the player may have to do something for it
        co_await Until([&hasCome] { return hasCome; });
    }
    Managers::InputManager()->ShowInputBlocker();
    if (phase->delay > 0) co_await Seconds(phase->delay);
    if (!Root::AwaitedUse::CanPlayerAct()) co_await Until(Root::AwaitedUse::CanPlayerAct);
    if (phase->tutorialPhaseType && !phase->tutorialPhaseType->MayBegin()) {
        BreakOff();
        co_await NextFrame();  // which doesn't come: this routine is over with its package
    }
    co_await Run(phase->actionsOnStartPhase);

    bool isDone = false;
    const auto task =
        phase->tutorialPhaseType ? phase->tutorialPhaseType->Begin([&isDone] { isDone = true; }) : nullptr;
    if (task) co_await Until([&] { return isDone || task->IsLost(); });
    HideAll();
    co_await Run(phase->actionsOnEndPhase);
    HideAll();
}

Routine TutorialManager::Run(std::vector<Ref<TutorialActionSO>> actions) {
    for (const Ref<TutorialActionSO>& action : actions)
        if (action) co_await action->Run();
}

void TutorialManager::SkipAllTutorialPhases() {
    if (TutorialActive()) Complete();
}

void TutorialManager::Complete() {
    const Ref<TutorialPackageSO> package = currentPackage;
    Clear();
    Managers::PlayerProfile()->AddTutorialPackageData(package->TutorialPackageID());
    RefreshPackages();
    Managers::EventManager()->OnTutorialPackageFinished(package.Get());
}

/// The level is over, or was left.
void TutorialManager::BreakOff() {
    if (TutorialActive()) Clear();
}

void TutorialManager::Clear() {
    currentPackage = nullptr;
    HideAll();
    Managers::TimeManager()->TimeScaleTutorial(false);
    Managers::InputManager()->HideInputBlocker();
    running.Stop();
}

// What it shows

void TutorialManager::Keep(Root::Bubble* bubble) {
    if (bubble) bubbles.emplace_back(bubble);
}

TutorialCursor* TutorialManager::TakeCursor() {
    for (const Ref<TutorialCursor>& cursor : cursors)
        if (cursor && !cursor->object->IsActive()) return cursor;
    TutorialCursor* const made = Managers::UIManager()->tutorialCursorPrefab.Copy(object);
    if (made)
        cursors.emplace_back(made);
    else
        Report::Error("Prefab for tutorial cursor is missing in UIManager!");
    return made;
}

void TutorialManager::HideAll() {
    for (const Ref<Root::Bubble>& bubble : std::exchange(bubbles, {}))
        if (bubble) bubble->Remove();
    for (const Ref<TutorialCursor>& cursor : cursors)
        if (cursor) cursor->object->SetActive(false);
    if (Root::ROOT_Spotlight* const spotlight = Managers::TutorialManager()->SpotlightObject) spotlight->PutOut();
}

}  // namespace TutorialSystemPrototype
