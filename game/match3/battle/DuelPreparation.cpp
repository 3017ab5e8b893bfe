/*
 * Fills in the two sides of a duel by working out a row id for each, finding that row in the
 * tables and handing it to M3_Character::Init with a Setup of panel, type, actor names, opponent
 * and spells. A game for two takes both rows from the characters table by what the players chose.
 * Otherwise the level's settings name the player's character and the opponent, who comes from the
 * opponents table. The first side that can't be found stops the work, so the caller has to heed
 * the result before it starts the duel.
 */
#include "game/match3/battle/DuelPreparation.h"

#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/match3/battle/M3_CharactersSheet.h"
#include "game/match3/battle/M3_InventoryItemsSheet.h"
#include "game/match3/battle/M3_OpponentsSheet.h"
#include "game/match3/battle/M3_PlayerInventoryManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/core/M3_CONSTANTS.h"
#include "game/match3/core/M3_ConfigSpreadSheet.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/ui/duel/M3_CharactersUI.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/profile/ActorNames.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"

namespace Match3 {

using Root::Managers;

// The loaded tables are dereferenced here, so they have to be there before this is made. The
// sides, panels and tables are held by reference and have to outlive it.
DuelPreparation::DuelPreparation(M3_Character& playerOne, M3_Character& playerTwo, const M3_CharactersUI& panels)
    : playerOne(playerOne), playerTwo(playerTwo), panels(panels), tables(*M3_ConfigSpreadSheet::Loaded()) {}

/// Panels come last: each tells what its spells do to the other side.
bool DuelPreparation::TryPrepare() const {
    // Either way stops at its first failure, which may leave playerOne initialised and playerTwo
    // untouched. The panels are then not given anybody to read.
    const bool areThere = Root::IsGameForTwo() ? TryPreparePlayers() : TryPreparePlayerAndOpponent();
    if (!areThere) return false;
    panels.characterStats->SetCharacterToRead(playerOne);
    panels.opponentStats->SetCharacterToRead(playerTwo);
    return true;
}

namespace {

/// None, after a report, when nobody has this id.
template <class Sheet>
auto Find(const std::shared_ptr<Sheet>& sheet, const std::string& id) {
    // A sheet that isn't there counts the same as a missing row, so callers have just one null to
    // check.
    const auto* const row = sheet ? sheet->Rows.Find(id) : nullptr;
    if (!row) Root::Report::Error("Nobody named \"{0}\" is there for a duel", id);
    return row;
}

// What stands before the first underscore, which serves as the actor's name: "heroine_2" gives
// "heroine". An id without an underscore comes back whole, because substr takes npos as "to the
// end".
std::string FirstPart(const std::string& id) {
    return id.substr(0, id.find('_'));
}

}  // namespace

// A game for two

bool DuelPreparation::TryPreparePlayers() const {
    // Shared by both players; the index picks the player data, while the setup brings what differs
    // by side.
    const auto tryPrepare = [this](int index, M3_Character::Setup setup) {
        const auto* const player = Managers::MultiplayerManager()->AllPlayerData.Find(index);
        const Root::CharactersSheetData* const chosen =
            player ? Managers::PlayerProfile()->GetCharacterSheetData(player->CharacterID) : nullptr;
        // A missing player and an unknown character both end here, so player can be used without a
        // check further down. The report counts from 1: index 0 is "Player 1".
        if (!chosen) return Root::Report::Error("Player {0} has chosen nobody for the duel", index + 1), false;
        const auto levels = LevelsOf(chosen->spineModel);
        setup.playerName = player->PlayerName;
        // PrepareActors looks actors up by name. The extension keeps the second player's actor
        // apart from the first one's when both chose the same character.
        setup.actorNames = {chosen->spineModel + (index == 0 ? "" : Root::CONSTANTS::PLAYER2_ACTOR_EXTENSION)};
        // The last of the sorted levels is taken whatever the experience, and the bare model name
        // serves as the id if there are none. The player's own slots go along, so the spells come
        // from them and not from the profile.
        return TryPreparePlayerControlledCharacter(levels.empty() ? chosen->spineModel : levels.back().first,
                                                   std::move(setup), &player->EquippedSlots);
    };
    return tryPrepare(0, {.statsUI = panels.characterStats, .type = M3_CharacterType::PlayerOne}) &&
           tryPrepare(1,
                      {.statsUI = panels.opponentStats, .type = M3_CharacterType::PlayerTwo, .reflectActor = true});
}

// A player and an opponent

std::string DuelPreparation::Setting(const char* key) {
    // A missing key reads as empty text, the same as a setting left blank.
    const std::string* const value = M3_Managers::LevelManager()->BoardLevelSettings()->Rows.Find(key);
    return value ? *value : "";
}

bool DuelPreparation::TryPreparePlayerAndOpponent() const {
    using Keys = M3_CONSTANTS;
    const std::string character = Root::ActorNames::ReplaceActorName(Setting(Keys::LEVEL_SETTINGS_PLAYER_NAME_KEY));
    const std::string level = Setting(Keys::LEVEL_SETTINGS_PLAYER_LEVEL_KEY);
    // A level in the settings wins: "heroine" and "2" make "heroine_2". Without one the player's
    // experience decides.
    const std::string id = level.empty() ? LevelByExperience(character) : character + "_" + level;
    return TryPreparePlayerControlledCharacter(id,
                                               {.statsUI = panels.characterStats,
                                                .type = M3_CharacterType::PlayerOne,
                                                .playerName = Managers::PlayerProfile()->CurrentName(),
                                                .actorNames = {FirstPart(id)}},
                                               nullptr) &&
           TryPrepareAIControlledCharacter(Setting(Keys::LEVEL_SETTINGS_OPPONENT_NAME_KEY) + "_" +
                                           Setting(Keys::LEVEL_SETTINGS_OPPONENT_LEVEL_KEY));
}

std::string DuelPreparation::LevelByExperience(const std::string& character) const {
    const std::uint32_t experience =
        Managers::ResourcesManager()->GetResourceValueByName(Root::CONSTANTS::EXPERIENCE_RESOURCE_NAME);
    // The list is sorted by experience, so the last entry that passes is the highest. With needs
    // of 0, 100 and 300 and an experience of 150, the second one stays. If none passes, the bare
    // name is returned.
    std::string highest = character;
    for (const auto& [id, needed] : LevelsOf(character))
        if (needed <= experience) highest = id;
    return highest;
}

/// With the experience that each needs; none where the table can't be read.
DuelPreparation::Levels DuelPreparation::LevelsOf(const std::string& character) const {
    return tables.CharactersSheet ? tables.CharactersSheet->GetSortedExperience(character) : Levels();
}

// One side

bool DuelPreparation::TryPreparePlayerControlledCharacter(const std::string& id, M3_Character::Setup setup,
                                                          const EquippedSlots* equippedSlots) const {
    const M3_CharactersSheetData* const row = Find(tables.CharactersSheet, id);
    if (!row) return false;
    // Slots that were handed in count as they are; the profile is asked about the inventory only
    // without them.
    const bool haveItems =
        equippedSlots || Managers::PlayerProfile()->CanUseInventory(Root::MechanicsEnum::MATCH_3);
    // The row's spells are no fallback for empty slots: a player who may pack but has nothing
    // equipped gets no spells from here.
    setup.spells = haveItems ? PrepareSpellsFromEquippedItems(equippedSlots) : PrepareSpells(row->spells);
    const bool isFirst = setup.type == M3_CharacterType::PlayerOne;
    M3_Character& character = isFirst ? playerOne : playerTwo;
    // The other side may not be initialised yet. Its address is enough here, since it is the same
    // object that gets filled in later.
    setup.opponent = isFirst ? &playerTwo : &playerOne;
    character.Init(*row, std::move(setup));
    return true;
}

// The computer's side is always playerTwo, and its row also tells which kind of AI it is and what
// mana it gains per turn.
bool DuelPreparation::TryPrepareAIControlledCharacter(const std::string& id) const {
    const M3_OpponentsSheetData* const row = Find(tables.OpponentsSheet, id);
    if (!row) return false;
    // Used when the row lists no actors of its own. With several listed, PrepareActors splits the
    // health among them.
    const std::vector<std::string> alone{FirstPart(id)};
    playerTwo.Init(*row, {.statsUI = panels.opponentStats,
                          .type = row->aiType,
                          .actorNames = row->aiMultipleActors.empty() ? alone : row->aiMultipleActors,
                          .opponent = &playerOne,
                          .spells = PrepareSpells(row->spells),
                          .aiManaGainPerTurn = row->aiManaGainPerTurn});
    return true;
}

// Spells

M3_Character::Spells DuelPreparation::PrepareSpells(const std::array<std::string, 4>& names) {
    M3_Character::Spells spells;
    // Blank names and unknown spells are left out without a gap, so later spells move up.
    // PrepareActors pairs actors with active spells by position, which makes the order of the
    // names matter.
    for (const std::string& name : names)
        if (const auto spell = name.empty() ? nullptr : M3_Managers::SpellsManager()->GetSpellByID(name))
            spells.push_back(spell);
    return spells;
}

// An item may bring several spells, and they are kept in the order of the items and of the names
// within each.
M3_Character::Spells DuelPreparation::PrepareSpellsFromEquippedItems(const EquippedSlots* equippedSlots) {
    M3_Character::Spells spells;
    for (const auto* const item : M3_Managers::PlayerInventoryManager()->GetEquippedItemsData(equippedSlots)) {
        for (const std::string& name : item->spellsNames) {
            const auto spell = M3_Managers::SpellsManager()->GetSpellByID(name);
            if (!spell) continue;
            // Ties the spell to the item that brought it; spells named by a row get no source
            // here.
            spell->SetSpellSource(item->id);
            spells.push_back(spell);
        }
    }
    return spells;
}

}  // namespace Match3
