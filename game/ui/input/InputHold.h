#pragma once

#include "game/Forward.h"

namespace Root {

/// "May the players act now?" Whoever wants to know asks for the place in question, and needn't know of curtains,
/// popups and whatever else can be in the way:
///
///     if (InputHold::InWorld()) return;
///
/// A lesson is a case of its own, for it leaves the players one thing to do. So it is asked for by itself.
class InputHold {
public:
    enum class By { Nobody, Transition, Curtain, LoadingDim, Popup, Scene, Lesson };

    By by = By::Nobody;
    explicit operator bool() const { return by != By::Nobody; }

    /// On the present screen.
    static InputHold OnScreen();
    /// Behind the interface.
    static InputHold InWorld();
    /// With what a level is played with: scenes are only looked at, and a level may wait.
    static InputHold InLevel();
    /// By a lesson, or by a scene that teaches.
    static InputHold ForLesson();
    /// The same for one screen. Those that lie above the lesson's sheet, such as a question of its own, stay free.
    static InputHold ForLesson(const Object& screen);
};

}  // namespace Root
