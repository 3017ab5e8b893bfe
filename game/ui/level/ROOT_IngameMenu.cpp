/*
 * Directs what is on the screen as a level passes between cutscenes and play. Each Start method
 * sets the buttons it shares with all genres and then asks the menu of the current genre, looked
 * up anew each time, to do its part. Events from the event manager start play, choose the clock
 * and put the menu button back after a minigame. Init has to run before sizes and offsets are
 * passed on, and CurrentVisibilityHUD carries the wish to see the HUD across changes of layout.
 */
#include "game/ui/level/ROOT_IngameMenu.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IIngameMenu.h"
#include "game/core/genre/IUIManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/platform/ROOT_CameraConfig.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/widgets/ROOT_Clock.h"

namespace Root {

DESCRIBE(ROOT_IngameMenu) {
    FIELDS(startGameplayInfo, startGameplayAnimator, continueButton, menuButton, skipButton, switchObjects,
           Initialized, CurrentVisibilityHUD, Clock);
    FIELDS(ingameBriefing);
}

ROOT_IngameMenu* ROOT_IngameMenu::Now() {
    ROOT_IngameMenu* menu = nullptr;
    const Ref<ROOT_UIManager> ui = Managers::UIManager();
    return ui && ui->TryGetUIElement(menu) ? menu : nullptr;
}

void ROOT_IngameMenu::Created() {
    Menu::Created();
    // Remembered because OnStoryMinigameStart moves the button to another canvas, and ResetMenuUI
    // has to bring it back.
    if (menuButton) menuButtonDefaultParent = menuButton->object->Parent();
    ROOT_EventManager& events = *Managers::EventManager();
    events.MinigameFinished.Connect(this, &ROOT_IngameMenu::ResetMenuUI);
    events.MinigameStarted.Connect(this, &ROOT_IngameMenu::OnStoryMinigameStart);
    events.HUDsInitialised.Connect(this, &ROOT_IngameMenu::ChooseClock);
    events.PrepareGameplayStarted.Connect(this, [this] { StartGameplay(false); });
}

void ROOT_IngameMenu::Started() {
    const auto connect = [this](engine::Button* button, const char* name, const std::function<void()>& action) {
        // The cast drops what Connect returns, so that the lambda can leave early and still return
        // nothing.
        if (button) return (void)button->clicked.Connect(this, action);
        Report::InspectorError(std::string(name) + " is not connected in " + object->Name() + "!");
    };
    connect(skipButton, "skipButton", [this] { OnSkipClick.Raise(); });
    connect(continueButton, "continueButton", [this] { OnContinueClick.Raise(); });
    if (ROOT_InputManager* const input = Managers::InputManager())
        input->GoOn.Connect(this, [this] {
            // The input manager's signal isn't bound to this menu being up, unlike a click on its
            // button, so it is checked here.
            if (IsEnabled) OnContinueClick.Raise();
        });
    connect(menuButton, "menuButton", [] { Managers::UIManager()->OpenPopup<ROOT_SettingsPopup>(); });
}

void ROOT_IngameMenu::Init() {
    CurrentVisibilityHUD = true;
    Menu::Init();
    ROOT_SummaryPopup* const summary =
        engine::Find<ROOT_SummaryPopup>();  // of an earlier level; it needn't be made
    if (summary && summary->IsOpen) summary->Close(true);
    for (const Ref<Object>& one : switchObjects)
        if (one) one->SetActive(false);
    if (!ingameBriefing) Report::InspectorError("IngameBriefing not connected in ROOT_IngameMenu");
    // From here on Disable, ResizeHUDs and the offset methods do their work for the genre's menu;
    // before, they skip it.
    Initialized = true;
    ChooseClock();
}

void ROOT_IngameMenu::Enable() {
    Menu::Enable();
    Start(ShowGenreMenu());
}

// Waits until the menus of all available genres are ready, then leaves only the current one on.
// The others go off first, so two are not switched on together by this routine.
Routine ROOT_IngameMenu::ShowGenreMenu() {
    std::vector<Ref<Mechanics::IIngameMenu>> menus;
    for (const MechanicsEnum genre : MechanicsConnector::AvailableMechanicsKeys())
        if (const auto* const model = MechanicsConnector::PeekMechanicsModel(genre); model->IngameMenu)
            menus.push_back(model->IngameMenu);
    // A reference that has become empty counts as ready, or the wait for it would never end.
    const auto isReady = [](const Ref<Mechanics::IIngameMenu>& menu) { return !menu || menu->Initialized(); };
    // The test may refer to menus and isReady during the wait, because both live in the routine's
    // own frame.
    if (!std::ranges::all_of(menus, isReady)) co_await Until([&] { return std::ranges::all_of(menus, isReady); });
    // Asked after the wait, since the genre may have changed in the meantime.
    Mechanics::IIngameMenu* const present = GenreMenu();
    for (const Ref<Mechanics::IIngameMenu>& menu : menus)
        if (menu && menu != present) menu->Toggle(false);
    if (present) present->Toggle(true);
}

void ROOT_IngameMenu::Disable(const std::function<void()>& onFinish) {
    Menu::Disable(onFinish);
    // The button goes home even if the menu closes in the middle of a minigame.
    if (Initialized) ResetMenuUI();
}

// Null without a current genre or when that genre has no menu, so callers test it each time.
Mechanics::IIngameMenu* ROOT_IngameMenu::GenreMenu() {
    return MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::IngameMenu);
}

