#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Signal.h"
#include "game/ui/level/ROOT_Objective.h"

namespace TimeManagement {

class TM_EventManager;

/// The side goal of a level in which guests are served. A kind says in Listen which events count for it or break
/// it, and what has to be true of them. It listens until it is decided, or the level is left:
///
///     ScoreOn(Events().StockerRestocked, [this](TM_Stocker* filled) { return IsNamed(stockerName, filled); });
class TM_Objective : public Root::ROOT_Objective {
    DESCRIBED(TM_Objective, Root::ROOT_Objective)
public:
    using Names = std::vector<std::string>;  ///< of objects in the scene; an empty list means all

    void Init() override;
    void Complete(bool success) override;

protected:
    /// Once for each run, before the goal is shown.
    virtual void Listen() {}
    void UnsubscribeFromEvents() override { run.reset(); }

    template <class... Args, class Handler>
    void On(Signal<Args...>& event, Handler handler) {
        event.Connect(run.get(), std::move(handler));
    }
    /// Each such event is one more.
    template <class... Args, class Test>
    void ScoreOn(Signal<Args...>& event, Test counts) {
        On(event, [this, counts](const Args&... args) {
            if (counts(args...)) Score();
        });
    }
    /// No such event may come. The goal is reached when none has come by the end.
    template <class... Args, class Test>
    void FailOn(Signal<Args...>& event, Test breaks) {
        succeedAtTimelineEnd = true;
        On(event, [this, breaks](const Args&... args) {
            if (breaks(args...)) Complete(false);
        });
    }

    static TM_EventManager& Events();
    /// In the panel's bar, where the goal shows something else than its count.
    static void ShowProgress(float share);
    static bool IsOneOf(const Names& names, const Object* thing);

private:
    std::unique_ptr<engine::Referable> run;  ///< owns what was subscribed to in this run
};

}  // namespace TimeManagement
