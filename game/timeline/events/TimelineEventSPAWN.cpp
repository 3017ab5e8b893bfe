/*
 * Brings an actor into the scene, or moves one who is already there, by way of the stage that
 * keeps the spawned actors by name. Play and Skip both lead to Spawn, which does its work once: it
 * finds or hires the actor, registers it with stage and timeline, places it and sets its
 * animation. If it is the player's character, it may also be dressed from the inventory, which
 * ToggleItemsOnPlayer offers to other code as well.
 */
#include "game/timeline/events/TimelineEventSPAWN.h"

#include <algorithm>

#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_ObjectPoolManager.h"
#include "game/core/genre/IPlayerInventoryManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/profile/ActorNames.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/Stage.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_PathWalker.h"

namespace Root {
namespace {

/// Of two players each has its own.
std::vector<std::string> EquippedBy(const ROOT_Actor& actor, ROOT_PlayerInventoryManager& inventory) {
    const ROOT_MultiplayerManager* const players = Managers::MultiplayerManager();
    // Outside a game for two, the inventory's own list holds. With two players the actor's name
    // decides whose slots are read, and a player without data has an empty list.
    if (!players || !IsGameForTwo()) return inventory.GetEquippedItemsIds();
    const int owner = ActorNames::PlayerOf(actor.object->Name());
    inventory.SetCurrentSelectedPlayerIndex(owner);
    std::vector<std::string> items;
    if (const auto* const player = players->AllPlayerData.Find(owner))
        for (const auto& [place, item] : player->EquippedSlots) items.push_back(item);
    return items;
}

// Gathers the names to be toggled for the equipped items. It is a set, so a name shared by two
// items is toggled once.
OrderedSet<std::string> PackedAttachments(const ROOT_Actor& actor) {
    OrderedSet<std::string> attachments;
    ROOT_PlayerInventoryManager* const inventory = Managers::PlayerInventoryManager();
    const auto* items = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::PlayerInventoryManager);
    if (!items && inventory) items = inventory->GenreInventory();  // the ending belongs to no genre
    if (!items) return attachments;
    for (const std::string& item : EquippedBy(actor, *inventory)) {
        if (!items->IsItemToggleable(item)) continue;
        const auto [hand, names] = items->GetToggleItemsForItem(item);
        // A sword in the left hand is looked for as "sword" with the left postfix, and stays plain
        // "sword" if the actor has no such attachment. Items for two hands, or for neither, get no
        // postfix.
        const std::string postfix = items->IsItemTwoHanded(item)             ? ""
                                    : hand == SlotVisibilityType::LEFT_HAND  ? inventory->LEFT_HANDED_ITEM_POSTFIX
                                    : hand == SlotVisibilityType::RIGHT_HAND ? inventory->RIGHT_HANDED_ITEM_POSTFIX
                                                                             : "";
        for (const std::string& name : names)
            attachments.Add(actor.HasAttachment(name + postfix, name + postfix) ? name + postfix : name);
    }
    return attachments;
}

}  // namespace

bool TimelineEventSPAWN::TryPrepareForPlay() {
    if (_actor.empty()) LogTimelineError("Actor name for SPAWN event cannot be empty", "", Name);
    CheckPlace(_place);
    return !_actor.empty();
}

void TimelineEventSPAWN::Play() {
    Spawn();
    Finish();
}

// Spawn runs here without the preparation, which is why FindOrMake looks for an empty name itself.
void TimelineEventSPAWN::Skip() {
    Started = true;
    Spawn();
    Finish();
}

