/*
 * Moves a figure over the map and picks its view and animation. A walk is a single tween over the
 * length of the whole way; each step finds the leg that belongs to the distance gone, sets the
 * position and turns the figure. When the tween ends, Stand brings back the front view and the
 * idle animation. The end of each animation is reported to WaveNowAndThen, which puts in a wave
 * between idle rounds.
 */
#include "game/meta/map/MapWalker.h"

#include <cmath>

#include "engine/data/Describe.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/ui/ROOT_UIConfig.h"

namespace Root {
namespace {

const ROOT_UIConfig& Names() {
    return *Managers::ConfigManager()->UIConfig;
}

}  // namespace

DESCRIBE(MapWalker) {
    FIELDS(front, side, back, pixelsPerSecond);
}

void MapWalker::Created() {
    figure = object->Need<engine::Figure>();
    figure->ended.Connect(this, &MapWalker::WaveNowAndThen);
}

Vector2 MapWalker::Place() const {
    const Vector2 at = object->transform.AnchoredPosition();
    // Anchored positions have their y upwards, places count it downwards; StandAt turns it back.
    return {at.x, -at.y};
}

void MapWalker::StandAt(Vector2 place) {
    // Otherwise a walk under way would go on moving the figure away from its new place.
    walk.Kill();
    object->transform.SetAnchoredPosition({place.x, -place.y});
    Stand();
}

void MapWalker::Stand() {
    Show(front, false);
    figure->Play(Names().animationIdle);
}

void MapWalker::Show(const Ref<engine::FigureFile>& file, bool toTheLeft) {
    // Look comes here at every step of a walk, so the file is set only when it is another one.
    if (figure->File() != file) figure->SetFile(file);
    figure->flipX = toTheLeft;
}

void MapWalker::Walk(const std::vector<Vector2>& way) {
    std::vector<Vector2> points{Place()};
    std::vector<float> reached{0};  // how far each point lies from the start
    for (const Vector2& point : way) {
        // Two equal points in a row would make a leg of length 0, and the step below would divide
        // by it.
        if (point == points.back()) continue;
        reached.push_back(reached.back() + Distance(point, points.back()));
        points.push_back(point);
    }
    // Nothing is left to walk if the way is empty or all of it is where the walker stands.
    if (points.size() < 2) return Stand();
    figure->Play(Names().animationWalk);
    const float length = reached.back();
    const auto step = [this, points = std::move(points), reached = std::move(reached)](float gone) {
        // For points (0, 0), (300, 0) and (300, 150), reached is 0, 300, 450. At 375 gone, next is
        // 2, the share of the leg is 75 / 150, and the place is (300, 75). The last leg is kept
        // even if gone passes its end.
        std::size_t next = 1;
        while (next + 1 < points.size() && reached[next] < gone) ++next;
        const Vector2 leg = points[next] - points[next - 1];
        const Vector2 at =
            points[next - 1] + leg * ((gone - reached[next - 1]) / (reached[next] - reached[next - 1]));
        object->transform.SetAnchoredPosition({at.x, -at.y});
        Look(leg);
    };
    // The tween runs over pixels, not over a share, so with the linear ease the speed is the same
    // on short and long legs: 450 pixels at 150 per second take 3 seconds. pixelsPerSecond must
    // not be 0.
    walk = engine::Change(*this, 0, length, length / pixelsPerSecond, step)
               .With(engine::Ease::Linear)
               .Then(this, &MapWalker::Stand);
}

void MapWalker::Look(Vector2 ahead) {
    constexpr float steep = 1.6F;  // roads wind, and nobody turns at each bend
    // A leg of (100, 150) is still seen from the side, one of (100, 170) from the front, as 170 is
    // more than 160. A negative y leads up the map and shows the back.
    const bool isUpOrDown = std::abs(ahead.y) > std::abs(ahead.x) * steep;
    if (isUpOrDown)
        Show(ahead.y < 0 ? back : front, false);
    else
        Show(side, ahead.x < 0);
}

void MapWalker::WaveNowAndThen(const std::string& endedAnimation) {
    constexpr int roundsBetween = 4;
    // The counter stands last, so it moves only when an idle round ends while standing: the 4th,
    // the 8th and so on bring a wave. The wave's own end has another name and isn't counted.
    if (IsWalking() || endedAnimation != Names().animationIdle || ++idleRounds % roundsBetween != 0) return;
    figure->Play(Names().animationAmbient, false);
    figure->Queue(Names().animationIdle);
}

}  // namespace Root
