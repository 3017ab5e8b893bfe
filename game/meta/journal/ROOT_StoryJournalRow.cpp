/*
 * Fills one row of the journal from the player's profile and starts a scene again when its button
 * is clicked. Init stores the number and the level, connects both buttons and then refreshes what
 * is drawn. A click on a seen scene sets the launcher's skips, marks the run as one from the
 * journal, blocks input, raises played and only then asks the flow for the level. A click on an
 * unseen one just opens a message. The virtual steps let a derived row answer for scenes that
 * belong to no level.
 */
#include "game/meta/journal/ROOT_StoryJournalRow.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/TimelineType.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/SetShown.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {

DESCRIBE(ROOT_StoryJournalRow) {
    NEEDS(introButton, outroButton, introEyeIcon, outroEyeIcon, levelNumberText, buttonsParent);
    FIELDS(introLockedIcon, outroLockedIcon, introButtonText, outroButtonText);
}

// Both members are set before the three calls, since the buttons and the texts are worked out from
// _levelName.
void ROOT_StoryJournalRow::Init(int number, const std::string& level) {
    _levelNumber = std::to_string(number);
    _levelName = level;
    InitIntroButton();
    InitOutroButton();
    Refresh();
}

void ROOT_StoryJournalRow::InitIntroButton() {
    SetShown(introButton, tables::StoryLevels()->IsIntroWithContent(_levelName));
    // Whether it was seen is asked here, once, and the click keeps that answer; a later change in
    // the profile doesn't reach a button that is already connected.
    PlayOnClick(*introButton, TimelineType::Intro, WasIntroSeen());
}

void ROOT_StoryJournalRow::InitOutroButton() {
    // A level without gameplay offers its intro alone, even if the sheet has an outro for it.
    SetShown(outroButton, tables::StoryLevels()->IsOutroWithContent(_levelName) &&
                              !LevelIds::IsLevelWithoutGameplay(_levelName));
    PlayOnClick(*outroButton, TimelineType::Outro, WasOutroSeen());
}

bool ROOT_StoryJournalRow::WasIntroSeen() const {
    const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(_levelName);
    // The mark of the scene isn't enough, the level must be unlocked too. A level without data
    // counts as not seen.
    return data && data->introWatched > CONSTANTS::CUTSCENE_NOT_SEEN &&
           Managers::PlayerProfile()->IsLevelUnlocked(_levelName);
}

/// Or would have been: it comes right after the win, and the game may have been killed in it.
bool ROOT_StoryJournalRow::WasOutroSeen() const {
    return Managers::PlayerProfile()->IsLevelCompleted(_levelName);
}

// What it shows

void ROOT_StoryJournalRow::Refresh() {
    const ROOT_LangManager& texts = *Managers::LangManager();
    const std::string number = Managers::PlayerProfile()->GetLevelVisibleNumber(_levelName);
    const char* const toDo = LevelIds::IsLevelWithoutGameplay(_levelName) ? "ui_storyJournal_Playlevel_no_gameplay"
                                                                          : "ui_storyJournal_Playlevel";
    // The label follows the intro alone: the word for a part and the number once it was seen, else
    // what has to be done, the number and the text for unlocking.
    levelNumberText->Set(WasIntroSeen() ? texts["ui_storyJournal_part"] + " " + number
                                        : texts[toDo] + " " + number + " " + texts["ui_storyJournal_toUnlock"]);
    const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(_levelName);
    // Seen and seen to its end are two things. An intro that was begun and left has a mark above
    // CUTSCENE_NOT_SEEN, which shows the button's text, but the eye needs exactly
    // CUTSCENE_WATCHED.
    ShowIntro(WasIntroSeen(), data && data->introWatched == CONSTANTS::CUTSCENE_WATCHED);
    ShowOutro(WasOutroSeen(), data && data->outroWatched == CONSTANTS::CUTSCENE_WATCHED);
}

void ROOT_StoryJournalRow::ShowIntro(bool wasSeen, bool toItsEnd) const {
    SetShown(introButtonText, wasSeen);
    SetShown(introLockedIcon, !wasSeen);
    introEyeIcon->SetEnabled(toItsEnd);
}

void ROOT_StoryJournalRow::ShowOutro(bool wasSeen, bool toItsEnd) const {
    SetShown(outroButtonText, wasSeen);
    SetShown(outroLockedIcon, !wasSeen);
    outroEyeIcon->SetEnabled(toItsEnd);
}

// Seeing it again

void ROOT_StoryJournalRow::PlayOnClick(engine::Button& button, TimelineType scene, bool wasSeen) {
    button.clicked.Connect(this, [this, scene, wasSeen] {
        if (!wasSeen) return OnClickNotAvailable();
        ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
        launcher.ClearSkips();  // of a level that was left early
        // Just the chosen scene is left to play: for Intro, SkipIntro is false and SkipOutro true;
        // for Outro it is the other way round. Both are set after ClearSkips, so that they have
        // the last word.
        launcher.SkipIntro = scene != TimelineType::Intro;
        launcher.SkipOutro = scene != TimelineType::Outro;
        HandleClick();
    });
}

void ROOT_StoryJournalRow::HandleClick() {
    Managers::PlayerProfile()->SetLastPlayedLevel(_levelName);
    Managers::LevelLauncher()->MarkAsFromCutscenesViewer();
    Managers::InputManager()->ShowInputBlocker();  // until its place is loaded
    // Listeners hear of it before the level is asked for, while _levelName and _levelNumber still
    // tell which row it was.
    played.Raise();
    PlayTimeline();
}

void ROOT_StoryJournalRow::PlayTimeline() {
    Managers::LevelLauncher()->SetStandaloneCutscene();
    // Together with the skip of the other scene, this leaves one scene and no play.
    Managers::LevelLauncher()->SkipGameplay = true;
    Managers::Flow()->TryPlayLevel(_levelName);
}

void ROOT_StoryJournalRow::OnClickNotAvailable() {
    const ROOT_LangManager& texts = *Managers::LangManager();
    ROOT_ConfirmationPopup::Tell({.title = texts["ui_navbar_locked_header"], .message = texts["ui_navbar_locked"]});
}

}  // namespace Root
