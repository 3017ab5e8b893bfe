/*
 * Turns a word of a script row into a spot in the world, and places actors there. TryRead checks
 * that the word is a cell or the name of a path target; the target itself is looked up anew on
 * each use, so switching scenes changes the outcome. A target that is switched on goes before a
 * cell of the same name. Put moves the actor, and Seat sits it down.
 */
#include "game/timeline/events/TimelinePlace.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "game/core/Extensions.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_Chair.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timeline/walking/ROOT_MovementGrid.h"
#include "game/timeline/walking/ROOT_PathTarget.h"
#include "game/timeline/walking/ROOT_PathWalker.h"

namespace Root {
namespace {

ROOT_PathTarget* FindTarget(std::string_view name, engine::Seek seek) {
    if (name.empty()) return nullptr;
    // Names must match exactly, and the first match in the order of FindAll wins.
    for (ROOT_PathTarget* const target : engine::FindAll<ROOT_PathTarget>(seek))
        if (target->object->Name() == name) return target;
    return nullptr;
}

}  // namespace

bool TimelinePlace::TryRead(std::string_view text, const std::string& scene, TimelinePlace& place) {
    place.name = text;
    place.scene = scene;
    // The place is filled in even when this returns false. Text that reads as a cell is accepted
    // without looking for a target.
    return ROOT_TimelineSheet::TryParseLocation(text, place.cell) || FindTarget(text, engine::Seek::All);
}

ROOT_PathTarget* TimelinePlace::Target() const {
    return FindTarget(name, engine::Seek::Active);
}

/// In another scene, a place may have the name of a cell.
ROOT_PathTarget* TimelinePlace::ClosedTarget() const {
    Vector3 ignored;
    return ROOT_TimelineSheet::TryParseLocation(name, ignored) ? nullptr : FindTarget(name, engine::Seek::All);
}

std::string_view TimelinePlace::Trouble() const {
    if (Target()) return "";
    if (ClosedTarget()) return "This place is switched off";
    if (!engine::Find<ROOT_MovementGrid>(engine::Seek::All))
        return "there are no locations! We can't find any grid for given place!";
    const std::size_t seen = engine::FindAll<ROOT_MovementGrid>().size();
    // A named scene is enough, since Grid can find it even when it is switched off. Without one,
    // exactly one grid must be active: two give the message about multiple scenes.
    if (!scene.empty() || seen == 1) return "";
    return seen == 0 ? "there are no active locations! You need to add SCENE events!"
                     : "you have multiple scenes active! Only one scene can be active!";
}

const ROOT_MovementGrid* TimelinePlace::Grid() const {
    const auto grids = engine::FindAll<ROOT_MovementGrid>(scene.empty() ? engine::Seek::Active : engine::Seek::All);
    const auto sceneOf = [](const ROOT_MovementGrid* grid) { return Extensions::GetSceneName(grid->object); };
    const auto named = std::ranges::find(grids, scene, sceneOf);
    if (named != grids.end()) return *named;
    // When no grid belongs to the named scene, or none is named, the first one found serves.
    return grids.empty() ? nullptr : grids.front();
}

Vector3 TimelinePlace::InWorld() const {
    const ROOT_PathTarget* const open = Target();
    const ROOT_PathTarget* const target = open ? open : ClosedTarget();
    // A seat goes before the node, and the node before the target's own object.
    if (target && target->seat) return target->seat->object->transform.WorldPosition();
    if (target) return (target->node ? target->node->object : target->object)->transform.WorldPosition();
    const ROOT_MovementGrid* const grid = Grid();
    // Without any grid the cell's coordinates come back unconverted.
    return grid ? grid->ToWorld(cell) : cell;
}

void TimelinePlace::Put(ROOT_Actor& actor) const {
    constexpr Vector3 besideSomebody{0.75F, 0};
    const ROOT_PathTarget* const target = Target();
    ROOT_MovementGraphNode* const node = target ? target->node.Get() : nullptr;
    // A walker is made only for a place with a node. For others the actor's walker is used if it
    // has one, so a node always comes with a walker, which the test for a taken node below relies
    // on.
    ROOT_PathWalker* const walker = node || actor.object->Get<ROOT_PathWalker>() ? &WalkerOf(actor) : nullptr;
    if (walker) walker->PutOffWay();
    if (auto* const movement = actor.object->Get<ROOT_Movement>()) movement->Stop();
    const bool isTaken = node && node->IsTakenFor(*walker);
    // Somebody put on a taken node at x 2 stands at 2.75.
    actor.object->transform.SetWorldPosition(InWorld() + (isTaken ? besideSomebody : Vector3()));
    // A place without a node passes null, so that the walker does not keep the nodes of where it
    // was.
    if (walker) walker->SetNodes(node, node);
}

void TimelinePlace::Seat(ROOT_Actor& actor) const {
    const ROOT_PathTarget* const target = Target();
    if (target && target->seat) target->seat->Sit(actor);
}

ROOT_PathWalker& TimelinePlace::WalkerOf(ROOT_Actor& actor) {
    // Disabled walkers are passed over, so an actor may get a new one beside them.
    for (ROOT_PathWalker* const walker : actor.object->GetAll<ROOT_PathWalker>())
        if (walker->IsEnabled()) return *walker;
    auto& walker = actor.object->Add<ROOT_PathWalker>();
    walker.Started();  // it sets out at once
    return walker;
}

}  // namespace Root
