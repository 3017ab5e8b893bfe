#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"

namespace Root {

class ROOT_Actor;
class Togglable;
struct ROOT_AssetsDataPack;

/// Who and what stands in the scenes of the present level, by name: scripts, genres and tutorials find actors,
/// seats and things to switch here, and make actors from their templates. It is a part of the level launcher:
/// `Stage::Now()->SpawnedActors`.
class Stage {
public:
    /// None before the game's managers are made.
    static Ref<Stage> Now();
    virtual ~Stage() = default;

    using Actors = OrderedMap<std::string, Ref<ROOT_Actor>>;
    using Objects = OrderedMap<std::string, Ref<Object>>;
    using Togglables = OrderedMap<std::string, Ref<Togglable>>;

    Objects SpawnedActors;  ///< those that a script brought in; they go with the level
    /// By the first part of an actor's name: "Nils_2" is another "Nils".
    OrderedMap<std::string, Template<Object>> ActorPrefabs;
    Togglables TogglableObjects;
    std::vector<Ref<Togglable>> UsedTogglables;  ///< switched by a script, each once
    Ref<ROOT_Actor> PlayerCharacter;
    bool AreActorsPaused = false;

    /// Of the loaded scenes, all of them back in their first state.
    void PrepareTogglables();
    void InitTogglables();
    /// Sends away whom a script brought in.
    void PrepareActors();

    const Actors& AllActors() const { return allActors; }
    std::vector<ROOT_Actor*> AllActorsList() const;
    /// Each actor calls this when it is initialised. The first one of a name stays.
    void ActorNamesValidate(ROOT_Actor& actor);
    void ClearAllActorsDictionary() { allActors.Clear(); }
    /// Whoever leaves is no longer known by the name. False if somebody else is.
    bool LetGo(const std::string& name, ROOT_Actor& actor);
    /// The templates of the actors that were loaded.
    void PostAssetsLoad(const ROOT_AssetsDataPack& pack);
    bool IsActorPrefab(const std::string& actorName) const;
    bool TryGetActorPrefab(const std::string& actorName, Template<ROOT_Actor>& prefab);
    /// Somebody from the pool, who may have been a guest before, else a new one.
    static Object* HireActor(const Template<ROOT_Actor>& prefab, const std::string& name);

    /// Takes everybody on by one frame.
    void MoveActors() const;
    /// Freezes whoever is walking.
    void PauseActors();
    void ResumeActors();

private:
    Actors allActors;
};

}  // namespace Root
