/*
 * Turns events of a match-3 level into sounds, and lets a sound through only while the level is
 * being played. Init binds three board events to fixed markers and the start of a turn to a marker
 * that depends on who controls the character. Markers and clips pass the same check before they
 * reach the game-wide audio manager.
 */
#include "game/match3/ui/M3_AudioManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/platform/ROOT_AudioManager.h"

namespace Match3 {

M3_LOCATED_AS(AudioManager, M3_AudioManager)

DESCRIBE(M3_AudioManager) {}

namespace {

// Asked anew for each sound, so an interruption silences the next one at once. Without a gameplay
// core there is no sound either.
bool IsPlayed() {
    const Ref<M3_GameplayCore> core = M3_Managers::GameplayCore();
    return core && !core->Interrupted;
}

}  // namespace

void M3_AudioManager::Init() {
    M3_EventManager& events = *M3_Managers::EventManager();
    const auto play = [this](Signal<>& event, GameSoundMarker marker) {
        // The marker is captured by value, because the handler runs after Init has returned.
        event.Connect(this, [this, marker] { PlaySound(marker); });
    };
    play(events.FrameMovedOnBoard, GameSoundMarker::M3_FrameMovedOnBoard);
    play(events.NodePieceSelected, GameSoundMarker::M3_NodePieceSelected);
    play(events.BoardReset, GameSoundMarker::M3_BoardReset);
    events.TurnStartAnimationPlay.Connect(this, &M3_AudioManager::OnTurnStart);
}

void M3_AudioManager::OnPlayGameSound(GameSoundMarker marker, Object* source) {
    if (IsPlayed()) Root::Managers::AudioManager()->PlaySound(marker, source);
}

void M3_AudioManager::PlaySound(const Ref<engine::SoundClip>& clip) {
    if (IsPlayed()) Root::Managers::AudioManager()->PlaySound(clip);
}

void M3_AudioManager::OnTurnStart(M3_Character* character) {
    PlaySound(character->IsAIcontrolled() ? GameSoundMarker::M3_NewOpponentTurn
                                          : GameSoundMarker::M3_NewPlayerTurn);
}

}  // namespace Match3
