/*
 * Gives the journal its description, which names no fields or needs.
 */
#include "game/meta/ROOT_StoryJournalPopup.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_StoryJournalPopup) {}

}  // namespace Root
