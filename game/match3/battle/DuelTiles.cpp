/*
 * Turns what happens to pieces on the board into damage, fire, ice and mana for the duel. The
 * constructor subscribes the handlers to the board's events by piece type, and from then on the
 * events drive everything. Each handler works for the character whose turn it is at that moment
 * and reads its amounts from the balance, with the main config or a constant as the usual value.
 * Damage goes through the buffs of the current side first and then through those of its opponent
 * in TakeDamage. Fire and ice share their code, told apart by an Elemental.
 */
#include "game/match3/battle/DuelTiles.h"

#include "engine/base/OrderedSet.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/M3_TurnCountDown.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/core/M3_CONSTANTS.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/duel/M3_CharacterStatsUI.h"
#include "game/timeline/actors/ROOT_Actor.h"

namespace Match3 {

using Root::Managers;

/// Fire or ice: the names of its balance values, and what there is without them.
struct DuelTiles::Elemental {
    // Goes into the hit's tags beside Damage_Tile, so modifiers meant for either tag take part.
    M3_SourceTag source;
    // Called on the opponent after the hit, with the amount for its meter.
    void (M3_Character::*apply)(int amount);
    const char* damage;
    // Read in place of the one above in a game for two; both fall back on the same usual damage.
    const char* damageForTwo;
    // A pointer to a member, not a value: the number is read from the current config at each
    // strike.
    unsigned M3_MainConfig::*usualDamage;
    const char* meter;
    unsigned M3_MainConfig::*usualMeter;

