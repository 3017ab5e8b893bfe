#pragma once

#include <functional>
#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/draw/Sprite.h"
#include "game/Forward.h"
#include "game/platform/SoundMarkers.h"
#include "game/timeline/bubbles/BubbleKinds.h"

namespace Root {

class BubbleSpeaker;

/// What a bubble shows: a text, one picture or several, or an object that is copied into it.
using BubbleContent = std::variant<std::monostate, std::string, Ref<Sprite>, std::vector<Ref<Sprite>>, Ref<Object>>;

/// What to say of a bubble that is wanted.
struct ROOT_BubbleShowData {
    Ref<Root::BubbleSpeaker> BubbleSpeaker;
    BubbleContent Argument;
    UISoundMarker SoundMarker = UISoundMarker::BubbleShown;
    BubbleType Type = BubbleType::Simple;
    Root::TipType TipType = Root::TipType::Simple;
    bool FlipHorizontally = false;
    bool FlipVertically = false;
    std::function<void()> OpenAnimationFinishCallback;
    bool TryToTakeFromPool = true;  ///< one that was used before will do
    bool IsCheckout = false;
    std::optional<Vector3> PositionOffset;
    std::function<void()> OnHiddenCallback;  ///< once, when it begins to hide
    Ref<Sprite> CharacterSprite;
    bool HidesNobody = false;  ///< it makes way for the faces of others
};

}  // namespace Root
