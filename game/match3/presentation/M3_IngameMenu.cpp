#include "game/match3/presentation/M3_IngameMenu.h"

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/mechanics/BoardBordersController.h"

namespace Match3 {

DESCRIBE(M3_IngameMenu) {}

void M3_IngameMenu::ShowHudVerticalLeft() {
    BaseIngameMenu::ShowHudVerticalLeft();
    M3_Managers::BoardManager()->boardBordersController->SetCurrentBoard(Mechanics::BoardType::VERTICAL);
}

void M3_IngameMenu::ShowHudHorizontalBottom() {
    BaseIngameMenu::ShowHudHorizontalBottom();
    M3_Managers::BoardManager()->boardBordersController->SetCurrentBoard(Mechanics::BoardType::HORIZONTAL);
}

}  // namespace Match3
