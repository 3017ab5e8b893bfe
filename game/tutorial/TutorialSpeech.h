#pragma once

#include <string>

#include "game/Forward.h"

namespace Root {

class Bubble;
class BubbleSpeaker;
struct TutorialBubble;

/// Lets somebody in the scene speak in a lesson, above the dark. Who isn't there is reported, and says nothing.
class TutorialSpeech {
public:
    static Bubble* Say(const TutorialBubble& said);
    static Bubble* Say(const std::string& speaker, const std::string& textId, Sprite* face);
    static BubbleSpeaker* FindSpeaker(const std::string& name);
};

}  // namespace Root
