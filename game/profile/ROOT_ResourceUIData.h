/*
 * Plain data assets that tie a resource's name to its icon and, if wanted, a counter of its own;
 * the collection holds references to them.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

// Declared by name here; the source file includes the full counter header.
class ROOT_ResourceCounter;

/// How a resource looks on screen.
class ROOT_ResourceUIData : public engine::DataAsset {
    DESCRIBED(ROOT_ResourceUIData, engine::DataAsset)
public:
    std::string id;  ///< its code name
    Ref<Sprite> icon;
    bool withCustomResourceCounter = false;
    Template<ROOT_ResourceCounter> resourceCounter;  ///< the custom one

    const std::string& Name() const { return id; }
    Sprite* Icon() const { return icon; }
};

class ROOT_ResourceUIDataCollection : public engine::DataAsset {
    DESCRIBED(ROOT_ResourceUIDataCollection, engine::DataAsset)
public:
    std::vector<Ref<ROOT_ResourceUIData>> resourcesUIData;
};

}  // namespace Root