    // The bonus of a group
    const char* bonusId;
    // Goes to the panel together with the bonus id and the timer.
    const char* description;
    const char* multiplier;
    // The lengths are in turns, and one of zero means no bonus.
    const char* durationOf4;
    const char* durationOf5;
    const char* durationOfOthers;
};

const DuelTiles::Elemental DuelTiles::fire{
    .source = M3_SourceTag::Fire,
    .apply = &M3_Character::ApplyFireEffect,
    .damage = "fireTileDamage",
    .damageForTwo = "fireTileDamageMult",
    .usualDamage = &M3_MainConfig::defaultFireDamage,
    .meter = "fireTileFireAmount",
    .usualMeter = &M3_MainConfig::defaultFireTokenFireMeterAddAmount,
    .bonusId = M3_CONSTANTS::FIRE_TILE_BONUS_ID,
    .description = M3_CONSTANTS::FIRE_TILE_BONUS_DESC_LANG_KEY,
    .multiplier = "fireTileBonusMultiplier",
    .durationOf4 = "fireTileBonusDuration4",
    .durationOf5 = "fireTileBonusDuration5",
    .durationOfOthers = "fireTileBonusDuration7",
};

const DuelTiles::Elemental DuelTiles::ice{
    .source = M3_SourceTag::Ice,
    .apply = &M3_Character::ApplyIceEffect,
    .damage = "iceTileDamage",
    .damageForTwo = "iceTileDamageMult",
    .usualDamage = &M3_MainConfig::defaultIceTokenDamage,
    .meter = "iceTileFreezeAmount",
    .usualMeter = &M3_MainConfig::defaultIceTokenFreezeAmount,
    .bonusId = M3_CONSTANTS::ICE_TILE_BONUS_ID,
    .description = M3_CONSTANTS::ICE_TILE_BONUS_DESC_LANG_KEY,
    .multiplier = "iceTileBonusMultiplier",
    .durationOf4 = "iceTileBonusDuration4",
    .durationOf5 = "iceTileBonusDuration5",
    .durationOfOthers = "iceTileBonusDuration7",
};

DuelTiles::DuelTiles(const M3_CharactersManager& duel) : duel(duel) {
    // Only reports. The subscriptions below are made even when a config is missing.
    const auto report = [&duel](const Ref<PieceConfig>& config, const char* name) {
        if (!config)
            Managers::DebugManager()->NoConfigLogError(
                std::string(name) + " config not connected to " + duel.object->Name() + "!", "");
    };
    report(duel.damagePieceConfig, "Damage");
    report(duel.icePieceConfig, "Ice");
    report(duel.firePieceConfig, "Fire");

    M3_EventManager& events = *M3_Managers::EventManager();
    // OnManaPieceDestroyed goes through all kinds of mana itself, so a piece type may be
    // subscribed just once. If a piece gave two kinds and were subscribed for each, both handlers
    // would give both kinds: four gains instead of two.
    OrderedSet<PieceTypeId> givers;  // one may give several kinds
    for (const Ref<ManaConfig>& mana : M3_Managers::SpellsManager()->ManasConfigs())
        if (mana->gainPiece && givers.Add(mana->gainPiece->TypeId))
            events.PieceDestroyed.Subscribe(mana->gainPiece->TypeId, this, &DuelTiles::OnManaPieceDestroyed);
    // Fire and ice listen twice: each destroyed piece strikes, while the matched group may bring a
    // mana bonus. Damage pieces act through their group alone.
    events.PieceDestroyed.Subscribe(duel.FirePieceTypeId(), this, &DuelTiles::OnFirePieceDestroyed);
    events.PieceDestroyed.Subscribe(duel.IcePieceTypeId(), this, &DuelTiles::OnIcePieceDestroyed);
    events.GroupsMatched.Subscribe(duel.DamagePieceTypeId(), this, &DuelTiles::OnDamageGroupMatched);
    events.GroupsMatched.Subscribe(duel.FirePieceTypeId(), this, &DuelTiles::OnFirePieceGroupMatched);
    events.GroupsMatched.Subscribe(duel.IcePieceTypeId(), this, &DuelTiles::OnIcePieceGroupMatched);
}

// Asked anew at each use, since the turn passes from side to side. What outlives the turn has to
// keep its own reference, as the end of a bonus does.
M3_Character& DuelTiles::Current() const {
    return *duel.CurrentCharacter();
}

// Hits

void DuelTiles::Hurt(float damage, const SourceTags& sources) const {
    // Goes along with the hit signal; the health itself falls at once.
    constexpr float delay = 0.5F;
    Current().Opponent->TakeDamage(Current().ApplyDamageBuffs(damage, sources, false), sources, true, delay);
}

void DuelTiles::OnDamageGroupMatched(MatchedGroup* group) {
    const Root::ROOT_BalanceManager& balance = *Managers::BalanceManager();
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    const int count = group->PiecesCount();
    // This is the damage of one piece, not of the group, because the loop below hurts once per
    // cell.
    float damage =
        balance.GetValueFloat(Root::IsGameForTwo() ? "damageTileDamageAmountMult" : "damageTileDamageAmount",
                              static_cast<float>(M3_MainConfig::Current()->defaultPieceDamage));
    // Groups of 5 and 6 share a multiplier, and from 7 on the last one holds. With 10 per piece
    // and a multiplier of 1.5, a group of 4 hurts four times for 15, so 60 before buffs.
    if (count >= 4)
        damage *= balance.GetValueFloat(count == 4  ? "damageTileMultiplier4"
                                        : count < 7 ? "damageTileMultiplier5"
                                                    : "damageTileMultiplier7",
                                        0);
    // Taken once before the hits: a hit may fell the actor in front, and the remaining pieces
    // still fly to the same one.
    const Root::ROOT_Actor* const target = Current().Opponent->Actor();
    for (const Cell& cell : group->Positions()) {
        PieceTypeId type;
        // A cell without a readable type gives neither score nor damage, though it did count
        // towards the size of the group.
        if (!board.TryGetTypeAtPoint(cell, type)) continue;
        M3_Managers::EventManager()->NodeScoredByCharacter.Raise(&Current(), type);
        Hurt(damage, {M3_SourceTag::Damage_Tile});
        if (target) board.DestroyPieceAnimate(cell, target->object->transform.WorldPosition());
    }
}

// One destroyed piece of fire or ice: it scores, hurts, adds to the opponent's meter and flies to
// the health bar.
void DuelTiles::Strike(const Piece& piece, const Elemental& element) const {
    M3_Managers::EventManager()->NodeScoredByCharacter.Raise(&Current(), piece.TypeId);
    const Root::ROOT_BalanceManager& balance = *Managers::BalanceManager();
    const M3_MainConfig& config = *M3_MainConfig::Current();
    const unsigned damage = balance.GetValueUnsignedInt(
        Root::IsGameForTwo() ? element.damageForTwo : element.damage, config.*element.usualDamage);
    Hurt(static_cast<float>(damage), {M3_SourceTag::Damage_Tile, element.source});
    // The meter comes after the damage, so if that hit begins the end of the level, the effect
    // returns without doing anything. The outer brackets around the member pointer are needed, as
    // a call binds tighter than the pointer does.
    const unsigned amount = balance.GetValueUnsignedInt(element.meter, config.*element.usualMeter);
    (*Current().Opponent.*element.apply)(static_cast<int>(amount));
    M3_Managers::BoardManager()->DestroyPieceAnimate(piece.Index(),
                                                     Current().Opponent->CharacterStatsUI->HealthHandlePosition());
}

// Mana

void DuelTiles::OnManaPieceDestroyed(Piece* piece) {
    M3_Managers::EventManager()->NodeScoredByCharacter.Raise(&Current(), piece->TypeId);
    // There is no stop at the first find, since one piece may give several kinds.
    for (const Ref<ManaConfig>& mana : M3_Managers::SpellsManager()->ManasConfigs())
        if (mana->gainPiece && mana->gainPiece->TypeId == piece->TypeId) GainMana(*piece, mana);
}

void DuelTiles::GainMana(const Piece& piece, const Ref<ManaConfig>& mana) const {
    const unsigned amount = Managers::BalanceManager()->GetValueUnsignedInt(mana->gainMasterValue, 1);
    // The modifiers are not ignored, so a running fire or ice bonus raises this gain.
    Current().IncreaseManaValue(mana, static_cast<float>(amount), false);
    Vector3 place;
    // The piece flies to the panel only where it shows this kind of mana; the mana has been added
    // either way.
    if (Current().CharacterStatsUI->TryGetManaHandlePosition(mana, place))
        M3_Managers::BoardManager()->DestroyPieceAnimate(piece.Index(), place);
}

void DuelTiles::OnFirePieceGroupMatched(MatchedGroup* group) {
    ApplyManaGainBonus(*group, fire, duel.fireManaGain, M3_MainConfig::Current()->firePieceBonus);
}
void DuelTiles::OnIcePieceGroupMatched(MatchedGroup* group) {
    ApplyManaGainBonus(*group, ice, duel.iceManaGain, M3_MainConfig::Current()->icePieceBonus);
}

void DuelTiles::ApplyManaGainBonus(const MatchedGroup& group, const Elemental& element, const Ref<ManaConfig>& mana,
                                   float usualMultiplier) const {
    const Root::ROOT_BalanceManager& balance = *Managers::BalanceManager();
    const int count = group.PiecesCount();
    // Groups of 5 and 6 last equally long. The usual value of 0 means that a balance without these
    // durations gives no bonus.
    const int turns = balance.GetValueInt(count == 4                 ? element.durationOf4
                                          : count == 5 || count == 6 ? element.durationOf5
                                                                     : element.durationOfOthers,
                                          0);
    M3_Character& owner = Current();
    if (turns == 0 || !mana) return;
    // A bonus that still runs gets its timer changed and is not stacked. Going on would start a
    // second timer, while AddManaGainModifier ignores an id it already has; that timer's end would
    // then remove the first bonus.
    if (const M3_Character::Timer running = owner.GetManaGainModifierTimer(element.bonusId))
        return running->ForceChangeTimer(turns, true);
    // Runs turns later, after this method has returned, so it keeps the owner and the id by value.
    // Asking Current() in there could hit the other side.
    const auto end = [owner = Ref(owner), id = element.bonusId] {
        owner->RemoveManaGainModifier(id);
        owner->CharacterStatsUI->RemoveBuffEffectUI(id);
    };
    // Made before the modifier and the panel's mark, because both are given this same timer.
    const M3_Character::Timer timer = M3_Managers::TurnCountDownManager()->AddTurnTimer(owner, turns, end);
    // Read once and kept for as long as the bonus lasts: at 1.5 a gain of 4 becomes 6.
    const float multiplier = balance.GetValueFloat(element.multiplier, usualMultiplier);
    owner.AddManaGainModifier(
        element.bonusId, {mana}, [multiplier](float gain, M3_Character&) { return multiplier * gain; }, timer);
    owner.CharacterStatsUI->CreateBuffEffectUI(element.bonusId, element.description, timer);
}

}  // namespace Match3
