#pragma once

#include <string>
#include <vector>

namespace Root {

class ROOT_MinigamePopup;

/// The time that takes a minigame's stars away one after another, and the slider that shows it. The balance values
/// "star1Time", "star2Time" and so on say until when one, two and more stars are left.
class StarTimer {
public:
    /// For a kind of minigame and the popup's marks on its slider. False, after a report, when no timer can run;
    /// without any values it is false without a word.
    bool TryPrepare(const std::string& kind, const std::string& minigame, const ROOT_MinigamePopup& popup);
    void Forget() { times.clear(); }
    void Restart() { elapsed = 0; }
    void Advance(float seconds) { elapsed += seconds; }

    bool IsPrepared() const { return !times.empty(); }
    unsigned StartingStars() const { return static_cast<unsigned>(times.size()); }
    unsigned StarsLeft() const;
    /// From 1 down to 0; each star goes where its mark is.
    float SliderValue() const;
    bool IsOver() const;

private:
    std::string Mistake() const;
    float End() const;

    std::vector<int> times;    ///< seconds; the first star's is the longest
    std::vector<float> marks;  ///< of the stars on the slider, between its two ends
    float elapsed = 0;
};

}  // namespace Root
