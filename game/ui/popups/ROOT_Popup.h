#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/ui/input/InputView.h"

namespace engine {
class Button;
class Canvas;
class Group;
class Text;
}  // namespace engine

namespace Root {

class Button;
class ROOT_SlidingHeader;

/// The base of all popups. Its animator opens and closes it by three triggers, and the clips call back:
/// OnOpenAnimationFinish when it stands open, OnAnimationFinish and then OnPopupClosed when it is gone. A popup is
/// known to the UI manager from its creation on; between Open and Close it is one of the opened ones, with a dim
/// under it, a level that waits, and the players' keys. While it goes, it no longer hears of anything.
class ROOT_Popup : public InputView {
    DESCRIBED(ROOT_Popup, InputView)
public:
    bool showPopupDim = true;
    bool pauseGame = true;
    bool blockGameplayControl = true;  ///< clicks don't reach the level below
    bool playGenericPopupSound = true;
    bool isDebug = false;  ///< stays when all others are closed
    std::vector<Ref<engine::Button>> closeButtons;
    Ref<engine::Button> returnButton;  ///< to the screen before
    std::string identifier;            ///< a name to find it by, besides its object's
    Ref<engine::Text> header;
    Ref<ROOT_SlidingHeader> slidingHeader;  ///< comes out when the popup stands open
    Ref<engine::Text> systemMessageText;

    bool IsOpen = false;  ///< until the closing animation is over

    /// Counts for who wants to know whether the player is busy with a popup.
    virtual bool Interactive() const { return true; }
    virtual bool BlockInputOnPause() const { return true; }
    virtual bool ClearBeforeLoad() const { return false; }
    /// Players move through it by keys and gamepads while it is open. What only tells something leaves them below.
    virtual bool TakesInput() const { return Interactive() && blockGameplayControl; }
    /// The page of levels, which stays open when others make way.
    virtual bool IsNavbar() const { return false; }

    ROOT_Popup() { isInRows = true; }
    void Created() override;
    void Started() override;
    void Destroyed() override;
    void Init() override;
    void OnViewReturn() override;
    /// It is one of the opened ones.
    bool IsWaiting() const override;
    bool LiesAboveScreens() const override { return IsWaiting(); }

    /// An open one starts over. Whatever decides what players can select is set before.
    virtual void Open();
    /// It fades away first, and hears no second call meanwhile.
    virtual void Close();
    /// At once, without an animation.
    virtual void Close(bool instant);
    virtual void Return();
    /// The Back key. A popup that answers false leaves it to the one below.
    virtual bool TryHandlingEscape();
    virtual void SetOnTop();
    void SetSystemMessage(const std::string& text);
    /// Draws all its buttons as not selected.
    void RefreshButtons();

    void Show();
    void Hide();

    // Called by the clips.
    virtual void OnOpenAnimationFinish();
    virtual void OnAnimationFinish();
    virtual void OnPopupClosed();
    virtual void OnPopupShow() {}

protected:
    virtual void OnClose() {}
    /// What tells its animator to open it.
    virtual std::string OpeningTrigger() const { return "InState"; }

private:
    void Leave();
    static void PauseLevel(bool unpause);

    Ref<Animator> animator;
    Ref<engine::Canvas> canvas;
    Ref<engine::Group> group;
    std::vector<Ref<Root::Button>> buttons;
    bool isShown = false;  ///< since then nobody was told that it is gone
};

}  // namespace Root
