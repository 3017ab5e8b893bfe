/*
 * Answers whether something keeps the players from acting, and what it is. The checks build on
 * each other: the world asks the screen first, and the level asks the world, so the first obstacle
 * found is the one returned. Lessons stand outside that chain, and a caller that cares about both
 * has to ask twice.
 */
#include "game/ui/input/InputHold.h"

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/ui/ROOT_LoadingDim.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {
namespace {

bool IsBlocking(const ROOT_InputBlocker* sheet) {
    return sheet && sheet->Blocking;
}

}  // namespace

InputHold InputHold::OnScreen() {
    const Ref<ROOT_InputManager> input = Managers::InputManager();
    if (input && IsBlocking(input->transitionInputBlocker)) return {By::Transition};
    const Ref<ROOT_UIManager> ui = Managers::UIManager();
    if (!ui) return {};
    const InputView* const view = input ? input->CurrentView() : nullptr;
    const bool isPopup = view && view->LiesAboveScreens();  // those lie above the curtain
    if (ui->IsCurtainActive() && !isPopup) return {By::Curtain};
    if (ui->LoadingDim() && ui->LoadingDim()->IsVisible()) return {By::LoadingDim};
    return {};
}

InputHold InputHold::InWorld() {
    if (const InputHold screen = OnScreen()) return screen;
    const Ref<ROOT_UIManager> ui = Managers::UIManager();
    return {ui && ui->IsInputBlockedByOpenedPopups() ? By::Popup : By::Nobody};
}

InputHold InputHold::InLevel() {
    if (const InputHold world = InWorld()) return world;
    // Reached only when neither the screen nor a popup holds the input, so By::Scene tells that
    // control itself is withheld.
    return {Managers::InputManager()->ControlAllowed ? By::Nobody : By::Scene};
}

InputHold InputHold::ForLesson() {
    const Ref<ROOT_InputManager> input = Managers::InputManager();
    if (input && IsBlocking(input->inputBlocker)) return {By::Lesson};
    return {input && input->TutorialBlockActive ? By::Scene : By::Nobody};
}

InputHold InputHold::ForLesson(const Object& screen) {
    const Ref<ROOT_InputBlocker> sheet = Managers::InputManager()->inputBlocker;
    if (!sheet) return ForLesson();
    const Object* part = &screen;  // the one of the sheet's canvas, if it lies there
    while (part && part->Parent() != sheet->object->Parent()) part = part->Parent();
    // Siblings are compared by index: with the sheet at 3, a screen whose ancestor stands at 5 is
    // free, while one at 2 gets the general answer. So does a screen outside the sheet's parent,
    // for the climb then ends with null.
    const bool isAbove = part && part->Index() > sheet->object->Index();
    return isAbove ? InputHold() : ForLesson();
}

}  // namespace Root
