#pragma once

#include <memory>
#include <string>

#include "game/timeline/events/TimelineEvent.h"
#include "game/tutorial/scripts/TutorialSpeaker.h"

namespace Root {

class Lesson;

/// TUTORIAL_HINT: points at something, and waits until the player uses it, or for a tap anywhere.
class TimelineEventTUTORIALHINT : public TimelineEvent {
public:
    struct Hint {
        std::string speaker;
        std::string place;  ///< "samovar(apt=SamovarTop)": what to use, and what to point at
        std::string text;
        std::string arg;  ///< "pointerOnly": a tap anywhere will do
    };
    explicit TimelineEventTUTORIALHINT(const Hint& hint);
    ~TimelineEventTUTORIALHINT() override;

    void Finish() override;
    void OnDestroy() override;

protected:
    void Play() override;

private:
    /// Says so when it isn't there.
    Object* Find(const std::string& name) const;
    void Say(Object& target);
    void Await();

    TutorialSpeaker _speaker;
    std::string _hintedObjectName;
    std::string _arrowTargetName;
    std::string _hintText;
    std::unique_ptr<Lesson> _lesson;
};

}  // namespace Root
