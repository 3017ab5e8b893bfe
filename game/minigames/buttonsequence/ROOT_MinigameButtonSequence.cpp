/*
 * Runs a minigame in which made buttons are tapped step by step and each step gets a right or
 * wrong mark. CanBePlayed makes the buttons and marks once, OnStart places them and Refresh puts
 * the run back to its first step. From then on OnButtonDown judges each tap against
 * _buttonsPressedCount, shows the mark, raises the step's event and either unlocks the next button
 * or finishes. buttonsToSpawn and _buttonsData run in parallel, so one index serves both and
 * neither list may change its order or length after the buttons are made.
 */
#include "game/minigames/buttonsequence/ROOT_MinigameButtonSequence.h"

#include <algorithm>
#include <utility>

#include <fmt/format.h>

#include "engine/base/Random.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {
namespace {

// Does nothing when the object is null or has no Animator, so callers pass optional objects
// without a check.
void SetTrigger(const Object* thing, const std::string& trigger) {
    if (auto* const animator = thing ? thing->Get<Animator>() : nullptr) animator->SetTrigger(trigger);
}

void Hide(const Ref<Object>& mark) {
    if (mark) mark->SetActive(false);
}

}  // namespace

DESCRIBE(ROOT_MinigameButtonSequence::ButtonInspectorData) {
    FIELDS(buttonTemplate, buttonSpawn, correctClickIconSpawn, onCorrectClick, onIncorrectClick);
}
// The made buttons and the count of steps are left out here, since SpawnObjects and Refresh build
// them.
DESCRIBE(ROOT_MinigameButtonSequence) {
    FIELDS(onMiss, falseObject, minigameBackground, buttonsToSpawn, minDistanceFromBorder, minigameMode,
           checkMarkTemplate, failMarkTemplate, validButtonToPressColor, nonValidButtonToPressColor,
           randomPositions, missClickableArea, missClickOnButtonDown, onClickTrigger, onShowIconTrigger);
    CALLS(TriggerAnimationOnButtons, ShowFalseWithAnimationName);
}

// Setting up

/// The buttons are made once, and before anybody looks for what can be touched.
bool ROOT_MinigameButtonSequence::CanBePlayed() {
    // Steps without a template go before anything is made: SpawnObjects dereferences each copy,
    // and a skipped step would shift the indexes of the two lists against each other.
    std::erase_if(buttonsToSpawn, [](const ButtonInspectorData& one) { return !one.buttonTemplate; });
    if (buttonsToSpawn.empty() || !minigameBackground) {
        Report::InspectorError("{0}: there must be buttons, and a background for them!", object->Name());
        return false;
    }
    // An empty list means the first call. Later calls keep the same buttons, and the miss action
    // is not added a second time.
    if (_buttonsData.empty()) {
        SpawnObjects();
        BindMisses();
    }
    return true;
}

void ROOT_MinigameButtonSequence::SpawnObjects() {
    // Makes a check or fail mark below the minigame and moves it to the step's icon place, of
    // which just x and y are used. Without such a place the copy stays where it was made.
    const auto mark = [this](const Template<Object>& made, const ButtonInspectorData& step) -> Object* {
        Object* const copy = made.Copy(object);
        if (copy && step.correctClickIconSpawn)
            copy->transform.SetWorldPosition(Vector2(step.correctClickIconSpawn->transform.WorldPosition()));
        return copy;
    };
    for (const ButtonInspectorData& step : buttonsToSpawn) {
        MinigameElementButton& button = *step.buttonTemplate.Copy(minigameBackground);
        // The size is read before the new entry is added, hence the plus one: the first button
        // ends in _1. The number further down is read after adding, so it shows 1 for the same
        // button.
        button.object->SetName(fmt::format("{}_{}", button.object->Name(), _buttonsData.size() + 1));
        if (!button.object->Get<engine::Collider>())
            Report::InspectorError("Minigame button sequencer -object {0} doesn't have collider 2D component!",
                                   button.object->Name());
        if (!randomPositions && step.buttonSpawn)
            button.object->transform.SetWorldPosition(step.buttonSpawn->transform.WorldPosition());
        else if (!randomPositions)
            Report::InspectorError("For spawned object from prefab: {0} field with spawn position is empty!",
                                   button.object->Name());
        ButtonData& data = _buttonsData.emplace_back(
            ButtonData{button, nullptr, mark(checkMarkTemplate, step), mark(failMarkTemplate, step)});
        // Numbers belong to the mode with a fixed order. In the other modes the indicator stays
        // null and ShowNumbers passes over it.
        if (minigameMode != MinigameSettingsMode::RequireClickOrder) continue;
        data._numberIndicator = button.object->GetBelow<engine::Text>();
        if (data._numberIndicator) data._numberIndicator->Set(std::to_string(_buttonsData.size()));
    }
}

