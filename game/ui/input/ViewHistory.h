#pragma once

#include <deque>

#include "game/Forward.h"

namespace Root {

class InputView;

/// The views that players can return to: the last four before the present one.
class ViewHistory {
public:
    bool IsEmpty() const { return views.empty(); }
    bool IsLatest(const InputView& view) const;
    void Add(InputView* view);
    /// A menu that came up while a popup is open: the players get there when it closes.
    void AddBelowPopups(InputView& view);
    /// Views that have gone meanwhile are no place to return to.
    Ref<InputView> TakeLatest();

private:
    void ForgetOldest();

    std::deque<Ref<InputView>> views;  ///< the latest last
};

}  // namespace Root
