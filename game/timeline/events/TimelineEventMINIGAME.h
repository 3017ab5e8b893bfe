#pragma once

#include "game/minigames/ROOT_Minigame.h"
#include "game/timeline/events/TimelineEvent.h"

namespace Root {

/// MINIGAME, QTE and POPUP: a minigame of the scene is played, and the script waits for its end. The last one can
/// be closed, so that nobody is held up by a puzzle.
class TimelineEventMINIGAME : public TimelineEvent {
public:
    TimelineEventMINIGAME(ROOT_Minigame& minigame, ROOT_Minigame::MinigameParameters parameters)
        : _minigame(minigame), _minigameParameters(std::move(parameters)) {}

    void OnUpdate() override;
    void Skip() override;
    void Finish() override;
    void OnDestroy() override;

protected:
    bool TryPrepareForPlay() override;
    void Play() override;

private:
    void MinigameFinished(ROOT_Minigame* minigame);

    Ref<ROOT_Minigame> _minigame;
    ROOT_Minigame::MinigameParameters _minigameParameters;
    bool isPlaying = false;
};

}  // namespace Root
