/*
 * Builds the objects that lie over and under the game's screens and keeps the lists by which
 * popups and menus are found, opened and closed. Created starts a routine that waits for the
 * canvases and makes curtains, dims and canvases; Init starts another that waits for
 * UIObjectsLoaded before it announces the UI. A popup or menu is entered twice: in a list, for
 * walks and names, and in elements, for lookups by class. Popups not made yet sit in waitingPopups
 * and are made on demand or in free moments. Loops that call into popups or menus walk a copy,
 * since such a call may change the list.
 */
#include "game/ui/ROOT_UIManager.h"

#include <algorithm>
#include <array>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/meta/title/ROOT_MainMenu.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"
#include "game/tutorial/packages/TutorialCursor.h"
#include "game/ui/Menu.h"
#include "game/ui/ROOT_LoadingDim.h"
#include "game/ui/ROOT_LoadingMenu.h"
#include "game/ui/ROOT_Spotlight.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/counters/ROOT_ResourcesCountersController.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/popups/ROOT_ContinuePopup.h"
#include "game/ui/popups/ROOT_Popup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/skins/ROOT_SkinableManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

namespace {

// The difficulty is the index into types, so its values have to run from 0 to 2 in the order of
// the arrays. From 3 on there is no picture, nor for a negative value, which becomes a huge
// size_t, nor without a skins' manager.
Sprite* SpriteFor(const ROOT_SkinableManager* skins, Difficulty difficulty,
                  const std::array<ImageSkinType, 3>& types) {
    const auto index = static_cast<std::size_t>(difficulty);
    return skins && index < types.size() ? skins->GetImage(types[index]) : nullptr;
}

/// A game that leaves the template out has an empty one: whoever shows something there needn't ask.
template <class Canvas>
Canvas* MakeCanvas(const Template<Canvas>& prefab, Object* parent) {
    return prefab ? prefab.Copy(parent)
                  : &Object::Create(std::string(Canvas::ClassType().Name()), parent).template Add<Canvas>();
}

/// Not when they would be made: before the configuration is there, nobody hears of mistakes.
void TellWhatIsMissing(const ROOT_UIManager& ui) {
    // Generic, as each template holds another class. Asked for are the ones that get copied
    // without a substitute: the sheet's curtain falls back on curtainPrefab, and MakeCanvas builds
    // its own.
    const auto check = [](const auto& prefab, const char* what) {
        if (!prefab) Report::InspectorError("Prefab for {0} is missing in UIManager!", what);
    };
    check(ui.curtainPrefab, "curtain");
    check(ui.dimPrefab, "dims");
    check(ui.loadingDimPrefab, "loading dim");
    check(ui.cutscenesTextPrefab, "cutsceneText");
    check(ui.creditsParentPrefab, "creditsCanvas");
}

}  // namespace

LOCATED_AS(UIManager, ROOT_UIManager)
DESCRIBE(ROOT_UIManager) {
    FIELDS(dimPrefab, curtainPrefab, loadingDimPrefab, flyingCanvasPrefab, flyingCanvasOnTopPrefab,
           bubbleCanvasPrefab, tutorialBubbleCanvasPrefab, scoreLabelCanvasPrefab, cutscenesTextPrefab,
           spotlightPrefab, tutorialCursorPrefab, creditsParentPrefab, creditsLinePrefab, sheetCurtainPrefab,
           versionLabelPrefab, newItemPopupPrefab, newestUpgradeNotifyPrefab, UIObjectsLoaded, Initialized,
           CurrentMenu);
}

void ROOT_UIManager::Created() {
    // It has to sit on the same object; without it GameSkin and LocationSkin answer null, and the
    // setters do nothing.
    skinableManager = object->Get<ROOT_SkinableManager>();
    Start(CreateUIObjects());
}

