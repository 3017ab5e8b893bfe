/*
 * Carries out the spells that change the board or what falls onto it, by asking the managers
 * behind M3_Managers. InitTags turns the words of the sheet into piece kinds, which later casts
 * read from the fields. Spells on a chosen piece share one path: InvokeMainAction gets a piece
 * from the player or from AISelectNode and hands it to InvokeSpellWithPieceSelected, and mana is
 * spent only if that returns true.
 */
#include "game/match3/battle/spells/BoardSpells.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/core/Report.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/BoardPiecesConfig.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

namespace {

/// By the settings: somebody who looks into his bag may not have seen a board yet.
bool IsKindOfPiece(const std::string& sheetId, PieceTypeId& type) {
    const auto& kinds = M3_MainConfig::Current()->boardPiecesConfig->piecesConfigs;
    // The name has to match sheetId letter for letter, empty entries are passed over, and the
    // first match wins. On a miss, type stays as it was: the field of M3_SwitchTokenType then
    // remains unset, and that spell does nothing.
    const auto kind = std::ranges::find_if(kinds, [&](const auto& one) { return one && one->sheetId == sheetId; });
    if (kind == kinds.end()) return false;
    type = (*kind)->TypeId;
    return true;
}

}  // namespace

// The whole board

bool M3_DestroyTokenSpellAction::TryAct(M3_Character&) {
    M3_Managers::GameplayCore()->DestroyAllPieceType();
    return true;
}

M3_SpellAction::Priority M3_DestroyTokenSpellAction::GetSpellPriority(M3_Character&) {
    Root::Report::CodeWarning("Spell priority for AI is not implemented");
    return {};
}

bool M3_ResetBoardSpellAction::TryAct(M3_Character&) {
    // The board may refuse, and its answer goes back as the result of the spell.
    return M3_Managers::BoardManager()->Sequences().TryResetBoard();
}

// What falls

void M3_MoreTilesSpellAction::InitTags(const Words& tags) {
    if (tags.size() < 2)
        SheetError(
            "No nodeType is selected in #tags for MoreTiles ability. Format is '<increase amount> <nodeType>...', "
            "for example: '2 starMana 3 Skull'");
    // Words are taken in pairs, so '2 starMana 3 Skull' is read at i = 0 and i = 2, and an odd
    // word at the end is left out. When a kind comes twice, its first amount stays.
    for (std::size_t i = 0; i + 1 < tags.size(); i += 2) {
        int amount = 0;
        PieceTypeId type;
        if (!TryRead(tags[i], amount) || !IsKindOfPiece(tags[i + 1], type))
            SheetError(
                "Was not able to parse node type and amount from #tags value for MoreTiles ability. Error in: " +
                tags[i] + " " + tags[i + 1] +
                " Format is '<increase amount> <nodeType>', for example '2 starMana'");
        else if (!amounts.Contains(type))
            amounts[type] = amount;
    }
}

bool M3_MoreTilesSpellAction::TryAct(M3_Character&) {
    // An amount is a number of calls: '2 starMana' makes two for that kind, and zero or less makes
    // none. A passive spell comes through here too, by way of InitPassiveEffect.
    for (const auto& [type, amount] : amounts)
        for (int i = 0; i < amount; ++i) M3_Managers::BoardManager()->Bag().IncreaseTypeProbability(type);
    return true;
}

// A chosen piece

void M3_SpellActionWithNodeSelection::InvokeMainAction(M3_Character& caster, const SpendMana& callbackToSpendMana) {
    // For a player this runs later, once a piece has been chosen, so it holds its own copy of the
    // callback. If the spell changes nothing the callback is not called, and the mana stays.
    const auto invokeSpell = [self = Ref(this), callbackToSpendMana](const Piece& piece) {
        if (self->InvokeSpellWithPieceSelected(piece) && callbackToSpendMana) callbackToSpendMana();
    };
    if (!caster.IsAIcontrolled()) return M3_Managers::GameplayCore()->SwitchIntoNodeSelectionMode(invokeSpell);
    // With no piece to choose, nothing is cast and no mana is spent.
    if (const Piece* const piece = AISelectNode()) invokeSpell(*piece);
}

