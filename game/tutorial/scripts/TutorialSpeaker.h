#pragma once

#include <string>

namespace Root {

class BubbleSpeaker;

/// Who speaks in a lesson of a script: "heroine", or "heroine(dtp)" for a bubble without a tip.
struct TutorialSpeaker {
    explicit TutorialSpeaker(const std::string& actor);
    /// None for somebody who isn't there: the bubble stands by itself then.
    BubbleSpeaker* Find() const;

    std::string name;
    bool hasTip;
};

}  // namespace Root
