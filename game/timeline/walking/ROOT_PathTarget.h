#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/walking/Direction.h"

namespace engine {
class Drawable;
class SpriteRenderer;
}  // namespace engine

namespace Root {

class GuideTree;
class ROOT_Chair;
class ROOT_MovementGraphNode;
class ROOT_PathWalker;
struct Guide;

/// A place that people are sent to by its name: it stands on a node of a graph, and knows the ways there.
class ROOT_PathTarget : public Component {
    DESCRIBED(ROOT_PathTarget, Component)
public:
    Ref<ROOT_MovementGraphNode> node;
    Direction workDirection = Direction::S;  ///< where people look who work here
    bool idleInWorkDirection = false;        ///< also while they rest
    Ref<ROOT_Chair> seat;                    ///< those whom a script sends here sit down
    std::string defaultAnimation = "walk";
    bool forceSpriteToBlink = false;  ///< only these blink
    std::vector<Ref<engine::SpriteRenderer>> forceSpriteRendererToBlink;

    /// The way from a node. None on the target's own node, and, with an error, where no way leads here.
    Direction Guide(const ROOT_MovementGraphNode& from) const;
    float GuideDistance(const ROOT_MovementGraphNode& from) const;
    /// Those to its node; others once it stands on another one.
    void SetGuides(std::shared_ptr<const GuideTree> guides) { _guides = std::move(guides); }

    /// Asks for the player's attention, until it is stopped.
    void StartBlinking();
    void StopBlinking();

    /// Somebody has come to do something here; genres say what.
    virtual void Interact(ROOT_PathWalker& walker, std::function<void()> onFinish);
    /// In what colour developers see it.
    virtual Color DebugMaterial() const;

    void Started() override;

protected:
    virtual std::vector<engine::Drawable*> MeshRenderersToBlink() const;
    virtual std::vector<engine::SpriteRenderer*> SpriteRenderersToBlink() const;
    /// What gets a line around it meanwhile.
    virtual std::vector<engine::Drawable*> ShapesToRim() const;
    virtual Routine Blink();

private:
    const GuideTree* Guides() const;
    const Root::Guide* GuideFrom(const ROOT_MovementGraphNode& from) const;

    mutable std::shared_ptr<const GuideTree> _guides;
    bool blink = false;
    Running blinking;
    std::vector<std::pair<Ref<engine::SpriteRenderer>, Color>> colorsBefore;
    std::vector<Ref<engine::Drawable>> rimmed;
};

}  // namespace Root
