#pragma once

#include "game/core/Managers.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

/// What all widgets that get their look from the skins can do, whatever they are.
class ISkinableObject {
public:
    virtual ~ISkinableObject() = default;
    /// Once more, after the skins have changed. A place's own look goes first.
    virtual void UISkin() = 0;
    /// The look that the game gives to such a thing.
    virtual void UIGameSkin() = 0;
};

/// A widget with a skin's key. It dresses itself as soon as the interface is there; a key without a skin leaves it
/// as it was made. The looks are the configuration's: the widget keeps none.
template <class Widget, class Key>
class Skinable : public Widget, public ISkinableObject {
public:
    Key SkinType() const { return skinType; }
    void SetSkin(Key key) {
        skinType = key;
        UIGameSkin();
    }

    using Widget::UISkin;
    void UISkin() override {
        const ROOT_UIManager* const ui = Managers::UIManager();
        if (!ui || !PutOnFrom(ui->LocationSkin())) UIGameSkin();
    }
    void UIGameSkin() override {
        const ROOT_UIManager* const ui = Managers::UIManager();
        isSkinned = ui && ui->GameSkin();
        if (isSkinned) PutOnFrom(ui->GameSkin());
    }

    void Enabled() override {
        Widget::Enabled();
        const ROOT_UIManager* const ui = isSkinned ? nullptr : Managers::UIManager();
        if (ui && ui->Initialized) UIGameSkin();
    }

protected:
    Key skinType{};

private:
    bool PutOnFrom(const ROOT_UIConfig* skins) {
        const auto* const skin = skins ? skins->FindSkin(skinType) : nullptr;
        if (skin) Widget::UISkin(*skin);
        return skin;
    }

    bool isSkinned = false;
};

}  // namespace Root
