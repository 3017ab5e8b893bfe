/*
 * Copies a template under the canvas for an item, sets the copy up and lets it fly. FlyItem turns
 * world places into the canvas's own, and the ROOT_FlyingObject does the rest until it calls back
 * on arrival. _activeFlyingObjects holds what is on its way: FlyItem adds to it, an arrival takes
 * out, DuringFlyAnimation and DestroyAllFlyingObjects go through it. A copy destroyed early leaves
 * an empty reference, which is passed over there and swept out by the next FlyItem.
 */
#include "game/ui/flying/ROOT_FlyingCanvas.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Particles.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_GameTextInfo.h"

namespace Root {

DESCRIBE(ROOT_FlyingCanvas) {
    FIELDS(prefab, starPrefab, objectTypesWithTrail, checkUpgrades);
}

ROOT_FlyingObject* ROOT_FlyingCanvas::FlyItem(const FlyingItem& item) {
    // The item's own template wins, then the star's for a star, then the usual one.
    const Template<Object>& usual = item.type == FlyingObjectType::Star && starPrefab ? starPrefab : prefab;
    const Template<Object>& original = item.prefab ? item.prefab : usual;
    Object* const copy = original.Copy(object);
    auto* const flying = copy ? copy->Get<ROOT_FlyingObject>() : nullptr;
    if (!flying) {
        if (copy) copy->Destroy();
        Report::InspectorError("Nothing to fly from " + object->Name());
        if (item.callback) item.callback();  // what hangs on it happens all the same
        return nullptr;
    }
    SetTrail(*copy, item);
    const Vector2 from = GetLocalPointFromWorld(item.from);
    const Vector2 to = GetLocalPointFromWorld(item.to);
    copy->transform.SetPosition(from);
    // Has to come before SetSprites, which divides the itemLoopTime set here among the pictures,
    // and before Fly, which asks for the type.
    flying->SetFlyingObjectParams(item.type);
    if (item.type == FlyingObjectType::Star) TellOfEarnedStar();
    flying->SetSprites(item.sprites, item.scaleImage, item.size);
    flying->SetParams(item.fade, item.scale, item.to);

    std::erase(_activeFlyingObjects, nullptr);
    _activeFlyingObjects.emplace_back(flying);
    // The canvas may be gone by then, so it is held by a Ref and tested. The callback runs before
    // the removal: while it does, DuringFlyAnimation still counts this one.
    const auto onArrival = [canvas = Ref(this), flying = Ref(flying), callback = item.callback] {
        if (callback) callback();
        if (canvas) std::erase(canvas->_activeFlyingObjects, flying);
    };
    // Fly lets a star with an animator appear first; FlyWithSpeed sets off at once.
    if (item.flyingTime < 0)
        flying->Fly(from, to, onArrival, item.peakInX, item.animation);
    else
        flying->FlyWithSpeed(from, to, item.flyingTime, onArrival, item.peakInX, item.animation);
    return flying;
}

void ROOT_FlyingCanvas::SetTrail(const Object& flying, const FlyingItem& item) const {
    auto* const trail = flying.GetBelow<engine::Particles>(engine::Seek::All);
    if (!trail) return Report::InspectorWarning(flying.Name() + " has no item trail (particle system component)");
    const bool hasTrail = std::ranges::find(objectTypesWithTrail, item.type) != objectTypesWithTrail.end();
    // Other types in the list are left as their template has them: only an Item is started here
    // explicitly.
    if (!hasTrail || (item.type == FlyingObjectType::Item && !IsItemUpgraded(item)))
        trail->Stop();
    else if (item.type == FlyingObjectType::Item)
        trail->Play();
}

bool ROOT_FlyingCanvas::IsItemUpgraded(const FlyingItem& item) const {
    if (!checkUpgrades) return true;
    // Only the first picture is looked up, and an item without one counts as not upgraded.
    const Sprite* const picture = item.sprites.empty() ? nullptr : item.sprites.front().Get();
    return picture && Managers::PlayerProfile()->UseUpgrades() &&
           ROOT_UpgradesManager::IsItemUpgraded(picture->Path(), PlayedContent::Now().LevelSceneName);
}

void ROOT_FlyingCanvas::TellOfEarnedStar() {
    const ROOT_MainConfig* const config = tables::Config();
    const auto* const core = Mechanics::IGameplayCore::Now();
    ROOT_GameTextInfo* words = nullptr;
    if (!config || config->disableEarnedStarTextPopup || !core || !Managers::UIManager()->TryGetUIElement(words))
        return;
    const Camera* const camera = Camera::Main();
    words->ShowGameplayTextInfo(
        {.Text = engine::Format("{0} {1}", Managers::LangManager()->Item("reach_star"), core->StarsReached()),
         .CallbackType = GameplayTextInfoCallback::FlyToPosition,
         .PositionToFly = camera ? camera->Center() : Vector2()});
}

bool ROOT_FlyingCanvas::DuringFlyAnimation() const {
    return std::ranges::any_of(_activeFlyingObjects, [](const auto& flying) { return bool(flying); });
}

void ROOT_FlyingCanvas::DestroyAllFlyingObjects() {
    // The list is emptied before the first Destroy, so nothing that this sets off can change what
    // the loop runs over.
    for (const Ref<ROOT_FlyingObject>& flying : std::exchange(_activeFlyingObjects, {}))
        if (flying) flying->object->Destroy();
}

Vector2 ROOT_FlyingCanvas::GetLocalPointFromWorld(const Vector3& point) const {
    return object->transform.FromWorld(point);
}

}  // namespace Root
