#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/Forward.h"
#include "game/tutorial/AnyTap.h"
#include "game/ui/ROOT_Spotlight.h"

namespace TutorialSystemPrototype {
class TutorialCursor;
}  // namespace TutorialSystemPrototype

namespace Root {

class Bubble;

/// What a lesson has of the game while it teaches: the light, the words, a hand that shows the way, time that
/// stands, and the players' input, of which only what it asks for gets through. All of that is given back when it
/// goes, however it ends. Lessons of tables, of packages and of scenes have one each.
class Lesson : public engine::Referable {
public:
    using Done = std::function<void()>;

    Lesson() { HoldInput(); }
    ~Lesson() override;
    /// Shows nothing and asks for nothing any more, until the next step. The rest stays as it is.
    void Clear();

    // What it shows
    static void Light(Object& thing, const ROOT_Spotlight::Look& look = {});
    void Keep(Bubble* said);
    bool Speaks() const { return !bubbles.empty(); }
    void ShowWay(std::vector<Ref<Object>> things, Sprite* hand, bool loop);
    static void StopTime(bool stop);

    // What the players can do: nothing, after HoldInput
    static void HoldInput();
    static void FreeInput();
    /// Anywhere, once there was time to read.
    void AwaitTap(Done done);
    /// The thing does what it always does. Besides those that are awaited, nothing is let through; by keys, the
    /// first one is used. False for what nobody can use.
    bool AwaitUse(Object& thing, Done done, bool isDoubleClick = false);
    /// Before that, nothing should be asked for.
    static bool CanPlayerAct();

    /// A popup stops the level; what is taught about the popup can't wait for that.
    static bool IsOverPopup();
    static bool IsBelowMinigame();
    /// Not all popups stop it, but most take the input.
    static bool IsBelowPopup();
    static bool IsBelowOthers() { return IsBelowMinigame() || IsBelowPopup(); }
    /// One of them lies over the thing, which is no part of it.
    static bool IsCovered(const Object& thing);
    /// Game time, or the clock's where that stands still: over a popup, or by a lesson.
    static Routine Delay(float seconds);

private:
    bool CanBeRead() const;

    std::vector<Ref<Bubble>> bubbles;
    std::vector<Ref<TutorialSystemPrototype::TutorialCursor>> hands;
    std::unique_ptr<AnyTap> tap;
    std::vector<Ref<Object>> awaited;
    std::unique_ptr<engine::Referable> ears;  ///< for the use of these
};

}  // namespace Root
