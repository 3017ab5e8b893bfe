#pragma once

#include <map>

#include "game/tutorial/ROOT_Tutorial.h"

namespace Root {

/// A lesson that is told by its moment what to point at, under a name from its row: the bubble of whoever wants
/// tea, the button of a place on the map. What it wasn't told it looks for in the scene.
class TutorialWithAssignedObjects : public ROOT_Tutorial {
protected:
    ROOT_TutorialTriggerEvent::AssignAction AssignObject() override {
        return [this](const std::string& name, Object& object) { assigned[name] = object; };
    }
    Object* GetObjectToSelect(const std::string& name) override {
        const auto known = assigned.find(name);
        return known != assigned.end() && known->second ? known->second.Get()
                                                        : ROOT_Tutorial::GetObjectToSelect(name);
    }

    std::map<std::string, Ref<Object>> assigned;
};

}  // namespace Root
