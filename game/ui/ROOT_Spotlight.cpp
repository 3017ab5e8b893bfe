#include "game/ui/ROOT_Spotlight.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_DebugManager.h"

namespace Root {
namespace {

void TellMissing(const char* component, const Object& light) {
    if (ROOT_DebugManager* const log = Managers::DebugManager())
        log->InspectorError(std::string("Was not able to get '") + component +
                            "' component from gameobject: " + light.Name());
}

}  // namespace

DESCRIBE(ROOT_Spotlight) {
    FIELDS(searchlight, searchlightAnimator, circleSearchlight, squareSearchlight);
}

void ROOT_Spotlight::Init(float radius, bool toggleAnimator) {
    defaultParent = object->Parent();
    availableSearchlights = {searchlight};
    if (searchlightAnimator) searchlightAnimator->SetEnabled(toggleAnimator);
    if (searchlight) searchlight->transform.SetSize({radius, radius});
}

void ROOT_Spotlight::PrepareSearchlights(int count) {
    while (searchlight && std::ssize(availableSearchlights) < count) CreateSearchlight();
}

Object* ROOT_Spotlight::CreateSearchlight() {
    if (!searchlight) return nullptr;
    Object& made = searchlight->Copy(searchlight->Parent());
    made.SetActive(false);
    availableSearchlights.emplace_back(made);
    return &made;
}

bool ROOT_Spotlight::TryGetUnusedSearchlight(Object*& unused) {
    for (const Ref<Object>& light : availableSearchlights)
        if ((unused = light && !light->IsActiveSelf() ? light.Get() : nullptr)) return true;
    unused = CreateSearchlight();
    return unused;
}

void ROOT_Spotlight::DeactivateSearchlights() {
    for (const Ref<Object>& light : availableSearchlights)
        if (light) light->SetActive(false);
}

void ROOT_Spotlight::SwitchSearchlightsType(SearchLightType type, bool enableAnimation) {
    for (const Ref<Object>& light : availableSearchlights) {
        if (!light) continue;
        engine::Image* const image = light->Get<engine::Image>();
        if (!image) {
            TellMissing("Image", *light);
            continue;
        }
        image->sprite = type == SearchLightType::Square ? squareSearchlight : circleSearchlight;
        Animator* const animator = light->Get<Animator>();
        if (!animator) {
            TellMissing("Animator", *light);
            continue;
        }
        animator->SetEnabled(enableAnimation);
        if (!enableAnimation) light->transform.SetScale(1);
    }
}

void ROOT_Spotlight::SetOnTop(bool setLast) {
    const ROOT_CanvasesReferences* const canvases = PersistentReferences::Canvases();
    if (!canvases || !canvases->onTopCanvas) return;
    object->SetParent(canvases->onTopCanvas, engine::Keep::Local);
    setLast ? object->MoveToFront() : object->MoveToBack();
}

void ROOT_Spotlight::Reset() {
    object->SetParent(defaultParent, engine::Keep::Local);
}

bool ROOT_Spotlight::Active() const {
    return object->IsActive();
}

void ROOT_Spotlight::SetActive(bool on) {
    object->SetActive(on);
}

}  // namespace Root
