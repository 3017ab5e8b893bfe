#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Figure;
class Text;
}

namespace Root {

/// What the loading menu shows: a bar, a hint, and perhaps somebody who passes the time.
class ROOT_LoadingScreen : public engine::Component {
    DESCRIBED(ROOT_LoadingScreen, engine::Component)
public:
    engine::Ref<engine::Object> progressBar;  ///< its right anchor is the share that is done
    engine::Ref<engine::Text> loadingHint;
    engine::Ref<engine::Figure> skeletonGraphic;

    void Show(const std::string& hint);
    void Hide();
    void SetProgressFill(float fill);
};

}  // namespace Root
