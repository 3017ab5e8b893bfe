/*
 * Adds two goal rows to the payment question, one for the animal and one for the side goal. Open
 * lets the base fill the popup, then looks up each goal and passes the result to ShowGoal, which
 * sets the row's icon, tick and cross.
 */
#include "game/timemanagement/ui/TM_PaymentPopup.h"

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/ui/TM_UIManager.h"
#include "game/ui/ROOT_UIManager.h"

namespace TimeManagement {

DESCRIBE(TM_PaymentPopup::GoalRow) {
    FIELDS(icon, tickObject, crossObject);
}
DESCRIBE(TM_PaymentPopup) {
    FIELDS(critterGoal, objectiveGoal);
}

namespace {

/// The row is the parent of its icon. A game without the goal leaves it out.
void ShowGoal(const TM_PaymentPopup::GoalRow& row, const bool* isReached, Sprite* picture) {
    if (!row.icon) return;
    // The pointer carries three cases: null hides the row, false shows it with a cross and no
    // icon, true shows it with icon and tick.
    row.icon->object->Parent()->SetActive(isReached);
    if (!isReached) return;
    row.icon->sprite = picture;
    row.icon->object->SetActive(*isReached);
    row.tickObject->SetActive(*isReached);
    row.crossObject->SetActive(!*isReached);
}

}  // namespace

void TM_PaymentPopup::Open(const std::string& title, const std::string& message, const PaymentButtonData& cancel,
                           const ConfirmData& confirm, const std::string& information, Sprite* picture,
                           const Goals& goals) {
    ROOT_COMMON_PaymentPopup::Open(title, message, cancel, confirm, information, picture, goals);
    constexpr auto usual = Root::Difficulty::Medium;
    const TM_UIManager* const ui = TM_Managers::UIManager();
    // The pictures are those of Medium, whatever difficulty was played. Without the genre's UI
    // manager the picture is null, but the row still gets its tick or cross.
    ShowGoal(critterGoal, goals.Find(Goal::Critter), ui ? ui->GetDifficultyCritterSprite(usual, false) : nullptr);
    ShowGoal(objectiveGoal, goals.Find(Goal::Objective),
             Root::Managers::UIManager()->GetDifficultyDiamondSprite(usual, false));
}

}  // namespace TimeManagement
