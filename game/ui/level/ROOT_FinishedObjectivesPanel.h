#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

class SkinableImage;

/// A goal that is over, with the mark of how it went.
class ROOT_FinishedObjectiveIcon : public Component {
    DESCRIBED(ROOT_FinishedObjectiveIcon, Component)
public:
    Ref<SkinableImage> icon;
    Ref<SkinableImage> successMark;

    void Init(Sprite* sprite, bool success) const;
};

/// The row of all goals of a level that is over.
class ROOT_FinishedObjectivesPanel : public Component {
    DESCRIBED(ROOT_FinishedObjectivesPanel, Component)
public:
    using Elements = OrderedMap<Ref<Sprite>, bool>;

    Template<ROOT_FinishedObjectiveIcon> objectiveIconPrefab;
    Ref<Object> objectiveIconParent;

    /// Further pictures, and whether each was reached, come first.
    void Init(const Elements& additionalElements = {}) const;
};

}  // namespace Root