void M3_SwitchOneTileSpellAction::InitTags(const Words& tags) {
    if (tags.empty()) SheetError("There are no NodeType's selected in #tags column for SwitchOneTile ability");
    // A kind named twice is kept once, so it takes only one place in the draw.
    for (const std::string& tag : tags) {
        PieceTypeId type;
        if (!IsKindOfPiece(engine::text::Lower(tag), type))
            SheetError("Was not able to parse NodeType from " + tag + ", for SwitchOneTile ability");
        else if (std::ranges::find(types, type) == types.end())
            types.push_back(type);
    }
}

bool M3_SwitchOneTileSpellAction::InvokeSpellWithPieceSelected(const Piece& piece) {
    if (types.empty())
        SheetError(
            "List of node type's to swap to is empty for SwitchOneTile ability. Please check that #tags column is "
            "set properly for that ability");
    // The piece's own kind is struck from a copy of the list, so the draw can't leave the piece as
    // it is: with two kinds listed, a piece of the first becomes the second. If nothing remains,
    // the cast counts as not done and costs nothing.
    std::vector<PieceTypeId> others = types;
    std::erase(others, piece.TypeId);
    if (others.empty()) return false;
    M3_BoardManager& board = *M3_Managers::BoardManager();
    board.Spawning().ForceChangeValueAtPoint(piece.Index(), board.Chance().Pick(others));
    return true;
}

Piece* M3_SwitchOneTileSpellAction::AISelectNode() const {
    M3_BoardManager& board = *M3_Managers::BoardManager();
    // Pieces of a listed kind are left out, so for the chosen piece the whole list remains in the
    // draw. On a board that holds only listed kinds the result is null.
    const auto pieces = board.GetPiecesOfType(
        [this](const Piece& piece) { return std::ranges::find(types, piece.TypeId) == types.end(); });
    return pieces.empty() ? nullptr : board.Chance().Pick(pieces);
}

void M3_SwitchTokenType::InitTags(const Words& tags) {
    if (tags.empty())
        SheetError("No nodeType is selected in #args for SwitchTokenOnType ability");
    else if (!IsKindOfPiece(tags.front(), type))
        SheetError("Was not able to parse node type from #args value for SwitchTokenOnType ability");
}

bool M3_SwitchTokenType::InvokeSpellWithPieceSelected(const Piece& piece) {
    // Both cases would change nothing: no kind could be read from the tags, or the piece already
    // is of that kind.
    if (!type || piece.TypeId == type) return false;
    M3_BoardManager& board = *M3_Managers::BoardManager();
    // The kind is copied before the loop, because the chosen piece is itself among those that get
    // changed. The list of pieces is made once, before the first change.
    const auto isAlike = [wanted = piece.TypeId](const Piece& one) { return one.TypeId == wanted; };
    for (const Piece* const one : board.GetPiecesOfType(isAlike))
        board.Spawning().ForceChangeValueAtPoint(one->Index(), type);
    return true;
}

/// One of those that there are most of.
Piece* M3_SwitchTokenType::AISelectNode() const {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    PieceTypeId mostFrequent;
    int most = 0;
    for (const PieceTypeId& candidate : M3_Managers::PiecesManager()->UsedPiecesTypes()) {
        const int count = board.NumberOfPiecesOfType(candidate);
        // An equal count is let through, so of kinds with 5, 7 and 7 pieces the last one wins. The
        // kind that the spell makes is left out, as InvokeSpellWithPieceSelected would refuse it.
        if (candidate == type || count < most) continue;
        mostFrequent = candidate;
        most = count;
    }
    // Starts as null, so that a search which sets nothing counts as no choice.
    Piece* piece = nullptr;
    board.TryGetAnyPieceOfType(mostFrequent, piece);
    return piece;
}

}  // namespace Match3
