#pragma once

#include <string>

#include "game/timeline/events/TimelineEvent.h"

namespace Root {

class Bubble;

/// Who speaks in a lesson of a script: "heroine", or "heroine(dtp)" for a bubble without a tip.
struct TutorialSpeaker {
    explicit TutorialSpeaker(const std::string& actor);
    std::string name;
    bool hasTip;
};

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

    bool IsTutorialEvent() const override { return true; }
    void Finish() override;
    void OnDestroy() override;

protected:
    void Play() override;

private:
    void Say(Object& target);
    void Clear();

    TutorialSpeaker _speaker;
    std::string _hintedObjectName;
    std::string _arrowTargetName;
    std::string _hintText;
    Ref<Bubble> _bubble;
    bool _isShown = false;
};

}  // namespace Root
