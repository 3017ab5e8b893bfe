/*
 * Lets the player turn pieces by quarter turns until they all point in a correct direction.
 * OnStart gives the pieces random directions and remembers them for a restart; a button press
 * finds its piece, rotates it and checks the whole board. Autoplay sets the wrong pieces right one
 * after another and ends in the same victory. The flag _allowRotation is shared by these paths:
 * while it is false, neither presses nor a restart change the board.
 */
#include "game/minigames/buildpath/ROOT_MinigameBuildPath.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Text.h"
#include "game/core/Report.h"

namespace Root {
namespace {

using Direction = ROOT_MinigameBuildPath::Direction;

constexpr float turnSeconds = 0.16F;

/// As the clock goes, from the top.
constexpr std::array directions{Direction::North, Direction::East, Direction::South, Direction::West};

std::size_t PlaceOf(Direction direction) {
    return static_cast<std::size_t>(std::ranges::find(directions, direction) - directions.begin());
}

float AngleOf(Direction direction) {
    // Clockwise is negative here: East, at place 1, gives -90 and West, at place 3, gives -270.
    return -90.0F * static_cast<float>(PlaceOf(direction));
}

}  // namespace

DESCRIBE(ROOT_MinigameBuildPath::CorrectDirections) {
    FIELDS(all, north, south, west, east);
}
DESCRIBE(ROOT_MinigameBuildPath::BuildPathElement) {
    FIELDS(transform, cellType, correctDirections, previewDirection, _currentDirection, _initialDirection);
}
DESCRIBE(ROOT_MinigameBuildPath::CellSprites) {
    FIELDS(cellType, sprites);
}
DESCRIBE(ROOT_MinigameBuildPath::CellsSprites) {
    FIELDS(cellsSprites);
}
DESCRIBE(ROOT_MinigameBuildPath) {
    FIELDS(elements, availableSprites, boardWidth, boardHeight, gridCellLength, buttonTemplate);
}

// One piece

bool ROOT_MinigameBuildPath::CorrectDirections::IsCorrect(Direction direction) const {
    // The array must keep the order of directions, as PlaceOf gives the index for both. The fields
    // are declared in another order.
    return all || std::array{north, east, south, west}.at(PlaceOf(direction));
}

Direction ROOT_MinigameBuildPath::CorrectDirections::AnyCorrectDirection() const {
    // Also gives West when no direction is correct, so the caller has to ask Any first.
    if (all || west) return Direction::West;
    if (east) return Direction::East;
    if (south) return Direction::South;
    return north ? Direction::North : Direction::West;
}

bool ROOT_MinigameBuildPath::BuildPathElement::IsCorrect() const {
    // Empty pieces can't hold up the win, whichever way they point.
    return cellType == CellType::Empty || correctDirections.IsCorrect(_currentDirection);
}

void ROOT_MinigameBuildPath::BuildPathElement::Rotate() {
    // After West comes North again: place 3 plus 1 is 4, and the remainder is 0. The direction
    // changes at once, so the win check needn't wait for the animation.
    _currentDirection = directions.at((PlaceOf(_currentDirection) + 1) % directions.size());
    engine::TurnTo(*transform, AngleOf(_currentDirection), turnSeconds).Unscaled();
}

void ROOT_MinigameBuildPath::BuildPathElement::SetStableRotation(Direction direction) {
    // A turn still in motion would otherwise overwrite the rotation set here.
    engine::KillTweens(*transform);
    _currentDirection = direction;
    transform->transform.SetRotation(AngleOf(direction));
}

// All of them

bool ROOT_MinigameBuildPath::CanBePlayed() {
    // The other methods use transform without checking it.
    std::erase_if(elements, [](const BuildPathElement& one) { return !one.transform; });
    if (elements.empty()) Report::InspectorError("{0}: there are no pieces to turn!", object->Name());
    return !elements.empty();
}

void ROOT_MinigameBuildPath::OnStart(Action onFinish) {
    _allowRotation = true;
    RandomizeRotation();
    ROOT_Minigame::OnStart(std::move(onFinish));
    ToggleRestartPad(true);
}

/// Chance may solve a small board: then it tries again.
void ROOT_MinigameBuildPath::RandomizeRotation() {
    // The first pass is unconditional, and there are at most 20. The limit matters for boards that
    // are solved in any position, where the loop would never end.
    for (int tries = 0; tries == 0 || (WinConditionsMet() && tries < 20); ++tries)
        for (BuildPathElement& element : elements) {
            // Kept apart from the current direction, so that a restart brings back the same
            // puzzle.
            element._initialDirection = engine::Random::Shared().Pick(directions);
            element.SetStableRotation(element._initialDirection);
            if (auto* const label = element.transform->GetBelow<engine::Text>()) label->object->SetActive(false);
        }
}

bool ROOT_MinigameBuildPath::WinConditionsMet() const {
    return std::ranges::all_of(elements, &BuildPathElement::IsCorrect);
}

void ROOT_MinigameBuildPath::OnButtonDown(MinigameElementButton& button) {
    // A piece is known by its object, so a button that belongs to no piece is ignored.
    const auto touched = std::ranges::find(elements, Ref(*button.object), &BuildPathElement::transform);
    if (!_allowRotation || IsWon() || touched == elements.end()) return;
    touched->Rotate();
    OnClick(object);
    PlayMinigameSound(MinigameSoundMarker::PipeRotation);
    if (WinConditionsMet()) InitiateVictoryEnding();
}

void ROOT_MinigameBuildPath::InitiateVictoryEnding() {
    PlayMinigameSound(MinigameSoundMarker::PipeWaterFlow);
    FinishWithDelay();
}

/// To where this run began.
void ROOT_MinigameBuildPath::OnMinigameRestart() {
    // Refused during autoplay, which would otherwise go on turning pieces on a board that was just
    // reset.
    if (IsWon() || !_allowRotation) return;
    for (BuildPathElement& element : elements) element.SetStableRotation(element._initialDirection);
    ROOT_Minigame::OnMinigameRestart();
}

Routine ROOT_MinigameBuildPath::AutoplayMinigameRoutine() {
    // Locks out presses and restarts for as long as the routine waits between pieces. The list of
    // elements must not change in that time, since the loop goes on in it.
    _allowRotation = false;
    for (BuildPathElement& element : elements) {
        // Pieces without any correct direction are passed over, and the victory below comes
        // without another check, so they don't block it.
        if (element.IsCorrect() || !element.correctDirections.Any()) continue;
        element.SetStableRotation(element.correctDirections.AnyCorrectDirection());
        PlayMinigameSound(MinigameSoundMarker::PipeRotation);
        // The wait follows turned pieces alone: five wrong ones take about a second.
        co_await Seconds(0.2F);
    }
    InitiateVictoryEnding();
}

}  // namespace Root
