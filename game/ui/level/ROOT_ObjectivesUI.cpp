/*
 * Drives one panel through the life of a goal: Init binds it and sets its pictures, a slide may
 * bring it in and open it, and each ScoreChanged from the goal redraws count and bar. SetCompleted
 * ends that and swaps the progress for a tick or a cross. The subscription to the goal is the
 * state to watch: Forget drops it, and it must run while the old goal is still held. Initialized
 * tells a result that comes during play from one that was there when the panel was filled.
 */
#include "game/ui/level/ROOT_ObjectivesUI.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/IIngameMenu.h"
#include "game/core/genre/IUIManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/SoundMarkers.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/level/ObjectiveSet.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/skins/ROOT_SkinableManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {
namespace {

// Null when there is no UI manager, no HUD or no set in it, so callers must check.
ObjectiveSet* Crown() {
    const auto* const ui = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::UIManager);
    const ROOT_HUD* const hud = ui ? ui->CurrentHUD() : nullptr;
    return hud ? hud->crownSet.Get() : nullptr;
}

}  // namespace

DESCRIBE(ROOT_ObjectivesUI) {
    FIELDS(objective, body, progressText, progressTextContainer, progressBar, progressBarCounterFrames, iconSuccess,
           iconFail, iconObjective, iconBackgroundProgress, iconBackgroundNoProgress, descriptionFrame, arrow,
           levelModifierButton, objectsToActivateOnSwitch, doNotPlayCompleteAnimation, objectiveSlideDestination,
           startPositionForAnimation, slideOutOvertime, autoCloseDelay, IsOpen, Initialized);
    CALLS(Toggle);
}

void ROOT_ObjectivesUI::Started() {
    Managers::EventManager()->LanguageChanged.Connect(this, [this](auto, auto) {
        if (objective && body) body->Set(objective->Description());
    });
}

void ROOT_ObjectivesUI::Init(ROOT_Objective* shown) {
    // In a game for two nothing is touched, not even a goal held from before.
    if (IsGameForTwo()) return;
    animator = object->Get<Animator>();
    SetShown(iconFail, false);
    SetShown(iconSuccess, false);
    // Must come before the goal is replaced, or the old one would go on redrawing this panel. It
    // also keeps a second Init with the same goal from connecting twice.
    Forget();
    objective = shown;
    // Stays false while Dress runs, so that a goal decided earlier gets its final look without the
    // animation and the crown.
    Initialized = false;
    if (objective) Dress();
    Initialized = true;
    if (animator) animator->Rebind();
    if (objective) ShowObjective();
    // Init may run many times, but the arrow is connected once; a second connection would toggle
    // twice for one click. While there is no arrow the flag stays false.
    if (arrow && !std::exchange(isArrowConnected, true)) arrow->clicked.Connect(this, &ROOT_ObjectivesUI::Toggle);
    SetProgress();
    for (const Ref<Object>& switched : objectsToActivateOnSwitch) SetShown(switched, false);
}

void ROOT_ObjectivesUI::Forget() {
    if (objective) objective->ScoreChanged.Disconnect(this, &ROOT_ObjectivesUI::OnScoreChanged);
}

/// Shows what this very goal has.
void ROOT_ObjectivesUI::Dress() {
    if (body) body->Set(objective->Description());
    if (iconObjective) {
        iconObjective->sprite = objective->icon;
        SetShown(iconObjective, true);
    }
    SetShown(progressBar, objective->showProgressBar);
    SetShown(iconBackgroundProgress, objective->showProgressBar);
    SetShown(iconBackgroundNoProgress, !objective->showProgressBar);
    SetShown(descriptionFrame, objective->useDescriptionFrame);
    SetShown(progressTextContainer, objective->showProgressTextCounter);
    if (progressBar) HandleProgressFrame(objective->goal);
    // Connected before the check for completion, because SetCompleted disconnects again. The other
    // way round, a decided goal would stay connected.
    objective->ScoreChanged.Connect(this, &ROOT_ObjectivesUI::OnScoreChanged);
    if (objective->IsComplete())  // in a window of another shape another panel shows it
        SetCompleted(objective->ObjectiveStatus == ROOT_Objective::ObjectiveStatusEnum::Success);
}

