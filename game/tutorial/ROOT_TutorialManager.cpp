/*
 * Builds the lessons from the tables and decides when one may run. A trigger arrives in
 * OnActivateTutorialEvent, which either blocks input for a short delay or lets the player go on in
 * ActivateLater; both ways lead through HoldInputAndActivate to WaitAndActivate, which sets
 * CurrentTutorial and activates the lesson. `activation` covers the time just before a lesson, and
 * `hold` the gap in which the player waits for the next. Update takes the current lesson back when
 * its object is lost or something covers it. Finished and declined lessons are written to the
 * profile, which keeps them from listening again.
 */
#include "game/tutorial/ROOT_TutorialManager.h"

#include <algorithm>
#include <map>
#include <utility>

#include "engine/app/App.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/ITutorialManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/Tables.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/TutorialsSheet.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/tutorial/AnyTap.h"
#include "game/tutorial/Lesson.h"
#include "game/tutorial/LessonBlocker.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/kinds/PopupTutorials.h"
#include "game/tutorial/kinds/ScreenTutorials.h"
#include "game/tutorial/kinds/SilentTutorials.h"
#include "game/ui/ROOT_Spotlight.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/selection/SelectableWidgets.h"

namespace Root {

using Packages = TutorialSystemPrototype::TutorialManager;

LOCATED_AS(TutorialManager, ROOT_TutorialManager)
DESCRIBE(ROOT_TutorialManager) {
    FIELDS(declinePrefab, AllowTutorials, TutorialChainActive);
    CALLS(ToggleTutorials);
    fields.AddAnswer<&ROOT_TutorialManager::TutorialActive>("TutorialActive");
}

namespace {

// Returns the base type for every kind, so that all entries of the table of kinds have the same
// function type.
template <class Kind>
std::shared_ptr<ROOT_Tutorial> MakeKind() {
    return std::make_shared<Kind>();
}

/// In this level, or on the map: who knows how to swap may still wonder what coins are for.
bool IsTaughtHere(const ROOT_Tutorial& tutorial) {
    const std::vector<TutorialCondition>& conditions = tutorial.Data().Conditions;
    const auto isOfLevel = [test = TutorialCondition::FindTest("curLevel")](const TutorialCondition& one) {
        return one.test == test;
    };
    const bool isInLevel = !PlayedContent::Now().LevelID.empty();
    // In a level this takes lessons with a curLevel condition, and on the map those whose
    // conditions include none. Lessons without conditions are left out in both cases, as are those
    // that are seen or whose conditions fail now.
    return !conditions.empty() && std::ranges::any_of(conditions, isOfLevel) == isInLevel && tutorial.MayBegin();
}

}  // namespace

void ROOT_TutorialManager::Init() {
    // A start option such as "1_4:known" turns lessons off here; ToggleTutorials can turn them on
    // again.
    AllowTutorials = !engine::text::Contains(engine::App::Options().level, ':', KnownToPlayer);
    CreateTutorialSpotlight();
    // Who asks in a lesson wants an answer while everything else is blocked.
    Object& words = *Managers::UIManager()->UITutorialBubbleCanvas()->object;
    words.SetIndex(LessonBlocker()->object->Index());
    declineButton = declinePrefab.Copy(&words);
    if (declineButton) declineButton->clicked.Connect(this, &ROOT_TutorialManager::Decline);
    ROOT_EventManager& events = *Managers::EventManager();
    events.TutorialEventFinished.Connect(this, &ROOT_TutorialManager::OnTutorialEventFinished);
    // What has been seen belongs to the profile, so another player needs the lessons built anew.
    events.PlayerProfileSelected.Connect(this, [this](const std::string&) { ResetTutorials(); });
    events.LevelFinished.Connect(this, &ROOT_TutorialManager::ForceFinishCurrentTutorial);
    events.LevelStateClear.Connect(this, &ROOT_TutorialManager::ForceFinishCurrentTutorial);
}

void ROOT_TutorialManager::CreateTutorialSpotlight() {
    SpotlightObject =
        Managers::UIManager()->spotlightPrefab.Copy(PersistentReferences::Canvases()->spotlightsCanvas);
    // Without the prefab SpotlightObject stays empty, which Update allows for.
    if (!SpotlightObject) return Report::InspectorError("Prefab for spotlight is missing in UIManager!");
    SpotlightObject->object->SetName("TutorialSpotlight");
    SpotlightObject->Init(300, true);
    SpotlightObject->PutOut();
}

// The lessons

void ROOT_TutorialManager::ResetTutorials() {
    // Comes before the clearing, so that a running or pending lesson is closed while it still
    // exists.
    Refresh();
    tutorials.clear();
    if (!tables::Main() || !tables::Main()->tutorialsSheet) return;
    InitTutorials(*tables::Main()->tutorialsSheet, nullptr);
    for (const MechanicsEnum genre : MechanicsConnector::AvailableMechanicsKeys()) {
        const Mechanics::MechanicsModel& model = *MechanicsConnector::GetMechanicsModel(genre);
        // The genre's own manager goes along, so that its triggers and kinds are asked before the
        // common ones.
        if (model.ConfigSpreadsheet && model.ConfigSpreadsheet->tutorialsSheet)
            InitTutorials(*model.ConfigSpreadsheet->tutorialsSheet, model.TutorialManager);
    }
}

void ROOT_TutorialManager::InitTutorials(const TutorialsSheet& sheet, Mechanics::ITutorialManager* genre) {
    for (const auto& [id, row] : sheet.Rows) {
        TutorialData data = TutorialData::FromRow(row, genre);
        // A genre may answer a trigger name itself; if it gives nothing, the common table is
        // searched. The sheet for the whole game has no genre and goes straight there.
        ROOT_TutorialTriggerEvent::Listen listen = genre ? genre->TutorialTrigger(data.TriggerName) : nullptr;
        if (!listen) listen = ROOT_TutorialTriggerEvent::Find(data.TriggerName);
        if (!listen) {
            // A row with an unknown trigger or kind is reported and left out, and the rows after
            // it are still read.
            Report::SheetWarning(sheet.SheetName, "Couldn't find trigger event instance by name", row.triggerEvent);
            continue;
        }
        std::shared_ptr<ROOT_Tutorial> tutorial = genre ? genre->GetTutorialInstanceByID(data.Kind) : nullptr;
        if (!tutorial) tutorial = GetTutorialInstanceByID(data.Kind);
        if (!tutorial) {
            Report::SheetError(sheet.SheetName, "There is no such kind of tutorial", row.tutorialId);
            continue;
        }
        tutorials.push_back(tutorial);
        // Has to come last, since it moves `data` away, and the lesson may hear its trigger from
        // here on.
        tutorial->Init(std::move(data), listen);
    }
}

std::shared_ptr<ROOT_Tutorial> ROOT_TutorialManager::GetTutorialInstanceByID(std::string_view kind) {
    // The table is built once, but each lookup that succeeds makes a new lesson, so rows of the
    // same kind share no state.
    static const std::map<std::string_view, std::shared_ptr<ROOT_Tutorial> (*)()> kinds{
        {"tut_ShowBubble", MakeKind<ROOT_Tutorial>},
        {"tut_PointOnElement", MakeKind<ROOT_Tutorial>},
        {"tut_ShowUIElement", MakeKind<TutorialShowUIElement>},
        {"tut_PointOnExactElement", MakeKind<TutorialPointOnExactElement>},
        {"tut_ShowMarker", MakeKind<TutorialWithAssignedObjects>},
        {"tut_ShowOnPopup", MakeKind<ROOT_TutorialShowOnPopup>},
        {"tut_ClosePopup", MakeKind<ROOT_ClosePopupTriggerAction>},
        {"tut_ShowPopup", MakeKind<ROOT_TutorialShowPopup>},
        {"tut_ShowGameObject", MakeKind<TutorialShowGameObject>},
        {"tut_TutorialDummy", MakeKind<TutorialDummy>},
        {"tut_TutorialButtonBlock", MakeKind<TutorialDummy>}};
    const auto found = kinds.find(kind);
    return found == kinds.end() ? nullptr : found->second();
}

void ROOT_TutorialManager::Refresh() {
    // A lesson still in its delay isn't CurrentTutorial yet, so BreakOff wouldn't reach it.
    // Stopping the routine ends its start, and its own Refresh below drops what it held.
    activation.Stop();
    BreakOff();
    for (const std::shared_ptr<ROOT_Tutorial>& tutorial : tutorials) tutorial->Refresh();
}

void ROOT_TutorialManager::BreakOff() {
    // Needs a reference of its own, because CloseTutorial leads to TutorialClosed, which empties
    // CurrentTutorial.
    if (const Ref<ROOT_Tutorial> current = CurrentTutorial) {
        current->CloseTutorial();
        current->Refresh();
    }
    // Within a chain, the closing above has just begun a hold for the next lesson. As this one was
    // broken off, the chain ends and input is freed.
    if (TutorialChainActive || hold.IsRunning()) LetGo();
}

void ROOT_TutorialManager::StepAside() {
    const Ref<ROOT_Tutorial> current = CurrentTutorial;
    current->CloseTutorial();
    Lesson::FreeInput();  // in a chain, too
    // The delay is 0 because it has been served already. The lesson isn't marked as seen, and
    // TutorialChainActive isn't cleared here.
    Start(ActivateLater(current, 0), current->later);
}

// One of them

bool ROOT_TutorialManager::MayTeach() const {
    // TutorialActive also counts a lesson that is still in its delay, so two can't be prepared at
    // once.
    return AllowTutorials && Managers::PlayerProfile()->ShowTutorials() && !IsGameForTwo() &&
           !IsPlayingByItself() && !TutorialActive() && !Packages::IsTeaching();
}

void ROOT_TutorialManager::OnActivateTutorialEvent(ROOT_Tutorial& tutorial) {
    constexpr float unnoticed = 1;  // for longer, nobody is held up
    // With a delay of 0.5 input is blocked for that half second; with 3, or when something covers
    // the lesson, the player goes on freely and the lesson waits in ActivateLater.
    if (tutorial.TriggerDelay() <= unnoticed && !tutorial.IsCovered())
        return HoldInputAndActivate(tutorial, tutorial.TriggerDelay());
    // If the trigger fires again during the wait, the running wait goes on and its delay doesn't
    // start over.
    if (!tutorial.later.IsRunning()) Start(ActivateLater(tutorial, tutorial.TriggerDelay()), tutorial.later);
}

Routine ROOT_TutorialManager::ActivateLater(Ref<ROOT_Tutorial> tutorial, float delay) {
    co_await Lesson::Delay(delay);
    // What covers it may be left for another screen.
    const auto mayBegin = [this, tutorial] {
        return MayTeach() && !tutorial->IsCovered() && !InputHold::OnScreen();
    };
    if (!mayBegin()) co_await Until(mayBegin);
    // Conditions and objects are checked again, since both may have changed during the wait. If
    // they fail, the lesson is still subscribed and can come at its next moment.
    if (tutorial->MayBegin() && tutorial->CanBeShown()) HoldInputAndActivate(*tutorial, 0);
}

void ROOT_TutorialManager::HoldInputAndActivate(ROOT_Tutorial& tutorial, float delay) {
    // The short way from OnActivateTutorialEvent hasn't asked this yet. A lesson refused here
    // isn't queued.
    if (!MayTeach()) return;
    // The next lesson has come, so the timeout that would free the player must not run on into it.
    hold.Stop();
    // Adds to the flag and never clears it, so lessons in the middle of a chain needn't repeat the
    // action.
    TutorialChainActive |= tutorial.HasAction(ROOT_Tutorial::START_TUTORIAL_CHAIN_ACTION);
    // Activate uses this without a check, so it has to exist before the routine starts.
    tutorial.lesson = std::make_unique<Lesson>();
    if (tutorial.HasAction(ROOT_Tutorial::ALLOW_ONLY_SETTINGS_BEFORE_TUTORIAL)) AllowOnlySettings();
    Start(WaitAndActivate(tutorial, delay), activation);
}

Routine ROOT_TutorialManager::WaitAndActivate(Ref<ROOT_Tutorial> tutorial, float delay) {
    // Noted before the delay: a lesson that starts over an open popup belongs there and must not
    // wait until the player can act.
    const bool isOverPopup = Lesson::IsOverPopup();
    if (delay > 0) co_await Lesson::Delay(delay);
    if (tutorial->IsCovered()) {  // a popup was quicker
        tutorial->lesson.reset();
        // As it is covered, this takes the late way, and the trigger's delay runs once more.
        co_return OnActivateTutorialEvent(*tutorial);
    }
    if (!isOverPopup && !Lesson::CanPlayerAct()) co_await Until(Lesson::CanPlayerAct);
    if (const ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu())
        menu->ToggleObjectives(false);  // an unfolded page would lie in the light
    // While `activation` runs, TutorialActive is true and MayTeach would refuse that next lesson.
    activation = {};                    // who is over at once hands on to the next
    // Set before Activate, which may finish the lesson at once. Set afterwards, it would name a
    // lesson that is already over.
    CurrentTutorial = tutorial;
    Lesson::HoldInput();  // also what was allowed until now
    tutorial->Activate();
}

void ROOT_TutorialManager::TutorialClosed(const ROOT_Tutorial& tutorial) {
    // Leaves CurrentTutorial alone when some other lesson is closed.
    if (CurrentTutorial == &tutorial) CurrentTutorial = nullptr;
    if (TutorialChainActive) HoldUntilNext();
}

void ROOT_TutorialManager::HoldUntilNext() {
    Lesson::HoldInput();
    // Restarting the routine gives every call the full ten seconds.
    hold.Stop();
    Start(FreeWithoutNext(), hold);
}

Routine ROOT_TutorialManager::FreeWithoutNext() {
    // A next lesson stops this routine in HoldInputAndActivate. If none comes in ten seconds, the
    // player gets control back and the chain is over.
    co_await RealSeconds(10);
    LetGo();
}

void ROOT_TutorialManager::LetGo() {
    hold.Stop();
    TutorialChainActive = false;
    Lesson::FreeInput();
}

void ROOT_TutorialManager::OnTutorialEventFinished(const ROOT_Tutorial* tutorial) {
    Managers::PlayerProfile()->AddSeenTutorial(tutorial->ID());
    Managers::PlayerProfile()->Save();
    // The closing has already begun a hold because of the chain; this ends it along with the
    // chain.
    if (tutorial->HasAction(ROOT_Tutorial::FINISH_TUTORIAL_CHAIN_ACTION)) LetGo();
}

/// What it points at may go by itself. The words of a tap anywhere stand where the button would.
void ROOT_TutorialManager::Update() {
    if (CurrentTutorial && CurrentTutorial->HasLostItsObject()) BreakOff();
    // CurrentTutorial is tested anew, because BreakOff may just have emptied it.
    if (CurrentTutorial && CurrentTutorial->IsCovered()) StepAside();
    if (!declineButton) return;
    const bool isLit = SpotlightObject && SpotlightObject->Active();
    declineButton->object->SetActive((isLit || IsUseAwaited()) && !AnyTap::IsAwaited());
    // Nothing can be selected meanwhile, so it has a key of its own.
    const bool isPressed = declineButton->IsActive() && engine::Input::Of("Action Left").wentDown;
    if (isPressed) SelectableButton::Press(*declineButton);
}

/// Also of what isn't lit.
bool ROOT_TutorialManager::IsUseAwaited() const {
    // There is no blocker while the game is leaving. Otherwise, an exception in it means that the
    // player is expected to use something.
    const Ref<ROOT_InputBlocker> sheet = LessonBlocker();
    return (CurrentTutorial || Packages::IsTeaching()) && sheet && !sheet->Exceptions().empty();
}

void ROOT_TutorialManager::Decline() {
    Declined.Raise();
    // While a package teaches, only its phases are skipped, and no table lesson is marked.
    if (Packages::IsTeaching()) return Packages::Instance()->SkipAllTutorialPhases();
    // The current lesson is marked even if IsTaughtHere wouldn't pick it. No TutorialEventFinished
    // is raised, so lessons that wait for that event don't follow.
    for (const std::shared_ptr<ROOT_Tutorial>& tutorial : tutorials)
        if (tutorial.get() == CurrentTutorial || IsTaughtHere(*tutorial))
            Managers::PlayerProfile()->AddSeenTutorial(tutorial->ID());
    Managers::PlayerProfile()->Save();
    // Comes after the marking, so that the lessons declined don't listen again.
    Refresh();
}

bool ROOT_TutorialManager::IsSeen(const ROOT_Tutorial& tutorial) {
    const auto& seen = Managers::PlayerProfile()->SeenTutorials();
    return std::ranges::find(seen, tutorial.ID()) != seen.end();
}

void ROOT_TutorialManager::AllowOnlySettings() {
    const ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu();
    // Without a gameplay menu, a HUD or its button, nothing is let through.
    const ROOT_HUD* const hud = menu ? menu->CurrentHUD() : nullptr;
    if (hud && hud->menuButton) LessonBlocker()->LetThrough(*hud->menuButton);
}

}  // namespace Root
