#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Text;
}
namespace Root {
class ROOT_NotificationHandler;
class SkinableButton;
}  // namespace Root

namespace Merge {

class MRG_TabContent;
struct MRG_HierarchiesSheetData;

/// The label of a family in the collection, in the family's colour.
class MRG_TabToggle : public Component {
    DESCRIBED(MRG_TabToggle, Component)
public:
    Ref<MRG_TabContent> tabContent;
    Ref<Root::SkinableButton> skinableButton;
    Ref<engine::Text> labelText;
    Ref<Root::ROOT_NotificationHandler> notification;
    Ref<Object> chosenMark;
    Color color;

    void Init(const MRG_HierarchiesSheetData& family, MRG_TabContent& content);
    /// In the present language.
    void ShowName() const;
    /// Its family is the one that is shown.
    void SetChosen(bool isChosen);
    void HandleNotification(bool isActive);
    bool IsNotificationActive() const;
    /// Whether any of the badge is seen in the row of labels.
    bool IsNotificationVisible(const Object& row) const;

private:
    std::string nameId;
};

}  // namespace Merge
