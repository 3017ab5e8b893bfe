/*
 * Turns up to three placeholder frames into borders and piece sizes for a board. Created has to
 * come before Init, since it connects the frames that Init measures. Init works out all three
 * layouts for one board size, and SetCurrentBoard merely picks which result is handed out, so
 * neither depends on the other's being called first.
 */
#include "game/mechanics/board/BoardBordersController.h"

#include <algorithm>
#include <numbers>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "game/mechanics/COMMON_Managers.h"

namespace Mechanics {

DESCRIBE(BoardBordersController) {
    FIELDS(boardVertical, boardHorizontal, boardCenter, TopLeftScreen, BottomRightScreen);
}

void BoardBordersController::Created() {
    const auto connect = [](BoardPlaceholderData& data, const Ref<Object>& placeholder) {
        data.RectTransform = placeholder;
        // A layout without a frame is allowed: its data keep their zeros, as Calculate leaves it
        // out.
        if (!placeholder) return;
        data.Sprite = placeholder->Get<engine::SpriteRenderer>();
        placeholder->SetActive(false);  // it only measures
    };
    connect(vertical, boardVertical);
    connect(horizontal, boardHorizontal);
    connect(center, boardCenter);
}

void BoardBordersController::Init(int width, int height) {
    // At least one cell each way, so that the division by the count holds for an empty board too.
    boardWidth = std::max(width, 1);
    boardHeight = std::max(height, 1);
    Calculate(vertical);
    Calculate(horizontal);
    Calculate(center);
}

void BoardBordersController::SetCurrentBoard(BoardType type) {
    if (type == BoardType::VERTICAL) currentBoardData = &vertical;
    if (type == BoardType::HORIZONTAL) currentBoardData = &horizontal;
    if (type == BoardType::CENTER) currentBoardData = &center;
}

void BoardBordersController::CalculateWorldPosition(BoardPlaceholderData& data) const {
    const Camera* const camera = Camera::Main();
    // Across, the frame decides; up and down, the board is centred on the camera, or on 0 without
    // one. The frame must exist, which Calculate checks before it calls this.
    data.Position = {data.RectTransform->transform.WorldPosition().x, camera ? camera->Center().y : 0};
}

void BoardBordersController::Calculate(BoardPlaceholderData& data) {
    if (!data.RectTransform) return;
    CalculateWorldPosition(data);
    const Vector2 size = data.RectTransform->transform.WorldBounds().Size();
    data.TopBorder = data.Position.y + size.y / 2;
    data.BottomBorder = data.Position.y - size.y / 2;
    data.LeftBorder = data.Position.x - size.x / 2;
    data.RightBorder = data.Position.x + size.x / 2;

    const auto share = [](float length, int count) { return length / static_cast<float>(std::max(count, 1)); };
    // The tighter direction decides, so that square pieces fit both ways. A frame of 8 by 6 for 8
    // by 8 cells gives 1 and 0.75, so 0.75 is taken, unless the common maximum is smaller. Half a
    // cell is then 0.375, and the diagonal about 1.06.
    const float fitting = std::min(share(size.x, boardWidth), share(size.y, boardHeight));
    data.SizeOfPiece = std::min(fitting, Common::COMMON_Managers::MaxSizeOfPiece());
    data.DistanceBetweenPieces = data.SizeOfPiece / 2;
    data.DistanceBetweenDiagonalPieces = data.SizeOfPiece * std::numbers::sqrt2_v<float>;
    CalculateScreenBorders(data);
}

void BoardBordersController::CalculateScreenBorders(const BoardPlaceholderData& data) {
    const engine::Rect seen = Camera::ScreenView();
    const float inset = data.DistanceBetweenPieces;
    // World y grows upwards, so the top loses the inset and the bottom gains it. A view from (-8,
    // -5) to (8, 5) with an inset of 0.375 gives (-7.625, 4.625) and (7.625, -4.625).
    TopLeftScreen = {seen.min.x + inset, seen.max.y - inset};
    BottomRightScreen = {seen.max.x - inset, seen.min.y + inset};
}

void BoardBordersController::ToggleBordersImage() const {
    // The current layout must have a frame here; nothing checks it.
    Object& placeholder = *currentBoardData->RectTransform;
    placeholder.SetActive(!placeholder.IsActiveSelf());
}

}  // namespace Mechanics
