#pragma once

#include "engine/scene/Component.h"
#include "game/publisher/IPublishingManager.h"

namespace Root {

/// Publishes nothing and asks for nothing: the game on its own.
class ROOT_DefaultPublishingManager : public engine::Component, public IPublishingManager {
    DESCRIBED(ROOT_DefaultPublishingManager, engine::Component)
public:
    bool IfRequirePrivacyPolicy() const override { return false; }
    bool IsOpenedWebView() const override { return false; }
    void CloseWebView() override {}
    bool IsShowingExternalPopup() const override { return false; }
};

}  // namespace Root
