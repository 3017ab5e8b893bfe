#pragma once

#include <istream>
#include <ostream>
#include <string>

namespace engine {

/// Plays the game by script, through the input system, as a player would:
///
///     until ROOT_MainMenu.playButton      run until it is active and on the screen; or `until NAME SECONDS`
///     gone ROOT_LoadingMenu               until it no longer is
///     click Buttons/Confirm               also: drag NAME NAME, press KEY, type TEXT
///     frames 10                           also: seconds 2.5
///     shot map.png                        write the screen as a picture
///     read ROOT_MainManager GameLoaded    print a described field
///     tree Buttons                        print objects with their components
///
/// An object is named by its name or the end of its path, by a component's class, by a field that refers to
/// it, or by a field's value: ROOT_LevelButton[levelName=1_2]. Each line is answered with its output and
/// `ok`; the first step that fails is answered with `failed: ` and the reason, and ends the run.
class Driver {
public:
    Driver(std::istream& script, std::ostream& answers) : script(script), answers(answers) {}
    /// The exit code: 0, or 1 when a step failed.
    int Run();

private:
    std::istream& script;
    std::ostream& answers;
};

}  // namespace engine
