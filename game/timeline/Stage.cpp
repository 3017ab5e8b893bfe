/*
 * Keeps actors and togglables findable by name although they may leave at any time: a reference
 * can turn empty, so the loops check each one before using it. Actors enter allActors through
 * ActorNamesValidate when they are initialised and leave it through LetGo, and moving, pausing and
 * resuming all walk that register. SpawnedActors is a separate list of objects, which
 * PrepareActors destroys. Templates arrive with PostAssetsLoad, are looked up by TryGetActorPrefab
 * and become persons in HireActor.
 */
#include "game/timeline/Stage.h"

#include <algorithm>

#include "engine/scene/Search.h"
#include "engine/scene/Template.h"
#include "game/core/CONSTANTS.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_ObjectPoolManager.h"
#include "game/core/Report.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/scenery/togglables/Togglable.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timeline/walking/ROOT_PathWalker.h"

namespace Root {

void Stage::PrepareTogglables() {
    Togglables remaining;
    for (const auto& [name, togglable] : TogglableObjects)
        if (togglable) remaining[name] = togglable;
    // Names whose togglable is gone must go before the search, which then fills the map with what
    // the loaded scenes hold.
    TogglableObjects = std::move(remaining);
    InitTogglables();
    UsedTogglables.clear();
    for (Togglable* const found : engine::FindAll<Togglable>(engine::Seek::All)) {
        Ref<Togglable>& known = TogglableObjects[found->object->Name()];
        // The lookup above makes an empty entry for a new name. An entry that holds another
        // togglable means two share the name, and the one known first stays.
        if (known && known != found)
            Report::InspectorWarning("TOGGLABLE: two togglables the same name " + found->object->Name());
        if (!known) known = found;
    }
}

void Stage::InitTogglables() {
    for (const auto& [name, togglable] : TogglableObjects)
        if (togglable) togglable->Init();
}

void Stage::PrepareActors() {
    // The map is emptied before anybody is destroyed, so an actor that calls LetGo on its way out
    // changes the new, empty map and not the one being walked.
    for (const auto& [name, actor] : std::exchange(SpawnedActors, {}))
        if (actor) actor->Destroy();
}

std::vector<ROOT_Actor*> Stage::AllActorsList() const {
    std::vector<ROOT_Actor*> list;
    for (const auto& [name, actor] : allActors)
        if (actor) list.push_back(actor);
    return list;
}

/// Whoever had the name may have left, or play somebody else by now.
void Stage::ActorNamesValidate(ROOT_Actor& actor) {
    const std::string& name = actor.object->Name();
    Ref<ROOT_Actor>& known = allActors[name];
    // Persons are reused under new names, so an entry counts as taken while its actor is active
    // and still bears the name. An actor that validates itself twice finds itself here and causes
    // no warning.
    const bool isTaken = known && known->object->IsActive() && known->object->Name() == name;
    if (!isTaken) known = actor;
    if (known != &actor)
        Report::TimelineWarning(PlayedContent::Now().CurrentTimeline(), "Duplicated Actor names on the scene",
                                actor.object->Name());
}

bool Stage::LetGo(const std::string& name, ROOT_Actor& actor) {
    // Another actor may have taken over the name, so both registers are compared with the leaving
    // one before an entry is removed.
    if (const Ref<ROOT_Actor>* const known = allActors.Find(name); known && *known == &actor)
        allActors.Remove(name);
    const Ref<Object>* const spawned = SpawnedActors.Find(name);
    if (!spawned || *spawned != actor.object) return false;
    SpawnedActors.Remove(name);
    return true;
}

void Stage::PostAssetsLoad(const ROOT_AssetsDataPack& pack) {
    ActorPrefabs = pack.actors.value_or(decltype(ActorPrefabs){});
}

bool Stage::IsActorPrefab(const std::string& actorName) const {
    std::string prefab;
    return FUNCTIONS::TryGetActorPrefabName(actorName, prefab) && ActorPrefabs.Contains(prefab);
}

bool Stage::TryGetActorPrefab(const std::string& actorName, Template<ROOT_Actor>& prefab) {
    prefab = {};
    std::string name;
    if (!FUNCTIONS::TryGetActorPrefabName(actorName, name)) {
        Report::Error("Could not find actor prefab for {0}.", actorName);
        return false;
    }
    // An unknown name may belong to actors loaded since the last PostAssetsLoad, so the whole map
    // is taken anew from the current data before giving up.
    if (!ActorPrefabs.Contains(name))
        ActorPrefabs = Managers::AssetsManager()->CurrentLoadedData.actors.value_or(decltype(ActorPrefabs){});
    const Template<Object>* const found = ActorPrefabs.Find(name);
    if (!found || !*found) {
        Report::Error("Could not find prefab for actor: {0}", actorName);
        return false;
    }
    prefab = Template<ROOT_Actor>((*found)->Get<ROOT_Actor>());
    if (!prefab) Report::InspectorError("Actor prefab: {0} does not have Actor component!", name);
    return bool(prefab);
}

Object* Stage::HireActor(const Template<ROOT_Actor>& prefab, const std::string& name) {
    Object* const person = Managers::ObjectPoolManager()->GetObjectFromPool(
        Template<Object>(prefab->object), CONSTANTS::POOL_ACTORS_CATEGORY_NAME, name);
    // Somebody from the pool may still carry the walker of an earlier part. The movement has to
    // stop before that walker is destroyed.
    ROOT_PathWalker* const formerPart = person ? person->Get<ROOT_PathWalker>() : nullptr;
    ROOT_Movement* const movement = formerPart ? person->Get<ROOT_Movement>() : nullptr;
    if (movement) movement->Stop();  // it would tell who is gone
    if (formerPart) formerPart->Destroy();
    return person;
}

void Stage::MoveActors() const {
    // The count is asked and the iterator made anew on each turn, since a newcomer can invalidate
    // both. Whoever is added at the end still moves in this frame.
    for (std::size_t i = 0; i < allActors.Count(); ++i)  // one that arrives may bring in another
        if (ROOT_Actor* const actor = (allActors.begin() + static_cast<std::ptrdiff_t>(i))->second)
            actor->OnLateUpdate();
}

void Stage::PauseActors() {
    for (const ROOT_Actor* const actor : AllActorsList())
        if (ROOT_PathWalker* const walker = actor->object->Get<ROOT_PathWalker>()) walker->Freeze();
    AreActorsPaused = true;
}

void Stage::ResumeActors() {
    for (const ROOT_Actor* const actor : AllActorsList())
        if (ROOT_PathWalker* const walker = actor->object->Get<ROOT_PathWalker>()) walker->Resume();
    AreActorsPaused = false;
}

}  // namespace Root
