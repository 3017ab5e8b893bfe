#pragma once

#include <functional>
#include <vector>

#include "engine/ui/Widget.h"
#include "game/Forward.h"

namespace Root {

class ROOT_ClickCallback;

/// What stays clickable while the rest is blocked: a button, an area of the world, or a thing whose taps the genre
/// that is played sees to.
struct DetachedButtonData {
    Ref<engine::Button> Button;
    Ref<ROOT_ClickCallback> ClickCallback;
    Ref<Object> Thing;
    std::function<void()> CallbackAction;  ///< after a click on it
};

/// The sheet itself. Unlike the game's buttons it makes no sound.
class BlockerButton : public engine::Button {
    DESCRIBED(BlockerButton, engine::Button)
public:
    void PointerClicked(const engine::PointerEvent& event) override;
};

/// An invisible sheet over the game that takes all clicks: during transitions, and while a tutorial asks for
/// something. What it asks for gets them all the same.
class ROOT_InputBlocker : public Component, public engine::TouchVeil {
    DESCRIBED(ROOT_InputBlocker, Component)
public:
    bool Blocking = false;
    bool AllowClickAnywhere = false;  ///< a click anywhere reaches what is let through

    void Init();
    /// Lets nothing through any more.
    void Show();
    // One more besides the others; by keys, the first is clicked
    void LetThrough(engine::Button& exception, std::function<void()> action = {});
    void LetThrough(ROOT_ClickCallback& exception);
    void LetThrough(Object& exception, std::function<void()> action);
    void Hide();
    void StartBlocking() { Show(); }
    void StopBlocking() { Hide(); }

    engine::Button* Button() const { return button; }
    const std::vector<DetachedButtonData>& Exceptions() const { return detached; }
    void CallDetachedButtonAction() { Click(); }
    bool IsDetachedButton(const engine::Button& button) const;
    bool HandsOnTo(const Object& below) const override;
    /// The caller itself if it may pass, else what takes the click in its place.
    engine::Button* GetButtonByCaller(engine::Button& caller) const;
    ROOT_ClickCallback* GetCallbackByCaller(ROOT_ClickCallback& caller) const;

    void Update() override;

private:
    void Clear();
    void Click();
    void LetThrough(DetachedButtonData passing);
    bool MayPass() const;
    static bool IsKeptAbove(const Object& object);

    Ref<engine::Button> button;  ///< the sheet
    std::vector<DetachedButtonData> detached;
    DetachedButtonData current;  ///< under the pointer in this frame
    Ref<ROOT_ClickCallback> held;
    bool isOverException = false;
};

}  // namespace Root
