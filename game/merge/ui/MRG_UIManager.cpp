/*
 * Starts the merge screens in order: the base manager, the diary popup if there is one, and then
 * the menu.
 */
#include "game/merge/ui/MRG_UIManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/ui/MRG_DiaryPopup.h"
#include "game/ui/ROOT_UIManager.h"

namespace Merge {

DESCRIBE(MRG_UIManager) {}
MRG_LOCATED_AS(UIManager, MRG_UIManager)

Routine MRG_UIManager::Init() {
    co_await BaseUIManager::Init();
    const auto isInterfaceThere = [] { return Root::Managers::UIManager()->Initialized; };
    // The popup is looked up in the shared interface, so that has to be initialized first.
    if (!isInterfaceThere()) co_await Until(isInterfaceThere);
    MRG_DiaryPopup* popup = nullptr;
    if (Root::Managers::UIManager()->TryGetUIElement(popup)) popup->Init();
    diaryPopup = popup;
    InGameMenu()->InitStartUI();
}

}  // namespace Merge
