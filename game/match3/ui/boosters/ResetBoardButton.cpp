/*
 * Spends a limited number of uses on bringing new pieces to the board. The count is set in two
 * ways: SetCount just shows it, while ChangeCount also passes it to OnCountSet, where a derived
 * class stores it. Showing the button reads the count afresh from UsesNow.
 */
#include "game/match3/ui/boosters/ResetBoardButton.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/ui/boosters/Uses.h"
#include "game/ui/widgets/Button.h"

namespace Match3 {

DESCRIBE(ResetBoardButton) {
    FIELDS(button, counter, onReset, onLastResetUsed);
    CALLS(AddUse);
}
DESCRIBE(M3_ResetBoardButton) {}

void ResetBoardButton::Created() {
    if (button) button->clicked.Connect(this, &ResetBoardButton::OnButtonClicked);
}

void ResetBoardButton::SetCount(int count) {
    useCount = count;
    ShowUses(useCount, button, counter);
}

void ResetBoardButton::ChangeCount(int count) {
    SetCount(count);
    OnCountSet(count);
}

void ResetBoardButton::OnButtonClicked() {
    // The count is tested first, so with none left no reset is tried. A reset that the board turns
    // down costs no use.
    if (useCount <= 0 || !M3_Managers::BoardManager()->Sequences().TryResetBoard()) return;
    onReset.Raise();
    ChangeCount(useCount - 1);
    // Reads the count after the change: the use that takes it from 1 to 0 raises onReset and then
    // this.
    if (useCount <= 0) onLastResetUsed.Raise();
}

int M3_ResetBoardButton::UsesNow() const {
    return UsesLeft(*object, M3_MainConfig::Current()->resetBoardLimit);
}

void M3_ResetBoardButton::OnCountSet(int count) {
    KeepUsesLeft(*object, count);
}

}  // namespace Match3