ROOT_HUD* ROOT_IngameMenu::CurrentHUD() const {
    const auto* const ui = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::UIManager);
    return ui ? ui->CurrentHUD() : nullptr;
}

ROOT_ObjectivesUI* ROOT_IngameMenu::Objectives() const {
    const Mechanics::IIngameMenu* const menu = GenreMenu();
    return menu ? menu->Objectives() : nullptr;
}

ROOT_ObjectivesUI* ROOT_IngameMenu::IngameBriefing() const {
    return ingameBriefing;
}

// On for cutscenes and off again for play. Does nothing if the skip button is absent or has no
// SelectableObject.
void ROOT_IngameMenu::SetSkipNeedsNoSelection(bool on) const {
    auto* const selectable = skipButton ? skipButton->object->Get<SelectableObject>() : nullptr;
    if (selectable) selectable->DontRequireSelect = on;
}

// ToggleTimelineButtons has to come before SelectAnew, as it sets the startSlot for the new
// choice. SetView comes last: if another view had the input until now, SelectAnew leaves that
// view's selection alone, and this menu takes over afterwards.
void ROOT_IngameMenu::StartLevelCutscene(ROOT_Timeline* timeline, bool instant, bool resetCamera) {
    SetSkipNeedsNoSelection(true);
    SetVisibleHUD(false);
    // Handed to the camera manager and captures nothing; it looks up the genre's menu when it is
    // called, not now.
    const auto showView = [] {
        if (Mechanics::IIngameMenu* const menu = GenreMenu()) menu->SetVisibleObjective(false);
        Managers::UIManager()->BubbleCanvas()->AlignBubbles();
    };
    Managers::CameraManager()->InitCutsceneCalculation(instant, showView, resetCamera);
    ShowMenuButton();
    // Without a timeline, or with one that has no cutscene content, there is nothing to skip or
    // continue, so both buttons go off.
    ToggleTimelineButtons(timeline && timeline->IsCutsceneWithContent());
    if (Mechanics::IIngameMenu* const menu = GenreMenu()) menu->StartLevelCutscene(instant, resetCamera);
    SelectAnew();
    Managers::InputManager()->SetView(*this);
}

void ROOT_IngameMenu::StartGameCutscene(bool instant) {
    SetSkipNeedsNoSelection(true);
    SetVisibleHUD(false);
    // Here the side objectives go at once; StartLevelCutscene leaves that to the callback it gives
    // the camera manager.
    ToggleSideObjectives(false);
    Managers::CameraManager()->InitCutsceneCalculation(instant);
    ShowTimelineButtons();
    HideMenuButton();
}

