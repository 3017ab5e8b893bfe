#pragma once

#include <unordered_map>

#include "engine/data/Type.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Finds popups and menus by class. Each stands for its own class and for the classes that it derives from, so that
/// who asks for the briefing gets the one of the genre that is played.
class UIElements {
public:
    /// A class that has its element already refuses the new one as a whole, with a line in the log.
    void Add(Component& element);
    void Remove(const Component& element);
    template <class Element>
    Element* Find() const {
        const auto found = elements.find(&Element::ClassType());
        return found == elements.end() ? nullptr : dynamic_cast<Element*>(found->second.Get());
    }

private:
    std::unordered_map<const engine::Type*, Ref<Component>> elements;
};

/// In the source file of a popup or menu that doesn't stand for its base classes:
///
///     const ForbidBaseInstanceReplacement purchasePopup(ROOT_PurchasePopup::ClassType());
struct ForbidBaseInstanceReplacement {
    explicit ForbidBaseInstanceReplacement(const engine::Type& type);
};

/// The same for one that no derived class stands for.
struct ForbidReplacementFromDerived {
    explicit ForbidReplacementFromDerived(const engine::Type& type);
};

}  // namespace Root
