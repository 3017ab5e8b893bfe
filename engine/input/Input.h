#pragma once

#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/base/Rect.h"
#include "engine/input/Key.h"

namespace engine {

/// One thing that a player, a script or a test did.
struct InputEvent {
    struct PointerMoved {
        int pointer;
        Vector2 to;
    };
    struct PointerDown {
        int pointer;
        Vector2 at;
    };
    struct PointerUp {
        int pointer;
        bool leaves = false;  ///< a finger: it is nowhere then, and a mouse stays
    };
    struct Wheel {
        Vector2 steps;
    };
    struct KeyDown {
        Key key;
    };
    struct KeyUp {
        Key key;
    };
    struct Typed {
        std::string text;
    };
    /// What is being made out of several keys: an accent on its way, a Japanese word.
    struct Composed {
        std::string text;
    };
    struct PadButton {
        int pad;
        PadKey key;
        bool isDown;
    };
    struct PadStick {
        int pad;
        PadAxis axis;
        float value;
    };
    std::variant<PointerMoved, PointerDown, PointerUp, Wheel, KeyDown, KeyUp, Typed, Composed, PadButton, PadStick>
        what;
};

/// A press that lasts some frames.
struct Press {
    bool wentDown = false;  ///< in this frame
    bool isHeld = false;
    bool wentUp = false;  ///< in this frame

    friend constexpr bool operator==(const Press&, const Press&) = default;
};

/// The state of pointers, keys and players, which stays the same through a frame. Points are pixels of the
/// screen from the lower left. A press and its release within one frame show both.
class Input {
public:
    struct Pointer {
        int number = 0;  ///< 0 is the mouse or the first finger
        Vector2 position;
        Press press;
        bool isOver = true;  ///< a lifted finger is nowhere
    };
    /// The first is the mouse or the first finger; then those fingers that touch or have just left.
    static const std::vector<Pointer>& Pointers();
    static const Pointer& Main();
    static Vector2 Wheel();

    static Press Of(Key key);
    static bool AnyKeyWentDown();
    static const std::string& Typed();
    /// All that happened, one after another, for those to whom the order matters.
    static const std::vector<InputEvent>& Events();

    /// Up to four players with the named actions of the input map. The keyboard and the first gamepad belong
    /// to the first player, each further gamepad to the next one, until they are shared.
    static constexpr int MostPlayers = 4;
    /// Who plays alone may take any gamepad.
    static void ShareGamepads(bool on);
    static Press Of(std::string_view action, int player = 0);
    static float Axis(std::string_view action, int player = 0);  ///< from -1 to 1
    /// While a text is written, keys are letters and not actions, until they are released.
    static void SetWriting(bool on);
    /// Where on the screen it is written: the system shows its choice of words there.
    static void SetCaret(const Rect& place);
    static const Rect& Caret();
    static bool IsWriting();

    /// Comes into effect with the next frame, in the order of feeding.
    static void Feed(const InputEvent& event);
    /// Begins a frame with everything that was fed. The application calls it.
    static void Advance();
    static void Reset();
};

}  // namespace engine
