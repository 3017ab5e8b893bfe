#pragma once

#include "game/tutorial/kinds/TutorialWithAssignedObjects.h"

namespace Root {

/// Points at parts of a screen as they were at the lesson's moment: they may be hidden until it begins.
class TutorialShowUIElement : public TutorialWithAssignedObjects {
protected:
    void HandleAction() override;
};

/// Points at things whose names stand more than once in the scene. The parameter names the object in which to look.
class TutorialPointOnExactElement : public TutorialWithAssignedObjects {
protected:
    void HandleAction() override;
    Object* GetObjectToSelect(const std::string& name) override;
};

/// Shows something that lies hidden on the map, until a tap anywhere.
class TutorialShowGameObject : public ROOT_Tutorial {
public:
    bool CanBeShown() override { return FindHidden(); }
    void Activate() override;
    void FinishCurrentEvent() override;

private:
    /// None without the map.
    Object* FindHidden() const;

    Ref<Object> objectToShow;
};

}  // namespace Root
