#pragma once

#include <vector>

#include "game/meta/navbar/ROOT_LocationInfoPanel.h"

namespace Root {

/// Also counts the stars of an episode, lights its place when all of it is won, and shows what Fenja noted then.
class EpisodeInfoPanel : public ROOT_LocationInfoPanel {
    DESCRIBED(EpisodeInfoPanel, ROOT_LocationInfoPanel)
public:
    Ref<engine::Text> starsText;
    Ref<engine::Text> noteText;
    // By page
    std::vector<Ref<Sprite>> darkPlaces;
    std::vector<Ref<Sprite>> openingPlaces;
    std::vector<Ref<Sprite>> litPlaces;

    void Init(const LocationInfo& info) override;
};

}  // namespace Root
