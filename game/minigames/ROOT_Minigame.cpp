/*
 * Carries a minigame through a run, from its preparation to the moment its starter is told the
 * result. Init connects the popup, gathers the elements and hands the run to the level; OnStart
 * resets the state, opens the popup and takes the input; OnUpdate then moves the timer that takes
 * stars. FinishWithDelay marks a win and reaches OnMinigameFinish after a wait, while leaving,
 * skipping and running out of time reach it directly. The flags for finished, won and paused are
 * shared by these paths and decide which calls still count.
 */
#include "game/minigames/ROOT_Minigame.h"

#include <utility>

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Time.h"
#include "engine/sound/SoundSource.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/ILevelManager.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/minigames/elements/FirstMove.h"
#include "game/minigames/elements/MinigameElement.h"
#include "game/minigames/rewards/ROOT_MinigameReward.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(MinigameTutorialData) {
    FIELDS(sprite, tutorialTextId);
}
DESCRIBE(ROOT_Minigame) {
    FIELDS(onRestart, onSuccess, onSkip, finishDelay, closeOnClick, visibleBeforeStart, showOnStandaloneCutscene,
           onClickAudioClip, onClickEvent, tutorialData, closeButton, StartingNoOfStars, StarsLeft, Interrupted,
           Closeable, Reward);
    CALLS(OnMinigameRestart, OnCloseMiniGameByX);
    // The argument type is spelled out because PlayMinigameSound has two overloads.
    fields.AddCall<ROOT_Minigame, void, MinigameSoundMarker>("PlayMinigameSound",
                                                             &ROOT_Minigame::PlayMinigameSound);
    fields.AddAnswer<&ROOT_Minigame::IsRunning>("IsRunning");
    fields.AddAnswer<&ROOT_Minigame::IsWon>("IsWon");
}

// The way in

void ROOT_Minigame::Init(const MinigameParameters& parameters) {
    object->Prepare();
    // FinishWithDelay ignores a run that is already won, so the mark of an earlier win has to go
    // before a new run.
    Interrupted = isWon = false;
    Reward = parameters.minigameReward;
    Closeable = parameters.closable;
    onFinishFail = parameters.onMinigameFinishFail;
    onFinishSuccess = parameters.onMinigameFinishSuccess;
    // An exception from the check or from Begin ends in GiveUp just as a refusal does, so whoever
    // started the run still hears that it failed.
    try {
        if (CanBePlayed()) return Begin(parameters.withSlider);
    } catch (...) {  // its template leaves something out
        engine::Log::Exception(object->ReferenceName());
    }
    GiveUp();
}

/// Nobody waits for a run that can't begin.
void ROOT_Minigame::GiveUp() {
    // Sets the end state by hand, since OnMinigameFinish returns at once for a minigame that isn't
    // running. The popup, the level, the view and the starter are then released here.
    Interrupted = isFinished = true;
    object->SetActive(false);
    if (MinigamePopup) MinigamePopup->Leave(*this);
    Managers::EventManager()->OnMinigameFinish(this);
    auto* const level = Mechanics::ILevelManager::Now();
    if (level && !level->MinigameNested()) level->Resume();
    ReturnToPreviousView();
    // Taken out before the call: if the callback prepares this minigame again, the new callback
    // isn't wiped afterwards.
    if (const Action fail = std::exchange(onFinishFail, {})) fail();
}

// The order matters: the timer can only be prepared with a connected popup, and the level comes
// last, when the elements and the number of stars are ready for a start.
void ROOT_Minigame::Begin(bool withSlider) {
    ConnectPopup();
    CollectElements();
    timer.Forget();
    StartingNoOfStars = 0;
    if (MinigamePopup) PreparePopup(withSlider);
    if (auto* const level = Mechanics::ILevelManager::Now()) level->NestGameplay(this);
}

// A popup that is already set is kept; otherwise the UI manager is asked for one. UsedCamera stays
// null for a kind that stands in the scene itself, and Boundaries then turns to the main camera.
void ROOT_Minigame::ConnectPopup() {
    ROOT_MinigamePopup* found = MinigamePopup;
    if (!found && !Managers::UIManager()->TryGetUIElement(found)) Report::Error("MinigamePopup not found");
    MinigamePopup = found;
    UsedCamera = IsInPicture() ? ROOT_CameraManager::GetMinigamePopupCamera(found) : nullptr;
}

/// Those that are hidden too: a run may show them.
void ROOT_Minigame::CollectElements() {
    // Init may run again on the same object, and its elements would otherwise be listed twice.
    minigameElements.clear();
    for (MinigameElement* const element : object->GetAllBelow<MinigameElement>(engine::Seek::All)) {
        minigameElements.emplace_back(element);
        element->Init();
    }
}

