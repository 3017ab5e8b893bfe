/*
 * Gives the general tutorial system what it needs to know of the match-3 board. Trigger names are
 * looked up in a table of functions that attach a trigger to a match-3 event, often with a test
 * that decides whether it fires. Conditions and special tutorials are found by name too. The
 * remaining methods serve a guided swap: they find the thing on a cell, mark it as managed, and
 * then accept the player's drop or carry out the swap themselves.
 */
#include "game/match3/lessons/M3_TutorialManager.h"

#include <algorithm>
#include <map>

#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "game/core/FUNCTIONS.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_PlayerController.h"
#include "game/match3/pieces/Piece.h"
#include "game/mechanics/board/BoardTutorialMoveItemOnBoard.h"

namespace Match3 {

M3_LOCATED_AS(TutorialManager, M3_TutorialManager)
DESCRIBE(M3_TutorialManager) {}

namespace {

using Trigger = Root::ROOT_TutorialTriggerEvent;

/// What a row doesn't name may be anything.
bool Fits(const Trigger& trigger, std::string_view key, std::string_view value) {
    // A missing key fits anything, a present one must be equal: a row that names only a spell
    // fires for whichever character has the mana.
    const std::string* const wanted = trigger.Data().TriggerEventParams.Find(key);
    return !wanted || *wanted == value;
}

/// The player's turn begins, and there is something that a swap sets off.
void OnDestroyerNodeAppeared(Trigger& trigger) {
    trigger.Hear(M3_Managers::EventManager()->TurnStarted, [&trigger](const M3_Character* character) {
        const auto& objects = trigger.Data().ObjectsToSpotlight;
        // Static pieces are left out, since the player couldn't swap them.
        const auto isDestroyer = [](const Piece& piece) { return !piece.IsStatic() && piece.DestroyOnSwap(); };
        const auto found = M3_Managers::BoardManager()->GetPiecesOfType(isDestroyer);
        // Returning false leaves the trigger unfired. The checks for empty lists also guard the
        // two calls of front below.
        if (character->IsAIcontrolled() || found.empty() || objects.empty()) return false;
        // The first destroyer found stands for the first object that the tutorial wants to
        // spotlight.
        if (trigger.WantsObject()) trigger.Assign(objects.front().ObjectToSelect, *found.front()->object);
        return true;
    });
}

const std::map<std::string_view, Trigger::Listen> triggers{
    {"SpellEffectEnded", [](Trigger& trigger) { trigger.Hear(M3_Managers::EventManager()->SpellEffectEnded); }},
    {"EnoughManaForSpell",
     [](Trigger& trigger) {
         trigger.Hear(M3_Managers::EventManager()->EnoughManaForSpell,
                      [&trigger](const std::string& spell, const std::string& character) {
                          // Once the end of the level has begun, mana no longer sets off a
                          // tutorial.
                          return !M3_LevelFinishManager::HasEndBegun() && Fits(trigger, "spellId", spell) &&
                                 Fits(trigger, "character", character);
                      });
     }},
    {"DestroyerNodeAppeared", OnDestroyerNodeAppeared},
    {"TurnEnded", [](Trigger& trigger) {
         trigger.Hear(M3_Managers::EventManager()->TurnEnded, [&trigger](const M3_Character* character) {
             // The row holds the character type by name, so the enum is turned into its name
             // before comparing.
             return Fits(trigger, "character", engine::NameOf(character->Type));
         });
     }}};

}  // namespace

Trigger::Listen M3_TutorialManager::TutorialTrigger(std::string_view name) const {
    const auto found = triggers.find(name);
    // An unknown name gives null, so the caller can tell that there is no such trigger here.
    return found == triggers.end() ? nullptr : found->second;
}

std::shared_ptr<Root::ROOT_Tutorial> M3_TutorialManager::GetTutorialInstanceByID(std::string_view kind) {
    return kind == "tut_MoveItemOnBoard" ? std::make_shared<Mechanics::BoardTutorialMoveItemOnBoard>(*this)
                                         : nullptr;
}

namespace {

/// The player can cast it now.
bool IsManaEnoughFor(const std::string& spellId) {
    const M3_Character* const player = M3_Managers::CharactersManager()->Player();
    // The player must own the spell and be able to cast it right now; without a player the answer
    // is no.
    return player && std::ranges::any_of(player->SpellsForThisCharacter, [&spellId](const auto& spell) {
               return spell->ID == spellId && spell->CanBeCasted();
           });
}

}  // namespace

Root::TutorialCondition::Test M3_TutorialManager::TutorialConditionTest(std::string_view word) const {
    // The word need only contain the name, so anything written before or after it is accepted. The
    // spell itself is passed to the test later.
    return word.find("enoughManaSpell") == std::string_view::npos ? nullptr : IsManaEnoughFor;
}

bool M3_TutorialManager::CanPlayerAct() const {
    // Both have to hold: input may be open while pieces still move, and the board may rest while
    // input is blocked.
    return !M3_Managers::GameplayCore()->BlockPlayerGameplayInput() &&
           !M3_Managers::PieceMovementManager()->IsBoardMoving;
}

// Swaps

Object* M3_TutorialManager::ThingAt(const Cell& cell) const {
    const M3_Node* const node = M3_Managers::BoardManager()->NodeAt(cell);
    Piece* piece = nullptr;
    // Null for a cell outside the board as well as for one without a piece.
    return node && node->TryGetPiece(piece) ? piece->object : nullptr;
}

Mechanics::ClickableNode* M3_TutorialManager::PartnerAt(const Cell& cell) const {
    Object* const thing = ThingAt(cell);
    // Goes by way of the object to its Piece, which is the clickable thing that the tutorial
    // handles.
    return thing ? thing->Get<Piece>() : nullptr;
}

void M3_TutorialManager::SetManaged(Mechanics::ClickableNode& thing, bool isManaged) {
    // The mark tells the piece that the tutorial, and not its usual handling, looks after its
    // moves.
    thing.IsMoveManagedByTutorial = isManaged;
}

/// Who only taps it means the same: nobody has said yet how things are moved.
bool M3_TutorialManager::TryDrop(Mechanics::ClickableNode& thing, const Cell& target) {
    M3_PieceMovementManager& movements = *M3_Managers::PieceMovementManager();
    // Copied before the selection is reset or released, as the comparisons below depend on where
    // the player was aiming.
    const Cell goal = movements.SwapTargetIndex();
    // No aim at all, or an aim at the piece's own cell, counts as a tap.
    const bool isTap = goal == Cell{-1, -1} || goal == thing.Index();
    // A tap is accepted whatever comes of the swap in Carry.
    if (isTap) return Carry(thing, target), true;
    // The piece must be the selected one, its swap must be possible and the aim must be the wanted
    // cell. With a target of (3, 4), a drag to (2, 4) is refused.
    const bool isRight = movements.CurrentSelectedPiece() == &thing && movements.TrySwap() && goal == target;
    // A right drop ends like an ordinary release of the pointer; a wrong one drops the selection,
    // so the player can try again.
    isRight ? thing.OnPointerUp() : movements.ForceResetSelectedPiece();
    return isRight;
}

void M3_TutorialManager::Carry(Mechanics::ClickableNode& thing, const Cell& target) {
    M3_PieceMovementManager& movements = *M3_Managers::PieceMovementManager();
    // Clears what the player had selected first, as the swap below goes by cells and not by the
    // selection.
    movements.ForceResetSelectedPiece();
    // The follow-up to a flip is started only if the swap was accepted; a refused one leaves
    // nothing to follow.
    if (movements.TryToSwapPieces(thing.Index(), target))
        Root::FUNCTIONS::StartCoroutine(M3_PlayerController::OnFlipEnd({}, target));
}

}  // namespace Match3
