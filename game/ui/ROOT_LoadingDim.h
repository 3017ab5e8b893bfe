#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

/// A sheet over everything with an icon that turns step by step, while the game waits for something short. It goes
/// on in a pause.
class ROOT_LoadingDim : public Component {
    DESCRIBED(ROOT_LoadingDim, Component)
public:
    Ref<engine::Text> message;
    Ref<Object> loadingIcon;
    float rotationPerTick = 47.5F;  ///< degrees, by the clock
    float tickInterval = 1;

    /// Above all else, without a message.
    void Show();
    void Hide();
    void SetMessage(const std::string& text);
    bool IsVisible() const;

    void Update() override;

private:
    float timer = 0;
};

}  // namespace Root
