/*
 * Checks written recipes from the bottom up: a book is valid when its groups are, and a group when
 * its recipes are.
 */
#include "game/timemanagement/floor/service/CookBook.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/floor/service/Item.h"

namespace TimeManagement {

DESCRIBE(CookBook::NewRecipe) {
    FIELDS(texturesForState, inputs, output);
}
DESCRIBE(CookBook::RecipesGroup) {
    FIELDS(groupName, recipes);
}
DESCRIBE(CookBook) {
    FIELDS(recipesForLocation);
}

// A recipe without inputs passes; one that lists its own output among them does not.
bool CookBook::NewRecipe::IsValid() const {
    return output &&
           std::ranges::all_of(inputs, [this](const Ref<Item>& input) { return input && input != output; });
}

// The search is case-sensitive and skips items that are not set.
bool CookBook::NewRecipe::AnyItemContainsSearchKey(const std::string& key) const {
    const auto matches = [&key](const Ref<Item>& item) {
        return item && item->object->Name().find(key) != std::string::npos;
    };
    return matches(output) || std::ranges::any_of(inputs, matches);
}

// An empty group fails, though a book without groups passes.
bool CookBook::RecipesGroup::IsValid() const {
    return !recipes.empty() && std::ranges::all_of(recipes, &NewRecipe::IsValid);
}

bool CookBook::IsValid() const {
    return std::ranges::all_of(recipesForLocation, &RecipesGroup::IsValid);
}

}  // namespace TimeManagement
