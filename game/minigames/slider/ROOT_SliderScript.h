#pragma once

#include <functional>

#include "engine/data/Event.h"
#include "game/Forward.h"

namespace Root {

enum class SliderDirection { Up, Down, Left, Right };

/// What slides over the board until something stops it. Without anything in its way it leaves the board, and is
/// lost.
class ROOT_SliderScript : public Component {
    DESCRIBED(ROOT_SliderScript, Component)
public:
    using Bump = engine::Event<Ref<Object>>;

    bool Moving = false;
    bool CanCrush = false;  ///< it has just come to rest
    bool Lost = false;
    float speed = 5;  ///< units a second

    void Init(Vector2 targetPosition, std::function<void()> onGameLost, const Bump& bumpAction);
    void Stop() { Moving = Lost = CanCrush = false; }
    void OnUpdate(Vector2 destination, float seconds);
    void SetAnimationDirection(SliderDirection direction);
    void ChangeSpeed(float newSpeed) { speed = newSpeed; }
    /// What was lost has left the picture.
    void OnGameLost() const { _onGameLost(); }

    static bool IsAt(const Object& thing, Vector2 place);

private:
    Vector2 _targetPosition;
    std::function<void()> _onGameLost;
    const Bump* _bumpAction = nullptr;  ///< of the minigame around it
};

/// An obstacle that gives way after some hits.
class ROOT_CrushableObject : public Component {
    DESCRIBED(ROOT_CrushableObject, Component)
public:
    void Init(int crushes);
    void Crush();
    void ResetObject();

private:
    int _crushedRequiredCount = 0;
    int _crushCount = 0;
};

}  // namespace Root
