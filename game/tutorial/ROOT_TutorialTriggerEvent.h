#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/Signal.h"
#include "game/Forward.h"
#include "game/tutorial/TutorialData.h"

namespace Root {

/// The moment at which a lesson may begin. It is made of events of the game, which it hears from AssignEvent to
/// UnAssignEvent, and of what the lesson's row says of them: "PopupShown(popup=BriefingPopup)".
///
/// Each kind is a function that says what to hear:
///
///     void OnPopupClose(ROOT_TutorialTriggerEvent& trigger) {
///         trigger.Hear(Managers::EventManager()->PopupHide,
///                      [&trigger](const auto& popup) { return trigger.Data().PointsAt(popup.object->Name()); });
///     }
class ROOT_TutorialTriggerEvent {
public:
    using Listen = void (*)(ROOT_TutorialTriggerEvent& trigger);
    using AssignAction = std::function<void(const std::string& name, Object& object)>;

    /// Those that every table knows; none for another name.
    static Listen Find(std::string_view name);

    /// Some lessons want to know which object the event is about. Without an action nobody is told.
    void Init(Listen newListen, const TutorialData& data, std::function<void()> action, AssignAction assign = {});
    void AssignEvent();
    void UnAssignEvent() { ears.reset(); }

    // For those that listen
    const TutorialData& Data() const { return *data; }
    std::string Param(std::string_view key) const { return data->TriggerParam(key); }
    bool WantsObject() const { return static_cast<bool>(assign); }
    void Assign(const std::string& name, Object& object) const { assign(name, object); }
    void HandleAction() const { action(); }

    template <class... Args>
    void Hear(Signal<Args...>& event) {
        event.Connect(ears.get(), [this](const Args&...) { HandleAction(); });
    }
    /// Only where the test of what the event hands over is true.
    template <class... Args, class Test>
    void Hear(Signal<Args...>& event, Test test) {
        event.Connect(ears.get(), [this, test](const Args&... args) {
            if (test(args...)) HandleAction();
        });
    }

private:
    Listen listen = nullptr;
    const TutorialData* data = nullptr;  ///< of the lesson that has this trigger as a part
    std::function<void()> action;
    AssignAction assign;
    std::unique_ptr<engine::Referable> ears;  ///< all that it hears ends with them
};

}  // namespace Root
