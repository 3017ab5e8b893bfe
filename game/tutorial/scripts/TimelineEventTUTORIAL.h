#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"
#include "game/tutorial/scripts/TutorialSpeaker.h"

namespace Root {

class Bubble;

/// TUTORIAL: asks whether to show the lesson that follows. After a no, the script goes on behind its rows.
class TimelineEventTUTORIAL : public TimelineEvent {
public:
    TimelineEventTUTORIAL(const std::string& speaker, std::string text, int skipLines)
        : _speaker(speaker), _text(std::move(text)), skipLines(skipLines) {}

    void PlayEmpty() override;
    void Finish() override;
    void OnDestroy() override { HideBubble(); }

protected:
    bool TryPrepareForPlay() override;
    void Play() override;
    void NotPlay() override { Answer(false); }

private:
    void Answer(bool show);
    void HideBubble();

    TutorialSpeaker _speaker;
    std::string _text;  ///< empty for the usual question
    int skipLines;
    Ref<Bubble> _bubble;
};

}  // namespace Root
