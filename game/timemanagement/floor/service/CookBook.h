#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TimeManagement {

class Item;

/// Says for those who design a place what its goods are made of, in groups. The game itself cooks by the recipes of
/// the stations.
class CookBook : public Component {
    DESCRIBED(CookBook, Component)
public:
    struct NewRecipe {
        RECORD(NewRecipe)
        std::vector<Ref<Sprite>> texturesForState;  ///< how it looks on the way
        std::vector<Ref<Item>> inputs;
        Ref<Item> output;

        bool IsValid() const;
        /// In the name of what it makes, or of what that is made of.
        bool AnyItemContainsSearchKey(const std::string& key) const;
    };
    struct RecipesGroup {
        RECORD(RecipesGroup)
        std::string groupName;
        std::vector<NewRecipe> recipes;

        bool IsValid() const;
    };

    std::vector<RecipesGroup> recipesForLocation;

    bool IsValid() const;
};

}  // namespace TimeManagement
