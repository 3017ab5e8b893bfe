#pragma once

#include "game/meta/journal/ROOT_StoryJournalRow.h"

namespace Root {

/// How the story begins: the first row of the journal.
class ROOT_IntroStoryJournalRow : public ROOT_StoryJournalRow {
    DESCRIBED(ROOT_IntroStoryJournalRow, ROOT_StoryJournalRow)
protected:
    void InitIntroButton() override;
    void InitOutroButton() override;
    void PlayTimeline() override;
    void Refresh() override;
    bool WasIntroSeen() const override;
};

}  // namespace Root
