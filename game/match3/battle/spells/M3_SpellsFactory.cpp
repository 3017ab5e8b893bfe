/*
 * Turns the name of a spell's kind from the tables into its enum value and a new action of the
 * matching class. The name is parsed first, then looked up in a fixed map of makers, and the
 * caller gets both the kind and the action. The action still needs its Init before use.
 */
#include "game/match3/battle/spells/M3_SpellsFactory.h"

#include <map>

#include "game/core/FUNCTIONS.h"
#include "game/core/Report.h"
#include "game/match3/battle/spells/BoardSpells.h"
#include "game/match3/battle/spells/LastingSpells.h"
#include "game/match3/battle/spells/M3_MirrorSpellAction.h"
#include "game/match3/battle/spells/ManaSpells.h"
#include "game/match3/battle/spells/MeterSpells.h"

namespace Match3 {

namespace {

// Gives each class a maker of the same signature, so that a plain function pointer fits in the
// map. Every call makes a new object, as an action holds the arguments of one spell.
template <class TAction>
std::unique_ptr<M3_SpellAction> Make() {
    return std::make_unique<TAction>();
}

using Type = M3_SpellTypeEnum;
// A new kind needs its line here besides its enum value. SWAP_TOKENS, SHUFFLE and the three
// SWAP_TOKENS_ON_ kinds have none, so they yield no action.
const std::map<Type, std::unique_ptr<M3_SpellAction> (*)()> actions{
    {Type::HEAL, Make<M3_HealSpellAction>},
    {Type::DAMAGE, Make<M3_DamageSpellAction>},
    {Type::DESTROY_TOKENS, Make<M3_DestroyTokenSpellAction>},
    {Type::FREEZE, Make<M3_FreezeSpellAction>},
    {Type::DESTROY_MANA, Make<M3_DestroyManaSpellAction>},
    {Type::INCREASE_MANA, Make<M3_IncreaseManaSpellAction>},
    {Type::MIRROR, Make<M3_MirrorSpellAction>},
    {Type::REPLACE_HP, Make<M3_ReplaceHPSpellAction>},
    {Type::DEFENSE, Make<M3_DefenseSpellAction>},
    {Type::SWITCH_TOKENS_TYPE, Make<M3_SwitchTokenType>},
    {Type::BURN_DAMAGE, Make<M3_BurnDamageSpellAction>},
    {Type::FROST_DAMAGE, Make<M3_FrostDamageSpellAction>},
    {Type::INCREASE_DAMAGE, Make<M3_IncreaseDamageSpellAction>},
    {Type::REPLACE_MANA, Make<M3_ReplaceManaSpellAction>},
    {Type::RESET_BOARD, Make<M3_ResetBoardSpellAction>},
    {Type::DISPERSE, Make<M3_DisperseSpellAction>},
    {Type::MORE_TILES, Make<M3_MoreTilesSpellAction>},
    {Type::CHANGE_RESISTANCE, Make<M3_ChangeResistanceSpellAction>},
    {Type::SWITCH_ONE_TILE, Make<M3_SwitchOneTileSpellAction>},
    {Type::REFLECT_DAMAGE, Make<M3_ReflectDamageSpellAction>}};

}  // namespace

M3_SpellTypeEnum M3_SpellsFactory::GetSpellTypeEnum(const std::string& type) {
    Type found = Type::NONE;
    if (!Root::FUNCTIONS::TryParseStringToEnum(type, found))
        Root::Report::Error("Error on parsing enum spell type: Spell type not found! Type:{0}", type);
    return found;
}

// The kind is set even when no action comes back: SHUFFLE gives its own value and a null pointer,
// so callers must test the pointer.
std::unique_ptr<M3_SpellAction> M3_SpellsFactory::CreateSpellAction(const std::string& id, Type& spellType) {
    spellType = GetSpellTypeEnum(id);
    const auto make = actions.find(spellType);
    return make == actions.end() ? nullptr : make->second();
}

}  // namespace Match3
