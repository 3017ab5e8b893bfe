#pragma once

#include <functional>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/ui/flying/ROOT_FlyingObject.h"

namespace Match3 {

class Piece;

/// Something flies here from pieces that count for it.
class M3_AnimateObjectFromPiece : public Component {
    DESCRIBED(M3_AnimateObjectFromPiece, Component)
public:
    // Instead of the usual coins
    bool useCustomTemplate = false;
    Template<Object> customTemplate;
    std::vector<Ref<Sprite>> animationSprites;
    Root::FlyingObjectType objectType = Root::FlyingObjectType::Item;

    /// Calls back when it has arrived.
    void AnimateFrom(const Piece& piece, std::function<void()> callback) const;
};

}  // namespace Match3
