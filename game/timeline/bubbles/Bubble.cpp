/*
 * Takes a bubble from opening to removal and fills it with words, rows of pictures or a copied
 * object. Speaker, type and pictures are set before Activate, which starts the tweens and fits the
 * size; Update then counts down to the opening callback. Hide reports and fades out, and Remove
 * unties the speaker and switches the object off, so that it can be activated again. The flags
 * isActive and isHiding decide which of these calls have an effect. Sizing is left to the
 * component of the present type, or to a default where the type has none.
 */
#include "game/timeline/bubbles/Bubble.h"

#include <algorithm>
#include <utility>

#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "game/core/Extensions.h"
#include "game/data/WordsTogether.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleComponentHearts.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/bubbles/IBubbleDataProvider.h"
#include "game/ui/widgets/Image.h"

namespace Root {

using engine::Tween;

DESCRIBE(Bubble) {
    NEEDS(backgroundsRT, rectangularI, tipSimpleRT, textT, itemsRT);
    FIELDS(rectangularMaskImageI, tutorialCharacter, bubbleMiddlePosition, animator, componentPrefabs, tipPrefabs,
           itemsRowPrefab, itemPrefab, nextOrderMarkerPrefab, textRectWidth, iconsScale, globalWidthOffset,
           globalMargin, textMargin, mindMargin, tipOverlap, mindTipMinMarginX, maxNextOrderMarkers,
           alphaOfLastNextOrderMarker, showTime, alignTime);
}

BubbleCanvas* Bubble::Canvas() const {
    return object->GetAbove<BubbleCanvas>();
}

// The type outlives Remove, so isActive has to be asked as well.
bool Bubble::LiesAboveScreens() const {
    return isActive && (type == BubbleType::TutorialQuestion || type == BubbleType::TutorialQuestionNoTip);
}

// Its life

void Bubble::Activate() {
    constexpr Vector2 smallest{0.6F, 0.3F};
    isActive = true;
    object->SetActive(true);
    object->Need<engine::Group>().alpha = 0;
    object->transform.SetScale(flip * smallest);
    // The scale ends at flip, not at one: a bubble turned upside down grows from (0.6, -0.3) to
    // (1, -1).
    scaling = Animate(ScaleTo(*object, flip, showTime));
    fading = Animate(FadeTo(*object, 1, showTime));
    secondsToOpen = showTime + alignTime;
    UpdateByType();
}

// A second call during the fade does nothing. The callback runs as the fade begins, not at its
// end, and Remove follows when the fade is over.
void Bubble::Hide() {
    constexpr Vector2 smallest{0.6F, 0.3F};
    if (!isActive || isHiding) return;
    isHiding = true;
    ReturnToPreviousView();  // whoever hears of the answer may already select something there
    scaling = Animate(ScaleTo(*object, flip * smallest, showTime));
    fading = Animate(FadeTo(*object, 0, showTime)).Then(this, &Bubble::Remove);
    // Taken out before it is called, so that it runs once: the Remove after the fade finds it
    // empty.
    if (const auto callback = std::exchange(BubbleHiddenCallback, {})) callback();
}

// Also works without Hide, at once and without a fade; the callback then runs here, when the
// bubble is already inactive and has no speaker.
void Bubble::Remove() {
    ReturnToPreviousView();
    KillTweens();
    SetSpeaker(nullptr);
    isActive = isHiding = false;
    OpenAnimationFinishCallback = {};
    object->SetActive(false);
    if (const auto callback = std::exchange(BubbleHiddenCallback, {})) callback();
}

// Whoever waits for the bubble to go is told even if its object is destroyed while it is open.
void Bubble::Destroyed() {
    if (const auto callback = std::exchange(BubbleHiddenCallback, {})) callback();
}

// A bubble that is hiding isn't held, so its fade still leads to Remove.
void Bubble::Pause() {
    if (!isActive || isHiding) return;
    for (Tween* const tween : {&scaling, &fading, &glide}) tween->Pause();
    object->SetActive(false);
}

void Bubble::Resume() {
    if (!isActive) return;
    object->SetActive(true);
    for (Tween* const tween : {&scaling, &fading, &glide})
        if (tween->IsRunning()) tween->Play();
}

/// All but hearts go on while the game stands still.
Tween Bubble::Animate(const Tween& tween) const {
    return Tween(tween).With(engine::Ease::Linear).Unscaled(type != BubbleType::Hearts);
}

void Bubble::KillTweens() {
    for (Tween* const tween : {&scaling, &fading, &glide}) tween->Kill();
}

void Bubble::Update() {
    if (!isActive || isHiding) return;
    if (Letters() != fittedLetters) UpdateByType();  // they have changed with the language
    // Counted in unscaled time for every type. A callback that is set after the bubble has opened
    // runs in the next Update.
    secondsToOpen -= engine::Time::UnscaledDelta();
    if (secondsToOpen > 0) return;
    if (const auto callback = std::exchange(OpenAnimationFinishCallback, {})) callback();
}

// What it is

void Bubble::SetSpeaker(BubbleSpeaker* newSpeaker) {
    // The link goes both ways. The old speaker may already have been given another bubble, and
    // that link must stay.
    if (speaker && speaker->bubble == this) speaker->bubble = nullptr;
    speaker = newSpeaker;
    if (newSpeaker) newSpeaker->bubble = this;
    const auto* const provider = newSpeaker ? newSpeaker->object->Get<IBubbleDataProvider>() : nullptr;
    ShowNextOrderMarkers(provider ? provider->NextOrderMakersCount() : 0);
    tipPlace = provider ? provider->TipPlace() : TipPlace::Down;
    // The gap between the old place and the new speaker goes into shift: from x 100 to a speaker
    // at 300 it adds -200, and 300 - 200 is 100 again.
    if (isActive && newSpeaker)  // it sets out from where it is
        shift += characterPosition - Canvas()->GetLocalPointByWorldPoint(PointOf(*newSpeaker));
}

void Bubble::SetType(BubbleType newType) {
    // A type without a prefab has no component and passes here each time. The new component is not
    // fitted yet; that waits for UpdateByType.
    if (type == newType && component) return;
    type = newType;
    const Template<Root::BubbleComponent>* const prefab = componentPrefabs.Find(type);
    component = prefab ? prefab->Copy(backgroundsRT) : nullptr;
    if (component) component->SetBubble(*this);
}

// A sum over the state of the text's layout, which Update compares with fittedLetters to notice a
// change without being told.
std::size_t Bubble::Letters() const {
    engine::LayoutMark mark;
    textT->Watch(mark);
    return mark.Sum();
}

void Bubble::UpdateByType() {
    // Noted first, so that Update doesn't fit the same text again. Mask and tip get their usual
    // state before the component runs, which may then change them.
    fittedLetters = Letters();
    if (rectangularMaskImageI) rectangularMaskImageI->object->SetActive(false);
    ShowTip(true);
    component ? component->ComponentSpecificUpdate() : SetDefaultSize();
}

// Only hearts and fill are fitted anew; for other types the value is merely kept.
void Bubble::SetMood(float value) {
    mood = value;
    if (type == BubbleType::Hearts || type == BubbleType::Fill) UpdateByType();
}

BubbleType Bubble::GetBubbleTypeFromString(const std::string& typeString, BubbleType defaultType) {
    return engine::EnumFrom<BubbleType>(typeString).value_or(defaultType);
}

// What it shows

/// As it is before it shows anything.
void Bubble::ClearContent() {
    if (Object* const copy = std::exchange(content, nullptr)) copy->Destroy();
    backgroundsRT->SetActive(true);
    textT->Set("");
    sprites.clear();
    BubbleItems.clear();
    Extensions::ClearAllChildrens(*itemsRT);
    mood = 0;
    // Flip multiplies, so the turns have to be reset before it; multiplying by ones then just
    // writes the upright scale to text and items.
    flip = {1, 1};
    Flip(flip);
}

void Bubble::SetText(const std::string& words) {
    sprites.clear();
    textT->Set(WordsTogether::KeepWordsTogether(words));
}

void Bubble::SetSprites(std::vector<Ref<Sprite>> shown) {
    constexpr std::size_t inRow = 2;
    sprites = std::move(shown);
    BubbleItems.clear();
    Extensions::ClearAllChildrens(*itemsRT);
    Object* row = nullptr;
    // Two to a row: five pictures make rows of 2, 2 and 1. If a row or an item can't be copied, it
    // stops with those made so far.
    for (std::size_t i = 0; i < sprites.size(); ++i) {
        if (i % inRow == 0) row = itemsRowPrefab.Copy(itemsRT);
        BubbleItem* const item = row ? itemPrefab.Copy(row) : nullptr;
        if (!item) return;
        item->SetSprite(sprites[i], iconsScale);
        BubbleItems.emplace_back(item);
    }
    engine::LayoutNow(*itemsRT);
}

// The copy takes the place of the background, until ClearContent destroys it and shows the
// background again.
void Bubble::SetContent(const Object& shown) {
    backgroundsRT->SetActive(false);
    content = shown.Copy(bubbleMiddlePosition);
    content->transform.SetPosition(Vector2());
}

/// What it holds stays upright.
void Bubble::Flip(Vector2 turns) {
    // Turns add up: (1, -1) twice is (1, 1) again. Text and items get the same scale as the bubble
    // around them, and -1 times -1 leaves them upright.
    flip = flip * turns;
    textT->object->transform.SetScale(flip);
    itemsRT->transform.SetScale(flip);
}

// Turned upside down, the bubble points at the speaker's own position instead of its bubble point.
Vector3 Bubble::PointOf(const BubbleSpeaker& who) const {
    return flip.y < 0 ? who.object->transform.WorldPosition() : who.BubblePoint();
}

// Drops just the first match, so two items with the same picture take two calls.
void Bubble::CheckItem(const Sprite* inventorySprite) {
    const auto found = std::ranges::find_if(
        BubbleItems, [&](const Ref<BubbleItem>& item) { return item->ItemSprite() == inventorySprite; });
    if (found == BubbleItems.end()) return;
    (*found)->Check();
    BubbleItems.erase(found);
}

// Reserves what it returns: with two equal pictures, two calls give different items and a third
// gives null, until RefreshTemporaryBusyItems frees them.
BubbleItem* Bubble::GetBubbleItemBySprite(const Sprite* sprite) {
    for (const Ref<BubbleItem>& item : BubbleItems) {
        if (item->ItemSprite() != sprite || item->isTemporaryBusy) continue;
        item->isTemporaryBusy = true;
        return item;
    }
    return nullptr;
}

void Bubble::RefreshTemporaryBusyItems() {
    for (const Ref<BubbleItem>& item : BubbleItems) item->isTemporaryBusy = false;
}

void Bubble::ReplaceItemSprite(Sprite* newSprite, int itemIndex) {
    // The index counts the items found below itemsRT, not BubbleItems, which CheckItem shortens.
    const auto items = itemsRT->GetAllBelow<BubbleItem>();
    if (itemIndex < 0 || itemIndex >= static_cast<int>(items.size())) return;
    items[static_cast<std::size_t>(itemIndex)]->SetSprite(newSprite, iconsScale);
}

void Bubble::PlayCheckoutAnimation() {
    if (animator) animator->SetTrigger("Checkout");
}

void Bubble::AnimateLastHeart() {
    if (component) component->AnimateComponent();
}

// Without effect unless the present component is the one for hearts.
void Bubble::AnimateLastHeartOnService(float animationTime, Vector2 heartSize) {
    if (auto* const hearts = dynamic_cast<BubbleComponentHearts*>(component.Get()))
        hearts->AnimateLastHeart(animationTime, heartSize);
}

}  // namespace Root
