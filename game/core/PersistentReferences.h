#pragma once

#include "engine/scene/Template.h"

namespace Root {

/// The sheets that the interface is drawn on, from the menus up to what lies above everything.
class ROOT_CanvasesReferences : public engine::Component {
    DESCRIBED(ROOT_CanvasesReferences, engine::Component)
public:
    engine::Ref<engine::Object> mainCanvas;
    engine::Ref<engine::Object> popupsCanvas;
    engine::Ref<engine::Object> spotlightsCanvas;
    engine::Ref<engine::Object> fixedSizeCanvas;
    engine::Ref<engine::Object> toolsCanvas;
    engine::Ref<engine::Object> cursorCanvas;
    engine::Ref<engine::Object> controllerHintCanvas;
    engine::Ref<engine::Object> onTopCanvas;
    engine::Ref<engine::Object> debugCanvas;
    engine::Ref<engine::Object> gameView;
};

/// What stands in the first scene and is needed everywhere.
class PersistentReferences {
public:
    static engine::Ref<ROOT_CanvasesReferences> Canvases();
};

/// A home for objects, and a host for routines, that outlive every change of scenes.
class ROOT_PersistentObjectsManager : public engine::Component {
    DESCRIBED(ROOT_PersistentObjectsManager, engine::Component)
public:
    engine::Ref<engine::Object> persistentObjectsContainer;

    template <class T>
    T& InstantiatePersistent(const engine::Template<T>& original) const {
        if (!original) throw std::invalid_argument("The Object you want to instantiate is null.");
        return *original.Copy(persistentObjectsContainer);
    }
};

}  // namespace Root
