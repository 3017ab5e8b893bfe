#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

/// Pieces of a way are turned until it leads through. Each says in which directions it lies right; those beside the
/// way are right in any.
class ROOT_MinigameBuildPath : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(ROOT_MinigameBuildPath, ROOT_Minigame)
public:
    enum class Direction { West = 2, East = 4, South = 8, North = 16 };
    enum class CellType { Empty, Plain, DeadEnd, ThreeWay, Turning };

    struct CorrectDirections {
        RECORD(CorrectDirections)
        bool all = false;
        bool north = false;
        bool south = false;
        bool west = false;
        bool east = false;

        bool IsCorrect(Direction direction) const;
        bool Any() const { return all || north || south || west || east; }
        Direction AnyCorrectDirection() const;
    };
    struct BuildPathElement {
        RECORD(BuildPathElement)
        Ref<Object> transform;                ///< the piece itself
        CellType cellType = CellType::Empty;  ///< empty: beside the way
        CorrectDirections correctDirections;
        Direction previewDirection = Direction::North;  ///< for whoever lays out a board
        Direction _currentDirection = Direction::North;
        Direction _initialDirection = Direction::North;  ///< of this run

        bool IsCorrect() const;
        /// A quarter, as the clock goes.
        void Rotate();
        void SetStableRotation(Direction direction);
    };
    struct CellSprites {
        RECORD(CellSprites)
        CellType cellType = CellType::Empty;
        std::vector<Ref<Sprite>> sprites;
    };
    struct CellsSprites {
        RECORD(CellsSprites)
        std::vector<CellSprites> cellsSprites;
    };

    std::vector<BuildPathElement> elements;
    // For whoever lays out a new board
    CellsSprites availableSprites;
    int boardWidth = 0;
    int boardHeight = 0;
    float gridCellLength = 1;
    Template<Object> buttonTemplate;

    std::string Name() const override { return "MinigameBuildPath"; }
    void OnStart(Action onFinish) override;
    void OnMinigameRestart() override;
    void OnButtonDown(MinigameElementButton& button) override;
    bool WinConditionsMet() const;

protected:
    bool CanBePlayed() override;
    Routine AutoplayMinigameRoutine() override;

private:
    void RandomizeRotation();
    void InitiateVictoryEnding();

    bool _allowRotation = true;
};

}  // namespace Root
