#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Figure;
class Text;
}  // namespace engine

namespace Root {

/// What the loading menu shows: a bar, a hint, and perhaps somebody who passes the time.
class ROOT_LoadingScreen : public Component {
    DESCRIBED(ROOT_LoadingScreen, Component)
public:
    Ref<Object> progressBar;  ///< its right anchor is the share that is done
    Ref<engine::Text> loadingHint;
    Ref<engine::Figure> skeletonGraphic;

    void Show(const std::string& hint);
    void Hide();
    void SetProgressFill(float fill);
};

}  // namespace Root
