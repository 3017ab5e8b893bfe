#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// The full-screen picture of a state: the title, the map, the upgrades shop. The state prepares it in the dark and
/// then shows it. One with buttons of its own, and no menu beside it, has an InputView on its object.
class ROOT_View : public Component {
    DESCRIBED(ROOT_View, Component)
public:
    bool Initialised = false;

    void Created() override;
    void Destroyed() override;
    void Init();
    void Show();
    void Hide();

protected:
    /// Once, before it is first shown.
    virtual void InnerInit() {}
    virtual void OnShow() = 0;
    virtual void OnHide() = 0;
};

/// A part of a view that is shown over it.
class ROOT_SubView : public Component {
    DESCRIBED(ROOT_SubView, Component)
public:
    bool Initialised = false;

    void Created() override;
    void Destroyed() override;
    void Init();
    void Show();
    void Hide();
    bool IsVisible() const;

protected:
    virtual void InnerInit() {}
    virtual void OnShow() = 0;
    virtual void OnHide() = 0;
};

}  // namespace Root