void ROOT_Minigame::PreparePopup(bool withSlider) {
    // Where no timer is prepared, StartingNoOfStars keeps the 0 from Begin, so the run starts
    // without stars and RefreshStars has nothing to do.
    if (withSlider && BasedOnTime()) {
        if (timer.TryPrepare(Name(), object->Name(), *MinigamePopup))
            StartingNoOfStars = timer.StartingStars();
        else
            LogError("Slider could not be prepared!");
    }
    MinigamePopup->progressSlider->SetQuietly(1);
}

void ROOT_Minigame::OnStart(Action newOnFinish) {
    onFinish = std::move(newOnFinish);
    // isWon isn't among these: Init clears it, so each run has to pass through Init before it
    // starts.
    isFinished = isPaused = isPausedByPopup = isTimerStopped = false;
    StarsLeft = StartingNoOfStars;
    object->SetActive(true);
    for (const FirstMove* const shown : object->GetAllBelow<FirstMove>(engine::Seek::All))
        shown->object->SetActive(true);
    if (!WithoutPopup()) {
        if (!MinigamePopup) {
            Report::InspectorError("Could not find chosen popup for minigame: {0}", object->Name());
            // This works only because isFinished was set to false above; otherwise the call would
            // be ignored and the starter would never hear of the end.
            return OnMinigameFinish(true);
        }
        OpenPopup();
    }
    ROOT_MinigamePopup::Toggle(closeButton, Closeable);
    TakeInput();
    if (ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu()) menu->OnMinigameStart(this);
    Managers::EventManager()->OnMinigameStart(this);
    if (IsPlayingByItself()) Start(AutoplayMinigameRoutine());
}

void ROOT_Minigame::OpenPopup() {
    // Has to come before the two toggles below, as it stores the number of stars that they compare
    // their entries with.
    MinigamePopup->ShowStars(StartingNoOfStars);
    MinigamePopup->Open(*this);
    ToggleCloseButton(Closeable);
    ToggleScoreObject(timer.IsPrepared());
    MinigamePopup->ToggleStars(Reward && Reward->ToggleStars());
    MinigamePopup->ToggleSpecialCurrency(Reward && Reward->ToggleSpecialCurrency());
}

/// Keys and gamepads reach its things, or else move a hand among them, and the buttons around it.
void ROOT_Minigame::TakeInput() {
    ClearView();
    if (!IsDragged()) InputView::Init();
    if (MinigamePopup && !WithoutPopup()) AddPicture(*MinigamePopup->object);
    const ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu();
    if (menu && menu->menuButton) AddPicture(*menu->menuButton->object);
    Reset();
    // Comes last, so that the input manager gets the view with its pictures already added.
    Managers::InputManager()->SetView(*this);
}

// Play

void ROOT_Minigame::OnUpdate(float seconds) {
    // The exchange stores the present frame and returns the former one. A second call in frame 120
    // finds 120 stored and does nothing, so time isn't counted twice.
    if (std::exchange(lastFrame, engine::Time::Frame()) == engine::Time::Frame()) return;
    // Stands before the check for a pause, so a click closes a paused minigame too.
    if (closeOnClick && engine::Input::Main().press.wentUp) return OnCloseMiniGameByX();
    if (!IsPaused()) OnInternalUpdate(seconds);
}

void ROOT_Minigame::OnInternalUpdate(float seconds) {
    if (IsRunning() && timer.IsPrepared() && !isTimerStopped) AdvanceTimer(seconds);
}

void ROOT_Minigame::AdvanceTimer(float seconds) {
    timer.Advance(seconds);
    MinigamePopup->progressSlider->Set(timer.SliderValue());
    // A long frame may cost several stars at once. With 3 left and a timer that now says 1, the
    // loop runs twice and locks the stars with index 2 and 1.
    while (StarsLeft > timer.StarsLeft()) {
        DisplayStar(--StarsLeft, false);
        MinigamePopup->onStarLost.Raise();
        Log("<color=yellow>STAR LOST</color>");
    }
    // Running out of time isn't an interruption. That the run has failed follows from StarsLeft
    // being 0, in HasSucceeded.
    if (timer.IsOver()) OnMinigameFinish(false);
}