Routine ROOT_UIManager::CreateUIObjects() {
    // The canvases are dereferenced right below, so nothing here may run before this.
    co_await Until(Managers::AreScreensThere);
    const ROOT_CanvasesReferences& canvases = *PersistentReferences::Canvases();
    // Over the menus too: a screen comes and goes as a whole, and nobody touches it meanwhile.
    const int top = static_cast<int>(canvases.mainCanvas->Children().size());
    // With four children on mainCanvas, at 0 to 3, top is 4: the place after the last. It is
    // counted before the curtain joins them. Children that come later can lie above it, which is
    // why FadeOut moves it to the front.
    curtain = MakeCurtain(curtainPrefab, "Curtain", canvases.mainCanvas, top);
    sheetCurtain = MakeCurtain(sheetCurtainPrefab ? sheetCurtainPrefab : curtainPrefab, "SheetCurtain",
                               canvases.popupsCanvas, 0);
    flyingCanvas = MakeCanvas(flyingCanvasPrefab, canvases.mainCanvas);
    flyingCanvasOnTop = MakeCanvas(flyingCanvasOnTopPrefab, canvases.onTopCanvas);
    // Beneath whatever else lies on onTopCanvas, such as the loading dim and the bubbles of
    // tutorials.
    flyingCanvasOnTop->object->MoveToBack();
    MakeDim();
    loadingDim = loadingDimPrefab.Copy(canvases.onTopCanvas);
    if (loadingDim) loadingDim->Hide();
    MakeScriptObjects();
    // Last, because FinishInit waits for this flag and takes it that all of the above has been
    // made.
    UIObjectsLoaded = true;
}

/// Below the menus, but for captions, which also tell over a dark screen and leave a pause alone, and for the
/// bubbles of tutorials, which lie above all.
void ROOT_UIManager::MakeScriptObjects() {
    const ROOT_CanvasesReferences& canvases = *PersistentReferences::Canvases();
    bubbleCanvas = MakeCanvas(bubbleCanvasPrefab, canvases.gameView);
    scoreLabelCanvas = MakeCanvas(scoreLabelCanvasPrefab, canvases.gameView);
    tutorialBubbleCanvas = MakeCanvas(tutorialBubbleCanvasPrefab, canvases.onTopCanvas);
    // Unlike the canvases, this and the credits' parent have no substitute and may stay null, so
    // whoever uses them has to ask.
    cutsceneText = cutscenesTextPrefab.Copy(canvases.popupsCanvas);
    creditsParent = creditsParentPrefab.Copy(canvases.mainCanvas);
    if (cutsceneText) cutsceneText->SetActive(false);
    // MakeDim has run before, so on popupsCanvas the caption comes to lie beneath the dim, and the
    // dim beneath the sheet's curtain.
    for (Object* const lowest : {cutsceneText.Get(), creditsParent.Get()})
        if (lowest) lowest->MoveToBack();
}

// The dim starts switched off and at the back; from then on opened decides when it is seen.
// Without a copy opened isn't told anything.
void ROOT_UIManager::MakeDim() {
    Object* const dim = dimPrefab.Copy(PersistentReferences::Canvases()->popupsCanvas);
    if (!dim) return;
    dim->SetName("PopupDim");
    dim->MoveToBack();
    dim->SetActive(false);
    opened.SetDim(*dim);
}

/// A new one, if it went with the scene of the popup that it lay under.
void ROOT_UIManager::ShowPopupDim() {
    if (!opened.Dim()) MakeDim();
    opened.ShowDim();
}

// The copy gets alpha 1 and is then switched off, so nothing is seen of it for now. It may be
// null, which the fades below allow for.
Curtain* ROOT_UIManager::MakeCurtain(const Template<Curtain>& prefab, const char* name, Object* parent, int index) {
    Curtain* const made = prefab.Copy(parent);
    if (!made) return nullptr;
    made->object->SetName(name);
    made->object->SetIndex(index);
    made->SetAlpha(1);
    made->object->SetActive(false);
    return made;
}

void ROOT_UIManager::Init() {
    // Popups that register during this walk are not in the copy and so are not set up by it.
    for (const Ref<ROOT_Popup>& popup : std::vector(popups)) {
        if (!popup) continue;
        popup->Init();
        // After Init, so that the popup answers ClearBeforeLoad() with its own setup done.
        AddPopupToClearBeforeLoad(*popup);
    }
    Start(FinishInit());
}

