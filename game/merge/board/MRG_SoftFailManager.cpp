/*
 * Listens for things that are produced, removed or laid down, waits until that has been quiet for
 * a moment, and then tests whether the board still offers a way on. If not, the player gets either
 * a question with an offer or a short message followed by the loss of the level. The flag isAsking
 * is set once the board is found stuck and holds back further checks until Init clears it for the
 * next level.
 */
#include "game/merge/board/MRG_SoftFailManager.h"

#include <functional>
#include <utility>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_EnergyManager.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/board/MRG_HintManager.h"
#include "game/merge/board/MRG_LevelSoftFailsSheet.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_MainConfig.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_EnergyOrbNodeData.h"
#include "game/merge/items/MRG_FlyingNodeData.h"
#include "game/merge/items/MRG_ItemDescription.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_GameTextInfo.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Merge {

using Root::Managers;

DESCRIBE(MRG_SoftFailManager) {}
MRG_LOCATED_AS(SoftFailManager, MRG_SoftFailManager)

void MRG_SoftFailManager::Init() {
    isAsking = false;
    // Dropping old connections first lets Init run again for each level without a second set of
    // them. It also stops a check left from the level before.
    UnsubscribeFromEvents();
    MRG_EventManager& events = *MRG_Managers::EventManager();
    for (Signal<MRG_NodeData*>* const event : {&events.ProducePiece, &events.ResetNode, &events.ItemEndMoveOnBoard})
        event->Connect(this, &MRG_SoftFailManager::OnItemAction);
}

void MRG_SoftFailManager::UnsubscribeFromEvents() {
    // Stopped before the early return, so that the check ends even when there is no event manager
    // any more.
    check.Stop();
    const Ref<MRG_EventManager> events = MRG_Managers::EventManager();
    if (!events) return;
    for (Signal<MRG_NodeData*>* const event :
         {&events->ProducePiece, &events->ResetNode, &events->ItemEndMoveOnBoard})
        event->Disconnect(this, &MRG_SoftFailManager::OnItemAction);
}

/// What waits beside the board or flies by is a way on as long as there is room for it. What is just landing asks
/// again when it is there.
bool MRG_SoftFailManager::CheckSoftFail() {
    const MRG_BoardManager& board = *MRG_Managers::BoardManager();
    if (!board.GetNodes(std::mem_fn(&MRG_NodeData::IsOutOfBoard)).empty()) return false;
    // Things to come count only together with room for them. With one thing in the bubble and one
    // empty cell the board is not stuck. If the board is full and nothing can be removed, that
    // thing no longer helps, and the energy orbs and the hints decide.
    const bool isMoreToCome = !board.ItemsInBubble.empty() || MRG_FlyingManager::IsFlyingAvailable();
    const bool hasRoom = board.GetEmptyNodesAmount() > 0 || MRG_ItemDescription::canRemoveItems();
    return !(isMoreToCome && hasRoom) && MRG_Managers::EnergyManager()->EnergyOrbInAction.empty() &&
           MRG_HintManager::GetGroupsToHint().IsEmpty();
}

bool MRG_SoftFailManager::IsAnythingInShop() {
    const MRG_LevelSoftFailsSheet* const offers = MRG_Managers::LevelManager()->LevelSoftFailsSheet();
    // No sheet and a sheet without rows both mean that there is nothing to offer.
    return offers && !offers->Rows.IsEmpty();
}

void MRG_SoftFailManager::OnItemAction() {
    // This test has to come before the Stop. Once the player is being told, the same routine still
    // waits before it fails the level, and a late item event would otherwise cancel it.
    if (isAsking || !MRG_Managers::ConfigManager()->MainConfig->enableSoftFail) return;
    // Each event starts the wait anew: with events at 0, 0.2 and 0.4 seconds the board is tested
    // at about 0.9.
    check.Stop();
    check = Start(CheckSoftFailOnItemAction());
}

/// Not before the board has come to rest: a crate gives one thing after another, and a merge opens chains.
Routine MRG_SoftFailManager::CheckSoftFailOnItemAction() {
    co_await Seconds(0.5F);
    // A level that is already won is never called stuck. Leaving here keeps isAsking false, so the
    // next item event checks again.
    if (!CheckSoftFail() || MRG_Managers::LevelManager()->IsLevelCompleted()) co_return;
    isAsking = true;
    if (IsAnythingInShop()) {
        ShowSoftFailConfirmationPopup();
        co_return;
    }
    SayWhy();
    // Leaves time to read the message before the level ends.
    co_await Seconds(1.5F);
    ShowHardFailConfirmationPopup();
}

/// The question is that of every lost level.
void MRG_SoftFailManager::SayWhy() {
    Root::ROOT_GameTextInfo* words = nullptr;
    // Without the text element nothing is said, but the caller still goes on to fail the level.
    if (!Managers::UIManager()->TryGetUIElement(words)) return;
    words->ShowGameplayTextInfo({.Text = Managers::LangManager()->Item("board_softfail_title")});
}

void MRG_SoftFailManager::ShowSoftFailConfirmationPopup() {
    Root::ROOT_ConfirmationPopup* popup = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(popup)) return;
    const Root::ROOT_LangManager& texts = *Managers::LangManager();
    popup->Open({.title = texts["board_softfail_title"],
                 .message = texts["board_softfail"],
                 .confirmLabel = texts["ui_buy"],
                 .cancelLabel = texts["ui_give_up"],
                 .confirm = [this] { ShowMergeItemsShop(); },
                 .decline = [] { Managers::LevelLauncher()->OnGiveUp(); }});
}

/// There is no such shop yet: what is left is another try.
void MRG_SoftFailManager::ShowMergeItemsShop() {
    ShowHardFailConfirmationPopup();
}

// Opens nothing itself: the level launcher takes over the lost level.
void MRG_SoftFailManager::ShowHardFailConfirmationPopup() {
    Managers::LevelLauncher()->FailLevel();
}

}  // namespace Merge
