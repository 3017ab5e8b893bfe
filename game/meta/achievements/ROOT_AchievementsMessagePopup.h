#pragma once

#include <deque>
#include <string>

#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

class ROOT_Achievement;
class ROOT_AchievementsPopupRow;

/// Slides in over whatever is on the screen when an achievement reaches a stage. Several are told one after
/// another, and none of them in the dark or cut off by the next screen.
class ROOT_AchievementsMessagePopup : public ROOT_Popup {
    DESCRIBED(ROOT_AchievementsMessagePopup, ROOT_Popup)
public:
    Ref<ROOT_AchievementsPopupRow> achievementRow;

    void Created() override;
    bool Interactive() const override { return false; }
    bool TryHandlingEscape() override { return false; }

    /// The next one to be told, under its own title.
    void InitRow(std::string rowTitle, ROOT_Achievement& achievement);
    void Open(bool showOnTop);
    void Open() override;
    using ROOT_Popup::Close;
    /// What makes way for the next screen doesn't take it along: it goes by itself.
    void Close(bool instant) override;
    void OnOpenAnimationFinish() override;
    void OnPopupClosed() override;

protected:
    std::string OpeningTrigger() const override { return isOnTop ? "InGameplayState" : "InState"; }

private:
    static Routine OpenInTheLight(Ref<ROOT_AchievementsMessagePopup> popup);
    void FindRoom() const;

    struct Message {
        std::string title;
        Ref<ROOT_Achievement> achievement;
    };
    std::deque<Message> waiting;
    Vector2 home;  ///< on screens without a place for it
    bool isOnTop = true;
    bool waitsForLight = false;
};

}  // namespace Root