Routine ROOT_UIManager::FinishInit() {
    // Connected before the wait, so that a pause or a refresh is heard even while the objects are
    // still being made.
    Managers::EventManager()->GamePaused.Connect(this, &ROOT_UIManager::OnGamePaused);
    Managers::EventManager()->RefreshUI.Connect(this, [] { ROOT_SkinableManager::DressAll(); });
    co_await Until([this] { return UIObjectsLoaded; });
    TellWhatIsMissing(*this);
    Initialized = true;
    // Dressed and marked as initialized before the event, so that its listeners find a finished
    // UI.
    ROOT_SkinableManager::DressAll();
    Managers::EventManager()->OnUIInitialized();
    Start(MakeWaitingPopups());
}

/// Ahead of their time, one in a frame; but a place that is being loaded comes first.
Routine ROOT_UIManager::MakeWaitingPopups() {
    const auto isFree = [] {
        return Managers::Flow() && Managers::Flow()->GameLoaded && !Managers::Flow()->IsLoadingScene;
    };
    // The condition is asked again for each popup, so a load that starts in between holds up the
    // rest. The first false from MakeNext ends the routine.
    do {
        co_await Until(isFree);
    } while (waitingPopups.MakeNext());
}

/// The level's player has gone to another window: the settings wait for the return. What is on its way out holds
/// the level no longer.
void ROOT_UIManager::OnGamePaused() {
    const auto holdsLevel = [](const Ref<ROOT_Popup>& popup) { return popup && popup->pauseGame; };
    if (InputHold::ForLesson() || std::ranges::any_of(opened.All(), holdsLevel)) return;
    ROOT_SettingsPopup* pause = nullptr;
    // This makes the settings if they were still waiting.
    if (!TryGetUIElement(pause)) return;
    // One on its way out can still be marked as open. Closing it at once ends that first, so that
    // Open starts from a closed popup.
    if (pause->IsOpen) pause->Close(true);
    pause->Open();
}

// Popups

void ROOT_UIManager::AddPopup(ROOT_Popup& popup) {
    // A second call for the same popup does nothing, so neither popups nor elements gets it twice
    // from here.
    if (std::ranges::find(popups, Ref(popup)) != popups.end()) return;
    popups.emplace_back(popup);
    elements.Add(popup);
}

void ROOT_UIManager::RemovePopup(ROOT_Popup& popup) {
    // Left out when there is no event manager, as can be while everything is torn down; popups and
    // elements are cleaned in either case.
    if (Managers::EventManager()) opened.Remove(popup);
    opened.UpdateDim();
    std::erase(popups, &popup);
    elements.Remove(popup);
}

// Only a popup that asks for it gets in, and once at most. RemovePopup doesn't take it out again;
// the walk in ClearBeforeLoad passes over empty references.
void ROOT_UIManager::AddPopupToClearBeforeLoad(ROOT_Popup& popup) {
    const bool isKnown = std::ranges::find(clearedBeforeLoad, Ref(popup)) != clearedBeforeLoad.end();
    if (popup.ClearBeforeLoad() && !isKnown) clearedBeforeLoad.emplace_back(popup);
}

bool ROOT_UIManager::TryGetPopupByName(const std::string& name, ROOT_Popup*& popup) const {
    // A name doesn't tell which waiting popup it belongs to, so all of them are made first. That
    // can cost far more than TryGetUIElement, which makes them by class.
    while (waitingPopups.MakeNext()) {
    }
    const auto find = [this](const auto& fits) -> ROOT_Popup* {
        const auto found =
            std::ranges::find_if(popups, [&](const Ref<ROOT_Popup>& one) { return one && fits(*one); });
        return found == popups.end() ? nullptr : found->Get();
    };
    // Object names go first through the whole list: if the first popup has the identifier "A" and
    // the second an object named "A", the second is found.
    popup = find([&name](const ROOT_Popup& one) { return one.object->Name() == name; });
    // A blank name must not match popups that have no identifier. Trim serves this test alone; the
    // comparison takes the name with its spaces.
    if (!popup && !engine::text::Trim(name).empty())
        popup = find([&name](const ROOT_Popup& one) { return one.identifier == name; });
    return popup;
}

