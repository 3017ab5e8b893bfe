#pragma once

#include "engine/ui/Widget.h"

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
    engine::Ref<Image> selectionFrame;  ///< shown while it is selected
    engine::Ref<Image> background;
    engine::Ref<Image> shadow;
    engine::Ref<Image> frame;
    engine::Ref<Image> highlight;
    engine::Ref<Image> shine;
    engine::Ref<Image> icon;
    engine::Ref<Text> text;
    engine::Ref<PlatfromButtonImage> platformButtonImage;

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
bool IsFullyOnScreen(const engine::Object& widget);

}  // namespace Root
