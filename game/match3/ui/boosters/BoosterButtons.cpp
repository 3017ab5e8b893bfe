/*
 * Ties the booster buttons of a level to the player's stock in ROOT_BoostersManager. The stock is
 * read when a button starts or is shown, written back after a use, and followed through its change
 * event. The node buttons share one strike and differ in the cells that NodesToHit returns; the
 * reset button takes its click handling from ResetBoardButton.
 */
#include "game/match3/ui/boosters/BoosterButtons.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/NodeDamageAction.h"
#include "game/match3/core/M3_Managers.h"
#include "game/profile/ROOT_BoostersManager.h"
#include "game/ui/widgets/Button.h"

namespace Match3 {

using Root::ROOT_BoostersManager;

DESCRIBE(BoosterGameplayUsageButton) {
    FIELDS(booster);
}
DESCRIBE(M3_SingleNodeDamageBoosterButton) {}
DESCRIBE(M3_RowDamageBoosterButton) {}
DESCRIBE(M3_ColumnDamageBoosterButton) {}
DESCRIBE(M3_ResetBoardBoosterButton) {
    FIELDS(booster);
}

namespace {

// Without a manager the player counts as having none, and a button with no uses does nothing when
// clicked.
int CountOf(const Ref<Root::BoosterConfig>& booster) {
    return ROOT_BoostersManager::Instance ? ROOT_BoostersManager::Instance->GetBoosterCount(booster) : 0;
}

void Keep(const Ref<Root::BoosterConfig>& booster, int count) {
    if (ROOT_BoostersManager::Instance) ROOT_BoostersManager::Instance->SetBoosterCount(booster, count);
}

/// Others change the count too: the same button in the HUD's other layout, gifts, developers' tools.
template <class TButton>
void FollowCount(TButton& button) {
    // The booster is the key of the subscription, so without one there is nothing to follow: the
    // button is reported by its object's name.
    if (!button.booster)
        Root::Report::InspectorError("Booster not connected at {0}!", button.object->Name());
    else if (ROOT_BoostersManager::Instance)
        ROOT_BoostersManager::Instance->BoosterCountChanged.Subscribe(button.booster, &button, &TButton::SetCount);
}

}  // namespace

// The base comes first: it reads the count through InitCount, so the label is filled before any
// change arrives.
void BoosterGameplayUsageButton::Started() {
    NodeSelectionButton::Started();
    FollowCount(*this);
}

void BoosterGameplayUsageButton::InitCount() {
    SetCount(CountOf(booster));
}

// The base has already taken the use, so usageCount is what remains: with 3 boosters, 2 is written
// here. The stock is written before the strike.
void BoosterGameplayUsageButton::OnNodeSelected(M3_Node& node, int usageCount) {
    Keep(booster, usageCount);
    for (M3_Node* const hit : NodesToHit(node))
        if (hit) hit->CreateDamageAction(DamageInstance(DamageType::Superpower)).Invoke();
}

// Goes from x = 0 to the width less one: on a board 8 wide, a pick at y = 3 gives (0,3) to (7,3).
// Gaps stay in the list as null, and OnNodeSelected skips them.
std::vector<M3_Node*> M3_RowDamageBoosterButton::NodesToHit(M3_Node& picked) const {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    std::vector<M3_Node*> row;
    for (int x = 0; x < board.BoardWidth(); ++x) row.push_back(board.NodeAt({x, picked.Index.y}));
    return row;
}

std::vector<M3_Node*> M3_ColumnDamageBoosterButton::NodesToHit(M3_Node& picked) const {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    std::vector<M3_Node*> column;
    for (int y = 0; y < board.BoardHeight(); ++y) column.push_back(board.NodeAt({picked.Index.x, y}));
    return column;
}

void M3_ResetBoardBoosterButton::Started() {
    ResetBoardButton::Started();
    FollowCount(*this);
}

int M3_ResetBoardBoosterButton::UsesNow() const {
    return CountOf(booster);
}

// Runs after a use or an added one, not from SetCount, so a change that came from the stock isn't
// written back to it.
void M3_ResetBoardBoosterButton::OnCountSet(int count) {
    Keep(booster, count);
}

}  // namespace Match3
