/*
 * Fills a tab's label and colour from one row of the hierarchies sheet, shows or hides the content
 * bound to it, and passes notifications on to its badge. Init has to come first, since it binds
 * the content that SetChosen uses and the id that ShowName looks up. ShowName can then be called
 * again by itself, as it asks the language manager anew each time.
 */
#include "game/merge/ui/MRG_TabToggle.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Text.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/StringExtension.h"
#include "game/data/ROOT_LangManager.h"
#include "game/merge/items/MRG_HierarchiesSheet.h"
#include "game/merge/ui/MRG_TabContent.h"
#include "game/ui/ROOT_NotificationHandler.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Merge {

DESCRIBE(MRG_TabToggle) {
    // These three are used below without a null check, while chosenMark is tested first.
    NEEDS(skinableButton, labelText, notification);
    FIELDS(tabContent, chosenMark, color);
}

void MRG_TabToggle::Init(const MRG_HierarchiesSheetData& family, MRG_TabContent& content) {
    tabContent = content;
    object->SetName(family.hierarchy);
    nameId = family.displayName;
    ShowName();
    // A colour that can't be parsed leaves the one that the component already had.
    color = Color::Parse(family.labelColor).value_or(color);
    if (skinableButton->background) skinableButton->background->color = color;
}

/// "rowing boats" as "Rowing Boats".
void MRG_TabToggle::ShowName() const {
    std::string title;
    for (const std::string_view word : engine::text::Split(Root::Managers::LangManager()->Item(nameId), ' '))
        title += (title.empty() ? "" : " ") + Root::StringExtension::ToFirstUppercase(word);
    labelText->Set(title);
}

void MRG_TabToggle::SetChosen(bool isChosen) {
    if (chosenMark) chosenMark->SetActive(isChosen);
    isChosen ? tabContent->Show() : tabContent->object->SetActive(false);
}

void MRG_TabToggle::HandleNotification(bool isActive) {
    Root::ROOT_NotificationHandler::HandleNotification(*object, notification, isActive);
}

bool MRG_TabToggle::IsNotificationActive() const {
    return notification->IsVisible;
}

bool MRG_TabToggle::IsNotificationVisible(const Object& row) const {
    // Needs a main camera, as the pointer is dereferenced.
    return Extensions::IsVisibleFrom(notification->object->transform, *Camera::Main(), &row.transform);
}

}  // namespace Merge
