/*
 * Tells walkers which way and how far it is from a graph node to this target, and makes the target
 * pulse when it wants attention. Both answers are looked up through GuideFrom in guides that are
 * fetched from the graph at the first need and then kept. The blinking is a routine without an
 * end: it records sprite colours and rimmed shapes when it starts, and StopBlinking ends it and
 * uses these records to put things back.
 */
#include "game/timeline/walking/ROOT_PathTarget.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/ROOT_MaterialManager.h"
#include "game/core/Report.h"
#include "game/timeline/walking/ROOT_Chair.h"
#include "game/timeline/walking/ROOT_MovementGraph.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timeline/walking/ROOT_PathWalker.h"

namespace Root {
namespace {

constexpr float blinkSpeed = 3;
constexpr float blinkStrength = 0.5F;
constexpr Color rimColor{1, 0.82F, 0.35F, 1};

}  // namespace

DESCRIBE(ROOT_PathTarget) {
    FIELDS(node, workDirection, idleInWorkDirection, seat, defaultAnimation, forceSpriteToBlink,
           forceSpriteRendererToBlink);
}

void ROOT_PathTarget::Started() {
    if (!Guides())
        Report::InspectorError(
            "Guides for path target: {0} are null. "
            "This target is most likely not connected to any graph!",
            object->Name());
}

/// Those of its node's graph, which are worked out when somebody first asks for them.
const GuideTree* ROOT_PathTarget::Guides() const {
    // Kept guides come back at once, also those from SetGuides, even if node has changed since.
    // Without a node, a parent or a graph nothing is stored, so the next call tries again.
    if (_guides || !node || !node->object->Parent()) return _guides.get();
    if (auto* const graph = node->object->Parent()->Get<ROOT_MovementGraph>()) _guides = (*graph)[*node];
    return _guides.get();
}

Direction ROOT_PathTarget::Guide(const ROOT_MovementGraphNode& from) const {
    const Root::Guide* const guide = GuideFrom(from);
    return guide ? guide->dir : Direction::None;
}

float ROOT_PathTarget::GuideDistance(const ROOT_MovementGraphNode& from) const {
    const Root::Guide* const guide = GuideFrom(from);
    // 0 is what a missing guide yields, so the distance alone can't tell whether a way exists.
    return guide ? guide->distance : 0;
}

const Root::Guide* ROOT_PathTarget::GuideFrom(const ROOT_MovementGraphNode& from) const {
    const GuideTree* const guides = Guides();
    const Root::Guide* const guide = guides ? guides->Find(from) : nullptr;
    if (!guides) Report::InspectorError("Guides for path target: {0} are null.", object->Name());
    if (guides && !guide)
        Report::InspectorError("Node: " + from.object->Name() + " not found in the guides: " + guides->NodeNames());
    return guide;
}

void ROOT_PathTarget::Interact(ROOT_PathWalker& walker, std::function<void()>) {
    walker.Idle("");
}

Color ROOT_PathTarget::DebugMaterial() const {
    return ROOT_MaterialManager::BLACK;
}

std::vector<engine::Drawable*> ROOT_PathTarget::MeshRenderersToBlink() const {
    const auto figures = object->GetAll<engine::Figure>();
    return {figures.begin(), figures.end()};
}

std::vector<engine::SpriteRenderer*> ROOT_PathTarget::SpriteRenderersToBlink() const {
    if (!forceSpriteToBlink) return object->GetAllBelow<engine::SpriteRenderer>();
    return {forceSpriteRendererToBlink.begin(), forceSpriteRendererToBlink.end()};
}

std::vector<engine::Drawable*> ROOT_PathTarget::ShapesToRim() const {
    std::vector<engine::Drawable*> shapes = MeshRenderersToBlink();
    // forceSpriteToBlink isn't asked here, so sprites outside the forced list can get a rim
    // although they don't pulse.
    std::ranges::copy(object->GetAllBelow<engine::SpriteRenderer>(engine::Seek::All), std::back_inserter(shapes));
    return shapes;
}

void ROOT_PathTarget::StartBlinking() {
    // A second routine would record colours that are already darkened, and StopBlinking would then
    // restore those.
    if (std::exchange(blink, true)) return;
    Start(Blink(), blinking);
}

void ROOT_PathTarget::StopBlinking() {
    if (!std::exchange(blink, false)) return;
    // The routine ends first, or it could darken the sprites again after they are restored.
    blinking.Stop();
    for (const auto& [sprite, before] : colorsBefore)
        if (sprite) sprite->color = before;
    for (engine::Drawable* const mesh : MeshRenderersToBlink()) mesh->fill.a = 0;
    for (const Ref<engine::Drawable>& shape : rimmed)
        if (shape) shape->rim.a = 0;
}

/// Darkens and fills them softly, there and back.
Routine ROOT_PathTarget::Blink() {
    colorsBefore.clear();
    for (engine::SpriteRenderer* const sprite : SpriteRenderersToBlink())
        if (sprite) colorsBefore.emplace_back(sprite, sprite->color);
    const auto shapes = ShapesToRim();
    rimmed.assign(shapes.begin(), shapes.end());
    for (const Ref<engine::Drawable>& shape : rimmed) shape->rim = rimColor;
    const auto drawn = MeshRenderersToBlink();
    // Held as Refs, since a mesh may go while the routine waits for a frame; hence the check
    // before each use.
    const std::vector<Ref<engine::Drawable>> meshes(drawn.begin(), drawn.end());
    for (float time = 0;; time += engine::Time::Delta() * blinkSpeed) {
        // A triangle wave between 0 and 1: time 0 gives 0, 1 gives 1, 1.5 gives 0.5 and 2 gives 0
        // again. At blinkSpeed 3 one round takes two thirds of a second.
        const float phase = 1 - std::abs(std::fmod(time, 2.0F) - 1);
        // Eases the turning points. Phase 0.5 gives 0.25 * 2 * 0.5 = 0.25, so sprites are at 0.75
        // grey; phase 1 gives the full 0.5.
        const float strength = phase * phase * (3 - 2 * phase) * blinkStrength;
        for (const auto& [sprite, before] : colorsBefore)
            if (sprite) sprite->color = {1 - strength, 1 - strength, 1 - strength, sprite->color.a};
        for (const Ref<engine::Drawable>& mesh : meshes)
            if (mesh) mesh->fill.a = strength;
        co_await NextFrame();
    }
}

}  // namespace Root
