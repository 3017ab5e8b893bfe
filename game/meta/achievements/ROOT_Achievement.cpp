/*
 * Counts a player's progress against the goals of the stages and tells the game when one is
 * reached. Progress runs from AddProgress through SetProgress, which stores it in the profile, to
 * UpdateState, which compares it with the stage aimed at before and calls Unlock if that was
 * reached. That stage is kept in targetStage, which LoadState and Reset set afresh for another
 * player without announcing anything. While it is -1, before loading or after the last stage,
 * AddProgress does nothing.
 */
#include "game/meta/achievements/ROOT_Achievement.h"

#include <algorithm>
#include <limits>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "game/core/DebugReports.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/meta/achievements/ROOT_AchievementsMessagePopup.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/profile/ROOT_AchievementSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

using enum ROOT_AchievementStageStatusEnum;

DESCRIBE(ROOT_AchievementStage) {
    FIELDS(iconFileName, goal);
}
DESCRIBE(ROOT_Achievement) {
    FIELDS(AchievementID, title, description, stages, Progress, WatchedLastUnlockedStage);
}

Ref<Sprite> ROOT_AchievementStage::LoadIcon(bool isReached) const {
    const std::string name = engine::text::Lower(iconFileName.substr(0, iconFileName.rfind('.')));
    const std::string path = "Achievements/AchievementsPremium/" + name;
    // A stage that isn't reached tries its "-locked" picture first and falls back to the ordinary
    // one, so a missing locked picture is no error.
    const Ref<Sprite> own = isReached ? nullptr : engine::Assets::Load<Sprite>(path + "-locked");
    const Ref<Sprite> icon = own ? own : engine::Assets::Load<Sprite>(path);
    if (!icon) Report::InspectorError("There is no picture \"{0}\" for an achievement", path);
    return icon;
}

void ROOT_Achievement::Init() {
    Start(SubscribeLater());
}

Routine ROOT_Achievement::SubscribeLater() {
    if (!Managers::AreThere()) co_await Until(Managers::AreThere);
    if (HasSomethingToCount()) SubscribeToEvents();
    if (AchievementID.empty())
        Report::InspectorError(
            "Achievement with type: {0} have empty field: {1}, this achievement will not be saved!",
            GetType().Name(), "AchievementID");
}

bool ROOT_Achievement::CanProgress() const {
    return !PlayedContent::Now().IsCutsceneStandalone || Managers::UIManager()->IsCurrentMainMenu();
}

// Stages

int ROOT_Achievement::TargetStageByProgress() const {
    // With goals 10, 50 and 100 and a progress of 50 this is stage 2, as a goal met exactly counts
    // as reached. The first match is taken, so the stages must stand in rising order.
    const auto next = std::ranges::find_if(stages, [this](const auto& stage) { return stage.goal > Progress; });
    return next == stages.end() ? -1 : static_cast<int>(next - stages.begin());
}

// Looks for the largest goal within the progress, so unlike the target it doesn't depend on the
// order of the stages. Of two equal goals the earlier stage wins.
int ROOT_Achievement::HighestUnlockedStage(int progress) const {
    const ROOT_AchievementStage* best = nullptr;
    for (const ROOT_AchievementStage& stage : stages)
        if (stage.goal <= progress && (!best || stage.goal > best->goal)) best = &stage;
    return best ? static_cast<int>(best - stages.data()) : -1;
}

int ROOT_Achievement::PreviousUnlockedStage() const {
    return HighestUnlockedStageByProgress() - (HighestUnlockedStageByProgress() >= 0 ? 1 : 0);
}

ROOT_AchievementSlotData* ROOT_Achievement::SlotData() const {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    ROOT_AchievementSlotData* data = nullptr;
    if (profile) profile->TryGetAchievementSlotData(AchievementID, data);
    return data;
}

// Progress

void ROOT_Achievement::AddProgress(int progress, bool showPopup) {
    if (targetStage < 0 || !CanProgress()) return;
    // Caps the sum at the largest int: at 5 below it, adding 8 adds just 5, where a plain sum
    // would overflow.
    const int room = std::numeric_limits<int>::max() - Progress;
    SetProgress(Progress + std::min(progress, room), showPopup);
}

void ROOT_Achievement::SetProgress(int newProgress, bool showPopup) {
    Progress = newProgress;
    Managers::PlayerProfile()->SetAchievementProgress(this, newProgress);
    UpdateState(showPopup);
    Managers::PlayerProfile()->Save();  // whatever it was for is saved already
}

