#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/timeline/bubbles/BubbleComponent.h"
#include "game/timeline/bubbles/BubbleItem.h"
#include "game/timeline/bubbles/BubbleKinds.h"
#include "game/ui/input/InputView.h"

namespace engine {
class Group;
class Image;
class Text;
}  // namespace engine

namespace Root {

class BubbleCanvas;
class BubbleSpeaker;
class Image;

/// One bubble: what somebody says or wishes, as words or as pictures, and a tip that points at who does. Its kind
/// brings the rest. It is as large as all that needs, and glides to the place that its canvas finds for it.
///
/// The canvas makes bubbles and uses them again; others get theirs from the canvas or from a speaker.
class Bubble : public InputView {
    DESCRIBED(Bubble, InputView)
public:
    using BubbleType = Root::BubbleType;
    using TipType = Root::TipType;
    using TipPlace = Root::TipPlace;

    // Its parts
    Ref<Object> backgroundsRT;  ///< the body, with all that lies in it
    Ref<engine::Image> rectangularI;
    Ref<engine::Image> rectangularMaskImageI;  ///< rises in the body with the mood
    Ref<Object> tipSimpleRT;
    Ref<engine::Text> textT;
    Ref<Object> itemsRT;  ///< rows of pictures
    Ref<Image> tutorialCharacter;
    Ref<Object> bubbleMiddlePosition;  ///< for what is copied into it, and for labels over it
    Ref<Animator> animator;
    OrderedMap<BubbleType, Template<Root::BubbleComponent>> componentPrefabs;
    OrderedMap<TipType, Template<Object>> tipPrefabs;
    Template<Object> itemsRowPrefab;
    Template<BubbleItem> itemPrefab;
    Template<Object> nextOrderMarkerPrefab;

    // Its measures, in pixels
    float textRectWidth = 300;  ///< from which on a text wraps
    float iconsScale = 0.75F;
    float globalWidthOffset = -9;  ///< lets neighbours stand a little closer
    Vector2 globalMargin{28, 28};  ///< around all that it holds
    Vector2 textMargin{14, 6};     ///< more, around words
    Vector2 mindMargin{50, 100};   ///< more, around thoughts and questions
    float tipOverlap = 12.5F;      ///< of the body and its tip
    float mindTipMinMarginX = 20;  ///< the tip stays that far from the body's sides
    int maxNextOrderMarkers = 3;
    float alphaOfLastNextOrderMarker = 0.5F;
    float showTime = 0.35F;
    float alignTime = 1;

    std::vector<Ref<BubbleItem>> BubbleItems;  ///< still to be served
    bool IsOnCheckout = false;
    bool BlockMaskUpdate = false;  ///< whoever animates the fill keeps it from following the mood
    bool hidesNobody = false;      ///< it makes way for the faces of others
    Vector2 positionOffset;        ///< from its speaker, in pixels
    std::function<void()> OpenAnimationFinishCallback;
    std::function<void()> BubbleHiddenCallback;  ///< once, when it begins to hide

    /// A question has the players' keys, whatever lies below.
    bool LiesAboveScreens() const override;

    // Its life
    void Activate();
    /// It shrinks away, and can be used again then.
    void Hide();
    /// At once.
    void Remove();
    void Pause();
    void Resume();
    /// Shown, also while a popup keeps it out of sight.
    bool IsActive() const { return isActive; }
    bool IsHiding() const { return isHiding; }
    bool IsOpening() const { return isActive && !isHiding && fading.IsRunning(); }  ///< too early to be read
    void Update() override;
    void Destroyed() override;

    // What it is
    BubbleSpeaker* Speaker() const { return speaker; }
    void SetSpeaker(BubbleSpeaker* newSpeaker);
    BubbleType Type() const { return type; }
    void SetType(BubbleType newType);
    TipType GetTipType() const { return tipType; }
    void SetTipType(TipType newTipType);
    Root::BubbleComponent* BubbleComponent() const { return component; }
    void UpdateByType();
    /// Of a guest: hearts from 0 to 5.
    float Mood() const { return mood; }
    void SetMood(float value);
    static BubbleType GetBubbleTypeFromString(const std::string& typeString, BubbleType defaultType);

    // What it shows
    void ClearContent();
    void SetText(const std::string& words);
    const std::vector<Ref<Sprite>>& Sprites() const { return sprites; }
    void SetSprites(std::vector<Ref<Sprite>> shown);
    /// A copy of this object, in place of the whole body.
    void SetContent(const Object& shown);
    void FlipH() { Flip({-1, 1}); }
    void FlipV() { Flip({1, -1}); }
    /// Over the head of who speaks; a bubble that hangs down begins at the feet, and hides no face.
    Vector3 PointOf(const BubbleSpeaker& who) const;
    /// Ticks the first such picture off.
    void CheckItem(const Sprite* inventorySprite);
    /// The first such picture that nobody is on the way with; somebody is from now on.
    BubbleItem* GetBubbleItemBySprite(const Sprite* sprite);
    void RefreshTemporaryBusyItems();  ///< nobody is on the way with any of them
    void ReplaceItemSprite(Sprite* newSprite, int itemIndex);
    void PlayCheckoutAnimation();
    void AnimateLastHeart();
    void AnimateLastHeartOnService(float animationTime, Vector2 heartSize);

    // For its component
    /// As large as its words or pictures need, and something more below them.
    void SetDefaultSize(Vector2 moreMargin = {}, Vector2 below = {});
    /// The same for a component that shows everything by itself.
    void SetOwnSize(Vector2 contentSize);
    void ShowTip(bool shown);
    /// The fill rises with the mood.
    void ShowFill(const Color& color);

    // For its canvas
    /// What it takes of the canvas when it stands there.
    engine::Rect AreaAt(Vector2 point) const;
    /// Glides there, while it stays with who it belongs to.
    void SetPositions(Vector2 bubblePosition, Vector2 newCharacterPosition);
    void MoveToTargetAtOnce();

private:
    BubbleCanvas* Canvas() const;
    std::size_t Letters() const;
    engine::Tween Animate(const engine::Tween& tween) const;
    void KillTweens();
    void Flip(Vector2 turns);

    Vector2 FitText() const;
    float LongestWordWidth(float width) const;
    void SetBodySize(Vector2 bodySize);
    void Place();
    void PlaceTip() const;
    void ShowNextOrderMarkers(int count);

    Ref<BubbleSpeaker> speaker;
    Ref<Root::BubbleComponent> component;
    BubbleType type = BubbleType::Simple;
    TipType tipType = TipType::Simple;
    TipPlace tipPlace = TipPlace::Down;
    Ref<Object> tipRT;  ///< the one that it has now
    std::vector<Ref<Sprite>> sprites;
    Ref<Object> content;  ///< copied into it
    std::vector<Ref<Object>> nextOrderMarkers;
    float mood = 0;
    Vector2 flip{1, 1};
    bool isActive = false;
    bool isHiding = false;
    float secondsToOpen = 0;
    std::size_t fittedLetters = 0;  ///< the look of the letters when it was sized

    Vector2 characterPosition;  ///< in the canvas; the tip points there
    Vector2 shift;              ///< from there to where it stands
    Vector2 targetShift;
    engine::Tween glide;
    engine::Tween scaling;
    engine::Tween fading;
};

}  // namespace Root
