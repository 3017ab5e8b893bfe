/*
 * Fills the journal row for the game's outro, which has no intro button. The row is unlocked by
 * having watched the outro or by having completed the last level, so being available and having
 * been watched are separate states here.
 */
#include "game/meta/journal/ROOT_OutroStoryJournalRow.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/TimelineType.h"
#include "game/data/ROOT_LangManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_OutroStoryJournalRow) {}

void ROOT_OutroStoryJournalRow::InitIntroButton() {
    SetShown(introButton, false);
}

void ROOT_OutroStoryJournalRow::InitOutroButton() {
    PlayOnClick(*outroButton, TimelineType::Outro, WasOutroSeen());
}

/// Whoever has won the last level may see it, also if the game was closed before it began.
bool ROOT_OutroStoryJournalRow::WasOutroSeen() const {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // The profile's levels are only asked when the outro has not been watched.
    return profile.SelectedSlot().isOutroWatched > CONSTANTS::CUTSCENE_NOT_SEEN ||
           profile.IsLevelCompleted(profile.LastLevel());
}

void ROOT_OutroStoryJournalRow::PlayTimeline() {
    Managers::Flow()->PlayGameOutro();
}

void ROOT_OutroStoryJournalRow::Refresh() {
    levelNumberText->Set(Managers::LangManager()->Item(WasOutroSeen() ? "ui_game_outro" : "ui_game_outro_locked"));
    const int watched = Managers::PlayerProfile()->SelectedSlot().isOutroWatched;
    // The first flag says that it is available, the second that it was really watched. With the
    // last level won and the outro not yet watched, they are true and false.
    ShowOutro(WasOutroSeen(), watched > CONSTANTS::CUTSCENE_NOT_SEEN);
}

}  // namespace Root