void ROOT_Achievement::UpdateState(bool showPopup) {
    // Stores the new target and keeps the old one for the comparison. With goals 10, 50 and 100,
    // going from 5 to 60 moves it from 0 to 2; 60 has passed the old goal of 10, so there is one
    // unlock for both stages. A second call compares 60 with 100 and unlocks nothing.
    const int before = std::exchange(targetStage, TargetStageByProgress());
    // Comes before the early return, so the statuses are brought in line even when nothing new is
    // reached.
    CorrectStageStatus();
    if (before < 0 || Progress < stages[static_cast<std::size_t>(before)].goal) return;
    ROOT_AchievementSlotData* const data = SlotData();
    if (!data) return;
    data->ChangeStageStatus(HighestUnlockedStageByProgress(), Unlocked);
    Unlock(showPopup);
}

/// Stages that a newer game has more get a place too.
void ROOT_Achievement::CorrectStageStatus() {
    ROOT_AchievementSlotData* const data = SlotData();
    if (!data) return;
    data->StagesStatus.resize(stages.size());
    const int highest = HighestUnlockedStageByProgress();
    // Reached stages become Unlocked just when they were NotUnlocked, so Watched ones stay as they
    // are. With stage 1 the highest, Watched, NotUnlocked, Unlocked turns into Watched, Unlocked,
    // NotUnlocked.
    for (int i = 0; i < std::ssize(stages); ++i) {
        int& status = data->StagesStatus[static_cast<std::size_t>(i)];
        if (i > highest)
            status = static_cast<int>(NotUnlocked);
        else if (status == static_cast<int>(NotUnlocked))
            status = static_cast<int>(Unlocked);
    }
}

void ROOT_Achievement::Unlock(bool showPopup) {
    if (showPopup) ShowMessagePopup();
    WatchedLastUnlockedStage = false;
    SendUnlockEvent();
    ROOT_MapMenu* map = nullptr;
    if (Managers::Flow()->IsDuringMainMap() && Managers::UIManager()->TryGetUIElement(map))
        map->HandleAchievementNotification();
    if (IsPlayingByItself() && targetStage >= 0)
        Managers::Reports()->LogWarningAutoplay(
            engine::Format("Achievement unlocked: \"{0}\" at stage {1}, goal: {2}",
                           Managers::LangManager()->Item(title), targetStage,
                           stages[static_cast<std::size_t>(targetStage)].goal),
            true);
}

void ROOT_Achievement::SendUnlockEvent() {
    Managers::EventManager()->OnAchievementUnlocked(this);
}

void ROOT_Achievement::ShowMessagePopup() {
    ROOT_AchievementsMessagePopup* popup = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(popup)) return;
    // Queued before opening, since the popup's Open returns at once when nothing is waiting.
    popup->InitRow(Managers::LangManager()->Item("ui_achievement_unlocked"), *this);
    popup->Open(true);
}

void ROOT_Achievement::SetAchievementAsWatched() {
    WatchedLastUnlockedStage = true;
    ROOT_AchievementSlotData* const data = SlotData();
    for (int i = 0; data && i <= HighestUnlockedStageByProgress(); ++i) data->ChangeStageStatus(i, Watched);
    if (ROOT_PlayerProfile* const profile = Managers::PlayerProfile()) profile->Save();
}

void ROOT_Achievement::Reset() {
    Progress = 0;
    targetStage = TargetStageByProgress();
    ROOT_AchievementSlotData* const data = SlotData();
    if (!data) return;
    data->Progress = 0;
    std::ranges::fill(data->StagesStatus, static_cast<int>(NotUnlocked));
}

void ROOT_Achievement::LoadState(int progress, bool watched) {
    Progress = progress;
    targetStage = TargetStageByProgress();  // the player before may have had another one, which isn't news now
    // Progress beyond the last goal is cut back to it: with a last goal of 50, a loaded 60 becomes
    // 50 and is stored again. The target is -1 by then, so UpdateState returns before any message,
    // although popups are asked for.
    if (stages.empty())
        Report::InspectorWarning(
            "{0} achievement on object {1} has no stages! It will be treated as completed. "
            "Add stage with goal 0 if achievement should be completed from the beginning.",
            title, object->Name());
    else if (stages.back().goal < progress)
        SetProgress(stages.back().goal, true);
    WatchedLastUnlockedStage = watched;
    CorrectStageStatus();
}

}  // namespace Root
