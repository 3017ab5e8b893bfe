/*
 * Goes through the sheet of inventory items, tags by id each one that doesn't suit the present
 * character's class, and then saves the profile. Without a present character or a loaded sheet it
 * returns before anything is tagged or saved.
 */
#include "game/match3/battle/rpg/RPG_DebugManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/match3/battle/M3_InventoryItemsSheet.h"
#include "game/match3/core/M3_ConfigSpreadSheet.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"

namespace RPG {

using Root::Managers;

DESCRIBE(RPG_DebugManager) {}

void RPG_DebugManager::SetItemsCompatibilityForCurrCharacter() {
    const Root::CharactersSheetData* character = nullptr;
    const auto* const tables = Match3::M3_ConfigSpreadSheet::Loaded();
    // The order counts: the tables must be known to be there before their sheet is asked for.
    if (!Managers::PlayerProfile()->TryGetCurrentCharacterSheetData(character) || !tables ||
        !tables->InventoryItemsSheet)
        return;
    for (const auto& [id, item] : tables->InventoryItemsSheet->Rows)
        if (!item.Suits(character->characterClass))
            Managers::ResourcesManager()->AddTagToResource(Root::ROOT_PlayerInventoryManager::INCOMPATIBLE_ITEM_TAG,
                                                           id);
    Managers::PlayerProfile()->Save();
}

}  // namespace RPG
