#pragma once

#include "engine/data/Event.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Pointer.h"

namespace engine {

enum class WidgetState { Normal, Highlighted, Pressed, Selected, Disabled };

/// The tint of a widget's picture in each state, and how quickly it changes.
struct WidgetColors {
    RECORD(WidgetColors)
    Color normal;
    Color highlighted;
    Color pressed{0.9F, 0.9F, 0.9F, 1};
    Color selected;
    Color disabled{0.75F, 0.75F, 0.75F, 0.6F};
    float multiplier = 1;
    float fadeSeconds = 0.1F;

    Color Of(WidgetState state) const;
    friend bool operator==(const WidgetColors&, const WidgetColors&) = default;
};

/// Pictures for states that look different; without one the normal picture stays.
struct WidgetSprites {
    RECORD(WidgetSprites)
    Ref<Sprite> highlighted;
    Ref<Sprite> pressed;
    Ref<Sprite> selected;
    Ref<Sprite> disabled;

    Sprite* Of(WidgetState state) const;
};

/// What a player can touch: it shows its state by colour, picture and by giving way, within the frame of the
/// touch. Groups around it can lock it. Classes that override a hook or an event call this one's too.
class Widget : public Component, public PressListener, public HoverListener, public SelectListener {
    DESCRIBED(Widget, Component)
public:
    Ref<Drawable> picture;  ///< shows the state; none: the one on the object
    WidgetColors colors;
    WidgetSprites sprites;
    float pressedScale = 0.96F;  ///< of the picture's object
    float highlightedScale = 1;

    bool IsInteractable() const;
    void SetInteractable(bool on) { isInteractable = on; }
    WidgetState State() const;

    void PointerDown(const PointerEvent& event) override;
    void PointerUp(const PointerEvent& event) override;
    void PointerEntered(const PointerEvent&) override { isHovered = true; }
    void PointerLeft(const PointerEvent&) override { isHovered = false; }
    void Selected() override { isSelected = true; }
    void Deselected() override { isSelected = false; }
    void LateUpdate() override;
    void Disabled() override;

protected:
    virtual Sprite* SpriteOf(WidgetState state) const { return sprites.Of(state); }

private:
    Drawable* Picture() const;
    void Fade(Drawable& shown, const Color& wanted);
    void GiveWay(float wantedShare);

    bool isInteractable = true;
    bool isPressed = false;
    bool isHovered = false;
    bool isSelected = false;

    bool isShown = false;  ///< since it was enabled; the first look doesn't fade in
    Color fadeFrom;
    Color fadeTo;
    float faded = 1;
    float share = 1;  ///< of its scale at rest
    Vector2 restScale;
    Vector2 givenScale;
};

/// Something to click.
class Button : public Widget {
    DESCRIBED(Button, Widget)
public:
    Event<> clicked;
    /// Runs the handlers, whether or not the button is interactable.
    void Click() { clicked.Raise(); }

    void PointerClicked(const PointerEvent& event) override;
};

}  // namespace engine
