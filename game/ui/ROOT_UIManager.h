#pragma once

#include "engine/scene/Component.h"

namespace Root {

class ROOT_FlyingCanvas;
class ROOT_MapController;

/// Keeps the menus, the popups with their order and their dim, and the curtain. There are none of these yet, so
/// it answers "none".
class ROOT_UIManager : public engine::Component {
    DESCRIBED(ROOT_UIManager, engine::Component)
public:
    void Init() {}
    template <class Element>
    bool TryGetUIElement(Element*& element) const {
        element = nullptr;
        return false;
    }
    ROOT_FlyingCanvas* FlyingCanvasOnTop() const { return nullptr; }
    ROOT_MapController* MapController() const { return nullptr; }
    bool IsCurrentMainMenu() const { return false; }
    void ResetPopupDim() {}
    void CloseOpenedPopups(bool withDebug, bool closeNavbar, bool instant) {
        (void)withDebug, (void)closeNavbar, (void)instant;
    }
    void CloseAll() {}
    void ClosePausingPopups() {}
    void ClearBeforeLoad() {}
    void OnLoadGameContent() {}
    void HideMenus() {}
    void ShowLoadingMenu() {}
    bool TryHandlingEscapeByOpenedPopups() { return false; }
    void FadeOut(float duration) { (void)duration; }
    void FadeIn(float duration = 0.5F) { (void)duration; }
};

}  // namespace Root
