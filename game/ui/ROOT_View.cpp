/*
 * Takes views and their sub-views through their lives: they register with the views' manager when
 * created, are set up once by Init, and come and go by Show and Hide. An InputView on the same
 * object takes the keys on showing and returns them on hiding. Show doesn't call Init, so that has
 * to come before.
 */
#include "game/ui/ROOT_View.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/ui/ROOT_ViewsManager.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(ROOT_View) {
    FIELDS(Initialised);
}
DESCRIBE(ROOT_SubView) {
    FIELDS(Initialised);
}

namespace {

/// A screen with buttons of its own gets the players' keys.
void TakeKeys(const Object& screen) {
    InputView* const keys = screen.Get<InputView>();
    if (!keys) return;
    keys->Init();
    Managers::InputManager()->SetView(*keys);
}

void GiveKeysBack(const Object& screen) {
    if (InputView* const keys = screen.Get<InputView>()) keys->ReturnToPreviousView();
}

}  // namespace

void ROOT_View::Created() {
    if (!Managers::MainManager()) return FUNCTIONS::OpenBaseScene();  // somebody started with this scene
    Managers::ViewsManager()->AddView(*this);
    object->SetActive(false);
}

void ROOT_View::Destroyed() {
    if (ROOT_ViewsManager* const views = Managers::ViewsManager()) views->RemoveView(*this);
}

void ROOT_View::Init() {
    // The flag is set before InnerInit runs, so a call of Init from within does nothing.
    if (!std::exchange(Initialised, true)) InnerInit();
}

void ROOT_View::Show() {
    object->SetActive(true);
    OnShow();
    TakeKeys(*object);
}

void ROOT_View::Hide() {
    // Views that are off get hidden too when another is prepared; OnHide is spared them.
    if (object->IsActiveSelf()) OnHide();
    GiveKeysBack(*object);
    object->SetActive(false);
}

void ROOT_SubView::Created() {
    if (ROOT_ViewsManager* const views = Managers::ViewsManager()) views->AddSubView(*this);
    // One that has been through Init already is in use and stays on.
    if (!Initialised) object->SetActive(false);
}

void ROOT_SubView::Destroyed() {
    if (ROOT_ViewsManager* const views = Managers::ViewsManager()) views->RemoveSubView(*this);
}

void ROOT_SubView::Init() {
    if (!std::exchange(Initialised, true)) InnerInit();
}

void ROOT_SubView::Show() {
    object->SetActive(true);
    OnShow();
    TakeKeys(*object);
}

void ROOT_SubView::Hide() {
    GiveKeysBack(*object);
    object->SetActive(false);
    // Last, and also for a sub-view that was off already, unlike in ROOT_View.
    OnHide();
}

bool ROOT_SubView::IsVisible() const {
    return object->IsActive();
}

}  // namespace Root
