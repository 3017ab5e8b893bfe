#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"
#include "game/Forward.h"

namespace engine {
class SoundSource;
}

namespace Merge {

class MRG_NodeData;

/// What is heard of a merge board: a clip for each event that has one.
class MRG_BoardSounds : public Component {
    DESCRIBED(MRG_BoardSounds, Component)
public:
    using Clip = Ref<engine::SoundClip>;

    Ref<engine::SoundSource> source;
    std::vector<Clip> MergePieces;  ///< by the level of what merges; the last one also for those above
    Clip Merge_5_Pieces;            ///< in its place
    Clip UnlockPiece;
    Clip DestroyRock;
    Clip ProducePiece;  ///< but not for what a merge makes
    Clip HarvestFromPiece;
    Clip OpenCrate;
    Clip CatchFlyingObject;
    Clip CollectPiece;

    void Started() override;

private:
    void OnMergePieces(MRG_NodeData* piece);
    void OnProducePiece(MRG_NodeData* piece);
    void PlayAlone(const Clip& clip);
    void PlayBeside(const Clip& clip);

    double lastMerge = -1;
    Clip lastClip;
    double lastTime = -1;
};

}  // namespace Merge
