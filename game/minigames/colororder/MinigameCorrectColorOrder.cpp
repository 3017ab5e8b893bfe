/*
 * Runs a guessing game in which a hidden order of colours has to be found row by row. OnButtonDown
 * passes a tap to HandleButtonInput, which fills the next place of the present row, and a full row
 * goes to JudgeRow. That one wins, starts anew when the tries are used up, or copies both rows for
 * the next try. chosenColors points into elementColors, so that list must stay unchanged while a
 * row is being filled.
 */
#include "game/minigames/colororder/MinigameCorrectColorOrder.h"

#include <algorithm>
#include <utility>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Tween.h"
#include "game/core/Report.h"
#include "game/minigames/colororder/ColorButton.h"

namespace Root {

DESCRIBE(MinigameCorrectColorOrder::ElementColor) {
    FIELDS(isActive, colorType, testColor, picture, Tr);
}
DESCRIBE(MinigameCorrectColorOrder) {
    FIELDS(colorButtons, row, correctPointsRow, maxRowCountPerColumn, distanceToRightColumn, distanceBetweenRows,
           correctPointSprite, questionPointSprite, incorrectPointSprite, timeToFade, ammountOfCorrectColors,
           ammountOfTries, correctColors, elementColors, drawsOrder, orderShown);
}

bool MinigameCorrectColorOrder::CanBePlayed() {
    // The row needs one child more than it has places, because the child at index RowLength is the
    // mark for the whole row.
    const bool hasRows = row && row->Children().size() > RowLength && correctPointsRow &&
                         correctPointsRow->Children().size() >= RowLength;
    if (!hasRows)
        Report::InspectorError("{0}: a row needs four places, a mark for each and one for all!", object->Name());
    else if (correctColors.size() < RowLength)
        Report::InspectorError("{0}: There are no correct colors asigned, or its size is lower then 4",
                               object->Name());
    return hasRows && correctColors.size() >= RowLength;
}

void MinigameCorrectColorOrder::OnStart(Action onFinish) {
    // Autoplay blocks input and leaves it blocked, so each start has to free it.
    _blockInput = false;
    if (drawsOrder) DrawOrder();
    BeginAnew();
    ROOT_Minigame::OnStart(std::move(onFinish));
    ToggleRestartPad(true);
}

void MinigameCorrectColorOrder::DrawOrder() {
    std::vector<ElementColor> pool = elementColors;
    std::erase_if(pool, [](const ElementColor& one) { return !one.isActive; });
    // With too few active colours the order already in correctColors stays.
    if (pool.size() < RowLength) return;
    // A copy is shuffled and then cut, so no entry is drawn twice and elementColors keeps its
    // order.
    engine::Random::Shared().Shuffle(pool);
    pool.resize(RowLength);
    correctColors = std::move(pool);
}

void MinigameCorrectColorOrder::BeginAnew() {
    RestartPlaceHolders(0);
    // The list is emptied as it is taken over, so no destroyed row is left in it for the next
    // restart.
    for (const Ref<Object>& added : std::exchange(_rowsToDelete, {}))
        if (added) added->Destroy();
    // The present rows may be copies that were just destroyed, so both go back to the first ones.
    _currentRow = row;
    _currentCorrectPointsRow = correctPointsRow;
    for (const Ref<Object>& shown : {row, correctPointsRow})
        for (Object* const part : shown->Children()) part->SetActive(false);
    for (const Ref<Object>& part : orderShown) part->SetActive(false);
    chosenColors.clear();
    _currentTry = 0;
}

void MinigameCorrectColorOrder::OnMinigameRestart() {
    // Taps are refused here during autoplay and after a win. JudgeRow also comes this way when the
    // last try fails.
    if (IsWon() || _blockInput) return;
    BeginAnew();
    ROOT_Minigame::OnMinigameRestart();
}

// Choosing

void MinigameCorrectColorOrder::OnButtonDown(MinigameElementButton& button) {
    if (!_blockInput && !IsWon()) HandleButtonInput(button);
}

// Finds the colour whose Tr is this very object; null means the button is no colour, and the tap
// is ignored.
const MinigameCorrectColorOrder::ElementColor* MinigameCorrectColorOrder::GetElement(const Object& button) const {
    const auto found =
        std::ranges::find(elementColors, &button, [](const ElementColor& one) { return one.Tr.Get(); });
    return found == elementColors.end() ? nullptr : &*found;
}

// Does not look at _blockInput, since autoplay comes in here while taps are blocked.
void MinigameCorrectColorOrder::HandleButtonInput(const MinigameElementButton& button) {
    const ElementColor* const color = GetElement(*button.object);
    if (!color) return;
    OnClick(button.object);
    button.PlaySound(MinigameSoundMarker::ColorPick);
    engine::PunchScale(*button.object, {0.12F, 0.12F}, 0.25F, 2).Unscaled();
    if (const auto* const own = dynamic_cast<const ColorButton*>(&button)) own->ShowPlaceHolder(true, timeToFade);
    // The number of colours chosen so far is the index of the next free place, so this has to come
    // before the colour is added.
    Show(*_currentRow->Children()[chosenColors.size()], *color);
    chosenColors.push_back(color);
    if (chosenColors.size() == RowLength) JudgeRow();
}

/// By its picture, else in its colour.
void MinigameCorrectColorOrder::Show(Object& place, const ElementColor& color) {
    if (auto* const renderer = place.Get<engine::SpriteRenderer>()) {
        const Color& shade = color.testColor;
        // A plain colour is shown with full alpha, whatever alpha testColor has.
        renderer->color = color.picture ? Color{} : Color{shade.r, shade.g, shade.b, 1};
        if (color.picture) renderer->sprite = color.picture;
    }
    place.SetActive(true);
    engine::PunchScale(place, {0.2F, 0.2F}, 0.3F, 2).Unscaled();
}

void MinigameCorrectColorOrder::Show(Object& mark, Sprite* picture) {
    if (auto* const renderer = mark.Get<engine::SpriteRenderer>()) renderer->sprite = picture;
    mark.SetActive(true);
    engine::PunchScale(mark, {0.3F, 0.3F}, 0.35F, 2).Unscaled();
}

// Judging

void MinigameCorrectColorOrder::JudgeRow() {
    // Counted before the new rows are made, because CreateNewRow takes it as the number of rows
    // already used.
    ++_currentTry;
    const bool isRight = CheckIfWin();
    Show(*_currentRow->Children()[RowLength], isRight ? correctPointSprite : incorrectPointSprite);
    if (isRight) return Win();
    if (_currentTry >= ammountOfTries) return OnMinigameRestart();
    // What was picked just before is still swinging, and the next row would get its size.
    for (std::size_t i = 0; i + 1 < RowLength; ++i) engine::KillTweens(*_currentRow->Children()[i]);
    _currentRow = CreateNewRow(*_currentRow, *row);
    _currentCorrectPointsRow = CreateNewRow(*_currentCorrectPointsRow, *correctPointsRow);
    chosenColors.clear();
    RestartPlaceHolders(timeToFade);
}

// Each place is judged on its own. If the order is red, green, blue, yellow and the row is green,
// green, red, white, the marks are question, correct, question and incorrect, and one place is
// exact.
bool MinigameCorrectColorOrder::CheckIfWin() const {
    int exact = 0;
    for (std::size_t i = 0; i < RowLength; ++i) {
        const std::string& name = chosenColors[i]->colorType;
        const bool isHere = correctColors[i].colorType == name;
        const bool isThere =
            std::ranges::find(correctColors, name, &ElementColor::colorType) != correctColors.end();
        exact += isHere ? 1 : 0;
        Show(*_currentCorrectPointsRow->Children()[i], isHere    ? correctPointSprite
                                                       : isThere ? questionPointSprite
                                                                 : incorrectPointSprite);
    }
    // A setting of 3 lets three exact places win; one above the row length is cut down to it, or
    // no row could win.
    return exact >= std::min(ammountOfCorrectColors, static_cast<int>(RowLength));
}

void MinigameCorrectColorOrder::Win() {
    PlayMinigameSound(MinigameSoundMarker::MastermindComplete);
    // Stops at the shorter of the two, so fewer places for the solution show just its beginning.
    for (std::size_t i = 0; i < std::min(orderShown.size(), RowLength); ++i) Show(*orderShown[i], correctColors[i]);
    FinishWithDelay();
}

/// Below the present one, or at the top of a second column.
Ref<Object> MinigameCorrectColorOrder::CreateNewRow(const Object& current, const Object& first) {
    // Copied from the present row, not the first, so its pieces come along visible and are hidden
    // below.
    Object& added = current.Copy(current.Parent());
    _rowsToDelete.emplace_back(added);
    const Vector2 place = current.transform.Position();
    // With 5 rows per column, the sixth row is made when the try count is 5 and goes to the right
    // at the height of the first. The seventh is placed below the sixth, as the test is for
    // equality.
    const bool isFull = _currentTry == static_cast<int>(maxRowCountPerColumn);
    added.transform.SetPosition(isFull ? Vector2{place.x + distanceToRightColumn, first.transform.Position().y}
                                       : place - Vector2{0, distanceBetweenRows});
    for (Object* const part : added.Children()) part->SetActive(false);
    return added;
}

void MinigameCorrectColorOrder::RestartPlaceHolders(float delay) const {
    for (const Ref<MinigameElementButton>& button : colorButtons)
        if (const auto* const own = dynamic_cast<const ColorButton*>(button.Get()))
            own->ShowPlaceHolder(false, delay > 0 ? timeToFade : 0, delay);
}

Routine MinigameCorrectColorOrder::AutoplayMinigameRoutine() {
    _blockInput = true;
    // Goes over its own copy, which stays valid across the waits even if a new order is drawn
    // meanwhile.
    for (const ElementColor& color : std::vector(correctColors)) {
        co_await Seconds(0.2F);
        // The button is looked up by colorType among elementColors, where GetElement will search
        // for it too. A colour without a button is passed over.
        const auto known = std::ranges::find(elementColors, color.colorType, &ElementColor::colorType);
        const auto* const button =
            known != elementColors.end() && known->Tr ? known->Tr->Get<MinigameElementButton>() : nullptr;
        if (button && !IsWon()) HandleButtonInput(*button);
    }
}

}  // namespace Root
