#pragma once

#include <string>
#include <vector>

#include "engine/base/Ref.h"

namespace Root {

/// After some levels, back on the map, the store may ask the player for a rating. Each of them has one chance.
class RatingPrompt : public engine::Referable {
public:
    /// By their ids, or by the numbers that players see.
    void Subscribe(std::vector<std::string> levels);

private:
    void OnContentLoaded(const std::string& contentId);
    void OnMapLoaded();
    bool IsRateLevel(const std::string& levelId) const;
    static void ShowRateUs();
    // Who starts over with his saves has been asked all the same
    void OnPrePrefsCleared();
    void OnPostPrefsCleared();

    std::vector<std::string> rateLevels;
    std::string _lastContentID;
    std::vector<std::string> _preClearRatedLevels;  ///< keys of preferences
};

}  // namespace Root
