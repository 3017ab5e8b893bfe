/*
 * Fills the popup that is shown after a fight. ShowSummaryPopup lets the base class do its part
 * and then adjusts the labels and starts the animation. PrepareMainRewards replaces the old
 * descriptions with one entry for each additional reward and puts the winner's figure into the
 * popup's viewer slots. It uses summaryPopup without a check, so the popup must exist by then.
 */
#include "game/match3/battle/rpg/RPG_SummaryManager.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/match3/battle/rpg/RPG_LevelDescriptionManager.h"
#include "game/match3/battle/rpg/RPG_Managers.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/profile/ActorNames.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/ui/ROOT_NotificationHandler.h"
#include "game/ui/widgets/AnimationViewerSlot.h"

namespace RPG {

using Root::Managers;

DESCRIBE(RPG_SummaryManager) {}

void RPG_SummaryManager::ShowSummaryPopup(const Root::LevelRewardData& rewards) {
    ROOT_SummaryManager::ShowSummaryPopup(rewards);
    // The base class may leave no popup, and then there is nothing to adjust.
    if (!summaryPopup) return;
    summaryPopup->ToggleBonusRewards(!Root::IsGameForTwo());  // who find nothing
    summaryPopup->TogglePremiumCurrencyLabel(false);
    summaryPopup->AnimateLevelComplete();
}

void RPG_SummaryManager::PrepareMainRewards(const Root::LevelRewardData& rewards) {
    // The briefing's descriptions are in the same list. Clearing must come before the new entries
    // are made, or it would remove them as well.
    RPG_Managers::LevelDescriptionManager()->ClearDescriptionInfo();
    PrepareGainedItemInfo(rewards);
    ShowWinner(rewards.PlayerNumber);
}

namespace {

/// As they stand beside the board.
std::vector<std::string> WornBy(int player, const Root::CharactersSheetData& chosen) {
    // Player 0 is the first; any other number counts as the second. The placeholder is turned into
    // the actor's real name before the scene is searched.
    const char* const name = player == 0 ? "[PLAYER]" : "[PLAYER2]";
    const Object* const duellist = engine::FindObject(Root::ActorNames::ReplaceActorName(name));
    const auto* const actor = duellist ? duellist->Get<Root::ROOT_Actor>() : nullptr;
    // Without an actor in the scene, the items listed for the character in the sheet take the
    // place of those worn.
    return actor ? actor->WornAttachments() : chosen.toggleItems;
}

}  // namespace

void RPG_SummaryManager::ShowWinner(int player) const {
    const Root::CharactersSheetData* const winner = Root::ActorNames::CharacterOf(player);
    const Template<Root::ROOT_Actor> actor(winner ? "Actors/" + winner->spineModel : "");
    // With no winner the path is empty and has to yield no template: the lines below use the
    // winner without a check of their own.
    if (!actor) return;
    const Root::ROOT_Actor::Skeleton figure = actor->GetSkeletonDataAsset(Root::ROOT_Actor::SkeletonType::S);
    const Object& popup = *summaryPopup->object;
    for (const auto* const place : popup.GetAllBelow<Root::AnimationViewerSlot>(engine::Seek::All)) {
        place->SetAnimation(figure, winner->animationStart);
        // The items are toggled on the figure that was set just before, so the animation has to
        // come first.
        for (const std::string& item : WornBy(player, *winner)) place->ToggleAtachment(item);
    }
}

/// Each can be looked at, and says so until it was.
void RPG_SummaryManager::PrepareGainedItemInfo(const Root::LevelRewardData& rewards) const {
    const Ref<Root::ROOT_PlayerInventoryManager> inventory = Managers::PlayerInventoryManager();
    for (const auto& [group, items] : rewards.AdditionalRewards)
        for (const Root::LevelRewardEntity& item : items) {
            RPG_LevelDescriptionInfo& entry = RPG_Managers::LevelDescriptionManager()->CreateGainedLootDescription(
                item.ID, summaryPopup->bonusRewardsParent, inventory->IsItemCompatible(item.ID));
            // Without a button the item can't be opened, so a badge would never be put out; such
            // an entry gets none.
            if (!entry.button) continue;
            const Ref badge = entry.object->GetBelow<Root::ROOT_NotificationHandler>(engine::Seek::All);
            if (badge) badge->StartNotification();
            // The id is copied because the rewards are only borrowed for this call, while the
            // click comes later. The connection is tied to the entry, whose button it serves.
            entry.button->clicked.Connect(&entry, [inventory, badge, id = item.ID] {
                inventory->OpenItemDescriptionPanel(id, false);
                if (badge) badge->StopNotification();
            });
        }
}

}  // namespace RPG
