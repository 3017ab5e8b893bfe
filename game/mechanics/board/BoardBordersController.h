#pragma once

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace Mechanics {

enum class BoardType { HORIZONTAL = 0, VERTICAL = 1, CENTER = 2 };

/// The room for a board, in the world, and what follows from it for the size of its pieces.
struct BoardPlaceholderData {
    float TopBorder = 0;
    float BottomBorder = 0;
    float LeftBorder = 0;
    float RightBorder = 0;
    float SizeOfPiece = 0;
    float DistanceBetweenPieces = 0;  ///< half a cell
    float DistanceBetweenDiagonalPieces = 0;
    Vector2 Position;
    Ref<Object> RectTransform;  ///< the placeholder
    Ref<engine::SpriteRenderer> Sprite;

    Vector2 SizeDelta() const { return {SizeOfPiece, SizeOfPiece}; }
};

/// Measures where a level's board goes. A designer places two empty frames in the genre's scene, for a HUD at the
/// left and for one at the bottom, and perhaps one between two panels; the genre says which of them holds.
class BoardBordersController : public Component {
    DESCRIBED(BoardBordersController, Component)
public:
    Ref<Object> boardVertical;
    Ref<Object> boardHorizontal;
    Ref<Object> boardCenter;
    // Corners of the visible world, half a cell inside
    Vector2 TopLeftScreen;
    Vector2 BottomRightScreen;

    void Created() override;
    /// For a board of so many cells.
    void Init(int width, int height);
    void SetCurrentBoard(BoardType type);
    const BoardPlaceholderData& CurrentBoardData() const { return *currentBoardData; }
    void CalculateWorldPosition(BoardPlaceholderData& data) const;
    void CalculateCurrentWorldPosition() { CalculateWorldPosition(*currentBoardData); }
    void CalculateScreenBorders(const BoardPlaceholderData& data);
    void ToggleBordersImage() const;

private:
    void Calculate(BoardPlaceholderData& data);

    int boardWidth = 1;
    int boardHeight = 1;
    BoardPlaceholderData vertical;
    BoardPlaceholderData horizontal;
    BoardPlaceholderData center;
    BoardPlaceholderData* currentBoardData = &vertical;  // one of those above
};

}  // namespace Mechanics
