/*
 * Fills the journal row for the game's intro, which has no outro button. Whether the intro was
 * seen is read from the selected profile slot, and it decides both the text and the state of the
 * button.
 */
#include "game/meta/journal/ROOT_IntroStoryJournalRow.h"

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

DESCRIBE(ROOT_IntroStoryJournalRow) {}

void ROOT_IntroStoryJournalRow::InitIntroButton() {
    PlayOnClick(*introButton, TimelineType::Intro, WasIntroSeen());
}

void ROOT_IntroStoryJournalRow::InitOutroButton() {
    SetShown(outroButton, false);
}

bool ROOT_IntroStoryJournalRow::WasIntroSeen() const {
    // Any value above the constant counts as seen.
    return Managers::PlayerProfile()->SelectedSlot().isIntroWatched > CONSTANTS::CUTSCENE_NOT_SEEN;
}

void ROOT_IntroStoryJournalRow::PlayTimeline() {
    Managers::Flow()->PlayGameIntro();
}

void ROOT_IntroStoryJournalRow::Refresh() {
    levelNumberText->Set(Managers::LangManager()->Item(WasIntroSeen() ? "ui_game_intro" : "ui_game_intro_locked"));
    // Both flags are the same here, because nothing but having seen the intro unlocks it; the
    // outro row tells the two apart.
    ShowIntro(WasIntroSeen(), WasIntroSeen());
}

}  // namespace Root
