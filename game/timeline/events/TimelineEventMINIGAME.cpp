#include "game/timeline/events/TimelineEventMINIGAME.h"

#include <utility>

#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"

namespace Root {

/// A scene that is only watched again leaves out what the player has done in it.
bool TimelineEventMINIGAME::TryPrepareForPlay() {
    return _minigame && (!PlayedContent::Now().IsCutsceneStandalone || _minigame->showOnStandaloneCutscene);
}

void TimelineEventMINIGAME::Play() {
    isPlaying = true;
    Managers::EventManager()->MinigameFinished.Connect(this, &TimelineEventMINIGAME::MinigameFinished);
    _minigame->closeOnClick = false;
    _minigame->Init(_minigameParameters);
    // A genre has started it by now.
    if (isPlaying && !_minigame->IsRunning()) _minigame->OnStart({});
}

void TimelineEventMINIGAME::OnUpdate() {
    if (isPlaying && _minigame) _minigame->OnUpdate(engine::Time::Delta());
    if (isPlaying && !_minigame) Finish();  // it went with its scene
}

void TimelineEventMINIGAME::MinigameFinished(ROOT_Minigame* minigame) {
    if (minigame == _minigame) Finish();
}

/// Whatever it changes in the scene is changed. One that hadn't begun is neither seen nor heard for it.
void TimelineEventMINIGAME::Skip() {
    const bool isNew = !Started;
    if (isNew) TryPlaying();
    if (isPlaying && _minigame) _minigame->Skip();
    if (ROOT_MinigamePopup* const popup = isNew && _minigame ? _minigame->MinigamePopup.Get() : nullptr) {
        const bool sounds = std::exchange(popup->playGenericPopupSound, false);
        popup->Close(true);
        popup->playGenericPopupSound = sounds;
    }
    ForceFinish();
}

void TimelineEventMINIGAME::Finish() {
    TimelineEvent::Finish();
    if (!std::exchange(isPlaying, false)) return;
    Managers::EventManager()->MinigameFinished.Disconnect(this, &TimelineEventMINIGAME::MinigameFinished);
    if (!Timeline || !Timeline->IsCutscene()) return;  // in play there are none
    if (ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu()) menu->ShowTimelineButtons();
}

/// The script goes in the middle of it.
void TimelineEventMINIGAME::OnDestroy() {
    if (std::exchange(isPlaying, false) && _minigame) _minigame->OnMinigameFinish(true);
}

}  // namespace Root
