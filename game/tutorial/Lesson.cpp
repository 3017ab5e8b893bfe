/*
 * Holds everything a running lesson has put into the game and takes it back. Steps add bubbles,
 * hands, light and awaited things; Clear removes them between steps, while stopped time and held
 * input last until they are released or the lesson is destroyed. What the player does is heard
 * through AnyTap for a tap anywhere, or through the genre's tutorial manager or AwaitedUse for a
 * certain thing. Managers are checked for null where the destructor can reach them, as the game
 * may be closing.
 */
#include "game/tutorial/Lesson.h"

#include <algorithm>
#include <utility>

#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/Report.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/IPlayerController.h"
#include "game/core/genre/ITutorialManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/tutorial/AwaitedUse.h"
#include "game/tutorial/LessonBlocker.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/packages/TutorialCursor.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_Popup.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {
namespace {

Mechanics::ITutorialManager* Genre() {
    return MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::TutorialManager);
}

/// None while the whole game is leaving.
ROOT_Spotlight* Spotlight() {
    const Ref<ROOT_TutorialManager> lessons = Managers::TutorialManager();
    return lessons ? lessons->SpotlightObject.Get() : nullptr;
}

}  // namespace

Lesson::~Lesson() {
    Clear();
    StopTime(false);
    FreeInput();
}

void Lesson::Clear() {
    // Each list is emptied before it is walked, so whatever the removal sets off can't change the
    // list under the loop.
    for (const Ref<Bubble>& bubble : std::exchange(bubbles, {}))
        if (bubble) bubble->Remove();
    for (const auto& hand : std::exchange(hands, {}))
        if (hand) hand->object->Destroy();
    if (ROOT_Spotlight* const spotlight = Spotlight()) spotlight->PutOut();
    tap.reset();
    // Without this listener the awaited things no longer report to the lesson. After that the
    // genre may undo what it arranged for each one that still exists.
    ears.reset();
    for (const Ref<Object>& thing : std::exchange(awaited, {}))
        if (thing && Genre()) Genre()->HandleObjectClear(*thing);
}

// What it shows

void Lesson::Light(Object& thing, const ROOT_Spotlight::Look& look) {
    if (ROOT_Spotlight* const spotlight = Spotlight()) spotlight->Light(thing, look);
}

void Lesson::Keep(Bubble* said) {
    // Without a bubble nothing is kept, so Speaks stays false if nothing was said.
    if (said) bubbles.emplace_back(said);
}

void Lesson::ShowWay(std::vector<Ref<Object>> things, Sprite* picture, bool loop) {
    auto* const hand = Managers::UIManager()->tutorialCursorPrefab.Copy(Managers::TutorialManager()->object);
    if (!hand) return Report::Error("Prefab for tutorial cursor is missing in UIManager!");
    hands.emplace_back(hand);
    hand->Init(std::move(things), picture, loop);
}

void Lesson::StopTime(bool stop) {
    if (const Ref<ROOT_TimeManager> time = Managers::TimeManager()) time->TimeScaleTutorial(stop);
}

// What the players can do

void Lesson::HoldInput() {
    if (const Ref<ROOT_InputBlocker> sheet = LessonBlocker()) sheet->Show();
}

/// Whoever plays a level begins anew: what was held then doesn't count.
void Lesson::FreeInput() {
    const Ref<ROOT_InputBlocker> sheet = LessonBlocker();
    // Only a sheet that is blocking is taken away, so a second call does nothing and doesn't clear
    // the player's controller in the middle of play.
    if (!sheet || !sheet->Blocking) return;
    sheet->Hide();
    if (auto* const player = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::PlayerController))
        player->Clear();
}

/// A tap that was meant for something else doesn't count.
void Lesson::AwaitTap(Done done) {
    // While one tap is awaited, a further call is ignored and its callback dropped. Clear makes
    // room for the next.
    if (tap) return;
    tap = std::make_unique<AnyTap>([this, done = std::move(done)] {
        if (CanBeRead()) done();
    });
}

bool Lesson::CanBeRead() const {
    // Bubbles that are gone don't hold up the tap, and without any bubble it counts at once.
    return std::ranges::none_of(bubbles, [](const Ref<Bubble>& one) { return one && one->IsOpening(); });
}

bool Lesson::AwaitUse(Object& thing, Done done, bool isDoubleClick) {
    if (!ears) ears = std::make_unique<engine::Referable>();
    // Must come before the thing is added, because the empty list is what marks it as the first.
    if (awaited.empty()) Managers::InputManager()->SetSelectableObject(thing.Get<SelectableObject>());
    awaited.emplace_back(thing);
    const AwaitedUse use{thing, *ears, std::move(done), isDoubleClick};
    const bool isPlayed = Genre() && !PlayedContent::Now().IsPlayingCutscene();  // in scenes nothing is worked at
    return isPlayed ? Genre()->HandleObjectAction(use) : use.AwaitClick();
}

bool Lesson::CanPlayerAct() {
    // Without a genre there is nobody to object, so the player can act.
    return !Genre() || Genre()->CanPlayerAct();
}

bool Lesson::IsOverPopup() {
    const Ref<ROOT_UIManager> ui = Managers::UIManager();
    return ui && ui->AnyPausingPopupOpen();
}

bool Lesson::IsBelowMinigame() {
    const auto* const level = Mechanics::ILevelManager::Now();
    return level && level->MinigameNested();
}

bool Lesson::IsBelowPopup() {
    const Ref<ROOT_UIManager> ui = Managers::UIManager();
    return ui && ui->IsInputBlockedByOpenedPopups();
}

bool Lesson::IsCovered(const Object& thing) {
    // Being inside any popup or minigame is enough to count as not covered.
    return IsBelowOthers() && !thing.GetAbove<ROOT_Popup>() && !thing.GetAbove<ROOT_Minigame>();
}

Routine Lesson::Delay(float seconds) {
    // With a time scale of 0 a wait in game time would never end. The choice is made once, at the
    // start: time that stops later also halts a wait in game time.
    if (IsOverPopup() || engine::Time::Scale() == 0)
        co_await RealSeconds(seconds);
    else
        co_await Seconds(seconds);
}

}  // namespace Root