/// Somebody of this name who is already there, else a new one.
Object* TimelineEventSPAWN::FindOrMake() const {
    Stage& stage = *Stage::Now();
    Object* found = _actor.empty() ? nullptr : engine::FindObject(_actor);
    if (!found) {
        Template<ROOT_Actor> prefab;
        const std::string name = ActorNames::ModelOf(_actor);
        const ROOT_AssetsManager* const assets = Managers::AssetsManager();
        // The loaded assets are handed to the stage only when it doesn't know the model yet. They
        // may have brought it, so the next line asks again.
        if (assets && !stage.IsActorPrefab(name)) stage.PostAssetsLoad(assets->CurrentLoadedData);
        if (_actor.empty() || !stage.IsActorPrefab(name) || !stage.TryGetActorPrefab(name, prefab)) {
            LogTimelineError("Actor prefab doesn't exist", _actor, Name);
            return nullptr;
        }
        found = Stage::HireActor(prefab, name);
        if (!found) {
            LogTimelineError("Failed to spawn actor", _actor, Name);
            return nullptr;
        }
        // The prefab goes by the model's name, the object by the actor's. Without the new name, a
        // later SPAWN of this actor wouldn't find it and would hire another.
        found->SetName(_actor);
    }
    return found;
}

void TimelineEventSPAWN::Spawn() {
    // A skip after the event has played must not place the actor again.
    if (std::exchange(_done, true)) return;
    Object* const spawned = FindOrMake();
    if (!spawned) return;
    auto* const actor = spawned->Get<ROOT_Actor>();
    if (!actor)  // a thing of the scene, which mustn't go when people are sent home
        return LogTimelineError("Object has been found in the scene but does not have an ACTOR component: ", _actor,
                                Name);
    Ref<Object>& known = Stage::Now()->SpawnedActors[_actor];
    // Read before the entry is filled. Afterwards everybody would count as being from before, and
    // a new player's character would get no items.
    const bool isFromBefore = known;
    if (!known) known = spawned;
    // The timeline lists each name once, however many SPAWN events it has for it.
    if (Timeline && std::ranges::find(Timeline->SpawnedActors, _actor) == Timeline->SpawnedActors.end())
        Timeline->SpawnedActors.push_back(_actor);
    Stage::Now()->ActorNamesValidate(*actor);  // it may have been somebody else meanwhile
    _place.Put(*actor);
    // Asked before Init, so that it tells how the actor was when the event came to it. Only one
    // that was initialized earlier is given the sequence below, with its idle animation if the
    // event names none.
    const bool isNew = !actor->IsInitialized();
    actor->Init(_initAnimation, "");
    CheckAnimation(*actor, _initAnimation);
    if (!isNew) {
        std::deque<std::string> animations{_initAnimation.empty() ? actor->IdleAnimationText : _initAnimation};
        actor->PlaySequence(animations, true);
    }
    // Seating comes after the animation is set, and the walker takes up its way only when the
    // actor is in its place.
    _place.Seat(*actor);
    if (auto* const walker = spawned->Get<ROOT_PathWalker>()) walker->TakeUpWay();

    const ROOT_MainConfig* const config = tables::Config();
    const bool choosesCharacter =
        config && config->firstGameLaunchAction == FirstGameLaunchActionEnum::ChooseCharacter;
    const CharactersSheetData* character = nullptr;
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    // From here on it concerns only the player's own character, in a game set up to choose one at
    // first launch. The profile is tested for null before it is asked.
    if (!choosesCharacter || !profile || !profile->TryGetCurrentCharacterSheetData(character) ||
        !profile->IsPlayerCharacter(*actor))
        return;
    Stage::Now()->PlayerCharacter = actor;
    if (!isFromBefore) ToggleItemsOnPlayer(*actor);  // who is here already has them on
}

/// Who takes along nothing that can be seen looks as the player has chosen.
void TimelineEventSPAWN::ToggleItemsOnPlayer(ROOT_Actor& actor) {
    OrderedSet<std::string> attachments = PackedAttachments(actor);
    const std::string& name = actor.object->Name();
    const CharactersSheetData* const chosen = ActorNames::CharacterOf(ActorNames::PlayerOf(name));
    // The chosen look is used only if it belongs to the same model as the actor.
    if (attachments.IsEmpty() && chosen && chosen->spineModel == ActorNames::ModelOf(name))
        for (const std::string& item : chosen->toggleItems) attachments.Add(item);
    for (const std::string& attachment : attachments) actor.ToggleAnimationAttachment(attachment);
    // Called once, after all the toggles.
    actor.SetAttachments();
}

}  // namespace Root