void ROOT_Minigame::DisplayStar(unsigned index, bool isShown) const {
    const ROOT_MinigamePopup::StarData* star = nullptr;
    if (!MinigamePopup || !MinigamePopup->TryGetStarData(index, star)) return;
    engine::Image* image = star->image;
    Animator* animator = nullptr;
    // The reward may provide an animator of its own for this star; without a reward, or when it
    // declines, the star's own animator is used.
    if (!Reward || !Reward->TryToPrepareStar(index, *MinigamePopup, image, animator)) animator = star->animator;
    if (animator) animator->SetTrigger(isShown ? "unlock" : "lock");
}

void ROOT_Minigame::RefreshStars() const {
    for (unsigned star = 0; star < StartingNoOfStars; ++star) DisplayStar(star, true);
}

void ROOT_Minigame::OnMinigameRestart() {
    // After a win the wait for the end is already under way, so there is nothing left to restart.
    if (isWon || !IsRunning()) return;
    onRestart.Raise();
    timer.Restart();
    if (MinigamePopup && MinigamePopup->progressSlider) MinigamePopup->progressSlider->Set(1);
    // Goes together with the timer's restart: AdvanceTimer takes stars by comparing the two, so
    // both have to start from the full number.
    StarsLeft = StartingNoOfStars;
    RefreshStars();
    if (Reward && MinigamePopup) Reward->SetPopupSprites(*MinigamePopup);
}

void ROOT_Minigame::PauseMinigame(bool byPopup) {
    // Lets go of a held touch before the elements' callbacks are made uninteractable below. Only
    // the minigame that the popup shows may do so, as the touch could belong to another one.
    if (MinigamePopup && MinigamePopup->CurrentMinigame() == this) MinigamePopup->EndTouch();
    (byPopup ? isPausedByPopup : isPaused) = true;
    for (const Ref<MinigameElement>& element : minigameElements)
        if (element && element->ClickCallback) element->ClickCallback->isInteractable = false;
}

void ROOT_Minigame::ResumeMinigame(bool byPopup) {
    (byPopup ? isPausedByPopup : isPaused) = false;
    // With both flags set, resuming one of them leaves the elements locked until the other is
    // resumed too.
    if (IsPaused()) return;
    for (const Ref<MinigameElement>& element : minigameElements)
        if (element && element->ClickCallback) element->ClickCallback->isInteractable = true;
}

// The end

void ROOT_Minigame::FinishWithDelay(Action afterDelayAction) {
    // Only the first win of a running minigame counts; a later call neither replaces the action
    // nor starts a second wait.
    if (!IsRunning() || std::exchange(isWon, true)) return;
    afterDelay = std::move(afterDelayAction);
    if (MinigamePopup && !WithoutPopup()) {
        MinigamePopup->ChangeInteractableHintButton(false);
        MinigamePopup->onWon.Raise();
    }
    // Without this the base's timer would run on through the delay, and a win with one star left
    // could turn into a failure.
    StopSlider();
    onSuccess.Raise();
    Start(WaitForEnd());
}

/// In real time: the level around it may stand still. A pause makes it wait.
Routine ROOT_Minigame::WaitForEnd() {
    // With a finishDelay of 2, the unpaused frames have to add up to 2 seconds. A delay of 0 skips
    // the loop and ends the run without waiting for a frame.
    for (float left = finishDelay; left > 0;) {
        co_await NextFrame();
        if (!IsPaused()) left -= engine::Time::UnscaledDelta();
    }
    OnMinigameFinish(false);
}

/// Whoever has won already only doesn't want to wait.
void ROOT_Minigame::OnCloseMiniGameByX() {
    OnMinigameFinish(!isWon);
}

void ROOT_Minigame::Skip() {
    onSkip.Raise();
    OnMinigameFinish(false);
}

// Takes the run apart in a fixed order: the last action, the object and its elements, the popup,
// the reward, and only then those who wait for the result. They are told when the popup has
// already been left, so they can start something else.
void ROOT_Minigame::OnMinigameFinish(bool interrupted) {
    // The flag is set before anything else happens, so a callback below that ends the minigame
    // again changes nothing.
    if (std::exchange(isFinished, true)) return;
    Interrupted |= interrupted;
    // Runs while the object is still active. An interrupted run drops the action without calling
    // it.
    if (const Action last = std::exchange(afterDelay, {}); last && !Interrupted) last();
    object->SetActive(false);
    for (const Ref<MinigameElement>& element : minigameElements)
        if (element) element->OnClose();
    if (MinigamePopup && !WithoutPopup()) MinigamePopup->Leave(*this);
    // BasedOnTime is true only when there is a Reward, so it needs no check of its own here.
    if (BasedOnTime()) Reward->MarkStarsReached(StarsLeft);
    // Settled before anybody is told, because a callback may call Init, which resets Interrupted
    // and the timer.
    const bool isSuccess = HasSucceeded();

    Finish();
    // Both are taken out although one at most is called, so that neither is left over for a later
    // run.
    const Action fail = std::exchange(onFinishFail, {});
    const Action succeed = std::exchange(onFinishSuccess, {});
    if (const Action& tell = isSuccess ? succeed : fail) tell();
    Managers::EventManager()->OnMinigameFinish(this);
    ReturnToPreviousView();
}

