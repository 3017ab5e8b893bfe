/*
 * Links the hint pointer to the course of play and leaves the hints themselves to the current
 * genre's hint manager. After the managers exist, events drive it: the preparation of play calls
 * Init, which lets Update reach the genre on each frame until Clear. The genre is looked up anew
 * for each call, and without one its part is skipped.
 */
#include "game/level/ROOT_HintManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IHintManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_HintPointer.h"

namespace Root {
namespace {

Mechanics::IHintManager* OfGenre() {
    return MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::HintManager);
}

}  // namespace

LOCATED_AS(HintManager, ROOT_HintManager)
DESCRIBE(ROOT_HintManager) {
    FIELDS(hintPointerPrefab);
}

void ROOT_HintManager::Started() {
    Start(Subscribe());
}

Routine ROOT_HintManager::Subscribe() {
    co_await Until(Managers::AreThere);
    ROOT_EventManager& events = *Managers::EventManager();
    events.PrepareGameplayStarted.Connect(this, &ROOT_HintManager::Init);
    events.FirstInteractivePopupOpened.Connect(this, &ROOT_HintManager::HideHint);
    events.HintsToggled.Connect(this, [this](bool on) {
        if (!on) HideHint();
    });
}

void ROOT_HintManager::Init() {
    // The pointer is copied once and kept for later levels. If the copy fails, the error is
    // reported and the genre is prepared all the same.
    if (!hintPointer) hintPointer = hintPointerPrefab.Copy(object);
    if (!hintPointer)
        Report::InspectorError(
            "Field hintPointerPrefab don't have assigned any reference to prefab with hint pointer!");
    HideHint();
    if (Mechanics::IHintManager* const genre = OfGenre()) genre->Prepare();
    initialized = true;
}

void ROOT_HintManager::Update() {
    if (!initialized) return;
    if (Mechanics::IHintManager* const genre = OfGenre()) genre->OnUpdate();
}

bool ROOT_HintManager::HintsEnabled() const {
    return Managers::PlayerProfile()->ShowHints();
}

void ROOT_HintManager::HideHint() {
    if (hintPointer && hintPointer->IsActive()) hintPointer->Hide();
}

void ROOT_HintManager::DisableCurrentHint() {
    HideHint();
}

void ROOT_HintManager::Clear() {
    // Lowers the flag as it tests it, so a second call does nothing and the genre isn't cleared
    // twice.
    if (!std::exchange(initialized, false)) return;
    HideHint();
    if (Mechanics::IHintManager* const genre = OfGenre()) genre->Clear();
}

}  // namespace Root