void ROOT_IngameMenu::StartLevelWithoutGameplay(bool instant) {
    if (Mechanics::IIngameMenu* const menu = GenreMenu()) menu->StartLevelWithoutGameplay(instant);
    ShowTimelineButtons();
    ShowMenuButton();
}

void ROOT_IngameMenu::StartGameplay(bool instant) {
    Reset();  // what was selected when the level before was over
    SetSkipNeedsNoSelection(false);
    HideTimelineButtons();
    HideMenuButton();
    if (Mechanics::IIngameMenu* const menu = GenreMenu()) menu->StartGameplay(instant);
    // Asked for after the genre's menu has started, so that a HUD chosen during that step is the
    // one that begins play.
    if (ROOT_HUD* const hud = CurrentHUD()) hud->StartGameplay();
}

void ROOT_IngameMenu::AttachInGameMenu(Object& menu) const {
    // A menu that is already a child keeps its place among the others; only a newly attached one
    // is moved to the back.
    if (menu.Parent() == object) return;
    menu.SetParent(object, engine::Keep::Local);
    menu.MoveToBack();
}

/// Who plays by keys goes on in the scene, and doesn't open the settings.
void ROOT_IngameMenu::ToggleTimelineButtons(bool on) {
    if (skipButton) skipButton->object->SetActive(on);
    if (continueButton) continueButton->object->SetActive(on);
    // Cleared when the buttons go off or there is no continue button, so that no hidden button
    // remains the first choice.
    startSlot = on && continueButton ? continueButton->object->Get<SelectableObject>() : nullptr;
}

void ROOT_IngameMenu::SelectAnew() {
    CollectSelectableObjectsFromChildren();  // play has its own choice, and what was made late stood last
    Reset();
    ROOT_InputManager& input = *Managers::InputManager();
    // While another view has the input, the players' selection belongs to that view and must not
    // be touched.
    if (input.CurrentView() != this) return;
    input.DeselectSelectedObjects();
    for (const auto& player : input.CurrentPlayerControllers())
        if (player->IsActive()) player->SelectAgain();
}

void ROOT_IngameMenu::ToggleMenuButton(bool on) const {
    if (menuButton) menuButton->object->SetActive(on);
}

void ROOT_IngameMenu::ResetStartGameplayInfo() const {
    if (startGameplayInfo) startGameplayInfo->SetActive(false);
}

// The test is taken by value, so it outlives the call that started the routine. The call stays
// visible until ResetStartGameplayInfo.
Routine ROOT_IngameMenu::ShowStartGameplayText(std::function<bool()> predicate) {
    co_await Until(std::move(predicate));
    if (startGameplayInfo) startGameplayInfo->SetActive(true);
    if (startGameplayAnimator) startGameplayAnimator->Play("showStartGameplay");
}

void ROOT_IngameMenu::ToggleObjectives(bool on) const {
    for (ROOT_ObjectivesUI* const panel : {Objectives(), IngameBriefing()}) {
        // A panel whose object is off is neither opened nor closed.
        if (!panel || !panel->object->IsActive()) continue;
        const bool isReached = panel->Objective() && panel->Objective()->IsComplete();
        // With on set, a panel whose objective is complete is closed, while one without an
        // objective opens. With on unset, both close.
        on && !isReached ? panel->Open(false) : panel->Close();
    }
}

void ROOT_IngameMenu::StopClock() const {
    if (Clock) Clock->StopClock();
}
void ROOT_IngameMenu::StartClock() const {
    if (Clock) Clock->StartClock();
}

/// Of those that are shown; in a window of another shape another one takes over. Those of another kind go. Without
/// a configuration yet, it is chosen when the menu is first shown.
void ROOT_IngameMenu::ChooseClock() {
    const ROOT_UIConfig* const config = ROOT_UIConfig::Current();
    if (!config) return;
    // If several fitting clocks are active, the last one found is kept. If none is, Clock stays
    // what it was.
    for (ROOT_Clock* const clock : object->GetAllBelow<ROOT_Clock>(engine::Seek::All))
        if (clock->clockType != config->clockType)
            clock->object->SetActive(false);
        else if (clock->object->IsActive())
            Clock = clock;
}