// By the object's name only, not the identifier, and without making waiting popups.
bool ROOT_UIManager::IsPopupOpened(const std::string& name) const {
    return std::ranges::any_of(
        opened.All(), [&name](const Ref<ROOT_Popup>& popup) { return popup && popup->object->Name() == name; });
}

bool ROOT_UIManager::IsOpened(const ROOT_Popup& popup) const {
    return std::ranges::any_of(opened.All(), [&popup](const auto& one) { return one.Get() == &popup; });
}

// The popup itself is left out, so it can learn whether the pause would stay without it.
bool ROOT_UIManager::IsAnyPopupPausingApartFrom(const ROOT_Popup& popup) const {
    return std::ranges::any_of(opened.All(), [&popup](const Ref<ROOT_Popup>& other) {
        return other && other != &popup && other->pauseGame;
    });
}

// Goes by IsOpen among all registered popups, whereas the method above goes by opened; for a popup
// on its way out the two need not agree.
bool ROOT_UIManager::AnyPausingPopupOpen() const {
    return std::ranges::any_of(
        popups, [](const Ref<ROOT_Popup>& popup) { return popup && popup->IsOpen && popup->pauseGame; });
}

bool ROOT_UIManager::IsInputBlockedByOpenedPopups() const {
    return std::ranges::any_of(opened.All(), [](const Ref<ROOT_Popup>& popup) {
        // IsActive also takes the parents into account: a popup under a switched-off parent blocks
        // nothing.
        return popup && popup->blockGameplayControl && popup->object->IsActive();
    });
}

// Walks a copy, as Close may change opened. The answer holds every popup that was asked to close,
// including one that failed, and a reference in it can be empty by then.
std::vector<Ref<ROOT_Popup>> ROOT_UIManager::CloseOpenedPopups(const PopupsToClose& which) {
    std::vector<Ref<ROOT_Popup>> closed = opened.All();
    std::erase_if(closed, [&which](const Ref<ROOT_Popup>& popup) {
        // A popup that is both a debug tool and the navbar needs both flags to be closed.
        return !popup || (popup->isDebug && !which.withDebug) || (popup->IsNavbar() && !which.closeNavbar);
    });
    for (const Ref<ROOT_Popup>& popup : closed) {
        try {
            // Asked again, because closing an earlier popup may have destroyed this one.
            if (popup) popup->Close(which.instant);
        } catch (...) {  // the others make way all the same
            engine::Log::Exception("end of " + popup->ReferenceName());
            // Close may have stopped halfway, so the popup is taken off the list and hidden by
            // hand; otherwise it could go on counting as opened.
            opened.Remove(*popup);
            popup->Hide();
        }
    }
    return closed;
}

void ROOT_UIManager::CloseAll() {
    if (resourcesCountersController) resourcesCountersController->Hide();
    // withDebug keeps its default, so the tools of developers stay open.
    CloseOpenedPopups({.closeNavbar = true});
}

void ROOT_UIManager::ClosePausingPopups(const std::vector<const engine::Type*>& exceptions) {
    for (const Ref<ROOT_Popup>& popup : std::vector(popups)) {
        if (!popup || !popup->IsOpen || !popup->pauseGame) continue;
        const auto isOne = [&popup](const engine::Type* type) { return popup->GetType().Is(*type); };
        // Without exceptions none_of is true, and every open pausing popup closes. The pointers in
        // the list must not be null, as they are dereferenced.
        if (std::ranges::none_of(exceptions, isOne)) popup->Close();
    }
}

void ROOT_UIManager::ClearBeforeLoad() {
    for (const Ref<ROOT_Popup>& popup : std::vector(clearedBeforeLoad))
        if (popup) popup->Close(true);
    // Only what lies within the game is cleared; tutorialBubbleCanvas and flyingCanvasOnTop keep
    // their content.
    if (bubbleCanvas) bubbleCanvas->DestroyAllBubbles();
    if (flyingCanvas) flyingCanvas->DestroyAllFlyingObjects();
}

