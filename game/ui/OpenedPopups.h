#pragma once

#include <vector>

#include "engine/base/Ref.h"

namespace engine {
class Object;
}

namespace Root {

class ROOT_Popup;

/// The popups that are open, the latest one last, and the dim that lies under the latest that wants one.
class OpenedPopups {
public:
    using Popups = std::vector<engine::Ref<ROOT_Popup>>;

    /// Opened again, a popup becomes the latest.
    void Add(ROOT_Popup& popup);
    void Remove(ROOT_Popup& popup);
    const Popups& All() const { return popups; }
    int InteractiveCount() const;
    /// The place of the topmost one among its siblings; 0 for none.
    int HighestIndex() const;
    /// The latest decides first.
    bool TryHandlingEscape();

    void SetDim(engine::Object& newDim);
    engine::Object* Dim() const { return dim; }
    void ShowDim();
    void UpdateDim();
    /// To where it was made: screens may borrow it.
    void ResetDim();

private:
    Popups popups;
    engine::Ref<engine::Object> dim;
    engine::Ref<engine::Object> dimHome;
    int dimHomeIndex = 0;
};

}  // namespace Root
