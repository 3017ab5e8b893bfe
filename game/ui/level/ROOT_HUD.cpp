/*
 * Passes the stages of a level on to the parts of its HUD and keeps the level's label up to date.
 * Init collects the parts on the HUD's own object, and StartGameplay reaches only those, so Init
 * has to run first. Show doesn't use that list but searches below the object each time. Sliding
 * needs a controller, which Created looks up.
 */
#include "game/ui/level/ROOT_HUD.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ObjectiveSet.h"
#include "game/ui/level/ROOT_HUDComponent.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/widgets/ROOT_UISlide.h"

namespace Root {

DESCRIBE(ROOT_HUDComponent) {}
DESCRIBE(ROOT_HUD) {
    FIELDS(menuButton, levelLabel, crownSet, OriginalWidth, OriginalHeight);
}

void ROOT_HUD::Created() {
    slideController = object->Get<ROOT_UISlideController>();
}

void ROOT_HUD::Enabled() {
    SetLevelLabel(levelLabel);
}

void ROOT_HUD::Started() {
    if (menuButton)
        menuButton->clicked.Connect(this, [] { Managers::UIManager()->OpenPopup<ROOT_SettingsPopup>(); });
    // The label holds finished text, so it has to be put together again in the new language.
    Managers::EventManager()->LanguageChanged.Connect(this, [this](auto, auto) { SetLevelLabel(levelLabel); });
}

void ROOT_HUD::Init() {
    components.clear();
    for (ROOT_HUDComponent* const component : object->GetAll<ROOT_HUDComponent>()) {
        components.emplace_back(component);
        component->Init();
    }
    // Later calls collect the parts anew but keep the first size, even if the object has been
    // resized since.
    if (std::exchange(isOriginalSizeSet, true)) return;
    OriginalWidth = object->transform.SizeDelta().x;
    OriginalHeight = object->transform.SizeDelta().y;
}

void ROOT_HUD::StartGameplay() {
    // The HUD is cleared before OnGameplayStart and the parts run, or it would wipe what they set
    // up.
    Clear();
    OnGameplayStart();
    for (const Ref<ROOT_HUDComponent>& component : components)
        if (component) component->StartGameplay();
}

void ROOT_HUD::Show() {
    if (!slideController || !slideController->IsIn()) Slide(true);
    for (ROOT_HUDComponent* const part : object->GetAllBelow<ROOT_HUDComponent>()) part->Show();
}

void ROOT_HUD::Slide(bool slideIn) {
    // Without a controller the object is simply switched on or off, with no movement.
    if (!slideController) return object->SetActive(slideIn);
    slideIn ? slideController->SlideIn() : slideController->SlideOut();
}

void ROOT_HUD::SetObjectiveCompleted(ROOT_Objective& objective, bool success) {
    const Ref<ROOT_ObjectivesUI>* const panel = objectivesUIReference.Find(&objective);
    // The objective may have no entry, and an entry may hold an empty reference.
    if (panel && *panel) (*panel)->SetCompleted(success);
}

void ROOT_HUD::SetLevelLabel(engine::Text* label) {
    if (!label) return;
    const std::string level = PlayedContent::Now().LevelID;
    const ROOT_LangManager& texts = *Managers::LangManager();
    std::string name = texts["hud_level_name"];
    // Story levels, and the time when no level is known, get the bare name.
    if (!level.empty() && !Managers::PlayerProfile()->IsLevelStory(level))
        name = texts[ROOT_PlayerProfile::GetLocationNameFromLevelName(level)] + " " + name;
    label->Set(name);
}

}  // namespace Root