void ROOT_UIManager::OnLoadGameContent() const {
    const auto close = [](ROOT_Popup* popup) {
        if (popup) popup->Close(true);
    };
    // Find instead of TryGetUIElement: a popup that was never made needn't be made just to be
    // closed.
    close(elements.Find<ROOT_ContinuePopup>());
    close(elements.Find<ROOT_TutorialContinuePopup>());
}

// Menus

void ROOT_UIManager::AddMenu(Menu& menu) {
    if (std::ranges::find(menus, Ref(menu)) != menus.end()) return;
    menus.emplace_back(menu);
    elements.Add(menu);
}

void ROOT_UIManager::RemoveMenu(Menu& menu) {
    std::erase(menus, &menu);
    elements.Remove(menu);
}

Menu* ROOT_UIManager::GetMenuByName(const std::string& name) const {
    const auto found = std::ranges::find_if(
        menus, [&name](const Ref<Menu>& menu) { return menu && menu->object->Name() == name; });
    return found == menus.end() ? nullptr : found->Get();
}

// HideMenus empties CurrentMenu, so the new one is set after it, and the event comes once the menu
// is enabled. Null leaves the present menu alone; the present menu itself is disabled and enabled
// anew.
void ROOT_UIManager::ShowMenu(Menu* menu) {
    if (!menu) return;
    HideMenus();
    CurrentMenu = menu;
    menu->Enable();
    Managers::EventManager()->OnMenuShown(menu);
}

void ROOT_UIManager::HideMenus() {
    for (const Ref<Menu>& menu : std::vector(menus))
        if (menu && menu->IsEnabled) menu->Disable();
    CurrentMenu = nullptr;
}

bool ROOT_UIManager::IsCurrentMainMenu() const {
    const ROOT_MainMenu* menu = elements.Find<ROOT_MainMenu>();
    // The first test matters: with no main menu and no current one, the comparison of two nulls
    // would be true.
    return menu && CurrentMenu == menu;
}

void ROOT_UIManager::ShowMainMenu() {
    ShowMenu<ROOT_MainMenu>();
}

void ROOT_UIManager::ShowMapMenu() {
    ShowMenu<ROOT_MapMenu>();
}

void ROOT_UIManager::AssignMapController(ROOT_MapController* controller) {
    mapController = controller;
}

// The menu is searched for once and then remembered, hence the mutable field. When the reference
// is empty the next call searches again, and reports an error each time it finds none.
ROOT_IngameMenu* ROOT_UIManager::GameplayMenu() const {
    ROOT_IngameMenu* found = nullptr;
    if (!gameplayMenu && TryGetUIElement(found)) gameplayMenu = found;
    if (!gameplayMenu) Report::Error("ROOT_IngameMenu is missing!");
    return gameplayMenu;
}

void ROOT_UIManager::ShowLoadingMenu() {
    ShowMenu<ROOT_LoadingMenu>();
}

// Looks

ROOT_UIConfig* ROOT_UIManager::GameSkin() const {
    return skinableManager ? skinableManager->gameSkin.Get() : nullptr;
}

ROOT_UIConfig* ROOT_UIManager::LocationSkin() const {
    return skinableManager ? skinableManager->locationSkin.Get() : nullptr;
}

// Sets the reference and no more; what is on screen follows with DressAll, which RefreshUI calls.
void ROOT_UIManager::SetGameSkin(ROOT_UIConfig* skin) {
    if (skinableManager) skinableManager->gameSkin = skin;
}

void ROOT_UIManager::SetLocationSkin(ROOT_UIConfig* skin) {
    if (skinableManager) skinableManager->locationSkin = skin;
}

