/*
 * Turns a direction button into one slide of a piece over a grid, and ends the game when the piece
 * reaches the target. A push casts a ray to the first collider and fixes a destination; the update
 * then moves the piece frame by frame and deals with an arrival, a crushable obstacle or a loss.
 * With nothing on the ray the piece flies out of bounds, and its callback restarts the run.
 * CanBePlayed has to come before OnStart, as it fetches the grid that the layout and the pushes
 * use.
 */
#include "game/minigames/slider/ROOT_MinigameSlider.h"

#include <algorithm>
#include <utility>

#include "engine/base/Format.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/minigames/elements/ROOT_GridBuilder.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {
namespace {

// The entries stand in the order of SliderDirection. The cell steps in FindDestination and the
// angles in SetAnimationDirection depend on the same order.
Vector2 WayOf(SliderDirection direction) {
    constexpr std::array<Vector2, 4> ways{{{0, 1}, {0, -1}, {-1, 0}, {1, 0}}};
    return ways.at(static_cast<std::size_t>(direction));
}

}  // namespace

DESCRIBE(ROOT_MinigameSlider) {
    FIELDS(onSliderMove, onSliderBump, onCrushableCrush, slider, sliderSpawnPositionIndex, targetTemplate,
           targetPositionIndex, visibleWallsSprites, visibleWallsIndexes, invisibleWallsIndexes,
           crushableObstacleTemplate, crushableObstaclePositionIndexes, showDebugInfo);
    CALLS(CrushActiveObject, ResetAllCrushableObjects);
}

bool ROOT_MinigameSlider::CanBePlayed() {
    _grid = object->Get<ROOT_GridBuilder>();
    if (_grid && slider && targetTemplate) return true;
    Report::InspectorError("{0}: a slider needs a grid, a piece and a target!", object->Name());
    return false;
}

void ROOT_MinigameSlider::OnStart(Action onFinish) {
    _blockInput = false;
    // Cell positions come first, because the layout and the start read them. The target has to be
    // placed before the piece is told where it is.
    _grid->AssignGridElementsPositions();
    _grid->SetNumbersActive(false);
    LayOut();
    MoveToStart();
    // The piece keeps the address of onSliderBump, so the event must stay where it is for as long
    // as the piece is updated.
    slider->Init(
        _target->transform.WorldPosition(), [this] { OnMinigameRestart(); }, onSliderBump);
    ROOT_Minigame::OnStart(std::move(onFinish));
    ToggleRestartPad(true);
    TogglePads(true);
    LeaveDirectionsToPads();
}

/// The first of them would only select the settings.
void ROOT_MinigameSlider::LeaveDirectionsToPads() {
    ClearView();
    if (MinigamePopup) AddPicture(*MinigamePopup->object);
    Managers::InputManager()->DeselectSelectedObjects();
}

/// In place of what an earlier run has left.
void ROOT_MinigameSlider::LayOut() {
    if (_target) _target->Destroy();
    // Only the crushable ones were copied from a template and are destroyed here; the walls in the
    // same list belong to the grid.
    for (const Ref<Object>& obstacle : _obstacles)
        if (obstacle && obstacle->Get<ROOT_CrushableObject>()) obstacle->Destroy();
    _obstacles.clear();
    _target = targetTemplate.Copy(object);
    _target->transform.SetWorldPosition(_grid->GetElementPosition(targetPositionIndex));
    for (std::size_t i = 0; i < crushableObstaclePositionIndexes.size(); ++i) {
        ROOT_CrushableObject* const obstacle = crushableObstacleTemplate.Copy(object);
        if (!obstacle) break;
        const int cell = crushableObstaclePositionIndexes[i];
        obstacle->object->SetName(engine::Format("Crushable_{0}_at_{1}", i, cell));
        obstacle->object->transform.SetWorldPosition(_grid->GetElementPosition(cell));
        obstacle->Init(CRUSHES_TO_TAKE);
        _obstacles.emplace_back(obstacle->object);
    }
    // Walls join the same list, so FindDestination accepts both kinds as something to stop at.
    for (Object* const wall : _grid->GetObjectsWithColliders()) _obstacles.emplace_back(wall);
}

void ROOT_MinigameSlider::MoveToStart() {
    const Vector3 start = _grid->GetElementPosition(sliderSpawnPositionIndex);
    slider->object->transform.SetWorldPosition(Vector3{start, start.z - 1});
    slider->SetAnimationDirection(SliderDirection::Right);  // as it is drawn
}

