/*
 * Runs a genre's menu in a level: it finds the HUDs and objectives below its object, initialises
 * them, hides itself and joins the game's own menu once the screens exist. ConnectCurrentHud()
 * chooses the HUD, and SetVisibleHUD() carries out the visibility that is kept in ROOT_IngameMenu.
 * Starting the gameplay sets up the camera first and then centres the board. Offsets and sizes are
 * counted from remembered originals, so repeated calls don't add up.
 */
#include "game/mechanics/GenreIngameMenu.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IBoardManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"

namespace Mechanics {

using Root::Managers;

DESCRIBE(GenreIngameMenu) {
    FIELDS(PreIntroHUD, objectsToActivateOnSwitch);
}

namespace {

Root::ROOT_ObjectivesUI* Briefing() {
    const Root::ROOT_IngameMenu* const menu = Root::ROOT_IngameMenu::Now();
    return menu ? menu->IngameBriefing() : nullptr;
}

}  // namespace

void GenreIngameMenu::Created() {
    objectives = object->GetBelow<Root::ROOT_ObjectivesUI>(engine::Seek::All);
    // Has to come before Init(), which initialises just the HUDs that have been found.
    SetHuds();
    if (!initialized) Init();
    Root::FUNCTIONS::StartCoroutine(AttachToIngameMenu(this));
    SetMechanicKey();
    Model().IngameMenu = this;
    // The origin from which SetObjectivesUIOffset() counts.
    if (objectives) objectivesPosition = objectives->object->transform.AnchoredPosition();
    for (const Ref<Object>& one : objectsToActivateOnSwitch)
        if (one) one->SetActive(false);
    object->SetActive(false);
}

void GenreIngameMenu::SetHuds() {
    const std::vector<Root::ROOT_HUD*> huds = object->GetAllBelow<Root::ROOT_HUD>(engine::Seek::All);
    const auto find = [&huds](std::string_view name) -> Root::ROOT_HUD* {
        const auto found =
            std::ranges::find_if(huds, [name](const Root::ROOT_HUD* hud) { return hud->object->Name() == name; });
        return found == huds.end() ? nullptr : *found;
    };
    // A HUD of another class than the genre's is dropped. The static casts of HudVertical() and
    // HudHorizontal() in BaseIngameMenu rely on it.
    const auto own = [this](Root::ROOT_HUD* hud) { return hud && IsOwnHUD(*hud) ? hud : nullptr; };
    hudVertical = own(find("HUD Vertical"));
    hudHorizontal = own(find("HUD Horizontal"));
    // Kept as a plain ROOT_HUD, so its class isn't checked.
    PreIntroHUD = find("HUDPreIntro");
}

void GenreIngameMenu::Init() {
    if (hudHorizontal) hudHorizontal->Init();
    if (hudVertical) hudVertical->Init();
    // Comes after both HUDs but before the objectives and InternalInit(), so a listener can't
    // count on those yet.
    Managers::EventManager()->OnHUDsInitialised();
    if (PreIntroHUD) PreIntroHUD->Init();
    if (objectives) objectives->Init(nullptr);
    InternalInit();
    initialized = true;
}

/// The game's menus may be made after those of the genres.
Routine GenreIngameMenu::AttachToIngameMenu(Ref<GenreIngameMenu> menu) {
    co_await Until(Managers::AreScreensThere);
    Root::ROOT_IngameMenu* const parent = Root::ROOT_IngameMenu::Now();
    // The menu may have gone during the wait, which is why the routine holds a Ref and asks again
    // here.
    if (!parent || !menu) co_return;
    parent->AttachInGameMenu(*menu->object);
    Root::ROOT_ObjectivesUI* const briefing = Briefing();
    if (!briefing) co_return;
    briefing->Init(nullptr);
    menu->objectivesCutscenePosition = briefing->object->transform.AnchoredPosition();
}

Root::ROOT_ObjectivesUI* GenreIngameMenu::Objectives() const {
    return objectives;
}
void GenreIngameMenu::SetObjectives(Root::ROOT_ObjectivesUI* newObjectives) {
    objectives = newObjectives;
}
Root::ROOT_HUD* GenreIngameMenu::VisibleHUD() const {
    return currentHUD;
}

void GenreIngameMenu::Toggle(bool on) {
    object->SetActive(on);
}

// Notes the HUD and announces it, but doesn't show it. That is left to ShowHud() and
// SetVisibleHUD().
void GenreIngameMenu::ConnectCurrentHud(Root::ROOT_HUD* hud) {
    currentHUD = hud;
    Managers::EventManager()->OnHUDSelected(hud);
}

void GenreIngameMenu::ShowHud() {
    if (currentHUD) currentHUD->Show();
}

void GenreIngameMenu::SetVisibleHUD() {
    const Root::ROOT_IngameMenu* const menu = Root::ROOT_IngameMenu::Now();
    if (!menu) return;
    const bool isShown = menu->CurrentVisibilityHUD;
    // Showing needs a chosen HUD that is one of this menu's two. Hiding goes on without one.
    if (isShown && (!currentHUD || (currentHUD != hudVertical && currentHUD != hudHorizontal))) return;
    for (const Ref<Root::ROOT_HUD>& hud : {hudHorizontal, hudVertical}) {
        if (!hud) continue;
        // Showing switches at once: with the vertical HUD chosen, it goes on and the horizontal
        // one off. Hiding does so only before the gameplay has started, and later both slide out.
        if (isShown || !Root::PlayedContent::Now().GameplayStarted)
            hud->object->SetActive(isShown && hud == currentHUD);
        else
            hud->Slide(false);
    }
}

void GenreIngameMenu::SetVisiblePreIntroHUD(bool visible) {
    if (PreIntroHUD) PreIntroHUD->object->SetActive(visible);
}

void GenreIngameMenu::SetVisibleObjective(bool visible) {
    if (objectives) objectives->object->SetActive(visible);
}

void GenreIngameMenu::DisableIngameBriefing(std::function<void()> onFinish) {
    if (Briefing()) Briefing()->object->SetActive(false);
    // Called at once, whether or not there was a briefing, so a caller waiting for it goes on in
    // either case.
    if (onFinish) onFinish();
}

// The base only hides the objectives, and neither flag makes a difference to it.
void GenreIngameMenu::StartLevelCutscene(bool, bool) {
    if (objectives) objectives->Hide();
}

void GenreIngameMenu::StartLevelWithoutGameplay(bool instant) {
    // The callback holds a Ref because the menu may be gone when it runs. The game's menu is
    // looked up anew for the same reason.
    Managers::CameraManager()->InitCutsceneCalculation(instant, [self = Ref(this)] {
        if (Root::ROOT_IngameMenu* const menu = Root::ROOT_IngameMenu::Now()) menu->SetVisibleHUD(false);
        if (self) self->SetVisibleObjective(false);
    });
}

void GenreIngameMenu::StartGameplay(bool) {
    if (HandlesFadeInOnStart()) {
        Managers::UIManager()->SheetFadeIn(0.5F);
        Managers::UIManager()->FadeIn(0.5F);
    }
    if (Root::ROOT_IngameMenu* const menu = Root::ROOT_IngameMenu::Now())
        menu->SetVisibleHUD(true);  // the intro has hidden it
    Managers::CameraManager()->InitInGameCalculation(true, [self = Ref(this)] {
        // A menu that is gone or switched off by now doesn't start the routine.
        if (self && self->object->IsActive()) self->Start(self->CenterBoard());
    });
}

/// The view has come to rest by the end of the frame, and the board goes by it.
Routine GenreIngameMenu::CenterBoard() {
    co_await engine::EndOfFrame();
    IBoardManager* const board = Root::MechanicsConnector::CurrentPart(&MechanicsModel::BoardManager);
    if (!board) co_return;
    Mechanics::BoardBordersController& borders = *Ref(board->BoardBordersController());
    borders.CalculateScreenBorders(borders.CurrentBoardData());
    board->SetBoardOnCenter();
}

/// One that spans the screen has the room already, and would hang over its edges.
void GenreIngameMenu::ResizeHUDs(int additionalWidth, int additionalHeight) {
    // Before Init() the HUDs may not have their original sizes yet.
    if (!initialized) return;
    const auto resize = [](const Ref<Root::ROOT_HUD>& hud, Vector2 more) {
        if (!hud) return;
        engine::Transform& place = hud->object->transform;
        // Anchors that lie apart on an axis make the HUD stretch with its parent there. Anchors at
        // 0 and 1 give a span of 1, so the addition is dropped. With a span of 0, an original
        // width of 300 and 200 more give 500.
        const Vector2 span = place.AnchorMax() - place.AnchorMin();
        if (span.x > 0) more.x = 0;
        if (span.y > 0) more.y = 0;
        place.SetSizeDelta(Vector2{hud->OriginalWidth, hud->OriginalHeight} + more);
    };
    // Each HUD grows along one axis only, the vertical one in width and the horizontal one in
    // height.
    resize(hudVertical, {static_cast<float>(additionalWidth), 0});
    resize(hudHorizontal, {0, static_cast<float>(additionalHeight)});
}

void GenreIngameMenu::SetObjectivesUIOffset(Vector2 offset) {
    if (!objectives) return;
    objectives->object->transform.SetAnchoredPosition(objectivesPosition + offset);
    objectives->SetObjectiveSlideDestination(Vector3(objectivesPosition));
}

void GenreIngameMenu::SetObjectivesCutsceneUIOffset(Vector2 offset) {
    Root::ROOT_ObjectivesUI* const briefing = Briefing();
    if (!briefing) return;
    // Counted from the place noted in AttachToIngameMenu(), so a new offset replaces the last one.
    // The slide ends at this shifted place too.
    const Vector2 place = objectivesCutscenePosition + offset;
    briefing->object->transform.SetAnchoredPosition(place);
    briefing->SetObjectiveSlideDestination(Vector3(place));
}

}  // namespace Mechanics
