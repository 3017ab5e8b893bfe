/*
 * Counts one kind of board event towards a goal and shows the progress in a slot of the HUD. Init
 * connects the objective to its signal; an event scores when the name of its piece fits itemName,
 * and the count itself is kept by the base class. Complete marks the goal as reached at once,
 * while the celebration, and for the main goal the end of the level, waits for the flying token.
 * The slot may change or be absent meanwhile, so the progress is kept here and the slot only
 * mirrors it.
 */
#include "game/merge/goals/MRG_Objective.h"

#include <utility>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_GameplayCore.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_IOManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_NodeData.h"
#include "game/merge/items/MRG_PiecesSheet.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/merge/ui/MRG_HUD.h"
#include "game/merge/ui/MRG_HudObjective.h"
#include "game/merge/ui/MRG_UIManager.h"
#include "game/scenery/VFXManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ObjectiveSet.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Merge {

DESCRIBE(MRG_Objective) {
    FIELDS(itemName, objectiveOrderEnum, hudObjective);
}

void MRG_Objective::Init() {
    ((*MRG_Managers::EventManager()).*event).Connect(this, &MRG_Objective::OnEvent);
}

void MRG_Objective::ShowOn(MRG_HudObjective* slot) {
    hudObjective = slot;
    // Without a slot the goal still counts; the methods that draw check hudObjective first.
    if (!slot) return;
    const MRG_PiecesSheetData* const thing = NamedThing();
    slot->SetObjectiveData(thing ? thing->id : itemName, displayName, goal);
    // FinishObjective can complete a goal without raising its count, so a reached one shows the
    // full number: 3 of 3, even if only 1 was counted.
    slot->SetScore(complete ? goal : count);
    // The picture for merging promises that anything counts.
    const bool isMergeOfOneThing = thing && event == &MRG_EventManager::MergePieces;
    if (objectiveOrderEnum == ObjectiveOrderEnum::MAIN || isMergeOfOneThing)
        MRG_IOManager::GetBoardItemTextureByName(slot->ItemName, slot->SkinableButton()->icon);
    else if (icon)
        slot->SkinableButton()->icon->sprite = icon;
    if (complete) ShowAsReached();
    // This settles the celebration now, which for the main goal ends the level. It also takes the
    // flag, so a late landing of the old token does nothing.
    if (isTokenFlying) CheckCompleteObjective();  // it has stayed behind in the other layout
}

void MRG_Objective::UnsubscribeFromEvents() {
    // The event manager may be gone before the objective, and then there is nothing left to
    // disconnect from.
    if (const Ref<MRG_EventManager> events = MRG_Managers::EventManager())
        ((*events).*event).Disconnect(this, &MRG_Objective::OnEvent);
}

void MRG_Objective::Clear() {
    ROOT_Objective::Clear();
    if (hudObjective) hudObjective->SetScore(0);
}

void MRG_Objective::OnEvent(MRG_NodeData* piece) {
    // Pieces without merge data have no name to compare and are passed over.
    if (piece->MergeObjectData() && Counts(piece->MergeObjectData()->name)) Score();
}

/// A name without a number stands for all that differ by their numbers only.
bool MRG_Objective::Counts(std::string_view boardName) const {
    if (itemName == MRG_CONSTANTS::ANY_MERGE_ITEMS) return true;
    const auto isDigit = [](char character) { return character >= '0' && character <= '9'; };
    // Has to stand before the next check, because back() must not be called on an empty string.
    if (itemName.empty()) return false;
    // "boat-" ends in no digit, so "boat-2" is cut at its first digit to "boat-" and fits.
    // "boat-2" ends in one, so names are compared whole and "boat-3" doesn't fit.
    if (!isDigit(itemName.back())) boardName = boardName.substr(0, boardName.find_first_of("0123456789"));
    return engine::text::EqualIgnoringCase(itemName, boardName);
}

const MRG_PiecesSheetData* MRG_Objective::Thing() const {
    const MRG_ConfigSpreadsheet* const tables = MRG_ConfigSpreadsheet::Now();
    if (!tables || !tables->PiecesSheet) return nullptr;
    const auto& things = tables->PiecesSheet->Rows;
    // Uses the same rule as the counting, so the thing shown is one that would score. For a family
    // it is the first member found.
    const auto found = std::ranges::find_if(things, [this](const auto& row) { return Counts(row.first); });
    return found == things.end() ? nullptr : &found->second;
}

/// None when any will do.
const MRG_PiecesSheetData* MRG_Objective::NamedThing() const {
    return itemName == MRG_CONSTANTS::ANY_MERGE_ITEMS ? nullptr : Thing();
}

std::string MRG_Objective::WhatToDo() const {
    const Root::ROOT_LangManager& texts = *Root::Managers::LangManager();
    const MRG_PiecesSheetData* const thing = NamedThing();
    return thing ? engine::Format(texts["goal_with_thing"], displayName, texts[thing->name]) : displayName + ".";
}

void MRG_Objective::Score() {
    // The signal stays connected after the goal is reached, so later events still arrive and must
    // not raise the count.
    if (complete) return;
    ROOT_Objective::Score();
    if (hudObjective) hudObjective->SetScore(count);
    Root::Report::Log("<color=green>{0}: {1}/{2} {3}</color>", Name(), count, goal,
                      itemName.empty() ? MRG_CONSTANTS::ANY_MERGE_ITEMS : itemName);
}

void MRG_Objective::Complete(bool success) {
    if (!success) return;
    // Comes before the token starts, so that events during its flight no longer score.
    FinishObjective();
    isTokenFlying = true;
    Root::ObjectiveSet* const token = hudObjective ? hudObjective->ObjectiveSet() : nullptr;
    // With no token to wait for, the celebration ends right here. The flag had to be set before,
    // as CheckCompleteObjective returns at once without it.
    if (!token) return CheckCompleteObjective();
    if (objectiveOrderEnum == ObjectiveOrderEnum::MAIN)  // it brings a star, and the others a crown
        token->SkinableImage->sprite = Root::Managers::UIManager()->GetDifficultyStarSprite(
            MRG_Managers::LevelManager()->GameplayCore()->CurrentDifficulty(), false);
    const Root::Image* const target = hudObjective->SkinableButton()->background;
    // The objective can be destroyed while the token is in the air, so the callback holds a Ref
    // and looks at it before the call.
    token->ActivateObjectiveSet(target->object->transform.WorldPosition(), [self = Ref(this)] {
        if (self) self->CheckCompleteObjective();
    });
}

void MRG_Objective::CheckCompleteObjective() {
    // Both the landing token and ShowOn can lead here. The first to come clears the flag, so one
    // completion can't end the level twice.
    if (!std::exchange(isTokenFlying, false)) return;
    ShowAsReached();
    if (hudObjective) Root::VFXManager::DoPulse(hudObjective->object);
    if (objectiveOrderEnum == ObjectiveOrderEnum::MAIN) MRG_Managers::LevelManager()->EndLevel();
}

void MRG_Objective::ShowAsReached() const {
    const Ref<MRG_HUD> hud = MRG_Managers::UIManager()->HUD();
    if (!hud || !hudObjective) return;
    if (objectiveOrderEnum == ObjectiveOrderEnum::MAIN)
        hud->MainObjectiveCrown()->object->SetActive(true);
    else
        hudObjective->SkinableButton()->background->SetEnabled(true);
}

void MRG_Objective::FinishObjective() {
    complete = true;
    if (hudObjective) hudObjective->SetScore(goal);
}

}  // namespace Merge
