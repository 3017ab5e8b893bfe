/*
 * Links the events of the merge board to clips and keeps those of one moment from piling up.
 * Merges go through PlayAlone, which puts the clip into the source itself; the others go through
 * PlayBeside, which plays it once on the source. The times of the last merge and of the last clip
 * beside it are kept, and what comes later at the same moment is measured against them.
 */
#include "game/merge/board/MRG_BoardSounds.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "engine/sound/SoundSource.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_NodeData.h"

namespace Merge {

DESCRIBE(MRG_BoardSounds) {
    NEEDS(source);
    FIELDS(MergePieces, Merge_5_Pieces, UnlockPiece, DestroyRock, ProducePiece, HarvestFromPiece, OpenCrate,
           CatchFlyingObject, CollectPiece);
}

void MRG_BoardSounds::Started() {
    MRG_EventManager& events = *MRG_Managers::EventManager();
    events.MergePieces.Connect(this, &MRG_BoardSounds::OnMergePieces);
    events.Merge_5_Pieces.Connect(this, [this](MRG_NodeData*) { PlayAlone(Merge_5_Pieces); });
    events.ProducePiece.Connect(this, &MRG_BoardSounds::OnProducePiece);
    const auto play = [this](Signal<MRG_NodeData*>& event, const Clip& clip) {
        // The clip is copied when the event is connected, so a clip set after Started isn't heard,
        // and an event without one stays unconnected.
        if (clip) event.Connect(this, [this, clip](MRG_NodeData*) { PlayBeside(clip); });
    };
    play(events.UnlockPiece, UnlockPiece);
    play(events.DestroyRock, DestroyRock);
    play(events.HarvestFromPiece, HarvestFromPiece);
    play(events.OpenCrate, OpenCrate);
    play(events.CatchFlyingObject, CatchFlyingObject);
    play(events.CollectPiece, CollectPiece);
}

void MRG_BoardSounds::OnMergePieces(MRG_NodeData* piece) {
    lastMerge = engine::Time::Now();
    const int last = static_cast<int>(MergePieces.size()) - 1;
    // With three clips, level 1 takes index 0, and level 5 gives 4, clamped to 2.
    if (last >= 0)
        PlayAlone(
            MergePieces[static_cast<std::size_t>(std::clamp(piece->MergePieceData()->hierarchyLvl - 1, 0, last))]);
}

void MRG_BoardSounds::OnProducePiece(MRG_NodeData*) {
    // This works only if the merge is told before the piece it makes.
    if (ProducePiece && engine::Time::Now() != lastMerge) PlayBeside(ProducePiece);
}

/// Several chains that give way together are heard as one.
void MRG_BoardSounds::PlayBeside(const Clip& clip) {
    const double now = engine::Time::Now();
    if (clip == lastClip && now == lastTime) return;
    lastClip = clip;
    lastTime = now;
    source->PlayOnce(clip);
}

/// A merge has one sound, also when it is one of five.
void MRG_BoardSounds::PlayAlone(const Clip& clip) {
    source->clip = clip;
    source->Play();
}

}  // namespace Merge
