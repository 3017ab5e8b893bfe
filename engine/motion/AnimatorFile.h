#pragma once

#include <memory>

#include "engine/data/Asset.h"

namespace engine {

struct AnimatorPlan;

/// A state machine from Animations/NAME.json, short enough to write by hand:
///
///     { "states": {
///         "Hidden": { "clip": { "Panel": { "active": [[0, false]] } } },
///         "Open": { "ease": "OutBack", "clip": { "Panel": { "scale": [[0, 0.6], [0.3, 1]],
///                                                           "alpha": [[0, 0], [0.15, 1, "Linear"]] } },
///                   "calls": [[0.3, "OnOpenAnimationFinish"]] } },
///       "transitions": [ { "from": "Hidden", "to": "Open", "trigger": "open" },
///                        { "from": "Open", "to": "Hidden", "flag": "!pinned", "atEnd": true } ] }
///
/// **States.** The first one is where it begins. A state is as long as its last key or call, or its "length",
/// and may say "loops". What it doesn't change has the value that the object was made with.
///
/// **Clips** name objects below the animator's, "." for its own, and what changes: at (the anchored place),
/// shift (from where the object is put by others), depth, scale, turn, size, alpha, color, fill, sprite, active,
/// or any number, flag, colour or picture of a component: "Image.fillAmount". A key is [time, value], or
/// [time, value, ease] for its own way to get there; the value null is the one at the state's beginning.
///
/// **Calls** are [time, operation] or [time, operation, argument], for the first component on the animator's
/// object that has it, or for the object itself.
///
/// **Transitions** are tried in their order. One without "from" leads from everywhere; one without trigger or
/// flag waits for the end. Of triggers that are set together, the first one used plays to its end, and then
/// the next; one that is set later interrupts.
///
/// Further machines that run beside it stand by their names under "layers".
class AnimatorFile : public Asset {
    DESCRIBED(AnimatorFile, Asset)
public:
    static constexpr AssetPlace Place{"Animations", ".json"};

protected:
    bool Load(const std::filesystem::path& file) override;

private:
    friend class Animator;
    std::shared_ptr<AnimatorPlan> plan;
};

}  // namespace engine
