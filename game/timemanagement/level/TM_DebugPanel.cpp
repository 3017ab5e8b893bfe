/*
 * Fills the developers' row of buttons with the timeline tools, a score field and two checkboxes,
 * and turns what was typed or ticked into plain values for whoever finishes the level. OnShow
 * resets the inputs and writes the star thresholds beside them.
 */
#include "game/timemanagement/level/TM_DebugPanel.h"

#include <limits>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "game/core/Managers.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_DebugPanel) {
    DescribeTools(fields);
    FIELDS(scoreText, catchCritterCheckbox, passSideObjectiveCheckbox, star1Tresshold, star2Tresshold,
           star3Tresshold);
}

// A checkbox that isn't wired up in the scene counts as not ticked.
bool TM_DebugPanel::CatchCritterCheckbox() const {
    return catchCritterCheckbox && catchCritterCheckbox->IsOn();
}

bool TM_DebugPanel::PassSideObjectiveCheckbox() const {
    return passSideObjectiveCheckbox && passSideObjectiveCheckbox->IsOn();
}

std::optional<std::uint32_t> TM_DebugPanel::WantedScore() const {
    // A field that isn't wired up gives none, just like text that is no number. "1200" gives 1200;
    // "-5" and 4294967296, which is one more than 32 bits hold, give none.
    const auto points = scoreText ? engine::text::ToInteger(scoreText->Get()) : std::nullopt;
    if (!points || *points < 0 || std::cmp_greater(*points, std::numeric_limits<std::uint32_t>::max())) return {};
    return static_cast<std::uint32_t>(*points);
}

void TM_DebugPanel::InitButtons() {
    // Emptied first, so that filling the row again doesn't double the buttons.
    ClearRow();
    for (const Tool& tool : RowTools([] { Managers::DebugManager()->ReloadCurrentTimeline(false, false); }))
        AddButtonWithListener(tool.button, tool.action);
    AddButton(scoreText);
    AddButton(catchCritterCheckbox);
    AddButton(passSideObjectiveCheckbox);
}

void TM_DebugPanel::OnShow() {
    ShowKind("TimeManagement ");
    // What was entered at an earlier showing must not decide the next finish.
    if (scoreText) scoreText->Set("");
    for (engine::Toggle* const checkbox : {catchCritterCheckbox.Get(), passSideObjectiveCheckbox.Get()})
        if (checkbox) checkbox->Set(false);
    const std::array texts{star1Tresshold, star2Tresshold, star3Tresshold};
    for (int star = 0; star < static_cast<int>(texts.size()); ++star) {
        const Ref<engine::Text>& text = texts[static_cast<std::size_t>(star)];
        // Thresholds are counted from 0 and labels from 1, so index 0 is written as "star1: ...".
        // A text without a threshold keeps what it showed.
        int threshold = 0;
        if (text && Managers::ScoreManager()->TryGetStarThresholdByIndex(star, threshold))
            text->Set(engine::Format("star{0}: {1}", star + 1, threshold));
    }
}

}  // namespace TimeManagement
