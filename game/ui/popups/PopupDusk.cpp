/*
 * Decides anew at each Update whether the sheet is drawn: only while its popup wants a dim, is no
 * longer among the opened ones, and the shared dim is off.
 */
#include "game/ui/popups/PopupDusk.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

DESCRIBE(PopupDusk) {}

void PopupDusk::Update() {
    const ROOT_UIManager* const ui = Managers::UIManager();
    const ROOT_Popup* const popup = object->GetAbove<ROOT_Popup>();
    engine::Image* const sheet = object->Get<engine::Image>();
    if (!ui || !popup || !sheet) return;
    const Object* const dim = ui->PopupDim();
    const bool isLeaving = popup->showPopupDim && !ui->IsOpened(*popup);
    // If another popup still keeps the dim on, the sheet stays off, and the two don't darken the
    // screen twice.
    sheet->SetEnabled(isLeaving && dim && !dim->IsActive());
}

}  // namespace Root
