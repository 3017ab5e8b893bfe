#pragma once

#include <string>
#include <string_view>

#include "engine/base/Signal.h"
#include "game/ui/level/ROOT_Objective.h"

namespace Merge {

class MRG_EventManager;
class MRG_HudObjective;
class MRG_NodeData;
struct MRG_PiecesSheetData;

/// The place of a goal around the board.
enum class ObjectiveOrderEnum { SIDE_1, SIDE_2, SIDE_3, MAIN };

/// A goal of a merge level: one kind of event, so many times, with one thing, one family of things, or anything.
/// The kinds stand in MRG_Objectives. The main one ends the level, the others light up beside it.
class MRG_Objective : public Root::ROOT_Objective {
    DESCRIBED(MRG_Objective, Root::ROOT_Objective)
public:
    using Event = Signal<MRG_NodeData*> MRG_EventManager::*;

    std::string itemName;  ///< "boat-2", or "boat-" for every step of that family
    ObjectiveOrderEnum objectiveOrderEnum = ObjectiveOrderEnum::SIDE_1;
    Ref<MRG_HudObjective> hudObjective;

    /// Counts from now on.
    void Init() override;
    void ShowOn(MRG_HudObjective* slot);
    void Clear() override;
    void Score() override;
    void Complete(bool success) override;
    /// For the developers' tools: without the celebration.
    void FinishObjective();

    /// "Make: Rowing boat."
    std::string WhatToDo() const override;
    /// The first that it counts; none for a name that no thing has.
    const MRG_PiecesSheetData* Thing() const;
    /// Whether it counts a thing of this name.
    bool Counts(std::string_view boardName) const;

protected:
    explicit MRG_Objective(Event event) : event(event) {}
    void UnsubscribeFromEvents() override;

private:
    const MRG_PiecesSheetData* NamedThing() const;
    void OnEvent(MRG_NodeData* piece);
    void CheckCompleteObjective();
    void ShowAsReached() const;

    Event event;
    bool isTokenFlying = false;  ///< reached, and still being celebrated
};

}  // namespace Merge