void ROOT_MinigameButtonSequence::BindMisses() {
    if (auto* const own = object->Get<engine::Collider>()) own->SetEnabled(false);  // it only says where buttons go
    auto* const area = missClickableArea ? missClickableArea->object->Get<ROOT_ClickCallback>() : nullptr;
    // Misses count just in the mode that shows one button after another; otherwise the area gets
    // no action.
    if (!area || minigameMode != MinigameSettingsMode::ClickAndShowNextMode) return;
    area->AddAction(missClickOnButtonDown ? ActionButtonEventType::ButtonDown : ActionButtonEventType::ButtonUp,
                    this, [this] {
                        if (!IsWon() && !IsPaused()) onMiss.Raise();
                    });
}

void ROOT_MinigameButtonSequence::OnStart(Action onFinish) {
    // Places are drawn anew for each run, before Refresh decides which buttons are seen and before
    // the base class starts the game.
    if (randomPositions) PlaceObjectsOnRandomSpots();
    Refresh();
    ROOT_Minigame::OnStart(std::move(onFinish));
}

/// Back to the first step.
void ROOT_MinigameButtonSequence::Refresh() {
    // ShowNumbers at the end reads this count, so it has to be zero by then.
    _buttonsPressedCount = 0;
    hidingMark.Stop();
    for (const ButtonData& data : _buttonsData) {
        // When buttons appear one by one, the run begins with the first alone; in the other modes
        // all of them are there from the start.
        const bool isShown =
            minigameMode != MinigameSettingsMode::ClickAndShowNextMode || &data == &_buttonsData.front();
        data.Button->object->SetActive(isShown);
        // UnlockNextButton switches off the colliders of finished buttons, so a new run has to
        // switch them on again.
        if (auto* const area = data.Button->object->Get<engine::Collider>()) area->SetEnabled(true);
        Hide(data.CorrectCheckmark);
        Hide(data.FailCheckmark);
    }
    ShowNumbers();
}

/// Apart from one another, as long as there is room, and the first ones in front.
void ROOT_MinigameButtonSequence::PlaceObjectsOnRandomSpots() const {
    constexpr float apart = 2.4F;
    constexpr int mostTries = 102;
    const auto* const own = object->Get<engine::Collider>();
    const engine::Rect area = own ? own->WorldBounds() : Boundaries();
    // Buttons that appear one by one may share a spot, so they take the first one drawn.
    const bool mayOverlap = minigameMode == MinigameSettingsMode::ClickAndShowNextMode;
    std::vector<Vector2> taken;
    for (const ButtonData& data : _buttonsData) {
        engine::Transform& button = data.Button->object->transform;
        const auto* const shape = data.Button->object->Get<engine::Collider>();
        const Vector2 place = button.WorldPosition();
        const engine::Rect bounds = shape ? shape->WorldBounds() : engine::Rect{place, place};
        // The room is for the button's position, not its edges, so the distance from position to
        // edge is taken off each side. With an area from 0 to 10, a border of 1 and a button at 3
        // that reaches from 2.5 to 3.5, x may lie between 1.5 and 8.5.
        const engine::Rect room{area.min + minDistanceFromBorder + place - bounds.min,
                                area.max - minDistanceFromBorder + place - bounds.max};
        const auto isFree = [&taken](Vector2 spot) {
            return std::ranges::none_of(taken, [spot](Vector2 other) { return Distance(spot, other) < apart; });
        };
        Vector2 spot;
        // The first pass always draws, as there is no spot to test yet. After that it draws again
        // while the spot is too near another, up to 103 draws in all; then the last one is kept
        // even if it overlaps, so a crowded area cannot hang the game.
        for (int tries = 0; tries == 0 || (!mayOverlap && !isFree(spot) && tries <= mostTries); ++tries)
            spot = {engine::Random::Shared().Between(room.min.x, room.max.x),
                    engine::Random::Shared().Between(room.min.y, room.max.y)};
        // With three buttons the depths are -3, -2 and -1 from the minigame's own z, so no two lie
        // at the same depth.
        const auto depth = static_cast<float>(taken.size()) - static_cast<float>(_buttonsData.size());
        button.SetWorldPosition(Vector3{spot, object->transform.WorldPosition().z + depth});
        taken.push_back(spot);
    }
}

