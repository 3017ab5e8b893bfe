#pragma once

#include "game/meta/journal/ROOT_StoryJournalRow.h"

namespace Root {

/// How the story ends: the last row of the journal.
class ROOT_OutroStoryJournalRow : public ROOT_StoryJournalRow {
    DESCRIBED(ROOT_OutroStoryJournalRow, ROOT_StoryJournalRow)
protected:
    void InitIntroButton() override;
    void InitOutroButton() override;
    void PlayTimeline() override;
    void Refresh() override;
    bool WasOutroSeen() const override;
};

}  // namespace Root
