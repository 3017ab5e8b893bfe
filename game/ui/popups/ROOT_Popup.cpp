/*
 * Carries a popup from registration through opening and closing to being hidden. Open registers it
 * with the UI manager, shows it and hands input to it; Close takes that back through Leave, and
 * OnAnimationFinish hides the object. Two states overlap: the manager's IsOpened ends in Leave,
 * while IsOpen lasts until OnAnimationFinish, so during a closing animation they differ. Derived
 * popups hook in through OnClose, OnAnimationFinish and TryHandlingEscape.
 */
#include "game/ui/popups/ROOT_Popup.h"

#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/ILevelManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/widgets/Button.h"
#include "game/ui/widgets/ROOT_SlidingHeader.h"

namespace Root {

DESCRIBE(ROOT_Popup) {
    FIELDS(showPopupDim, pauseGame, blockGameplayControl, playGenericPopupSound, isDebug, closeButtons,
           returnButton, identifier, header, slidingHeader, systemMessageText, IsOpen);
    CALLS(Open, Return, OnOpenAnimationFinish, OnAnimationFinish, OnPopupClosed, OnPopupShow);
    // Close also exists with a bool, so the cast picks the one without arguments. It is virtual,
    // so overrides are still reached.
    fields.AddCall("Close", static_cast<void (ROOT_Popup::*)()>(&ROOT_Popup::Close));
}

void ROOT_Popup::Created() {
    animator = object->Get<Animator>();
    canvas = object->Get<engine::Canvas>();
    group = object->Get<engine::Group>();
    if (!group) group = object->Add<engine::Group>();
    ROOT_UIManager* const ui = Managers::UIManager();
    if (!ui) return;
    // A popup created after the manager was initialized has to run Init by itself.
    if (ui->Initialized) {
        Init();
        ui->AddPopupToClearBeforeLoad(*this);
    }
    ui->AddPopup(*this);
}

void ROOT_Popup::Started() {
    for (const Ref<engine::Button>& button : closeButtons)
        if (button) button->clicked.Connect(this, [this] { Close(); });
    if (returnButton) returnButton->clicked.Connect(this, [this] { Return(); });
    // It may have been opened before this runs, and must then stay visible.
    if (!IsOpen) Hide();
    if (canvas) canvas->SetEnabled(true);
}

void ROOT_Popup::Destroyed() {
    if (ROOT_UIManager* const ui = Managers::UIManager()) ui->RemovePopup(*this);
}

void ROOT_Popup::Init() {
    InputView::Init();
    IsOpen = false;
    if (animator) {
        if (object->IsActive()) {
            animator->Rebind();
            animator->SetTrigger("Reset");
        }
        animator->SetEnabled(false);
    }
    Hide();
    SetSystemMessage("");
}

void ROOT_Popup::Open() {
    // Clears whatever an earlier opening left: IsOpen becomes false, so a popup that is already
    // open is shown again and its animation starts over. OnClose isn't called on this path.
    Close(true);
    if (slidingHeader) slidingHeader->Hide();
    group->isFrozen = false;
    if (!std::exchange(IsOpen, true)) {
        Show();
        if (animator) {
            animator->SetEnabled(true);
            animator->Rebind();
            animator->SetTrigger(OpeningTrigger());
        }
    }
    // The argument means "unpause", so false pauses.
    if (pauseGame) PauseLevel(false);
    Managers::UIManager()->RegisterPopupOpen(*this);
    if (showPopupDim) Managers::UIManager()->ShowPopupDim();
    if (!TakesInput()) return;
    Reset();  // what was selected when it was open before
    Managers::InputManager()->SetView(*this);
}

void ROOT_Popup::Close() {
    ROOT_UIManager& ui = *Managers::UIManager();
    // A second call during the closing animation ends here, so OnClose runs once for each opening.
    if (!ui.IsOpened(*this)) return;
    if (animator) animator->SetTrigger("OutState");
    Leave();
    OnClose();
    // With an animator, the finish is left to the animation. The second check is for an OnClose
    // that has opened the popup again, which finishing would hide.
    if (!animator && !ui.IsOpened(*this)) OnAnimationFinish();
}

/// It no longer counts as open, and the players are back in the screen below, which goes on.
void ROOT_Popup::Leave() {
    const ROOT_UIManager& ui = *Managers::UIManager();
    // Asked before RegisterPopupClose, while this popup still counts as open. With two pausing
    // popups, closing the first leaves the level paused and closing the second resumes it.
    if (pauseGame && ui.IsOpened(*this) && !ui.IsAnyPopupPausingApartFrom(*this)) PauseLevel(true);
    Managers::UIManager()->RegisterPopupClose(*this);
    Managers::UIManager()->UpdatePopupDim();
    group->isFrozen = true;
    const Object* const selected = engine::Pointers::Selected();
    // Otherwise the selection would stay on something inside a popup that is being left.
    if (selected && selected->IsBelow(*object)) engine::Pointers::Select(nullptr);
    ReturnToPreviousView();
}

void ROOT_Popup::Close(bool instant) {
    if (!instant) return Close();
    // Skips the closing animation and OnClose, and runs even when the popup isn't open.
    Leave();
    OnAnimationFinish();
}

void ROOT_Popup::Return() {
    Close();
}

bool ROOT_Popup::IsWaiting() const {
    const ROOT_UIManager* const ui = Managers::UIManager();  // none when the game ends
    return ui && ui->IsOpened(*this);
}

bool ROOT_Popup::TryHandlingEscape() {
    Close();
    // Reports the key as handled, even if Close found nothing to do.
    return true;
}

void ROOT_Popup::SetOnTop() {
    const int highest = Managers::UIManager()->MaxOpenedPopupIndex();
    // Only ever raises it: with a highest index of 5, a popup at 3 moves to 5 and one at 7 stays.
    if (object->Index() < highest) object->SetIndex(highest);
}

void ROOT_Popup::SetSystemMessage(const std::string& text) {
    if (systemMessageText) systemMessageText->Set(text);
}

void ROOT_Popup::RefreshButtons() {
    // Collected once, on first use; buttons added below later aren't picked up unless the list was
    // still empty.
    if (buttons.empty())
        for (Root::Button* const button : object->GetAllBelow<Root::Button>(engine::Seek::All))
            buttons.emplace_back(button);
    for (const Ref<Root::Button>& button : buttons)
        if (button) button->Deselected();
}

void ROOT_Popup::Show() {
    isShown = true;
    object->SetActive(true);
}

void ROOT_Popup::Hide() {
    // Hide may be called several times in a row, as by Init and Started; the event goes out only
    // for the first after a Show.
    if (std::exchange(isShown, false)) Managers::EventManager()->OnPopupHide(this);
    object->SetActive(false);
}

void ROOT_Popup::OnViewReturn() {
    Managers::UIManager()->UpdatePopupDim();
}

void ROOT_Popup::OnOpenAnimationFinish() {
    Managers::EventManager()->OnPopupShow(this);
    if (slidingHeader) slidingHeader->Show();
}

void ROOT_Popup::OnAnimationFinish() {
    IsOpen = false;
    Hide();
}

void ROOT_Popup::OnPopupClosed() {
    // If the popup was opened again in the meantime, its animator is still needed.
    if (animator && !IsOpen) animator->SetEnabled(false);
}

void ROOT_Popup::PauseLevel(bool unpause) {
    if (auto* const level = Mechanics::ILevelManager::Now()) level->PauseGame(unpause);
}

}  // namespace Root