void ROOT_MinigameSlider::Push(SliderDirection direction) {
    // A lost piece counts as moving too, so further pushes are ignored until a restart stops it.
    if (slider->Moving || _blockInput || IsWon()) return;
    slider->SetAnimationDirection(direction);
    if (FindDestination(direction)) {
        slider->Moving = true;
        onSliderMove.Raise(Ref<Object>(slider->object));
    }
    OnClick(object);
}

/// The cell before the first obstacle on the way, or the target. Without either the piece is lost.
bool ROOT_MinigameSlider::FindDestination(SliderDirection direction) {
    constexpr float everywhere = 1000;
    const engine::RayHit hit =
        engine::FirstOnRay(slider->object->transform.WorldPosition(), WayOf(direction), everywhere, 1U << Layer);
    // Sets the flag and returns true in one go, so that Push starts the piece although it has no
    // destination.
    if (!hit.collider) return slider->Lost = true;
    PlayMinigameSound(MinigameSoundMarker::SliderSlide);
    Object* const found = hit.collider->object;
    _destination = _target->transform.WorldPosition();
    if (ROOT_SliderScript::IsAt(*found, _destination)) return true;
    if (std::ranges::find(_obstacles, Ref(found)) == _obstacles.end()) return false;

    // One cell back against the push, with rows counted from the top. At a width of 5, a push up
    // that hits cell 7 ends in 12, and a push right that hits 7 ends in 6.
    const std::array before{_grid->Width(), -_grid->Width(), 1, -1};
    const int cell = _grid->GetElementIndexByPosition(found->transform.WorldPosition());
    _destination = _grid->GetElementPosition(cell + before.at(static_cast<std::size_t>(direction)));
    // The obstacle is right next to the piece, so there is no slide and nothing to crush.
    if (ROOT_SliderScript::IsAt(*slider->object, _destination)) return false;
    _potentialCrushableObstacle = found->Get<ROOT_CrushableObject>();
    return true;
}

void ROOT_MinigameSlider::OnInternalUpdate(float seconds) {
    ROOT_Minigame::OnInternalUpdate(seconds);
    if (!IsRunning() || IsWon()) return;
    if (slider->Moving) slider->OnUpdate(_destination, seconds);
    // The flag is taken back as it is read, so one arrival raises at most one event. The obstacle
    // is cleared only afterwards, because CrushActiveObject needs it while the event runs.
    if (std::exchange(slider->CanCrush, false) && _potentialCrushableObstacle) {
        onCrushableCrush.Raise(Ref<Object>(_potentialCrushableObstacle->object));
        _potentialCrushableObstacle = nullptr;
    }
    if (slider->Lost && !Boundaries(-1).Contains(Vector2(slider->object->transform.WorldPosition())))
        return slider->OnGameLost();
    if (slider->Lost || !ROOT_SliderScript::IsAt(*slider->object, _target->transform.WorldPosition())) return;
    PlayMinigameSound(MinigameSoundMarker::SliderTargetHit);
    FinishWithDelay();
}

void ROOT_MinigameSlider::OnMinigameRestart() {
    if (_blockInput || IsWon()) return;
    slider->Stop();
    _potentialCrushableObstacle = nullptr;
    MoveToStart();
    ROOT_Minigame::OnMinigameRestart();
}

void ROOT_MinigameSlider::CrushActiveObject() {
    if (_potentialCrushableObstacle) _potentialCrushableObstacle->Crush();
}

void ROOT_MinigameSlider::ResetAllCrushableObjects() {
    for (const Ref<Object>& obstacle : _obstacles)
        if (auto* const crushable = obstacle ? obstacle->Get<ROOT_CrushableObject>() : nullptr)
            crushable->ResetObject();
}

// Sends the piece straight to the target, through walls as well, since its update looks for no
// obstacles. Lost has to be off, or the piece would follow its rotation instead of the
// destination. Blocked input keeps pushes and restarts out meanwhile.
Routine ROOT_MinigameSlider::AutoplayMinigameRoutine() {
    _blockInput = true;
    slider->Lost = false;
    slider->ChangeSpeed(10);
    OnClick(object);
    _destination = _target->transform.WorldPosition();
    slider->Moving = true;
    co_await NextFrame();
}

}  // namespace Root
