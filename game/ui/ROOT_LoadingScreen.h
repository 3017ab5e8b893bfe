#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Figure;
class FigureFile;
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
    bool useCharacter = true;  ///< the figure is whom the loading menu names

    void Show(const std::string& hint);
    void Hide();
    void SetProgressFill(float fill);
    void SetCharacter(const Ref<engine::FigureFile>& character) const;
};

}  // namespace Root
