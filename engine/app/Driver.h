#pragma once

#include <istream>
#include <ostream>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Vector.h"

namespace engine {

class Object;

/// Plays the game by script, through the input system, as a player would:
///
///     until ROOT_MainMenu.playButton      run until it is seen, under no popup or curtain; `until NAME SECONDS`
///     gone ROOT_LoadingMenu               run until it no longer is
///     click Buttons/Confirm               also: drag NAME NAME, press KEY, type TEXT
///     drag Fish Basket 0.6                as slowly as this, in seconds
///     press PadSouth                      a button of the first gamepad
///     hold Return                         until `release Return`
///     rummage 20000                       play without any sense for so many frames; something has to answer then
///     frames 10                           also: seconds 2.5
///     shot map.png                        write the screen as a picture
///     read ROOT_MainManager GameLoaded    print a described field
///     call ROOT_Autoplay AutoplayOff      run a described operation; what it takes comes after it, as JSON
///     tree Buttons                        print objects with their components
///
/// ObjectNames says how things are named; a name with blanks stands in quotes. Where several have the name, the
/// one that a player sees is meant. A player waits a moment for what is still moving, covered or locked, and so
/// do `click` and `until`.
///
/// Each line is answered with its output and `ok`; the first step that fails is answered with `failed: ` and the
/// reason, and ends the run.
class Driver {
public:
    Driver(std::istream& script, std::ostream& answers) : script(script), answers(answers) {}
    /// The exit code: 0, or 1 when a step failed.
    int Run();

private:
    using Words = std::vector<std::string>;
    struct Command {
        std::string_view name;
        std::size_t least;  ///< words that it needs
        std::size_t most;
        void (Driver::*run)(const Words& words);
    };
    static const std::vector<Command> commands;

    void Do(const std::string& line);
    void Until(const Words& words) { WaitFor(words, true); }
    void Gone(const Words& words) { WaitFor(words, false); }
    void Click(const Words& words);
    void Drag(const Words& words);
    void PressKey(const Words& words);
    void HoldKey(const Words& words);
    void ReleaseKey(const Words& words);
    void Type(const Words& words);
    void Rummage(const Words& words);
    void Frames(const Words& words);
    void LetSecondsPass(const Words& words);
    void Shot(const Words& words);
    void Read(const Words& words);
    void Call(const Words& words);
    void Tree(const Words& words);

    static void WaitFor(const Words& words, bool isThere);
    void Print(const Object& object, int depth);

    std::istream& script;
    std::ostream& answers;
};

}  // namespace engine
