/*
 * Turns a descending list of star times into stars left, a slider value and an end. TryPrepare has
 * to succeed first; it fills the times and the slider marks together, and a failed one leaves the
 * times empty, which is what counts as unprepared. After that Advance moves the elapsed seconds,
 * and everything else is worked out from them on demand.
 */
#include "game/minigames/StarTimer.h"

#include <algorithm>
#include <functional>

#include <fmt/format.h>

#include "engine/base/Math.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/minigames/ROOT_MinigamePopup.h"

namespace Root {

bool StarTimer::TryPrepare(const std::string& kind, const std::string& minigame, const ROOT_MinigamePopup& popup) {
    times.clear();
    elapsed = 0;
    const ROOT_BalanceManager* const balance = Managers::BalanceManager();
    // Keys are counted up from star1 and the first gap ends the list, so a star4 without a star3
    // is never read.
    for (int seconds = 0;
         balance && balance->TryGetValue(fmt::format("star{}Time%{}", times.size() + 1, kind), seconds);)
        times.push_back(seconds);
    if (times.empty()) return false;

    if (const std::string mistake = Mistake(); !mistake.empty())
        Report::SheetError("MasterValues and LevelModifiers", fmt::format("{} - {} - {}", kind, minigame, mistake),
                           fmt::format("{}", fmt::join(times, " ")));
    else if (!popup.progressSlider)
        Report::InspectorError("Slider missing in {0}!", popup.object->Name());
    else if (!popup.HasEnoughStarsData(times.size()))
        Report::InspectorError("Not enough stars on slider in {0}!", popup.object->Name());
    else {
        // Two more marks than times: marks[n] belongs to n stars, with 0 and 1 as the ends.
        marks = {0};
        for (std::size_t star = 0; star < times.size(); ++star) marks.push_back(popup.starsData[star].progress);
        marks.push_back(1);
        return true;
    }
    times.clear();
    return false;
}

// Needs at least one time, as the smallest of none is undefined.
std::string StarTimer::Mistake() const {
    if (std::ranges::min(times) < 0) return "Minigame star times have to be positive numbers!";
    if (!std::ranges::is_sorted(times, std::greater{}))
        return "Minigame star times have to be sorted in decreasing order!";
    // Sorting lets equal neighbours pass; once sorted, duplicates can only be neighbours.
    const bool areDifferent = std::ranges::adjacent_find(times) == times.end();
    return areDifferent ? "" : "Minigame star times have to be different numbers!";
}

unsigned StarTimer::StarsLeft() const {
    return static_cast<unsigned>(
        std::ranges::count_if(times, [this](int time) { return elapsed <= static_cast<float>(time); }));
}

/// Without a star there is as much time again as the first one had for itself.
float StarTimer::End() const {
    // Times 60, 40 and 20 end at 80.
    return static_cast<float>(times.size() > 1 ? 2 * times[0] - times[1] : 2 * times[0]);
}

bool StarTimer::IsOver() const {
    return IsPrepared() && elapsed >= End();
}

// With times 60, 40, 20 and 50 seconds gone, one star is left: halfway from 40 to 60, so halfway
// from marks[2] to marks[1].
float StarTimer::SliderValue() const {
    if (!IsPrepared()) return 1;
    const std::size_t stars = StarsLeft();
    const float start = stars == times.size() ? 0 : static_cast<float>(times[stars]);
    const float end = stars == 0 ? End() : static_cast<float>(times[stars - 1]);
    const float share = end > start ? engine::Clamp01((elapsed - start) / (end - start)) : 1;
    return engine::Lerp(marks[stars + 1], marks[stars], share);
}

}  // namespace Root
