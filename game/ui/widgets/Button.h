#pragma once

#include "engine/ui/Widget.h"
#include "game/Forward.h"

namespace Root {

class Image;
class PlatfromButtonImage;
class Text;
struct ButtonSkin;

/// The game's button. Wherever files say "Button", it is this one: every click sounds, is logged, and is kept from
/// the level behind.
class Button : public engine::Button {
    DESCRIBED(Button, engine::Button)
public:
    // The children of buttons that code builds or searches
    static constexpr const char* SELF_NAME = "button_self";
    static constexpr const char* SHADOW_NAME = "button_shadow";
    static constexpr const char* TEXT_NAME = "button_text";
    static constexpr const char* ICON_NAME = "button_icon";

    // Its parts; each may be missing
    Ref<Image> selectionFrame;  ///< shown while it is selected
    Ref<Image> background;
    Ref<Image> shadow;
    Ref<Image> frame;
    Ref<Image> highlight;
    Ref<Image> shine;
    Ref<Image> icon;
    Ref<Text> text;
    Ref<PlatfromButtonImage> platformButtonImage;

    bool IsDown = false;

    /// A click, whoever does it: a pointer, a key, a gamepad.
    void Press();
    void DisplaySelectionFrame(bool show);
    bool FullyVisible() const;

    /// The level behind it doesn't get the pointer's click.
    virtual void LockGameplayClick();
    /// The text shows the translation of what it says.
    virtual void Translate();
    virtual void UISkin(const ButtonSkin& skin);

    void Created() override;
    void Started() override;
    void Selected() override;
    void Deselected() override;
    void PointerEntered(const engine::PointerEvent& event) override;
    void PointerLeft(const engine::PointerEvent& event) override;
    void PointerDown(const engine::PointerEvent& event) override;
    void PointerUp(const engine::PointerEvent& event) override;
    void PointerClicked(const engine::PointerEvent& event) override;
};

/// Whether all of a widget lies on the screen.
bool IsFullyOnScreen(const Object& widget);

}  // namespace Root