// Playing

void ROOT_MinigameButtonSequence::OnButtonDown(MinigameElementButton& button) {
    // After the last step the count equals the number of steps, and using it as an index would
    // reach past the end of both lists.
    if (IsWon()) return;
    const std::size_t step = _buttonsPressedCount;
    const bool isKnown = std::ranges::find(_buttonsData, Ref(button), &ButtonData::Button) != _buttonsData.end();
    const bool hasOrder = minigameMode == MinigameSettingsMode::RequireClickOrder;
    // Outside the fixed order any button of this game is right; in it, the button must be the one
    // at the present step.
    const bool isCorrect = isKnown && (!hasOrder || _buttonsData[step].Button == &button);
    // The mark is looked up by the present count, so this has to come before the count goes up. A
    // wrong tap leaves the count as it is, and the same step is tried again.
    ShowCorrectClickIcon(isCorrect);
    if (!isCorrect) return buttonsToSpawn[step].onIncorrectClick.Raise();
    buttonsToSpawn[step].onCorrectClick.Raise();
    SetTrigger(button.object, onClickTrigger);
    button.PlaySound(MinigameSoundMarker::ButtonSequenceClick);
    // With three buttons the first two taps give 1 and 2 and unlock the next; the third gives 3
    // and goes on to the finish.
    if (++_buttonsPressedCount < _buttonsData.size()) return UnlockNextButton();
    ShowNumbers();
    FinishWithDelay([] { Managers::AudioManager()->ClearSoundSource(); });
}

/// What is done can no longer be touched, unless the order is free.
void ROOT_MinigameButtonSequence::UnlockNextButton() {
    ShowNumbers();
    if (minigameMode == MinigameSettingsMode::NoClickOrder) return;
    // The count has already gone up, so the finished button is one before it. The caller makes
    // sure that a next one exists.
    const Object& done = *_buttonsData[_buttonsPressedCount - 1].Button->object;
    if (auto* const area = done.Get<engine::Collider>()) area->SetEnabled(false);
    _buttonsData[_buttonsPressedCount].Button->object->SetActive(true);
}

/// Of those that are still to be tapped; the next one is lit.
void ROOT_MinigameButtonSequence::ShowNumbers() const {
    for (std::size_t i = 0; i < _buttonsData.size(); ++i) {
        engine::Text* const number = _buttonsData[i]._numberIndicator;
        if (!number) continue;
        // With one of three done, the first number is hidden, the second has the valid colour and
        // the third the other. When all are done, no number is left.
        number->object->SetActive(i >= _buttonsPressedCount);
        number->color = i == _buttonsPressedCount ? validButtonToPressColor : nonValidButtonToPressColor;
    }
}

void ROOT_MinigameButtonSequence::ShowCorrectClickIcon(bool isCorrect) {
    const ButtonData& step = _buttonsData[_buttonsPressedCount];
    // A wrong tap does not move on, so a hiding still under way belongs to this step's fail mark.
    // It is stopped and the mark hidden at once, or it would cut short the mark of the new tap.
    hidingMark.Stop();
    Hide(step.FailCheckmark);
    ShowCheckmark(isCorrect ? step.CorrectCheckmark : step.FailCheckmark);
    // Just the fail mark goes away by itself; a right one stays until Refresh.
    if (!isCorrect) Start(HideCheckmarkAfterDelay(step.FailCheckmark), hidingMark);
}

void ROOT_MinigameButtonSequence::ShowCheckmark(Object* mark) const {
    if (!mark) return;
    mark->SetActive(true);
    SetTrigger(mark, onShowIconTrigger);
}

// The mark is taken by value, so the routine holds its own reference during the wait.
Routine ROOT_MinigameButtonSequence::HideCheckmarkAfterDelay(Ref<Object> mark) const {
    co_await RealSeconds(finishDelay);
    Hide(mark);
}

void ROOT_MinigameButtonSequence::TriggerAnimationOnButtons(const std::string& trigger) {
    for (const ButtonData& data : _buttonsData) SetTrigger(data.Button->object, trigger);
}

void ROOT_MinigameButtonSequence::ShowFalseWithAnimationName(const std::string& trigger) {
    SetTrigger(falseObject, trigger);
}

}  // namespace Root
