#pragma once

#include <functional>
#include <vector>

#include "engine/collide/Collider.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/minigames/aim/ObjCell.h"
#include "game/minigames/elements/MinigameElement.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

using Items = std::vector<Sprite*>;

/// Takes three things that are thrown into it. Once it is full the minigame looks at them, and it is emptied.
class ObjectHolder : public MinigameElement, public engine::ContactListener {
    DESCRIBED(ObjectHolder, MinigameElement)
public:
    using Check = std::function<void(ObjectHolder&)>;
    static constexpr std::size_t Room = 3;

    std::vector<Template<ObjCell>> objCells;   ///< with which a run begins
    std::vector<Ref<Object>> holdersChildren;  ///< each shows one thing on its first child

    using MinigameElement::Init;
    /// The one hears of every full holder, the other of each shot that filled none.
    void Init(Check checkGoals, bool showChildren, std::function<void()> onFail);
    void PlaceObject(ObjCell& thrown);
    void ClearCells();
    const Items& Content() const { return items; }

    void ContactBegan(engine::Collider& own, engine::Collider& other) override;

private:
    void AddItemToCells(Sprite* item);

    Items items;
    Check delegateResult;
    std::function<void()> OnFailEvent;
};

/// Three things that belong together, and how often they are still wanted.
class ObjectToCreate : public Component {
    DESCRIBED(ObjectToCreate, Component)
public:
    int IngredientsCount = 0;
    Ref<engine::Text> IngredientsCountText;
    std::vector<Template<ObjCell>> itemToCreate;
    std::vector<Ref<ObjCell>> itemHolders;  ///< show them

    void Init(std::function<void()> onGoalComplete);
    bool IsWanted() const { return currentIngredientsCount > 0; }
    /// In any order.
    bool IsCorrect(const Items& items) const;
    void DeacreaseCounter();

private:
    void ShowCurrentIngredientsCount() const;

    int currentIngredientsCount = 0;
    std::function<void()> onGoalCompleteAction;
};

}  // namespace Root
