#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "engine/data/Event.h"
#include "engine/motion/Ease.h"

namespace engine {

/// A state machine from Animations/NAME.json, short enough to write by hand:
///
///     { "states": {
///         "Hidden": { "clip": { ".": { "active": [[0, false]] } } },
///         "Open": { "length": 0.3, "ease": "OutBack",
///                   "clip": { "Panel": { "scale": [[0, 0.6], [0.3, 1]], "alpha": [[0, 0], [0.15, 1]] } },
///                   "calls": [[0.3, "OnOpenAnimationFinish"]] } },
///       "transitions": [ { "from": "Hidden", "to": "Open", "trigger": "open" },
///                        { "from": "Open", "to": "Hidden", "atEnd": true, "flag": "!pinned" } ] }
///
/// The first state is where it begins; a transition without "from" leads from everywhere. Further machines
/// that run beside it stand under "layers".
class AnimatorFile : public Asset {
    DESCRIBED(AnimatorFile, Asset)
public:
    static constexpr AssetPlace Place{"Animations", ".json"};
    ~AnimatorFile() override;

protected:
    bool Load(const std::filesystem::path& file) override;

private:
    friend class Animator;
    friend class Animators;
    struct Machine;
    std::vector<std::unique_ptr<Machine>> layers;
};

}  // namespace engine
