/*
 * Animates a label of points: it grows, rises and fades at the same time, and goes back to its
 * canvas when the fade ends. Show fixes the start and end of the way, Move shifts both when newer
 * labels need room, and ContinueNormalMovement covers what is left of the way in what is left of
 * the time.
 */
#include "game/timeline/labels/ScoreLabel.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/scene/Time.h"
#include "engine/ui/Text.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"

namespace Root {

using engine::Ease;

namespace {

/// The tags stand in the translations without their closing ones: "<b><size=48>".
std::string Tagged(const std::string& tags, const std::string& text) {
    std::string closing;
    // Closing tags are put in at the front, so they nest: "<b><size=48>" closes with
    // "</size></b>".
    for (const std::string_view tag : engine::text::Split(tags, '<'))
        if (!tag.empty()) closing.insert(0, fmt::format("</{}>", tag.substr(0, tag.find_first_of("=>"))));
    return tags + text + closing;
}

}  // namespace

DESCRIBE(ScoreLabel) {
    NEEDS(scoreText);
    FIELDS(appearScaleTime, appearScaleEase, lifeTime, moveOffsetY);
}

void ScoreLabel::SetScore(const std::string& score, const std::string& textTags) {
    // An empty score gets no tags, so that a test for empty text still works on it.
    scoreText->Set(score.empty() ? score : Tagged(textTags, score));
}

void ScoreLabel::Show(ScoreLabelCanvas& newCanvas) {
    canvas = newCanvas;
    elapsedTime = 0;
    // Labels are used again, and the last fade left this at 0.
    object->Need<engine::Group>().alpha = 1;
    FadeTo(*object, 0, lifeTime).With(Ease::InQuart).Then(this, &ScoreLabel::DestroyMe);
    object->transform.SetScale(0);
    ScaleTo(*object, 1, appearScaleTime).With(appearScaleEase);

    ROOT_CameraManager* const cameras = Managers::CameraManager();
    const float cutOff = cameras ? cameras->GetMinBonusLabelCanvasOffset() : 0;
    const float highest = canvas->object->transform.LocalRect().max.y - cutOff;
    startMovementPosition = object->transform.Position();
    // With the limit at 350 and an offset of 60, a label at 300 would reach 360, so it sinks to
    // 240 instead.
    const bool hasRoom = startMovementPosition.y + moveOffsetY <= highest;
    endMovementPosition = startMovementPosition + Vector2{0, hasRoom ? moveOffsetY : -moveOffsetY};
    ContinueNormalMovement();
}

void ScoreLabel::ContinueNormalMovement() {
    // With a lifeTime of 1 and 0.4 seconds gone, the rest of the way takes 0.6 seconds.
    const float left = lifeTime - elapsedTime;
    if (left > 0) MoveLocallyTo(*object, endMovementPosition, left).With(Ease::Linear);
}

void ScoreLabel::Move(Vector2 offset) {
    constexpr float seconds = 0.2F;
    const Vector2 position = object->transform.Position();
    const Vector2 way = endMovementPosition - startMovementPosition;
    startMovementPosition = position + offset;
    endMovementPosition = startMovementPosition + way;
    if (startMovementPosition.y > canvas->object->transform.LocalRect().max.y)
        startMovementPosition.y = position.y - offset.y;
    // A way of 60 in a lifeTime of 1 adds 12 during these 0.2 seconds.
    const Vector2 meanwhile = way * (seconds / lifeTime);  // the others go on rising
    MoveLocallyTo(*object, startMovementPosition + meanwhile, seconds)
        .With(Ease::Linear)
        .Then(this, &ScoreLabel::ContinueNormalMovement);
}

void ScoreLabel::Update() {
    elapsedTime += engine::Time::Delta();
    Extensions::CorrectTextPosition(object->transform, object->transform.WorldPosition());
}

void ScoreLabel::DestroyMe() {
    // Tweens still running would otherwise go on moving a label that lies in the pool.
    KillTweens(*object);
    if (canvas) canvas->TakeBack(*this);
}

void ScoreLabel::ClearLabel() {
    scoreText->Set("");
}

}  // namespace Root
