#include "game/meta/achievements/ROOT_AchievementsMessagePopup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Search.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/meta/achievements/MessagePlace.h"
#include "game/meta/achievements/ROOT_Achievement.h"
#include "game/meta/achievements/ROOT_AchievementsPopupRow.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_AchievementsMessagePopup) {
    NEEDS(achievementRow);
}

void ROOT_AchievementsMessagePopup::Created() {
    ROOT_Popup::Created();
    home = achievementRow->object->transform.AnchoredPosition();
    ROOT_EventManager& events = *Managers::EventManager();
    // What one player has achieved is no news for the next.
    events.PlayerProfileSelected.Connect(this, [this](const std::string&) { waiting.clear(); });
    const auto findRoom = [this](const auto&) {
        if (IsOpen) FindRoom();
    };
    events.PopupOpened.Connect(this, findRoom);
    events.TimelineStarted.Connect(this, findRoom);
}

void ROOT_AchievementsMessagePopup::InitRow(std::string rowTitle, ROOT_Achievement& achievement) {
    waiting.push_back({std::move(rowTitle), &achievement});
}

void ROOT_AchievementsMessagePopup::Open(bool showOnTop) {
    isOnTop = showOnTop;
    Open();
}

void ROOT_AchievementsMessagePopup::Open() {
    if (IsOpen || waiting.empty() || waitsForLight) return;
    if (Managers::UIManager()->IsCurtainActive()) {
        waitsForLight = true;
        FUNCTIONS::StartCoroutine(OpenInTheLight(this));
        return;
    }
    const Message next = std::move(waiting.front());
    waiting.pop_front();
    if (!next.achievement) return Open();
    ROOT_Popup::Open();
    if (isOnTop) SetOnTop();
    achievementRow->InitAchievementUnlockNotification(*next.achievement, next.title);
    achievementRow->UpdateState(true);
    achievementRow->UpdateIcons();
}

/// Below on the left, unless somebody plays there. Over a window, the places of the screen behind it don't count;
/// nor do a level's in the scene after it, while what stood there is still on its way out. A scene says further
/// below how to go on.
void ROOT_AchievementsMessagePopup::FindRoom() const {
    engine::Transform& row = achievementRow->object->transform;
    row.SetAnchoredPosition(home);
    if (Managers::UIManager()->IsInputBlockedByOpenedPopups()) return;
    constexpr Vector2 aboveThatLine{0, 110};
    if (PlayedContent::Now().IsPlayingCutscene()) return row.SetAnchoredPosition(home + aboveThatLine);
    for (const MessagePlace* const place : engine::FindAll<MessagePlace>()) {
        const Vector2 point(place->object->transform.WorldPosition());
        if (object->transform.ContainsWorldPoint(point)) row.SetWorldPosition(point);
    }
}

Routine ROOT_AchievementsMessagePopup::OpenInTheLight(Ref<ROOT_AchievementsMessagePopup> popup) {
    co_await Until([popup] { return !popup || !Managers::UIManager()->IsCurtainActive(); });
    if (!popup) co_return;
    popup->waitsForLight = false;
    popup->Open();
}

void ROOT_AchievementsMessagePopup::Close(bool instant) {
    if (!IsOpen) ROOT_Popup::Close(instant);
}

/// Its opening clip also stays for a while.
void ROOT_AchievementsMessagePopup::OnOpenAnimationFinish() {
    ROOT_Popup::OnOpenAnimationFinish();
    Close();
}

void ROOT_AchievementsMessagePopup::OnPopupClosed() {
    ROOT_Popup::OnPopupClosed();
    Open();
}

}  // namespace Root
