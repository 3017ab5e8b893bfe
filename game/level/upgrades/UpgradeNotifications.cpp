/*
 * Keeps the badges that hang over things with something new to offer. Add and AddDefault copy a
 * template above a thing and note the copy with an id and a type; the other methods find badges by
 * these. A badge's object can vanish before its note does, so the notes are tested before an
 * object is used.
 */
#include "game/level/upgrades/UpgradeNotifications.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {
namespace {

// The copy becomes a sibling of the thing and is placed in world space: over a thing at (2, 1) it
// sits at (2, 1.6). It does not follow the thing by itself. Null means that no copy was made, and
// the callers then note nothing.
Object* CopyAbove(const Template<Object>& badge, Object& item) {
    constexpr float above = 0.6F;
    Object* const copy = badge.Copy(item.Parent());
    if (copy) copy->transform.SetWorldPosition(item.transform.WorldPosition() + Vector2(0, above));
    return copy;
}

}  // namespace

// Does not look for an equal badge; Has answers that beforehand.
void UpgradeNotifications::Add(const std::string& idWithoutStage, UpgradeNotificationType type, Object& item,
                               const Template<Object>& badge) {
    if (Object* const copy = CopyAbove(badge, item)) badges.push_back({idWithoutStage, type, copy});
}

void UpgradeNotifications::AddDefault(Object& item) {
    Object* const copy = CopyAbove(Managers::UIManager()->newestUpgradeNotifyPrefab, item);
    if (!copy) return;
    if (engine::Text* const text = copy->GetBelow<engine::Text>())
        text->Set(Managers::LangManager()->Item("ui_new_upgrade"));
    badges.push_back({"", UpgradeNotificationType::FirstSeen, copy});
}

// A hidden badge still counts, one whose object is gone does not.
bool UpgradeNotifications::Has(const std::string& idWithoutStage, UpgradeNotificationType type) const {
    return std::ranges::any_of(badges, [&](const Badge& badge) {
        return badge.object && badge.type == type && badge.id == idWithoutStage;
    });
}

void UpgradeNotifications::Toggle(const std::string& idWithoutStage, UpgradeNotificationType type, bool show) {
    for (const Badge& badge : badges)
        if (badge.object && badge.type == type && badge.id == idWithoutStage) badge.object->SetActive(show);
}

// Each id comes once, in the order of adding: a, b, a gives a, b. Notes whose object is gone are
// included.
std::vector<std::string> UpgradeNotifications::Ids(UpgradeNotificationType type) const {
    std::vector<std::string> ids;
    for (const Badge& badge : badges)
        if (badge.type == type && std::ranges::find(ids, badge.id) == ids.end()) ids.push_back(badge.id);
    return ids;
}

void UpgradeNotifications::Clear() {
    // The list is empty before the first object is destroyed.
    for (const Badge& badge : std::exchange(badges, {}))
        if (badge.object) badge.object->Destroy();
}

}  // namespace Root
