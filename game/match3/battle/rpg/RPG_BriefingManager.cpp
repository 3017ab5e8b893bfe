/*
 * Fills the briefing before a level with what awaits the player and what the character takes
 * along. PrepareExternalPanel clears the old descriptions and then builds the parts in turn. With
 * one player these are the opponent, the surroundings, the expected loot, the score and the slots;
 * with two they are the surroundings and the slots of each player. Descriptions and score go under
 * one object of the popup's layout, slots under another.
 */
#include "game/match3/battle/rpg/RPG_BriefingManager.h"

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/StringExtension.h"
#include "game/core/genre/IMainManager.h"
#include "game/core/genre/IPlayerInventoryManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/CharacterSlotsSheet.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/match3/battle/rpg/RPG_LevelDescriptionManager.h"
#include "game/match3/battle/rpg/RPG_Managers.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/meta/inventory/ROOT_SlotsObject.h"
#include "game/meta/inventory/ROOT_SlotsPanel.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace RPG {

using Root::IsGameForTwo;
using Root::Managers;

// CreateSlotsPanel uses its copy without asking whether there is one, so the template must be set.
// PrepareExpPanel, in contrast, can do without its prefab.
DESCRIBE(RPG_BriefingManager) {
    NEEDS(slotsPanelTemplate);
}

void RPG_BriefingManager::OpenBriefingForLevel(const std::string& levelId, Root::Difficulty difficulty,
                                               const Action& onPlay, const Action& onBack) {
    Root::ROOT_BriefingPopup* const popup = Popup();
    if (!popup) return;
    // A briefing that is still open is closed first, and the popup is set for one player or two
    // before the base class takes over.
    if (popup->IsOpen) popup->Close(true);
    IsGameForTwo() ? popup->SetBriefingPopupForMultiplayer() : popup->SetBriefingPopupForSingleplayer();
    ROOT_BriefingManager::OpenBriefingForLevel(levelId, difficulty, onPlay, onBack);
}

void RPG_BriefingManager::PrepareExternalPanel(const Root::ROOT_LevelData& data, const std::string& levelId) {
    RPG_Managers::LevelDescriptionManager()->ClearDescriptionInfo();
    if (!IsGameForTwo()) PrepareOpponentsInfo(levelId);
    PrepareEnvironmentInfo(levelId);
    // Asked a second time, so that the surroundings come between the opponent and the loot.
    if (!IsGameForTwo()) {
        PrepareExpectedLootInfo(levelId);
        PrepareExpPanel(data);
    }
    PrepareCharacterSlots();
}

Object* RPG_BriefingManager::LevelDescriptionParent() const {
    // Found by name each time: whoever renames this object in the layout must do so here too.
    return Popup()->mainLayout->FindBelow("LevelDescription");
}

// The fight

void RPG_BriefingManager::PrepareOpponentsInfo(const std::string& levelId) const {
    const auto* const genre = Root::MechanicsConnector::PeekMechanicsModel(GetMechanicTypeByLevelID(levelId));
    // A level whose genre has no model or no main manager is treated like one without an opponent.
    // The text below goes by the level, but the picture by the opponent.
    const std::string opponent = genre && genre->MainManager ? genre->MainManager->GetOpponentByLevel(levelId) : "";
    if (opponent.empty()) return;  // nobody waits there
    RPG_Managers::LevelDescriptionManager()->CreateOpponentsDescription(
        Managers::LangManager()->Item("ui_opponent_" + levelId),
        RPG_LevelDescriptionManager::GetOpponentsSprite(opponent), LevelDescriptionParent());
}

void RPG_BriefingManager::PrepareEnvironmentInfo(const std::string& levelId) const {
    RPG_Managers::LevelDescriptionManager()->CreateEnvironmentDescription(
        Managers::LangManager()->Item("ui_environment_" + levelId),
        RPG_LevelDescriptionManager::GetEnvironmentSprite(levelId), LevelDescriptionParent());
}

void RPG_BriefingManager::PrepareExpectedLootInfo(const std::string& levelId) {
    const Mechanics::IPlayerInventoryManager* const items = Managers::PlayerInventoryManager()->GenreInventory();
    std::string item;
    bool isCompatible = false;
    // Loot is promised only while it is still to be won: the level gives something, the player
    // hasn't got it, and the level isn't completed. Whether it suits the character is only passed
    // on.
    if (items && items->TryGetItemToGainOnLevel(levelId, item, isCompatible) &&
        !Managers::PlayerInventoryManager()->HasItemOfName(item) &&
        !Managers::PlayerProfile()->IsLevelCompleted(levelId))
        RPG_Managers::LevelDescriptionManager()->CreateExpectedLootDescription(item, LevelDescriptionParent(),
                                                                               isCompatible);
    // This is about the level before, so it is asked whatever this level gives.
    PrepareNewItemText(levelId);
}

