/*
 * Shows the button only while at least one poster is unlocked, and its badge while an unlocked one
 * has not been watched. Both questions go through IsAnyPoster to the registered config, so the
 * answers are as fresh as the posters themselves. Created connects the unlock, reset and profile
 * events, which work out the visibility anew. A tap blocks input for the transition and loads
 * StoryAchievementsState.
 */
#include "game/meta/achievements/StoryAchievementsButton.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/meta/achievements/StoryAchievementsState.h"
#include "game/ui/ROOT_NotificationHandler.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(StoryAchievementsButton) {}

namespace {

// False without a config and for an empty list, so a game without posters gets neither button nor
// badge.
template <class Test>
bool IsAnyPoster(Test test) {
    const ROOT_AchievementsConfig* const story = Managers::ConfigManager()->StoryAchievementsConfig;
    return story && std::ranges::any_of(story->Achievements, test);
}

}  // namespace

void StoryAchievementsButton::Created() {
    ROOT_CollectibleSceneButton::Created();
    // Each handler below keeps its own copy of this lambda, since the local is gone by the time an
    // event comes.
    const auto refresh = [this] { object->SetActive(CanBeShown()); };
    Managers::EventManager()->StoryAchievementUnlocked.Connect(this, [refresh](const std::string&) { refresh(); });
    Managers::EventManager()->AchievementReset.Connect(this, [refresh](ROOT_Achievement*) { refresh(); });
    Managers::EventManager()->PlayerProfileSelected.Connect(this, [refresh](const std::string&) { refresh(); });
}

bool StoryAchievementsButton::CanBeShown() const {
    return IsAnyPoster([](const auto& poster) { return poster->FullComplete(); });
}

void StoryAchievementsButton::HandleCollectiblesNotification() {
    auto* const badge = object->GetBelow<ROOT_NotificationHandler>(engine::Seek::All);
    if (!badge) return;
    const bool isNew =
        IsAnyPoster([](const auto& poster) { return poster->FullComplete() && !poster->WatchedLastUnlockedStage; });
    isNew ? badge->StartNotification() : badge->StopNotification();
}

void StoryAchievementsButton::SetActionForButton() {
    if (auto* const button = object->Get<engine::Button>())
        button->clicked.Connect(this, &StoryAchievementsButton::ShowStoryAchievementsMenu);
}

void StoryAchievementsButton::ShowStoryAchievementsMenu() {
    // StoryAchievementsState::Init ends this transition once its scene has faded in, so the two
    // calls belong together.
    Managers::InputManager()->StartTransition();
    Managers::Flow()->LoadAdditionalScene<StoryAchievementsState>();
}

}  // namespace Root
