/*
 * Shows bubbles over those who speak and keeps a place on the canvas for each. ShowBubble takes a
 * hidden bubble from the list or copies the template, fills it, activates it and puts it in its
 * place at once; story bubbles and tutorials go through it too. From then on AlignBubbles places
 * the shown ones anew every frame, with regard to faces, lit areas and buttons. Story bubbles
 * share one popup and one count of what is still to be read, and questions share one pair of
 * answers. Popups that pause the game also pause the bubbles.
 */
#include "game/timeline/bubbles/BubbleCanvas.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubblePlaces.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/ROOT_Spotlight.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/counters/ROOT_ResourceCounter.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/popups/ROOT_ContinuePopup.h"
#include "game/ui/widgets/Image.h"

namespace Root {

using engine::Rect;

namespace {

/// Of whoever has this point over the head.
Rect FaceUnder(const Vector2& point) {
    // The y axis points up, so the face lies below the point: for (100, 200) it reaches from (65,
    // 105) to (135, 180).
    return {point + Vector2{-35, -95}, point + Vector2{35, -20}};
}

}  // namespace

DESCRIBE(BubbleCanvas) {
    NEEDS(bubblePrefab);
}

void BubbleCanvas::Started() {
    ROOT_EventManager* const events = Managers::EventManager();
    if (!events) return;
    events->PopupOpened.Connect(this, &BubbleCanvas::OnPopupOpened);
    events->PopupClosed.Connect(this, &BubbleCanvas::OnPopupClosed);
}

// Showing

Bubble* BubbleCanvas::ShowBubble(ROOT_BubbleShowData wanted) {
    // This is settled before the search, since the pool compares the tip as well as the kind.
    if (wanted.Type == BubbleType::Mind) wanted.TipType = TipType::Mind;  // nobody says what is only thought
    BubbleSpeaker* const speaker = wanted.BubbleSpeaker;
    // The speaker's old bubble goes first, so that it is free when the pool is searched and can
    // come straight back as the new one.
    if (speaker && speaker->bubble) speaker->bubble->Remove();
    Bubble* const bubble = TakeBubbleFromPool(wanted);
    if (!bubble) return nullptr;
    bubble->IsOnCheckout = wanted.IsCheckout;
    bubble->hidesNobody = wanted.HidesNobody;
    bubble->positionOffset = wanted.PositionOffset.value_or(Vector3());
    bubble->OpenAnimationFinishCallback = wanted.OpenAnimationFinishCallback;
    bubble->BubbleHiddenCallback = wanted.OnHiddenCallback;
    // Content, speaker and tip go in before the kind and the activation, so that whatever sizes
    // the bubble finds them there. Init has to wait for SetType, which may bring another
    // component.
    Fill(*bubble, wanted);
    bubble->SetSpeaker(speaker);
    bubble->SetTipType(wanted.TipType);
    bubble->SetType(wanted.Type);
    bubble->Activate();
    if (bubble->BubbleComponent()) bubble->BubbleComponent()->Init();
    // The place is found now and taken in one step. Otherwise the bubble would glide there from
    // where it last stood, which for one from the pool may be over somebody else.
    AlignBubbles();
    bubble->MoveToTargetAtOnce();
    if (ROOT_AudioManager* const audio = Managers::AudioManager())
        audio->PlaySound(wanted.SoundMarker, speaker ? speaker->object : nullptr);
    return bubble;
}

/// A hidden one of this kind, else a new one.
Bubble* BubbleCanvas::TakeBubbleFromPool(const ROOT_BubbleShowData& wanted) {
    const auto fits = [&wanted](const Ref<Bubble>& one) {
        return !one->IsActive() && one->Type() == wanted.Type && one->GetTipType() == wanted.TipType;
    };
    // Empty references have to go before the search, because the test follows each one without a
    // check.
    std::erase(bubbles, nullptr);
    const auto waiting = wanted.TryToTakeFromPool ? std::ranges::find_if(bubbles, fits) : bubbles.end();
    Bubble* const taken = waiting == bubbles.end() ? bubblePrefab.Copy(object) : waiting->Get();
    if (!taken) return nullptr;
    if (waiting == bubbles.end()) bubbles.emplace_back(taken);
    // The number is shared by all canvases and rises with each use, so a bubble from the pool
    // changes its name every time.
    taken->object->SetName("Bubble_" + std::to_string(++bubbleNumber));
    return taken;
}

void BubbleCanvas::Fill(Bubble& bubble, const ROOT_BubbleShowData& wanted) {
    // A bubble from the pool may still hold what it showed last. The argument has one type at a
    // time, so at most one of the next four conditions applies.
    bubble.ClearContent();
    if (const auto* const words = std::get_if<std::string>(&wanted.Argument)) bubble.SetText(*words);
    if (const auto* const picture = std::get_if<Ref<Sprite>>(&wanted.Argument)) bubble.SetSprites({*picture});
    if (const auto* const pictures = std::get_if<std::vector<Ref<Sprite>>>(&wanted.Argument))
        bubble.SetSprites(*pictures);
    if (const auto* const copied = std::get_if<Ref<Object>>(&wanted.Argument); copied && *copied)
        bubble.SetContent(**copied);
    if (wanted.FlipHorizontally) bubble.FlipH();
    if (wanted.FlipVertically) bubble.FlipV();
    if (Image* const portrait = bubble.tutorialCharacter) {
        portrait->sprite = wanted.CharacterSprite;
        // Without a picture the portrait is switched off, or a used bubble would go on showing an
        // empty one.
        portrait->object->SetActive(wanted.CharacterSprite);
    }
}

Bubble* BubbleCanvas::ShowStoryBubble(BubbleSpeaker* speaker, BubbleContent arg, BubbleType type, TipType tipType,
                                      bool flipH, bool flipV, std::function<void()> onHiddenCallback) {
    ROOT_ContinuePopup* popup = nullptr;
    if (ROOT_UIManager* const ui = Managers::UIManager(); ui && ui->TryGetUIElement(popup))
        popup->Open();
    else
        Report::Error("Couldn't retrieve {0} from UIManager", ROOT_ContinuePopup::ClassType().Name());
    // It counts before ShowBubble, which may remove the speaker's previous story bubble and so run
    // that one's callback. With one bubble open the count goes from 1 to 2 and back to 1, and the
    // popup stays. Counted afterwards, it would fall to 0 and close the popup that was just
    // opened.
    ++bubblesToRead;
    const Ref<Bubble> shown =
        ShowBubble({.BubbleSpeaker = speaker,
                    .Argument = std::move(arg),
                    .SoundMarker = UISoundMarker::StoryBubbleShown,
                    .Type = type,
                    .TipType = tipType,
                    .FlipHorizontally = flipH,
                    .FlipVertically = flipV,
                    .OnHiddenCallback =
                        [this, popup = Ref(popup), callback = std::move(onHiddenCallback)] {
                            // All story bubbles share the popup, so only the last one to hide
                            // closes it. The caller's callback runs after that; if it shows the
                            // next story bubble, the popup opens again and is not closed behind
                            // its back.
                            const bool isLast = --bubblesToRead == 0;
                            if (isLast && popup && Managers::UIManager())  // the whole game may be leaving
                                popup->Close();
                            if (callback) callback();
                        },
                    .HidesNobody = true});
    if (type == BubbleType::TutorialQuestion || type == BubbleType::TutorialQuestionNoTip)
        tutorialYes = tutorialNo = [shown] {  // either answer goes on
            if (shown) shown->Hide();
        };
    return shown;
}

Bubble* BubbleCanvas::ShowTutorialBubble(BubbleSpeaker* speaker, const std::string& text, BubbleType type,
                                         Ref<Sprite> characterSprite) {
    return ShowBubble({.BubbleSpeaker = speaker,
                       .Argument = text,
                       .SoundMarker = UISoundMarker::TutorialBubbleShown,
                       .Type = type,
                       .CharacterSprite = std::move(characterSprite)});
}

Bubble* BubbleCanvas::ShowTutorialQuestion(const std::string& question, std::function<void()> yes,
                                           std::function<void()> no, BubbleSpeaker* speaker, BubbleType type) {
    // The open question gets its no before the new handlers go in; done later, this would call the
    // new no at once. With no question open the handler is empty and nothing happens.
    Answer(tutorialNo);  // there is one question at a time
    tutorialYes = std::move(yes);
    tutorialNo = std::move(no);
    return ShowBubble({.BubbleSpeaker = speaker, .Argument = question, .Type = type});
}

/// The answer may ask the next question.
void BubbleCanvas::Answer(std::function<void()> answer) {
    // The answer is a copy, so it outlives this clearing. Clearing comes first, because a question
    // asked from within the answer puts in new handlers that must stay. A second click finds
    // nothing to call.
    tutorialYes = tutorialNo = {};
    if (answer) answer();
}

// Placing

Vector2 BubbleCanvas::GetLocalPointByWorldPoint(const Vector3& point) const {
    return object->transform.FromWorld(point);
}

void BubbleCanvas::AlignBubbles() {
    // This asks the object, as Bubble::IsActive stays true while a popup keeps the bubble out of
    // sight. Those that shrink away claim no place any more.
    const auto isShown = [](const Ref<Bubble>& one) { return one && one->object->IsActive() && !one->IsHiding(); };
    if (std::ranges::none_of(bubbles, isShown)) return;  // mostly nobody speaks
    std::vector<Bubble*> shown;
    std::vector<Vector2> speakers;
    BubblePlaces places(object->transform.LocalRect());
    const std::vector<Rect> litAreas = LitAreas();
    for (const Rect& lit : litAreas) places.KeepFree(lit);
    for (const Rect& read : ReadAreas()) places.KeepFree(read);
    for (const Ref<Bubble>& bubble : bubbles) {
        if (!isShown(bubble)) continue;
        const BubbleSpeaker* const speaker = bubble->Speaker();
        // Without a speaker the bubble starts from the canvas's own origin.
        const Vector2 point = speaker ? GetLocalPointByWorldPoint(bubble->PointOf(*speaker)) : Vector2();
        // Bubbles, speakers and areas are added in the same turn, because the results are matched
        // to them by index below.
        shown.push_back(bubble);
        speakers.push_back(point);
        Rect area = bubble->AreaAt(point + bubble->positionOffset);
        if (bubble->hidesNobody) area = BesideFaces(area, speaker);
        const bool isOverFace = speaker && !area.Overlaps(FaceUnder(point));  // unless the canvas ends there
        // A speaker's face is guarded for bubbles that hide nobody, and for the others only while
        // a lesson lights something.
        if (isOverFace && (bubble->hidesNobody || !litAreas.empty())) places.KeepFree(FaceUnder(point));
        places.Add(area, point.x);
    }
    const auto& found = places.Settle();
    // AreaAt({}) tells how far the area's corner lies from the bubble's own point. With that
    // corner at (-50, 10) and a found corner at (150, 310), the bubble goes to (200, 300).
    for (std::size_t i = 0; i < shown.size(); ++i)
        shown[i]->SetPositions(found[i].area.min - shown[i]->AreaAt({}).min, speakers[i]);
}

/// What a lesson speaks of, under the canvas above all.
std::vector<Rect> BubbleCanvas::LitAreas() const {
    const ROOT_UIManager* const ui = Managers::UIManager();
    const ROOT_TutorialManager* const lessons = Managers::TutorialManager();
    // Only the canvas of the tutorials gets lit areas; any other gets an empty list.
    if (!ui || ui->UITutorialBubbleCanvas() != this || !lessons || !lessons->SpotlightObject) return {};
    return lessons->SpotlightObject->LitAreas(*object);
}

/// Buttons of a scene lie over what is said, and a lesson speaks of what one owns.
std::vector<Rect> BubbleCanvas::ReadAreas() const {
    constexpr Vector2 margin{8, 8};
    std::vector<Rect> areas;
    const auto add = [&](const Object& thing) {
        // The corners are converted one by one and then moved outwards, so a button that takes 40
        // by 20 on the canvas keeps 56 by 36 free.
        const Rect area = thing.transform.WorldBounds();
        areas.emplace_back(GetLocalPointByWorldPoint(area.min) - margin,
                           GetLocalPointByWorldPoint(area.max) + margin);
    };
    for (const ROOT_ResourceCounter* const counter : engine::FindAll<ROOT_ResourceCounter>()) add(*counter->object);
    const ROOT_UIManager* const ui = Managers::UIManager();
    const ROOT_IngameMenu* const menu = ui ? ui->GameplayMenu() : nullptr;
    if (!menu) return areas;
    for (const Ref<engine::Button>& button : {menu->skipButton, menu->menuButton, menu->continueButton})
        if (button && button->IsActive()) add(*button->object);
    return areas;
}

/// Aside, when it would hide somebody who listens. The tip still reaches who speaks.
Rect BubbleCanvas::BesideFaces(const Rect& area, const BubbleSpeaker* speaker) const {
    float right = 0;
    float left = 0;
    for (const BubbleSpeaker* const other : engine::FindAll<BubbleSpeaker>()) {
        if (!other->object->Get<ROOT_Actor>()) continue;  // a table has no face
        const Vector2 point = GetLocalPointByWorldPoint(other->BubblePoint());
        const Rect hidden = FaceUnder(point);
        if (other == speaker || !area.Overlaps(hidden)) continue;
        // A face left of the middle pushes the area right, any other pushes it left, and on each
        // side the largest push counts. An area from x 100 to 300 over a face from 65 to 135 moves
        // right by 35. If another face asks for 20 to the left, the two are subtracted and it
        // moves right by 15.
        if (point.x < area.Center().x)
            right = std::max(right, hidden.max.x - area.min.x);
        else
            left = std::max(left, area.max.x - hidden.min.x);
    }
    return Rect::At(area.min + Vector2{right - left, 0}, area.Size());
}

// All of them

void BubbleCanvas::HideAllBubbles() {
    // The loop walks through a copy, since removing a bubble can run a callback that shows another
    // and so changes the list.
    for (const Ref<Bubble>& bubble : std::vector(bubbles))
        if (bubble && bubble->IsActive()) bubble->Remove();
}

void BubbleCanvas::DestroyAllBubbles() {
    HideAllBubbles();
    // The list is emptied before the first object goes, so nobody can find a bubble in it that is
    // being destroyed.
    for (const Ref<Bubble>& bubble : std::exchange(bubbles, {}))
        if (bubble) bubble->object->Destroy();
}

void BubbleCanvas::PauseBubbles() {
    for (const Ref<Bubble>& bubble : bubbles)
        if (bubble) bubble->Pause();
}

void BubbleCanvas::ResumeBubbles() {
    for (const Ref<Bubble>& bubble : bubbles)
        if (bubble) bubble->Resume();
}

/// A tutorial's own bubbles stay.
void BubbleCanvas::OnPopupOpened(const ROOT_Popup* popup) {
    if (popup->pauseGame && !TutorialSystemPrototype::TutorialManager::IsTeaching()) PauseBubbles();
}

void BubbleCanvas::OnPopupClosed(const ROOT_Popup* popup) {
    // The popup that closes is left out of the question, as it may still count as open. Any other
    // that pauses the game keeps the bubbles paused.
    if (popup->pauseGame && !Managers::UIManager()->IsAnyPopupPausingApartFrom(*popup)) ResumeBubbles();
}

}  // namespace Root