void ROOT_IngameMenu::SetVisibleHUD(bool visible) {
    // Stored before it is applied, because ApplyHUDVisibility reads it, and kept for the next
    // change of layout.
    CurrentVisibilityHUD = visible;
    ApplyHUDVisibility();
}

void ROOT_IngameMenu::ApplyHUDVisibility() const {
    Mechanics::IIngameMenu* const menu = GenreMenu();
    if (!menu) return;
    menu->SetVisibleHUD();
    // The genre's menu is told in either case, but ShowHud follows only while the HUD is wanted.
    if (CurrentVisibilityHUD) menu->ShowHud();
}

void ROOT_IngameMenu::SetVisiblePreIntroHUD(bool visible) const {
    if (Mechanics::IIngameMenu* const menu = GenreMenu()) menu->SetVisiblePreIntroHUD(visible);
}

void ROOT_IngameMenu::ToggleSideObjectives(bool on) const {
    if (Mechanics::IIngameMenu* const menu = GenreMenu()) menu->SetVisibleObjective(on);
}

void ROOT_IngameMenu::SetObjectiveCompleted(ROOT_Objective& objective, bool success) const {
    if (ROOT_HUD* const hud = CurrentHUD()) hud->SetObjectiveCompleted(objective, success);
}

void ROOT_IngameMenu::ShowHudVerticalLeft(int) const {
    if (Mechanics::IIngameMenu* const menu = GenreMenu()) menu->ShowHudVerticalLeft();
    // The new layout has to follow the stored wish, so that a change of shape in a cutscene
    // doesn't call ShowHud.
    ApplyHUDVisibility();
}

void ROOT_IngameMenu::ShowHudHorizontalBottom(int) const {
    if (Mechanics::IIngameMenu* const menu = GenreMenu()) menu->ShowHudHorizontalBottom();
    ApplyHUDVisibility();
}

void ROOT_IngameMenu::ResizeHUDs(int additionalWidth, int additionalHeight) const {
    if (Mechanics::IIngameMenu* const menu = GenreMenu(); menu && Initialized)
        menu->ResizeHUDs(additionalWidth, additionalHeight);
}

void ROOT_IngameMenu::SetMenusUIOffsets(const AspectRatioSettings* settings) const {
    Mechanics::IIngameMenu* const menu = GenreMenu();
    if (!menu || !Initialized) return;
    // Without settings the default values are passed on, in place of those given for an earlier
    // shape.
    const AspectRatioSettings used = settings ? *settings : AspectRatioSettings();
    menu->SetObjectivesUIOffset(used.objectivesUIOffset);
    menu->SetMenusUIOffsets(used);
}

void ROOT_IngameMenu::SetMenusCutscenesOffsets(const AspectRatioSettings* settings) const {
    Mechanics::IIngameMenu* const menu = GenreMenu();
    if (!menu || !Initialized) return;
    const AspectRatioSettings used = settings ? *settings : AspectRatioSettings();
    menu->SetObjectivesCutsceneUIOffset(used.objectivesUIOffset);
    menu->SetMenusCutscenesOffsets(used);
}

void ROOT_IngameMenu::OnStoryMinigameStart(ROOT_Minigame*) {
    const ROOT_CanvasesReferences* const canvases = PersistentReferences::Canvases();
    // Keep::World holds the button at its place on the screen while its parent changes.
    if (menuButton && canvases) menuButton->object->SetParent(canvases->onTopCanvas, engine::Keep::World);
}

void ROOT_IngameMenu::OnMinigameStart(ROOT_Minigame*) {
    HideTimelineButtons();
}

void ROOT_IngameMenu::ResetMenuUI() {
    // The parent is compared first, so a second call, as from Disable after MinigameFinished,
    // changes nothing.
    if (menuButton && menuButton->object->Parent() != menuButtonDefaultParent)
        menuButton->object->SetParent(menuButtonDefaultParent, engine::Keep::World);
}

}  // namespace Root
