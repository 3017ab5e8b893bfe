/*
 * Listens for the trigger events of unfinished tutorial packages and runs one package at a time as
 * a routine. A trigger leads through the event manager to OnTutorialPackageTriggered, which starts
 * the package or waits until nothing covers it; Run then takes its phases in order.
 * currentPackage, lesson and running belong together: StartTutorial sets them and Clear drops
 * them. A package ends either by Complete, which records it in the profile, or by BreakOff, which
 * doesn't, so that it can be triggered again.
 */
#include "game/tutorial/TutorialManager.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/tutorial/Lesson.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/packages/TutorialActionSO.h"
#include "game/tutorial/packages/TutorialPackageSO.h"
#include "game/tutorial/packages/TutorialPhaseTypeSO.h"
#include "game/tutorial/packages/TutorialTriggerEventSO.h"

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

bool TutorialManager::IsTeaching() {
    const Ref<TutorialManager> present = Instance();
    return present && present->TutorialActive();
}

// Which ones are to come

Routine TutorialManager::QueueForInit() {
    // Flow and the other managers can't be used before this holds.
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
    // The new object takes the place of the one that the earlier listeners were tied to, so
    // refreshing again doesn't make a package answer twice.
    ears = std::make_unique<engine::Referable>();
    for (const Ref<TutorialPackageSO>& package : tutorialPackages) {
        const std::string id = package->TutorialPackageID();
        if (!package->packageTriggerEvent || Managers::PlayerProfile()->CheckTutorialPackageCompleted(id)) continue;
        package->packageTriggerEvent->Listen(*ears, [package, id] {
            // Conditions are asked when the event comes, not when listening begins.
            if (package->CheckConditions()) Managers::EventManager()->OnTutorialPackageTriggered(id);
        });
    }
}

void TutorialManager::OnTutorialPackageTriggered(const std::string& id) {
    // Asked again, because the package may have been completed since its listener was set up.
    if (!Managers::TutorialManager()->MayTeach() || Managers::PlayerProfile()->CheckTutorialPackageCompleted(id))
        return;
    const auto found =
        std::ranges::find(tutorialPackages, id, [](const auto& one) { return one->TutorialPackageID(); });
    if (found == tutorialPackages.end()) return Report::Error("There is no tutorial package {0}", id);
    if (!(*found)->IsCovered()) return StartTutorial(**found);
    // Only one package can wait. Another covered one that is triggered meanwhile is dropped, and
    // needs a new trigger.
    if (!waiting.IsRunning()) Start(StartUncovered(*found), waiting);
}

Routine TutorialManager::StartUncovered(Ref<TutorialPackageSO> package) {
    co_await Until([package] { return !package->IsCovered(); });
    // Lets go of the handle while this routine still runs. Otherwise the call below would find the
    // place taken if the package is covered again, and a BreakOff during its start would stop this
    // routine.
    waiting = {};
    // Time has passed since the trigger, so the conditions may no longer hold.
    if (package->CheckConditions()) OnTutorialPackageTriggered(package->TutorialPackageID());
}

// One of them

void TutorialManager::StartTutorial(TutorialPackageSO& package) {
    // A package that is running counts as completed, not as broken off.
    SkipAllTutorialPhases();
    constexpr int most = 20;
    // Run can get to its end without waiting, and whoever hears of that may start the next package
    // from inside this call. Twenty such starts may be nested; the next one is refused. Starts
    // that follow one another in time don't add up, as each takes itself off again.
    if (starts == most)
        return Report::Error("Tutorial packages start each other in a ring: {0}", package.TutorialPackageID());
    currentPackage = package;
    // Has to be known before Run begins: IsCovered then ignores what already lay over the package.
    isMeantAbove = package.IsCovered();
    lesson = std::make_unique<Root::Lesson>();
    ++starts;
    Start(Run(currentPackage), running);
    --starts;
}

Routine TutorialManager::Run(Ref<TutorialPackageSO> package) {
    for (const Ref<TutorialPhaseSO>& phase : package->tutorialPhases)
        if (phase) co_await Run(phase);
    // Has to stay last, since Complete stops the handle of this very routine.
    Complete();
}

