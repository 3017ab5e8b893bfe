/*
 * Shows the pictures of chosen boosters on the HUD until they fly off. The first CreateVisual
 * wakes the panel and later calls just add to it. It goes away in one of two ways: it slides out
 * when the board's start sequence has ended, or it is emptied at once when the level is cleared.
 */
#include "game/match3/ui/boosters/M3_BoosterSwappingPanel.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/ui/widgets/ROOT_UISlide.h"

namespace Match3 {

DESCRIBE(M3_BoosterSwappingPanel) {}

void M3_BoosterSwappingPanel::Created() {
    Root::Managers::EventManager()->LevelGameplayClear.Connect(this, &M3_BoosterSwappingPanel::Clear);
}

Object* M3_BoosterSwappingPanel::CreateVisual(const Template<Object>& flyingTemplate) {
    // Being active serves as the mark that the panel is already out: with three boosters it
    // connects and slides in once.
    if (!object->IsActive()) {
        object->SetActive(true);
        M3_Managers::BoardManager()->PostStartSequenceEnded.Connect(this, &M3_BoosterSwappingPanel::SlideOut);
        if (auto* const slide = object->Get<Root::ROOT_UISlide>()) slide->SlideIn();
    }
    Object* const made = flyingTemplate.Copy(object);
    // The result is never null, which BoosterSwapAction relies on when it moves the picture.
    return made ? made : &Object::Create("Unseen", object);  // what it stands for comes all the same
}

void M3_BoosterSwappingPanel::SlideOut() {
    M3_Managers::BoardManager()->PostStartSequenceEnded.Disconnect(this, &M3_BoosterSwappingPanel::SlideOut);
    auto* const slide = object->Get<Root::ROOT_UISlide>();
    if (!slide) return object->SetActive(false);
    slide->SlideOut().Then(this, [this] { object->SetActive(false); });
}

/// Of a level that was left before the pictures flew.
void M3_BoosterSwappingPanel::Clear() {
    M3_Managers::BoardManager()->PostStartSequenceEnded.Disconnect(this, &M3_BoosterSwappingPanel::SlideOut);
    // Walks a copy of the list, as destroying a picture may change the children. Pictures already
    // in flight have another parent and aren't touched.
    for (Object* const picture : std::vector(object->Children())) picture->Destroy();
    object->SetActive(false);
}

}  // namespace Match3