// Picks the background whose number equals the count of segments: a goal of 5 takes frame 5. If
// the list ends at frame 4, or that entry is empty, frame 1 stands in.
void ROOT_ObjectivesUI::HandleProgressFrame(int segments) {
    auto* const image = iconBackgroundProgress ? iconBackgroundProgress->Get<engine::Image>() : nullptr;
    const ROOT_SkinableManager* const skins = Managers::UIManager()->SkinableManager();
    if (!image || !skins) return;
    image->color = skins->GetColor(ImageSkinType::ObjectiveCounterPlateIn);
    const Sprites* const ofSkin = skins->GetAnimationFrames(AnimationSkinType::objectivesProgressFrames);
    // The skin's frames win if it has any; otherwise the panel's own are used.
    const Sprites& frames = ofSkin && !ofSkin->empty() ? *ofSkin : progressBarCounterFrames;
    const auto frame = [&frames](int number) {
        const bool isThere = number >= 0 && static_cast<std::size_t>(number) < frames.size();
        return isThere ? frames[static_cast<std::size_t>(number)] : nullptr;
    };
    image->sprite = frame(segments) ? frame(segments) : frame(1);
    if (!image->sprite)
        Report::InspectorWarning("Objectives UI or skin for objectivesProgressFrames must contain element 1");
}

// Showing and hiding

void ROOT_ObjectivesUI::ShowObjective() {
    object->SetActive(true);
    // Without the slide the panel is merely made active: it gets no "show" trigger and is not
    // opened from here.
    if (!objective->useSlideAnimation) return;
    ShowObjectives();
    if (object->IsActive()) Start(SlideIn());
}

void ROOT_ObjectivesUI::ShowObjectives() {
    object->SetActive(true);
    if (animator) animator->SetTrigger("show");
}

Routine ROOT_ObjectivesUI::SlideIn() {
    const double start = engine::Time::RealNow();
    // Real time is used, so the length of the slide does not hang on the game's clock. The first
    // pass has share 0 and puts the panel at its start position.
    for (float share = 0; share < 1;
         share = static_cast<float>(engine::Time::RealNow() - start) / slideOutOvertime) {
        // Halfway through the time, (1 - 0.5) squared leaves 0.25 of the way to go.
        const float wayLeft = (1 - share) * (1 - share);  // it comes to rest softly
        object->transform.SetAnchoredPosition(objectiveSlideDestination +
                                              (startPositionForAnimation - objectiveSlideDestination) * wayLeft);
        co_await NextFrame();
    }
    // The loop ends without drawing share 1, so the exact destination is set here.
    object->transform.SetAnchoredPosition(objectiveSlideDestination);
    Open(true);
}

void ROOT_ObjectivesUI::HideObjective() {
    // Has to precede the clearing of the pointer, since Forget needs the goal to disconnect from
    // it.
    Forget();
    objective = nullptr;
    if (animator && object->IsActive()) animator->SetTrigger("hide");
}

void ROOT_ObjectivesUI::Hide() {
    object->SetActive(false);
    // The goal is kept, unlike in HideObjective. A result that arrives before the next Init will
    // change the icons but play no animation.
    Initialized = false;
    SetShown(levelModifierButton, false);
}

void ROOT_ObjectivesUI::Disabled() {
    if (ObjectiveSet* const crown = Crown()) crown->object->SetActive(false);
    // The goal stays in place but is no longer listened to; Init connects it again.
    Forget();
    if (animator) animator->Rebind();
}

// Open and closed

/// The panel of the side goal stays closed in a level that has none.
bool ROOT_ObjectivesUI::HasNothingToTell() const {
    const auto* const menu = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::IngameMenu);
    const auto* const core = Mechanics::IGameplayCore::Now();
    // This holds back just the menu's own panel for the side goal. Other panels may open, and so
    // may this one while there is no menu or gameplay core to ask.
    return menu && menu->Objectives() == this && core && !core->CurrentSideObjective();
}

