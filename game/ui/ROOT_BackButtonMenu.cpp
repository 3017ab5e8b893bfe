/*
 * Leads clicks on the back button to OnBackButtonClick, one at a time until BackActionFinished.
 */
#include "game/ui/ROOT_BackButtonMenu.h"

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"

namespace Root {

DESCRIBE(ROOT_BackButtonMenu) {
    FIELDS(backButton);
}

void ROOT_BackButtonMenu::Init() {
    Menu::Init();
    if (!backButton) return;
    // Init runs at each opening; without this, connections would pile up.
    backButton->clicked.Disconnect(this, &ROOT_BackButtonMenu::OnClick);
    backButton->clicked.Connect(this, &ROOT_BackButtonMenu::OnClick);
}

void ROOT_BackButtonMenu::OnClick() {
    if (!std::exchange(duringBackAction, true)) OnBackButtonClick();
}

}  // namespace Root