/// Time takes it away with the last star.
bool ROOT_Minigame::HasSucceeded() const {
    // With a timer, a run that ends with 1 star left has succeeded and one with 0 has failed.
    // Without a timer only an interruption makes it fail.
    return !Interrupted && (!timer.IsPrepared() || StarsLeft > 0);
}

void ROOT_Minigame::Finish() {
    if (const Action tell = std::exchange(onFinish, {})) tell();
}

Routine ROOT_Minigame::AutoplayMinigameRoutine() {
    // The kind's own OnStart may go on after the base's part; waiting a frame keeps the run from
    // ending in the middle of it.
    co_await NextFrame();
    OnMinigameFinish(false);
}

// What a kind may ask for

bool ROOT_Minigame::BasedOnTime() const {
    return Reward && Reward->BasedOnTime();
}

engine::Rect ROOT_Minigame::Boundaries(float padding) const {
    // If there is no main camera either, the result is a default rectangle.
    const Camera* const camera = UsedCamera ? UsedCamera.Get() : ROOT_CameraManager::MainCamera();
    return camera ? ROOT_CameraManager::GetCameraBoundaries(*camera, padding) : engine::Rect{};
}

void ROOT_Minigame::OnClick(Object* clicked) {
    onClickEvent.Raise(Ref<Object>(clicked));
    ROOT_AudioManager* const audio = Managers::AudioManager();
    if (audio && onClickAudioClip) audio->PlaySound(onClickAudioClip);
}

void ROOT_Minigame::PlayMinigameSound(MinigameSoundMarker marker) {
    if (ROOT_AudioManager* const audio = Managers::AudioManager()) audio->PlaySound(marker, object);
}

void ROOT_Minigame::PlayMinigameSound(const engine::SoundSource* source) const {
    if (source && source->clip && Managers::AudioManager()) Managers::AudioManager()->PlaySound(source->clip);
}

void ROOT_Minigame::TogglePads(bool on) const {
    if (MinigamePopup) MinigamePopup->TogglePads(on);
}

void ROOT_Minigame::ToggleRotationPads(bool on) const {
    if (MinigamePopup) MinigamePopup->ToggleRotationPads(on);
}

void ROOT_Minigame::TogglePlayPad(bool on) const {
    if (MinigamePopup) ROOT_MinigamePopup::Toggle(MinigamePopup->playButton, on);
}

void ROOT_Minigame::ToggleRestartPad(bool on) const {
    if (MinigamePopup) ROOT_MinigamePopup::Toggle(MinigamePopup->restartButton, on);
}

void ROOT_Minigame::TogglePanels(bool on) const {
    if (MinigamePopup && MinigamePopup->bottomPanel) MinigamePopup->bottomPanel->SetActive(on);
}

void ROOT_Minigame::ToggleFrame(bool on) const {
    if (MinigamePopup) MinigamePopup->ToggleFrame(on);
}

// Concerns the popup's buttons only; the minigame's own closeButton is switched in OnStart.
void ROOT_Minigame::ToggleCloseButton(bool on) const {
    if (MinigamePopup)
        for (const Ref<engine::Button>& button : MinigamePopup->closeButtons)
            ROOT_MinigamePopup::Toggle(button, on);
}

void ROOT_Minigame::ToggleScoreObject(bool on) const {
    if (!MinigamePopup) return;
    RefreshStars();
    if (Reward) Reward->SetPopupSprites(*MinigamePopup);
    MinigamePopup->ToggleScoreObject(on);
}

std::string ROOT_Minigame::LogPrefix() const {
    // For a minigame of the kind MinigameDummy on an object called Door this gives
    // "MinigameDummy:Door - ".
    return Name() + ":" + object->Name() + " - ";
}

void ROOT_Minigame::Log(const std::string& text) const {
    Report::Log(LogPrefix() + text);
}

void ROOT_Minigame::LogWarning(const std::string& text) const {
    Report::Warning(LogPrefix() + text);
}

void ROOT_Minigame::LogError(const std::string& text) const {
    Report::Error(LogPrefix() + text);
}

}  // namespace Root
