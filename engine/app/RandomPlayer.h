#pragma once

namespace engine {

/// Plays without any sense: it clicks, drags, presses and writes whatever comes, turns to other windows, and
/// changes the size of this one. What still works afterwards is solid. The same seed plays the same again.
class RandomPlayer {
public:
    /// Calls every attempt to leave the program off.
    static void Play(int frames);
    /// Whether something on the screen can be clicked, at the latest after a few seconds.
    static bool FindsSomethingToClick();

private:
    static void DoSomething();
};

}  // namespace engine
