/*
 * Shows one poster as locked or unlocked and redraws it as events arrive. Started looks the poster
 * up once by title and keeps it. IsUnlocked asks the poster afresh each time, so the unlock and
 * reset handlers have no state of their own to update. A poster that is unlocked when the display
 * starts is marked as watched a second later, and the popup opens only for an unlocked one.
 */
#include "game/meta/achievements/ROOT_StoryAchievementDisplay.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/meta/achievements/ROOT_StoryAchievementPopup.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_StoryAchievementDisplay) {
    FIELDS(achievementTitle, labelText, lockedIcon, unlockedIcon, popupSprite);
    CALLS(ShowStoryAchievementPopup);
}

void ROOT_StoryAchievementDisplay::Started() {
    if (labelText) labelText->Set(Managers::LangManager()->Item(achievementTitle));
    poster = ROOT_StoryAchievementsConfig::Find(achievementTitle);
    // An unknown title is reported but doesn't stop the display: poster stays null, IsUnlocked
    // answers false, and the locked icon is shown.
    if (!poster)
        Report::InspectorError(
            "{0}: Not properly set achievementTitle: {1}! Title not found in Achievements on config scene. Either "
            "achievement title is not properly set on config scene or is not properly set on this component.",
            object->Name(), achievementTitle);
    ToggleIcons();
    Managers::EventManager()->StoryAchievementUnlocked.Connect(this, [this](const std::string& title) {
        if (title == achievementTitle) ToggleIcons();
    });
    Managers::EventManager()->AchievementReset.Connect(this, [this](const ROOT_Achievement* one) {
        if (one->title == achievementTitle) ToggleIcons();
    });
    if (IsUnlocked()) Start(MarkAsSeen());
}

bool ROOT_StoryAchievementDisplay::IsUnlocked() const {
    return poster && poster->FullComplete();
}

void ROOT_StoryAchievementDisplay::ToggleIcons() {
    SetShown(lockedIcon, !IsUnlocked());
    SetShown(unlockedIcon, IsUnlocked());
    SetShown(labelText, IsUnlocked());
}

Routine ROOT_StoryAchievementDisplay::MarkAsSeen() {
    co_await Seconds(1);
    // Asked again after the wait, since a reset within that second leaves nothing to mark.
    if (IsUnlocked()) poster->SetAchievementAsWatched();
}

void ROOT_StoryAchievementDisplay::ShowStoryAchievementPopup() {
    ROOT_StoryAchievementPopup* popup = nullptr;
    if (IsUnlocked() && Managers::UIManager()->TryGetUIElement(popup)) popup->Open(achievementTitle, popupSprite);
}

}  // namespace Root
