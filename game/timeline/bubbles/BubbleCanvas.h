#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Rect.h"
#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"

namespace Root {

class Bubble;
class ROOT_Popup;

/// Holds every bubble of the game over those who speak, inside the screen and clear of one another. There are two:
/// one in the game, and one above all for tutorials. Hidden bubbles wait here for their next use.
class BubbleCanvas : public Component {
    DESCRIBED(BubbleCanvas, Component)
public:
    Template<Bubble> bubblePrefab;

    /// It takes the place of the one that its speaker has.
    Bubble* ShowBubble(ROOT_BubbleShowData wanted);
    /// What somebody says in a scripted scene. It waits for a click.
    Bubble* ShowStoryBubble(BubbleSpeaker* speaker, BubbleContent arg, BubbleType type, TipType tipType, bool flipH,
                            bool flipV, std::function<void()> onHiddenCallback);
    Bubble* ShowTutorialBubble(BubbleSpeaker* speaker, const std::string& text, BubbleType type,
                               Ref<Sprite> characterSprite);
    /// The player answers by a button.
    Bubble* ShowTutorialQuestion(const std::string& question, std::function<void()> yes, std::function<void()> no,
                                 BubbleSpeaker* speaker, BubbleType type);
    void TutorialYes() { Answer(tutorialYes); }
    void TutorialNo() { Answer(tutorialNo); }

    /// Finds each one its place. Every frame does it once; who can't wait for that calls it too.
    void AlignBubbles();
    /// At once, and for later use; destroying them forgets them too.
    void HideAllBubbles();
    void DestroyAllBubbles();
    /// Out of sight, as long as a popup holds the game up.
    void PauseBubbles();
    void ResumeBubbles();
    /// Also the hidden ones.
    const std::vector<Ref<Bubble>>& Bubbles() const { return bubbles; }
    Vector2 GetLocalPointByWorldPoint(const Vector3& point) const;

    void Started() override;
    void LateUpdate() override { AlignBubbles(); }

private:
    Bubble* TakeBubbleFromPool(const ROOT_BubbleShowData& wanted);
    static void Fill(Bubble& bubble, const ROOT_BubbleShowData& wanted);
    std::vector<engine::Rect> LitAreas() const;
    std::vector<engine::Rect> ReadAreas() const;
    engine::Rect BesideFaces(const engine::Rect& area, const BubbleSpeaker* speaker) const;
    void Answer(std::function<void()> answer);
    void OnPopupOpened(const ROOT_Popup* popup);
    void OnPopupClosed(const ROOT_Popup* popup);

    static inline int bubbleNumber = 0;

    std::vector<Ref<Bubble>> bubbles;
    int bubblesToRead = 0;  ///< that wait until the player goes on
    std::function<void()> tutorialYes;
    std::function<void()> tutorialNo;
};

}  // namespace Root
