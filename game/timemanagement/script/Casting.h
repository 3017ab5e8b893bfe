#pragma once

#include <string>
#include <vector>

#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/Forward.h"
#include "game/timeline/walking/ROOT_PathWalker.h"

namespace Root {
class ROOT_Timeline;
}

namespace TimeManagement {

class TM_Customer;
class TM_CustomerTarget;
class TM_StoryCustomer;

/// Brings people into the scene for the rows of a script, and gives them their part there: guest, company, worker.
/// Whom the story has left in the scene goes on from where they stand; everybody else is made from their template.
class Casting {
public:
    using Node = Root::ROOT_MovementGraphNode;

    /// Somebody of this name who is there already.
    static Object* InScene(const std::string& name);
    /// The same, unless they work here, or are guests or their company.
    static Object* IdleInScene(const std::string& name);
    /// Somebody of the story who takes orders.
    static TM_StoryCustomer* StoryCustomer(const std::string& name);
    /// A new one, who comes and goes, and of whom there may be several. None for somebody without a template.
    static Object* Make(const std::string& name);
    /// A new one, whom the script knows by name, and who stays as long as it does.
    static Object* MakeFor(Root::ROOT_Timeline& script, const std::string& name);

    /// A place for them, by its name.
    template <class Target>
    static Target* Place(const std::string& name, engine::Seek seek) {
        for (Target* const place : engine::FindAll<Target>(seek))
            if (place->object->Name() == name) return place;
        return nullptr;
    }
    /// Where those who work begin: "Spawn_heroine". False says what is missing.
    static bool TryGetSpawnNode(const std::string& actor, Node*& node, std::string& problem);

    /// Their part until now is over. Who doesn't stand on a node yet begins at the given one, if there is one.
    template <class Part>
    static Part& Give(Object& person, Object* parent, Node* entrance) {
        Node* const node = TakeFormerPart(person, parent);
        Part& part = person.Add<Part>();
        Put(part, node ? node : entrance);
        return part;
    }
    static void Put(Root::ROOT_PathWalker& walker, Node* node);
    /// Each has their own spot at the entrance. Those who are too many share the last one.
    static void BringCompany(TM_Customer& guest, const std::vector<std::string>& names,
                             const TM_CustomerTarget* entrance);

private:
    static Node* TakeFormerPart(Object& person, Object* parent);
};

}  // namespace TimeManagement
