#pragma once

#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

/// The sheets that the interface is drawn on, from the menus up to what lies above everything.
class ROOT_CanvasesReferences : public Component {
    DESCRIBED(ROOT_CanvasesReferences, Component)
public:
    Ref<Object> mainCanvas;
    Ref<Object> popupsCanvas;
    Ref<Object> spotlightsCanvas;
    Ref<Object> fixedSizeCanvas;
    Ref<Object> toolsCanvas;
    Ref<Object> cursorCanvas;
    Ref<Object> controllerHintCanvas;
    Ref<Object> onTopCanvas;
    Ref<Object> debugCanvas;
    Ref<Object> gameView;
};

/// What stands in the first scene and is needed everywhere.
class PersistentReferences {
public:
    static Ref<ROOT_CanvasesReferences> Canvases();
};

/// A home for objects, and a host for routines, that outlive every change of scenes.
class ROOT_PersistentObjectsManager : public Component {
    DESCRIBED(ROOT_PersistentObjectsManager, Component)
public:
    Ref<Object> persistentObjectsContainer;

    template <class T>
    T& InstantiatePersistent(const Template<T>& original) const {
        if (!original) throw std::invalid_argument("The Object you want to instantiate is null.");
        return *original.Copy(persistentObjectsContainer);
    }
};

}  // namespace Root
