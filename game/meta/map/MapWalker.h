#pragma once

#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Figure;
class FigureFile;
}  // namespace engine

namespace Root {

/// Walks along the roads of the map's picture, and looks where the way leads. Who has arrived looks at the player,
/// and waves now and then.
class MapWalker : public Component {
    DESCRIBED(MapWalker, Component)
public:
    Ref<engine::FigureFile> front;  ///< towards the player
    Ref<engine::FigureFile> side;   ///< to the right
    Ref<engine::FigureFile> back;
    float pixelsPerSecond = 150;

    void Created() override;
    /// At once. Places are counted from the upper left of the picture.
    void StandAt(Vector2 place);
    /// From where the walker stands, in straight lines from point to point.
    void Walk(const std::vector<Vector2>& way);
    bool IsWalking() const { return walk.IsRunning(); }
    Vector2 Place() const;

private:
    void Stand();
    void Look(Vector2 ahead);
    void Show(const Ref<engine::FigureFile>& file, bool toTheLeft);
    void WaveNowAndThen(const std::string& endedAnimation);

    Ref<engine::Figure> figure;
    engine::Tween walk;
    int idleRounds = 0;
};

}  // namespace Root
