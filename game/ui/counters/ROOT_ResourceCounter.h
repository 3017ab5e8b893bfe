#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/ROOT_ResourcesIds.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

/// Shows how much the player has of one resource: a picture and a number. The counters' controller makes them, and
/// moves them to wherever a screen wants them.
class ROOT_ResourceCounter : public Component {
    DESCRIBED(ROOT_ResourceCounter, Component)
public:
    Ref<engine::Text> text;  ///< else the first one below
    Ref<engine::Image> image;
    std::string ResourceName;
    bool IsVisible = false;

    void Created() override;
    void Init(const std::string& resourceName, std::uint32_t amount, Sprite* icon);
    /// Once: later calls do nothing.
    void Init();
    virtual ROOT_ResourceId ResourceId() const { return ROOT_ResourcesIds::None; }
    std::uint32_t ResourceAmount() const;
    Vector3 Position() const;

    void Show();
    void Hide();
    void MoveTo(Object& container, bool keepsWorldPosition);
    bool IsIn(const Object* container) const { return container && _container == container; }
    /// Among the others in the same place.
    void RestoreDefaultOrder();

    virtual void SetText(const std::string& newText);
    virtual void Animate() {}             ///< something of the resource has come
    virtual void AnimateCounterIcon() {}  ///< something has landed on it
    virtual void Refresh() {}             ///< the true number, at once

protected:
    virtual void InnerInit() {}
    virtual void OnShow() {}
    virtual void OnHide() {}

    Ref<engine::Animator> animator;

private:
    Ref<Object> _container;
    int _defaultOrder = 0;
    bool Initialised = false;
};

}  // namespace Root
