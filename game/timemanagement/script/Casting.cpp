/*
 * Finds or makes the people a script asks for and swaps the component that says what part they
 * play. InScene looks in the launcher's list of spawned actors, which MakeFor extends, while Make
 * creates somebody from a prefab without entering them there itself. A change of part goes through
 * TakeFormerPart, which hands over the node where the person was, and Put, which sets the new
 * walker on it. BringCompany joins these steps for the followers of a guest.
 */
#include "game/timemanagement/script/Casting.h"

#include <algorithm>
#include <utility>

#include "engine/scene/Template.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_CustomerTarget.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"
#include "game/timemanagement/floor/guests/TM_StoryCustomer.h"
#include "game/timemanagement/floor/service/ROOT_OperativeSpawnPoint.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/level/TM_LevelManager.h"

namespace TimeManagement {

using Root::Managers;

namespace {

Object* MakeNameless(const std::string& actor) {
    Root::ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    Template<Root::ROOT_Actor> prefab;
    // Two ways to have no template, a name that is no actor prefab and a prefab that can't be had,
    // both end in null, which callers have to check.
    if (!launcher.IsActorPrefab(actor) || !launcher.TryGetActorPrefab(actor, prefab)) return nullptr;
    return Root::Stage::HireActor(prefab, actor);
}

void Introduce(const Object& person, const std::string& actor) {
    auto& who = person.Need<Root::ROOT_Actor>();
    // The actor gets its name before the launcher validates it.
    who.Init("", actor);
    Managers::LevelLauncher()->ActorNamesValidate(who);
}

}  // namespace

Object* Casting::InScene(const std::string& name) {
    const Ref<Object>* const present = Managers::LevelLauncher()->SpawnedActors.Find(name);
    return present ? present->Get() : nullptr;
}

Object* Casting::IdleInScene(const std::string& name) {
    Object* const person = InScene(name);
    // Any of these parts means that somebody else already directs this person, so taking them over
    // would pull them out of their work or their visit.
    const bool isIdle =
        person && !person->Get<TM_Customer>() && !person->Get<Follower>() && !person->Get<TM_Operative>();
    return isIdle ? person : nullptr;
}

TM_StoryCustomer* Casting::StoryCustomer(const std::string& name) {
    const Object* const person = InScene(name);
    return person ? person->Get<TM_StoryCustomer>() : nullptr;
}

// True means that the spawn point was found; its node may still be null. The text in problem is
// written on failure and otherwise left alone.
bool Casting::TryGetSpawnNode(const std::string& actor, Node*& node, std::string& problem) {
    const std::string name = "Spawn_" + actor;
    const Object* const place = engine::FindObject(name);
    const auto* const spawn = place ? place->Get<Root::ROOT_OperativeSpawnPoint>() : nullptr;
    if (!place) problem = "Could not find " + name + " gameObject in the scene";
    if (place && !spawn) problem = name + " gameObject doesnt have a SpawnPoint component";
    node = spawn ? spawn->spawn.Get() : nullptr;
    return spawn;
}

Object* Casting::Make(const std::string& name) {
    Object* const person = MakeNameless(name);
    if (!person) return nullptr;
    // The object's name is customized because several people may come from one prefab; the actor
    // itself is still introduced by the plain name.
    Root::FUNCTIONS::CustomizeName(*person, name);
    Introduce(*person, name);
    return person;
}

Object* Casting::MakeFor(Root::ROOT_Timeline& script, const std::string& name) {
    Object* const person = MakeNameless(name);
    if (!person) return nullptr;
    person->SetName(name);
    Introduce(*person, name);
    // Entered twice: the script's list ties the person to that script, and the launcher's list
    // lets InScene find them by name in later rows. A person of the same name is replaced there.
    script.SpawnedActors.push_back(name);
    Managers::LevelLauncher()->SpawnedActors[name] = person;
    return person;
}

Casting::Node* Casting::TakeFormerPart(Object& person, Object* parent) {
    // Keeping the world position means that the person doesn't jump when the parent changes.
    if (parent) person.SetParent(parent, engine::Keep::World);
    auto* const walker = person.Get<Root::ROOT_PathWalker>();
    // Somebody without a walker has no node to hand over, and Give then falls back to the
    // entrance.
    if (!walker) return nullptr;
    // Read before the walker is destroyed, as the node is known to it alone.
    Node* const node = walker->NextNode();
    if (auto* const movement = person.Get<Root::ROOT_Movement>()) movement->Stop();  // it would tell who is gone
    walker->Destroy();
    return node;
}

void Casting::Put(Root::ROOT_PathWalker& walker, Node* node) {
    // The same node is both start and target, so there is no way left to walk between them.
    walker.SetNodes(node, node);
    walker.MoveToCurrentTarget();
}

void Casting::BringCompany(TM_Customer& guest, const std::vector<std::string>& names,
                           const TM_CustomerTarget* entrance) {
    // Without an entrance, or with one that has no spots, the company begins at the guest's own
    // next node.
    const auto spots = entrance ? entrance->FollowerTargets() : std::vector<TM_FollowerTarget*>();
    for (std::size_t i = 0; i < names.size(); ++i) {
        // Someone of the story who stands about idle is preferred to a new copy.
        Object* person = IdleInScene(names[i]);
        if (!person) person = Make(names[i]);
        if (!person) {
            Root::Report::TimelineError(TM_Managers::LevelManager()->GameplayTimeline(),
                                        "There is no prefab for actor", names[i]);
            // One missing prefab costs one follower; the others still come.
            continue;
        }
        // With 2 spots and 3 names, the third gets min(2, 1) = 1 and shares the second spot.
        Node* const spot = spots.empty() ? guest.NextNode() : spots[std::min(i, spots.size() - 1)]->node.Get();
        // The spot matters for those who stand nowhere yet. Who already has a node stays there, by
        // the rule of Give.
        Follower& follower = Give<Follower>(*person, guest.object->Parent(), spot);
        // Guest and follower must know each other, so both links are set together.
        follower.customer = guest;
        guest.Followers.push_back(&follower);
    }
}

}  // namespace TimeManagement
