#pragma once

#include <string>

namespace Root {

/// What the text of an animation asks for: "idle(skl=sit)", "walk(spd=3)", "work(slt=hand-right,atc=hammer)".
struct ActorAnimation {
    std::string name;
    std::string skeleton;    ///< skl: another drawing, by its name
    bool flip = false;       ///< flp beside skl: mirrored
    std::string skin;        ///< skn
    std::string slot;        ///< slt: the part that shows something else
    std::string attachment;  ///< atc: what it shows; its own look again when it is left out
    bool loops = true;       ///< unless dlp stands there
    float speed = 0;         ///< spd: units a second; 0 when it isn't said, or is no speed

    /// Each text is read once.
    static const ActorAnimation& Of(const std::string& text);
};

}  // namespace Root
