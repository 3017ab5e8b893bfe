/*
 * When the view is shown, it hands its object to the main menu as a picture and triggers the
 * scenery's entrance; if no menu is found, it does neither.
 */
#include "game/meta/title/ROOT_MainMenuView.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Search.h"
#include "game/meta/title/ROOT_MainMenu.h"

namespace Root {

DESCRIBE(ROOT_MainMenuView) {
    FIELDS(transitionAnimator);
}

void ROOT_MainMenuView::OnShow() {
    auto* const menu = engine::Find<ROOT_MainMenu>();
    if (!menu) return;
    menu->AddPicture(*object);
    if (transitionAnimator) transitionAnimator->SetTrigger("set_scale");
}

}  // namespace Root
