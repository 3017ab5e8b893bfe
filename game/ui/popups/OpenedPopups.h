#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace Root {

class ROOT_Popup;

/// The popups that are open, the latest one last, and the dim that lies under the latest that wants one.
class OpenedPopups {
public:
    using Popups = std::vector<Ref<ROOT_Popup>>;

    /// Opened again, a popup becomes the latest.
    void Add(ROOT_Popup& popup);
    void Remove(ROOT_Popup& popup);
    const Popups& All() const { return popups; }
    int InteractiveCount() const;
    /// The place of the topmost one among its siblings; 0 for none.
    int HighestIndex() const;
    /// The latest decides first.
    bool TryHandlingEscape();

    void SetDim(Object& newDim);
    Object* Dim() const { return dim; }
    void ShowDim();
    void UpdateDim();
    /// To where it was made: screens may borrow it.
    void ResetDim();

private:
    Popups popups;
    Ref<Object> dim;
    Ref<Object> dimHome;
    int dimHomeIndex = 0;
};

}  // namespace Root