Sprite* ROOT_UIManager::GetDifficultyStarSprite(Difficulty difficulty, bool hud) const {
    using enum ImageSkinType;
    // In the order that SpriteFor needs: a difficulty of value 1 in the HUD gives HudStarNormal.
    constexpr std::array popup{PopupStarEasy, PopupStarNormal, PopupStarHard};
    constexpr std::array inHud{HudStarEasy, HudStarNormal, HudStarHard};
    return SpriteFor(skinableManager, difficulty, hud ? inHud : popup);
}

Sprite* ROOT_UIManager::GetDifficultyDiamondSprite(Difficulty difficulty, bool hud) const {
    using enum ImageSkinType;
    // Diamonds are drawn with the skins called Crown.
    constexpr std::array popup{PopupCrownEasy, PopupCrownNormal, PopupCrownHard};
    constexpr std::array inHud{HudCrownEasy, HudCrownNormal, HudCrownHard};
    return SpriteFor(skinableManager, difficulty, hud ? inHud : popup);
}

Sprite* ROOT_UIManager::GetButtonSprites(const std::string& type, const std::string& element,
                                         const std::string& state, bool& changeSprite) const {
    // The parts are joined without a separator and have to spell a skin exactly: "Popup", "Star"
    // and "Easy" give PopupStarEasy. Anything else becomes None, and GetImage is asked all the
    // same.
    const auto skin = engine::EnumFrom<ImageSkinType>(type + element + state);
    return skinableManager->GetImage(skin.value_or(ImageSkinType::None), changeSprite);
}

Color ROOT_UIManager::GetButtonColors(const std::string& type, const std::string& element, const std::string& state,
                                      bool& changeColor) const {
    const auto skin = engine::EnumFrom<ImageSkinType>(type + element + state);
    return skinableManager->GetColor(skin.value_or(ImageSkinType::None), changeColor);
}

void ROOT_UIManager::ShowLoadingDimOnTop() const {
    if (loadingDim) loadingDim->Show();
}

void ROOT_UIManager::HideLoadingDim() const {
    if (loadingDim) loadingDim->Hide();
}

void ROOT_UIManager::ConnectResourcesCountersController(ROOT_ResourcesCountersController& controller) {
    // The first one stays; another is reported and ignored for as long as the first is there.
    if (resourcesCountersController) return Report::CodeError("ResourcesCountersController already connected!");
    resourcesCountersController = controller;
}

bool ROOT_UIManager::TryGetResourcesCountersController(ROOT_ResourcesCountersController*& controller) const {
    // An assignment, not a comparison: controller is set, to null if there is none, and its value
    // is the answer.
    return controller = resourcesCountersController;
}

// Curtains

RealSeconds ROOT_UIManager::FadeOut(float duration) {
    // Ahead of the test below, so the cursors are toggled off even without a curtain. FadeIn
    // doesn't toggle them back.
    Managers::InputManager()->ToggleAllCursors(false, false);
    if (!curtain) return RealSeconds(duration);
    // Asked before the fade starts, as that may change the answer. For a duration of 0.5 the
    // caller waits half a second, or not at all if it is dark already.
    const bool isDark = curtain->IsClosed();  // then there is nothing to wait for
    curtain->object->MoveToFront();           // also over menus that came later
    curtain->FadeOut(duration);
    return RealSeconds(isDark ? 0 : duration);
}

// The wait is the full duration even without a curtain or when it is open already, so callers keep
// their timing.
RealSeconds ROOT_UIManager::FadeIn(float duration) {
    if (curtain) curtain->FadeIn(duration);
    return RealSeconds(duration);
}

void ROOT_UIManager::DeactivateCurtain() {
    if (curtain) curtain->object->SetActive(false);
}

// Unlike FadeOut it leaves the cursors and the order of objects alone, and gives the full wait
// even when the sheet is dark already.
RealSeconds ROOT_UIManager::SheetFadeOut(float duration) {
    if (sheetCurtain) sheetCurtain->FadeOut(duration);
    return RealSeconds(duration);
}

RealSeconds ROOT_UIManager::SheetFadeIn(float duration) {
    if (sheetCurtain) sheetCurtain->FadeIn(duration);
    return RealSeconds(duration);
}

}  // namespace Root