Routine TutorialManager::Run(Ref<TutorialPhaseSO> phase) {
    if (phase->phaseTriggerEvent) {
        bool hasCome = false;
        engine::Referable listener;  // no longer than that
        phase->phaseTriggerEvent->Listen(listener, [&hasCome] { hasCome = true; });
        Root::Lesson::FreeInput();  // the player may have to do something for it
        co_await Until([&hasCome] { return hasCome; });
    }
    // One turn for each time the phase comes into view. If a popup covers it before it is done,
    // the lesson is cleared, AwaitBeginning waits again, and the start actions run once more.
    for (bool isOver = false; !isOver;) {
        co_await AwaitBeginning(phase);
        co_await Run(phase->actionsOnStartPhase);
        bool isDone = false;
        const auto task = phase->tutorialPhaseType
                              ? phase->tutorialPhaseType->Begin(*lesson, [&isDone] { isDone = true; })
                              : nullptr;
        if (task) co_await Until([&] { return isDone || task->IsLost() || IsCovered(*phase); });
        // A task that was lost without being covered ends the phase too, so the package goes on.
        isOver = isDone || !task || !IsCovered(*phase);  // else it begins anew when it is seen again
        lesson->Clear();
    }
    co_await Run(phase->actionsOnEndPhase);
    lesson->Clear();
}

Routine TutorialManager::AwaitBeginning(Ref<TutorialPhaseSO> phase) {
    // Over a popup the input is held at once, for the whole delay.
    if (Root::Lesson::IsOverPopup() && !IsCovered(*phase)) {
        Root::Lesson::HoldInput();
        co_await Root::Lesson::Delay(phase->delay);
    } else {
        // Here the delay and the wait for the player run side by side: with a delay of 2 and a
        // player who can act after 5, the phase begins at 5, not at 7. HoldWhoCanAct is asked
        // first in the loop, so input is held or freed in every frame, even while the delay runs.
        Running delay;
        if (phase->delay > 0) Start(Root::Lesson::Delay(phase->delay), delay);
        while (!HoldWhoCanAct(*phase) || delay.IsRunning()) co_await NextFrame();
    }
    // A phase that may not begin ends the whole package without a record.
    if (!phase->tutorialPhaseType || phase->tutorialPhaseType->MayBegin()) co_return;
    BreakOff();
    co_await NextFrame();  // which doesn't come: this routine is over with its package
}

Routine TutorialManager::Run(std::vector<Ref<TutorialActionSO>> actions) {
    for (const Ref<TutorialActionSO>& action : actions)
        if (action) co_await action->Run();
}

bool TutorialManager::IsCovered(const TutorialPhaseSO& phase) const {
    if (!Root::Lesson::IsBelowOthers()) return false;
    // What the phase points at decides, if there is such a thing; the package is asked only
    // without one.
    const Object* const thing = phase.tutorialPhaseType ? phase.tutorialPhaseType->Thing() : nullptr;
    if (thing) return Root::Lesson::IsCovered(*thing);
    return !isMeantAbove && currentPackage->IsCovered();
}

/// Nobody else: the level may be decided, and something be asked.
bool TutorialManager::HoldWhoCanAct(const TutorialPhaseSO& phase) const {
    // Not a mere question: each call also holds or frees the input to match the answer.
    const bool canAct = Root::Lesson::CanPlayerAct() && !IsCovered(phase);
    canAct ? Root::Lesson::HoldInput() : Root::Lesson::FreeInput();
    return canAct;
}

void TutorialManager::SkipAllTutorialPhases() {
    if (TutorialActive()) Complete();
}

void TutorialManager::Complete() {
    // Clear empties currentPackage, and the package is still needed after it.
    const Ref<TutorialPackageSO> package = currentPackage;
    Clear();
    // Must come before RefreshPackages, which would otherwise listen for this package again. The
    // finished event comes last, so that its listeners find no tutorial active and can start
    // another.
    Managers::PlayerProfile()->AddTutorialPackageData(package->TutorialPackageID());
    RefreshPackages();
    Managers::EventManager()->OnTutorialPackageFinished(package.Get());
}

void TutorialManager::BreakOff() {
    // Also ends the wait of a package that hasn't started, even when none is running.
    waiting.Stop();
    if (TutorialActive()) Clear();
}

void TutorialManager::Clear() {
    // The routine works with the lesson and the current package, so it has to stop before they go.
    running.Stop();
    lesson.reset();
    currentPackage = nullptr;
}

}  // namespace TutorialSystemPrototype
