/*
 * Shows the list of achievements and, on opening, presents the stages that the player hasn't seen
 * yet. Init copies one row for each achievement with an ID; Open brings the rows up to date, loads
 * their pictures over several frames, then scrolls to each unseen row and starts its unlocking.
 * The list stays locked against input until that walk ends. Both routines run under the same
 * handle, so OnClose stops whichever is under way.
 */
#include "game/meta/achievements/ROOT_AchievementsPopup.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/scene/Time.h"
#include "engine/ui/ScrollView.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"
#include "game/meta/achievements/ROOT_AchievementsPopupRow.h"
#include "game/profile/ROOT_AchievementSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(ROOT_AchievementsPopup) {
    NEEDS(achievementRowParent, scrollRect);
    FIELDS(scrollSpeed);
}

void ROOT_AchievementsPopup::Init() {
    ROOT_ScrollableListPopup::Init();
    AddRows();
}

void ROOT_AchievementsPopup::AddRows() {
    const ROOT_AchievementsConfig* const config = Managers::ConfigManager()->AchievementsConfig;
    if (!config || !rowTemplate) return;
    rowTemplate->SetActive(true);
    for (const Ref<ROOT_Achievement>& achievement : config->Achievements) {
        // No ID means no entry in the slot, so such an achievement gets no row.
        if (achievement->AchievementID.empty()) continue;
        achievement->UpdateState(true);
        auto* const row = rowTemplate->Copy(achievementRowParent).Get<ROOT_AchievementsPopupRow>();
        row->Init(*achievement, false);
        rows.emplace_back(row);
    }
    rowTemplate->SetActive(false);
}

void ROOT_AchievementsPopup::Open() {
    ROOT_ScrollableListPopup::Open();
    Start(OpenCoroutine(), opening);
}

Routine ROOT_AchievementsPopup::OpenCoroutine() {
    SetScrollRect(true);
    scrollRect->SetPosition({0, 1});
    for (const Ref<ROOT_AchievementsPopupRow>& row : rows) {
        // The achievement goes first, because the row reads its stages from it. Passing false
        // leaves an unseen stage looking locked until the walk gets there.
        row->Achievement->UpdateState(true);
        row->UpdateState(false);
    }
    co_await RefreshRows();
    OpenCoroutineFinishingActions();
}

/// A picture a frame, those that are seen first.
Routine ROOT_AchievementsPopup::RefreshRows() {
    // Goes through a copy, since the list could change between frames, and checks each row before
    // use.
    for (const Ref<ROOT_AchievementsPopupRow>& row : std::vector(rows)) {
        if (row) row->UpdateIcons();
        co_await NextFrame();
    }
}

void ROOT_AchievementsPopup::OpenCoroutineFinishingActions() {
    Start(WalkToUnseen(), opening);
}

Routine ROOT_AchievementsPopup::WalkToUnseen() {
    const std::vector<Ref<ROOT_AchievementsPopupRow>> unseen = GetUnseenAchievementRows();
    for (std::size_t i = 0; i < unseen.size(); ++i) {
        if (i > 0) co_await RealSeconds(1);
        co_await ScrollToRow(unseen[i]);
    }
    SetScrollRect(false);
    // The selection begins where the list has come to rest: at the last unseen row, otherwise at
    // the first row, if there is one.
    const Ref<ROOT_AchievementsPopupRow> chosen = !unseen.empty() ? unseen.back()
                                                  : rows.empty()  ? nullptr
                                                                  : rows.front();
    CollectSelectableObjectsFromChildren();
    SelectableObject* const slot = chosen ? chosen->object->GetBelow<SelectableObject>() : nullptr;
    if (!slot) co_return;
    OverrideStartSlot(slot);
    if (!unseen.empty())
        Managers::InputManager()->SetSelectableObject(slot);  // the list has left the first one behind
}

std::vector<Ref<ROOT_AchievementsPopupRow>> ROOT_AchievementsPopup::GetUnseenAchievementRows() const {
    std::vector<Ref<ROOT_AchievementsPopupRow>> unseen;
    // A row without an entry in the slot counts as seen. The order of the rows is kept for the
    // walk.
    std::ranges::copy_if(rows, std::back_inserter(unseen), [](const Ref<ROOT_AchievementsPopupRow>& row) {
        ROOT_AchievementSlotData* data = nullptr;
        return Managers::PlayerProfile()->TryGetAchievementSlotData(row->Achievement->AchievementID, data) &&
               data->HasStageWith(ROOT_AchievementStageStatusEnum::Unlocked);
    });
    return unseen;
}

Routine ROOT_AchievementsPopup::ScrollToRow(Ref<ROOT_AchievementsPopupRow> row) {
    constexpr float pixelsPerSecond = 100;
    const float start = scrollRect->Position().y;
    // Jumps there just to learn the end position. Nothing is awaited before the loop sets the
    // start again, so the jump isn't seen.
    scrollRect->ScrollTo(*row->object);
    const float end = scrollRect->Position().y;
    const float length = std::abs(end - start) * achievementRowParent->transform.Size().y;
    // From 1 to 0.75 in a list 2000 high makes 500 pixels, which at a speed of 7.5 take 500 / 100
    // / 7.5, about 0.67 seconds. The lower bound of 0.1 keeps a speed of 0 from dividing by zero.
    const float seconds = length / pixelsPerSecond / std::max(scrollSpeed, 0.1F);
    for (float passed = 0; passed < seconds; passed += engine::Time::UnscaledDelta()) {
        scrollRect->SetPosition({0, std::lerp(start, end, passed / seconds)});
        co_await NextFrame();
    }
    // The loop ends before its share reaches 1, so the exact end is set here.
    scrollRect->SetPosition({0, end});
    if (row) co_await row->HandleUnlock();
}

/// While the list walks by itself nobody pushes it.
void ROOT_AchievementsPopup::SetScrollRect(bool isLocked) {
    if (scrollbar) scrollbar->SetInteractable(!isLocked);
    if (engine::Group* const group = scrollRect->object->Get<engine::Group>()) group->isHit = !isLocked;
}

/// Whatever was reached counts as seen, also when the player didn't wait for it.
void ROOT_AchievementsPopup::OnClose() {
    opening.Stop();
    for (ROOT_Achievement* const achievement : Managers::PlayerProfile()->GetAchievementsWithStagesStatus(
             ROOT_AchievementStageStatusEnum::Unlocked, true))
        achievement->SetAchievementAsWatched();
}

void ROOT_AchievementsPopup::OnPopupClosed() {
    ROOT_ScrollableListPopup::OnPopupClosed();
    // The pictures go once the popup has closed; the next opening loads them again.
    for (const Ref<ROOT_AchievementsPopupRow>& row : rows) row->OnRowClose();
}

}  // namespace Root
