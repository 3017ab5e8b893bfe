#pragma once

#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/minigames/elements/MinigameElement.h"

namespace Root {

enum class ColliderType2D { Box, Circle, Capsule, Edge, Polygon, Composite, Collider2D };

/// One cell of a grid: an object, which is in the way as long as its collider is on.
struct GridElement {
    RECORD(GridElement)
    Ref<Object> parentObj;
    ColliderType2D colliderType = ColliderType2D::Box;
    ColliderType2D prevColliderType = ColliderType2D::Box;  ///< that its collider was made for
    Vector3 elementPosition;
    Ref<Object> number;

    bool HasCollider() const;
    void SetGridNumber(Object* label) { number = label; }
    void ToggleGridNumber(bool on) const;
    void ShowCollider(bool on) const;
    /// Another picture, any of these, and the collider that belongs to its kind.
    void ChangeElement(const std::vector<Ref<Sprite>>& sprites);
    void ChangeCollider();
};

/// A board of cells, row by row from the top, each from the left. It is laid out in the file; minigames ask it
/// where a cell is, and which cell somebody stands on.
class ROOT_GridBuilder : public MinigameElement {
    DESCRIBED(ROOT_GridBuilder, MinigameElement)
public:
    // For whoever lays out a new board
    Template<Object> startingTemplate;
    std::vector<Template<Object>> objTemplate;
    int gridWidth = 0;
    int gridHeight = 0;
    int scale = 1;
    float distanceBetweenElementsX = 1;
    float distanceBetweenElementsY = 1;
    Vector3 positionOffset;
    std::vector<GridElement> elements;

    int Width() const { return gridWidth; }
    int Height() const { return gridHeight; }
    float DistanceX() const { return distanceBetweenElementsX; }
    float DistanceY() const { return distanceBetweenElementsY; }

    /// Where the cells are now; a run begins with it.
    void AssignGridElementsPositions();
    void SetNumbersActive(bool on) const;
    std::vector<Object*> GetObjectsWithColliders() const;
    /// -1 when there is no such cell.
    int GetElementIndexPosition(const Object* cell) const;
    int GetElementIndexByPosition(Vector2 position) const;
    /// As it was at the run's beginning; the zero point for no cell.
    Vector3 GetElementPosition(int index) const;
    const GridElement* GetGridElement(int index) const;
    static void AddNumberToTheObject(GridElement& element, int number);
};

}  // namespace Root
