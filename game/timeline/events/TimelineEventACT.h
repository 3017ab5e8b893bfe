#pragma once

#include <deque>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Routine.h"
#include "game/timeline/events/TimelineEvent.h"
#include "game/timeline/events/TimelinePlace.h"

namespace Root {

class Bubble;
class ROOT_Actor;

/// ACT and DIALOGUE: somebody walks through places, sits down on a seat, plays animations, and says something that
/// waits for the player's click.
class TimelineEventACT : public TimelineEvent {
public:
    /// A place on the way, and the animation that leads there.
    struct Leg {
        TimelinePlace place;
        std::string movementAnimation;
    };
    struct Script {
        std::string actor;
        std::deque<Leg> legs;
        std::deque<std::string> emotes;  ///< played at the end of the way
        std::string text;                ///< a text id
        std::string textModifier;        ///< how it is said: "(btp=Jagged, acb)"
        float duration = -1;             ///< seconds at the end of the way; negative for those of the emotes
    };

    explicit TimelineEventACT(Script script);

    void Skip() override;
    void GoOn() override;
    bool IsRead() const override { return isBubbleVisible && !script.text.empty(); }
    void OnUpdate() override;
    void OnDestroy() override;

protected:
    bool TryPrepareForPlay() override;
    void Play() override;

    void WalkOn();
    bool IsOnTheWay() const;
    /// At the end of the way.
    virtual void OnArrival();

    Script script;
    Ref<ROOT_Actor> actor;

private:
    void CheckScript();
    void OnWayLost();
    void End();
    void WalkStraight(const Vector3& target, const std::string& animation);
    void PutAtLastPlace();
    void PlayEmotes();
    bool UpdateBubble();
    Routine ShowBubbleInNextFrame();
    void HideBubble();

    engine::OrderedMap<std::string, std::string> textParams;
    TimelinePlace lastPlace;
    bool hasArrived = false;
    bool isSaid = false;  ///< the bubble was asked for
    bool isBubbleVisible = false;
    float timer = 0;  ///< since it arrived
    float emotesDuration = 0;
    Ref<Bubble> bubble;
    Running pendingBubble;
};

/// DESPAWN: somebody walks off and is gone. The script goes on meanwhile.
class TimelineEventDESPAWN : public TimelineEventACT {
public:
    using TimelineEventACT::TimelineEventACT;
    void Skip() override;
    void OnUpdate() override;
    /// It is gone now, wherever it is.
    void OnDestroy() override;

protected:
    bool TryPrepareForPlay() override;
    void Play() override;
    void OnArrival() override;

private:
    void FreeName();
};

}  // namespace Root
