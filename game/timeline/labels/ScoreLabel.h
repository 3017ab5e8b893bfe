#pragma once

#include <string>

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

class ScoreLabelCanvas;

/// Points that rise from where they were earned, and fade. The canvas makes such labels and gets them back.
class ScoreLabel : public Component {
    DESCRIBED(ScoreLabel, Component)
public:
    float appearScaleTime = 0.8F;
    engine::Ease appearScaleEase = engine::Ease::OutElastic;
    float lifeTime = 1;
    float moveOffsetY = 60;
    Ref<engine::Text> scoreText;

    /// The tags are markup from the translations, such as a colour.
    void SetScore(const std::string& score, const std::string& textTags);
    /// From where it stands now.
    virtual void Show(ScoreLabelCanvas& canvas);
    /// Makes way for newer ones, and goes on rising from there.
    void Move(Vector2 offset);
    /// Gives it back to its canvas.
    void DestroyMe();
    virtual void ClearLabel();

    void Update() override;

private:
    void ContinueNormalMovement();

    Ref<ScoreLabelCanvas> canvas;
    Vector2 startMovementPosition;
    Vector2 endMovementPosition;
    float elapsedTime = 0;
    engine::Tween movement;
};

}  // namespace Root