void ROOT_ObjectivesUI::Open(bool allowAutoClose) {
    if (HasNothingToTell()) return;
    closesByItself = allowAutoClose;
    // Opening an open panel starts the wait for the automatic closing afresh.
    openTime = 0;
    IsOpen = true;
    if (animator) animator->SetFlag("open", true);
}

void ROOT_ObjectivesUI::Close() {
    IsOpen = false;
    if (animator) animator->SetFlag("open", false);
}

void ROOT_ObjectivesUI::Update() {
    if (!closesByItself || !IsOpen) return;
    openTime += engine::Time::Delta();
    if (openTime >= autoCloseDelay) Close();
}

void ROOT_ObjectivesUI::Toggle() {
    // A closed panel without a goal stays closed, though the sound is still played.
    if (IsOpen)
        Close();
    else if (objective)
        Open(true);
    Managers::AudioManager()->OnPlayUISound(UISoundMarker::SideObjectivePopupToggle, object);
}

// How far it has come

int ROOT_ObjectivesUI::ShownCount() const {
    return objective->Count();
}

void ROOT_ObjectivesUI::SetProgress() {
    if (!objective || !progressText || !progressBar) return;
    const int count = ShownCount();
    progressText->Set(std::to_string(count) +
                      (objective->showProgressGoal ? "/" + std::to_string(objective->goal) : ""));
    // A count of 2 for a goal of 5 fills 0.4 of the bar. The lower limit of 1 avoids a division by
    // zero when the goal is 0.
    SetProgress(static_cast<float>(count) / static_cast<float>(std::max(objective->goal, 1)));
}

void ROOT_ObjectivesUI::SetProgress(float targetProgress) {
    if (progressBar) progressBar->fillAmount = targetProgress;
}

void ROOT_ObjectivesUI::SetCompleted(bool success) {
    // From here on further counts no longer redraw the panel, even if the rest is skipped below.
    Forget();
    if (doNotPlayCompleteAnimation) return;
    SetShown(progressTextContainer, false);
    SetShown(progressBar, false);
    SetShown(iconBackgroundProgress, false);
    SetShown(iconBackgroundNoProgress, true);
    SetShown(iconFail, !success);
    SetShown(iconSuccess, success);
    const auto* const core = Mechanics::IGameplayCore::Now();
    auto* const picture = iconSuccess ? iconSuccess->Get<engine::Image>() : nullptr;
    if (picture && core)
        picture->sprite = Managers::UIManager()->GetDifficultyDiamondSprite(core->CurrentDifficulty(), false);
    const bool isByDebug = CONSTANTS::RUN_METHOD_FROM_DEBUG;
    // A failure set by the debug tools keeps the goal's icon and plays nothing. A success set by
    // them still plays its animation, but sends no crown.
    if (!success && isByDebug) return;
    if (!success || picture) SetShown(iconObjective, false);  // a mere tick stands beside it
    if (!Initialized) return;                                 // it was celebrated before
    if (animator) animator->SetTrigger(success ? "SuccessAnimation" : "FailedAnimation");
    if (success && !isByDebug) FlyCrown();
}

// The crown for a goal that was reached, which the HUD keeps

void ROOT_ObjectivesUI::SetCrownSkin() {
    const ObjectiveSet* const crown = Crown();
    // If the crown's picture is another kind of widget, the cast gives null and its look is left
    // alone.
    auto* const picture = crown ? dynamic_cast<SkinableImage*>(crown->SkinableImage.Get()) : nullptr;
    if (!picture) return;
    switch (Managers::PlayerProfile()->CurrentDifficulty()) {
        case Difficulty::Easy: return picture->SetSkin(ImageSkinType::PopupCrownEasy);
        case Difficulty::Medium: return picture->SetSkin(ImageSkinType::PopupCrownNormal);
        case Difficulty::Hard: return picture->SetSkin(ImageSkinType::PopupCrownHard);
    }
}

void ROOT_ObjectivesUI::FlyCrown() {
    // The skin is chosen before the set is activated, so that the crown does not start out in the
    // look of another difficulty.
    SetCrownSkin();
    ObjectiveSet* const crown = Crown();
    if (crown && iconSuccess) crown->ActivateObjectiveSet(iconSuccess->transform.WorldPosition());
}

}  // namespace Root
