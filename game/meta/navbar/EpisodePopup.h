#pragma once

#include "game/meta/navbar/ROOT_NavbarPopup.h"

namespace Root {

/// The levels of an episode at a glance, with what there is to know about it. It opens at the page that the map
/// shows, and whoever turns its pages turns those of the map as well.
class EpisodePopup : public ROOT_NavbarPopup {
    DESCRIBED(EpisodePopup, ROOT_NavbarPopup)
public:
    void Open() override;
    bool TryHandlingEscape() override { return ROOT_Popup::TryHandlingEscape(); }
    void TurnPages(int by) override;

protected:
    void OnPageChanged(int page) override;
    void OnLevelOpened(const std::string&) override {}  // the map turns its pages itself
    void StartAt(const std::string& level) override;
};

}  // namespace Root
