#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace engine {
class Text;
class Toggle;
}  // namespace engine
namespace Root {
class BoosterConfig;
}

namespace Match3 {

class PieceConfig;

/// Chooses a booster before a level, if the player has any of it.
class M3_BoosterToggle : public Component {
    DESCRIBED(M3_BoosterToggle, Component)
public:
    Ref<Root::BoosterConfig> booster;
    Ref<engine::Text> counter;

    void Created() override;
    void Enabled() override;
    bool IsActive() const;
    /// One less.
    void UseUp() const;

protected:
    virtual void OnToggle(bool) {}

private:
    Ref<engine::Toggle> toggle;
};

/// The level begins with a certain piece in the place of some other one.
class M3_SwapRandomBoosterToggle : public M3_BoosterToggle {
    DESCRIBED(M3_SwapRandomBoosterToggle, M3_BoosterToggle)
public:
    Ref<PieceConfig> pieceToAdd;
    Template<Object> flyingObjectTemplate;  ///< its picture, on the way to the board
    float flyingDuration = 0.8F;
};

}  // namespace Match3
