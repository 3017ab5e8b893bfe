/*
 * Copies templates into entries with a picture and a text, and remembers each copy in one list so
 * that all can be destroyed together. The makers for opponents, places and loot differ in their
 * template; those for loot also derive text and picture from the item's id and set the mark.
 * Pictures of opponents and places are loaded by name. One that isn't found is reported and comes
 * back as null, which an entry accepts.
 */
#include "game/match3/battle/rpg/RPG_LevelDescriptionManager.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"

namespace RPG {

using Root::Managers;

DESCRIBE(RPG_LevelDescriptionInfo) {
    // Show uses these two without a check, so every template has to fill them. The button and the
    // mark may be absent and are tested before use.
    NEEDS(image, description);
    FIELDS(button, incompatibleMark);
}
DESCRIBE(RPG_LevelDescriptionManager) {
    NEEDS(opponentsTemplate, environmentTemplate, expectedLootTemplate, gainedLootTemplate, newItemTextTemplate);
}

void RPG_LevelDescriptionInfo::Show(const std::string& text, const Ref<Sprite>& sprite) const {
    description->Set(text);
    if (sprite) image->sprite = sprite;
}

void RPG_LevelDescriptionInfo::ToggleIncompatibleMark(bool on) const {
    if (incompatibleMark) incompatibleMark->SetActive(on);
}

// Descriptions

RPG_LevelDescriptionInfo& RPG_LevelDescriptionManager::CreateNewLevelDescriptionInfo(
    const Template<RPG_LevelDescriptionInfo>& prefab, const std::string& text, const Ref<Sprite>& sprite,
    Object* parent) {
    RPG_LevelDescriptionInfo& entry = *Ref(prefab.Copy(parent));
    entry.Show(text, sprite);
    // Opponents, places and loot share this list, so one clearing removes them all, and the
    // reference returned here is good only until then.
    _descriptionInfo.emplace_back(entry.object);
    return entry;
}

RPG_LevelDescriptionInfo& RPG_LevelDescriptionManager::CreateLootDescription(
    const Template<RPG_LevelDescriptionInfo>& prefab, const std::string& item, Object* parent, bool isCompatible) {
    RPG_LevelDescriptionInfo& entry =
        CreateNewLevelDescriptionInfo(prefab, Managers::LangManager()->Item(item),
                                      Managers::PlayerInventoryManager()->GetItemSprite(item), parent);
    // Set in both cases, so the state in which the template was saved doesn't matter.
    entry.ToggleIncompatibleMark(!isCompatible);
    return entry;
}

void RPG_LevelDescriptionManager::CreateOpponentsDescription(const std::string& text, const Ref<Sprite>& sprite,
                                                             Object* parent) {
    CreateNewLevelDescriptionInfo(opponentsTemplate, text, sprite, parent);
}

void RPG_LevelDescriptionManager::CreateEnvironmentDescription(const std::string& text, const Ref<Sprite>& sprite,
                                                               Object* parent) {
    CreateNewLevelDescriptionInfo(environmentTemplate, text, sprite, parent);
}

void RPG_LevelDescriptionManager::CreateExpectedLootDescription(const std::string& item, Object* parent,
                                                                bool isCompatible) {
    CreateLootDescription(expectedLootTemplate, item, parent, isCompatible);
}

// Hands the entry back, unlike the maker for expected loot, so that the caller can connect its
// button.
RPG_LevelDescriptionInfo& RPG_LevelDescriptionManager::CreateGainedLootDescription(const std::string& item,
                                                                                   Object* parent,
                                                                                   bool isCompatible) {
    return CreateLootDescription(gainedLootTemplate, item, parent, isCompatible);
}

void RPG_LevelDescriptionManager::ClearDescriptionInfo() {
    // The exchange empties the member before the first entry is destroyed, so the list never holds
    // destroyed entries. Those that are already gone are passed over.
    for (const Ref<Object>& entry : std::exchange(_descriptionInfo, {}))
        if (entry) entry->Destroy();
}

// Pictures

Ref<Sprite> RPG_LevelDescriptionManager::GetOpponentsSprite(const std::string& name) {
    const Ref<Sprite> sprite = engine::Assets::Load<Sprite>("BriefingPopup/Opponents/" + name);
    if (!sprite)
        Root::Report::InspectorError("Couldn't retrieve opponent {0} sprite. Check if name is correct.", name);
    return sprite;
}

Ref<Sprite> RPG_LevelDescriptionManager::GetEnvironmentSprite(const std::string& levelId) {
    // The level's own picture wins over that of its place: "forest_12" is looked for first as
    // "forest_12", then as "forest". An id without an underscore is tried whole both times,
    // because substr then takes everything.
    for (const std::string& name : {levelId, levelId.substr(0, levelId.find('_'))})
        if (const Ref<Sprite> sprite = engine::Assets::Load<Sprite>("BriefingPopup/Environment/" + name))
            return sprite;
    Root::Report::InspectorError("Couldn't retrieve environment {0} sprite. Check if name is correct.", levelId);
    return nullptr;
}

}  // namespace RPG
