/*
 * Keeps a menu listed with the UI manager and brings it up. Enable activates it, then BeginView
 * waits until it is ready, calls Init and hands it the input. Init thus runs at each opening and
 * must bear being repeated.
 */
#include "game/ui/Menu.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(Menu) {
    FIELDS(IsEnabled);
}

void Menu::Created() {
    ROOT_UIManager* const ui = Managers::UIManager();
    if (!ui) return;
    ui->AddMenu(*this);
    // A menu created before the manager is initialized starts hidden. The qualified name keeps an
    // override of Disable from running this early.
    if (!ui->Initialized) Menu::Disable();
}

void Menu::Destroyed() {
    // The manager may be gone already when the menus are destroyed.
    if (ROOT_UIManager* const ui = Managers::UIManager()) ui->RemoveMenu(*this);
}

void Menu::Init() {
    InputView::Init();
    InitCamera();
}

void Menu::InitCamera() {
    Managers::CameraManager()->InitMenuCalculation(true);
}

void Menu::Enable() {
    object->SetActive(true);
    IsEnabled = true;
    Start(BeginView());
}

Routine Menu::BeginView() {
    if (!IsReadyToInit()) co_await Until([this] { return IsReadyToInit(); });
    Init();
    Managers::InputManager()->SetView(*this);  // at once: a popup that comes up with the menu lies above it
}

void Menu::Disable(const std::function<void()>& onFinish) {
    object->SetActive(false);
    IsEnabled = false;
    if (onFinish) onFinish();
}

}  // namespace Root