/// Whoever has just won something hears that it can be packed.
void RPG_BriefingManager::PrepareNewItemText(const std::string& levelId) const {
    const Mechanics::IPlayerInventoryManager* const items = Managers::PlayerInventoryManager()->GenreInventory();
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string before = profile.GetPreviousLevel(levelId, Root::LevelTypeFlags::Story);
    std::string item;
    bool isCompatible = false;
    // The text appears between two victories: the previous story level is won, this one isn't, and
    // that level's item is in the inventory. The check of items has to stand before its use;
    // isCompatible is filled in but plays no part here.
    if (before.empty() || !profile.IsLevelCompleted(before) || profile.IsLevelCompleted(levelId) || !items ||
        !items->TryGetItemToGainOnLevel(before, item, isCompatible) ||
        !Managers::PlayerInventoryManager()->HasItemOfName(item))
        return;
    Object& text = *RPG_Managers::LevelDescriptionManager()->CreateNewItemText(Popup()->object);
    text.SetActive(true);
    engine::ScaleTo(text, 1, 1.5F).Unscaled().Then([&text] { text.Destroy(); });
}

void RPG_BriefingManager::PrepareExpPanel(const Root::ROOT_LevelData& data) {
    Root::ScorePanel* const panel = externalBriefingScorePanelPrefab.Copy(LevelDescriptionParent());
    if (!panel) return;
    CurrentExternalPanels.emplace_back(panel);
    panel->SetLevelScoreText(Root::StringExtension::FromAmount(data.bestScore));
}

// What the character takes along

Root::ROOT_SlotsPanel* RPG_BriefingManager::CreateSlotsPanel() {
    Root::ROOT_SlotsPanel* const panel = slotsPanelTemplate.Copy(Popup()->mainLayout->FindBelow("EquipmentPanel"));
    CurrentExternalPanels.emplace_back(panel);
    return panel;
}

void RPG_BriefingManager::PrepareCharacterSlots() {
    if (IsGameForTwo()) {
        for (const auto& [player, data] : Managers::MultiplayerManager()->AllPlayerData)
            PreparePlayersSlots(player);
        return;
    }
    // For a single player the slots are those of the current character; without any, no panel is
    // made.
    const Root::MechanicsEnum genre = Managers::PlayerInventoryManager()->CurrentlySelectedMechanicsEnum;
    if (const auto* const slots = Managers::PlayerProfile()->GetCurrentCharacterSlotsSheetData(genre))
        CreateSlotsPanel()->Init(slots->GetSlots(), genre);
}

void RPG_BriefingManager::PreparePlayersSlots(int player) {
    Root::ROOT_PlayerInventoryManager& inventory = *Managers::PlayerInventoryManager();
    const auto& data = Managers::MultiplayerManager()->AllPlayerData.At(player);
    const Root::MechanicsEnum genre = inventory.CurrentlySelectedMechanicsEnum;
    const auto* const slots =
        Managers::PlayerProfile()->GetCharacterSlotsSheetDataByCharacterClass(genre, data.CharacterClass);
    if (!slots) return;
    // Selected before the panel is filled for this player. After the loop over the players the
    // last one with slots stays selected.
    inventory.SetCurrentSelectedPlayerIndex(player);
    Root::ROOT_SlotsPanel& panel = *CreateSlotsPanel();
    panel.Init(slots->GetSlots(), genre, player);
    Start(GiveToItsPlayer(panel));
}

/// What there is to select is known in the next frame.
Routine RPG_BriefingManager::GiveToItsPlayer(Ref<Root::ROOT_SlotsPanel> panel) const {
    co_await NextFrame();
    if (!panel) co_return;
    const int player = panel->MultiplayerPlayerIndex;
    // The index is cast straight to the enum, so the enum's values have to match the player
    // indexes.
    for (auto* const selectable : panel->object->GetAllBelow<Root::SelectableObject>())
        selectable->PlayerController = static_cast<Root::PlayerControllerEnum>(player);
    // The player starts on the first slot, so a panel needs at least one.
    Managers::InputManager()->SetSelectableObject(
        player, panel->slotButtons.front()->button->object->Get<Root::SelectableObject>());
}

}  // namespace RPG
