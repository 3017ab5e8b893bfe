#pragma once

#include "game/match3/battle/spells/M3_SpellAction.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

class Piece;

// Spells that work on the board. What they set in motion ends the turn, as a move does.

/// All pieces of one kind burst, which chance decides.
class M3_DestroyTokenSpellAction : public M3_SpellAction {
public:
    bool IsChangingBoardState() const override { return true; }
    Priority GetSpellPriority(M3_Character&) override;

protected:
    bool TryAct(M3_Character&) override;
};

class M3_ResetBoardSpellAction : public M3_SpellAction {
public:
    bool IsChangingBoardState() const override { return true; }
    Priority GetSpellPriority(M3_Character&) override { return {30, 0}; }

protected:
    bool TryAct(M3_Character&) override;
};

/// Some kinds of pieces fall more often until the level ends.
class M3_MoreTilesSpellAction : public M3_SpellAction {
public:
    void InitPassiveEffect(M3_Character& castingCharacter) override { TryAct(castingCharacter); }
    Priority GetSpellPriority(M3_Character&) override { return {30, 0}; }

protected:
    void InitTags(const Words& tags) override;
    bool TryAct(M3_Character&) override;

private:
    OrderedMap<PieceTypeId, int> amounts;
};

/// Works on one piece. The player taps it; who plays by himself chooses.
class M3_SpellActionWithNodeSelection : public M3_SpellAction {
public:
    void InvokeMainAction(M3_Character& castingCharacter, const SpendMana& callbackToSpendMana) override;
    bool IsChangingBoardState() const override { return true; }

protected:
    /// False when it changes nothing.
    virtual bool InvokeSpellWithPieceSelected(const Piece& piece) = 0;
    /// None when there is nothing to choose.
    virtual Piece* AISelectNode() const = 0;
};

/// The piece becomes one of another kind.
class M3_SwitchOneTileSpellAction : public M3_SpellActionWithNodeSelection {
public:
    Priority GetSpellPriority(M3_Character&) override { return {10, 0}; }

protected:
    void InitTags(const Words& tags) override;
    bool InvokeSpellWithPieceSelected(const Piece& piece) override;
    Piece* AISelectNode() const override;

private:
    std::vector<PieceTypeId> types;
};

/// All pieces of its kind become another one.
class M3_SwitchTokenType : public M3_SpellActionWithNodeSelection {
public:
    Priority GetSpellPriority(M3_Character&) override { return {30, 0}; }

protected:
    void InitTags(const Words& tags) override;
    bool InvokeSpellWithPieceSelected(const Piece& piece) override;
    Piece* AISelectNode() const override;

private:
    PieceTypeId type;
};

}  // namespace Match3
