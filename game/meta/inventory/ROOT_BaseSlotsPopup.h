#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/profile/Resource.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class ScrollView;
}

namespace Root {

class SkinableButton;
class SkinableImage;
class SlotUI;
enum class ButtonSkinType;
enum class ImageSkinType;

/// A popup with a row of tabs over a grid of things, one for each resource. Derived classes say which tabs there
/// are and what each lists.
class ROOT_BaseSlotsPopup : public ROOT_Popup {
    DESCRIBED(ROOT_BaseSlotsPopup, ROOT_Popup)
public:
    Ref<Object> slotsContainer;
    Template<SlotUI> slotPrefab;
    Ref<engine::ScrollView> scrollRect;
    Template<SkinableButton> tabButtonPrefab;
    Ref<Object> tabsParent;
    Ref<SkinableImage> slotsBackground;

    OrderedMap<std::string, Ref<SkinableButton>> tabButtons;
    std::vector<Ref<SlotUI>> uiSlots;  ///< of the open tab

    void Open() override;
    void OnPopupClosed() override;
    /// Smoothly; 1 is the top. Whoever plays by keys begins there.
    void SetScrollPosition(float position, float seconds);
    /// After something was equipped.
    virtual void SetEquippedMarks() {}

protected:
    virtual void InitFirstPage() = 0;
    virtual void SetTabButtons() = 0;
    virtual void SetFirstSelectableObject();

    // A key without a tab is ignored
    void CreateTabsByKeys(const std::vector<std::string>& keys);
    /// It shows the name in the player's language.
    virtual void SetTabButtonNameByKey(const std::string& key, const std::string& name);
    /// The grid is empty when the action begins.
    void SetTabButtonActionByKey(const std::string& key, std::function<void()> action);
    void SetTabButtonSkinByKey(const std::string& key, ButtonSkinType skin);
    void ClearTabButtons();

    void CreateUISlot(const Resource& resource, ImageSkinType emptySkin);
    void ClearUISlots();

private:
    SkinableButton* TabOf(const std::string& key) const;

    engine::Tween glide;
};

}  // namespace Root
