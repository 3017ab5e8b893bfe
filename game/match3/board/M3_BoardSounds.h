#pragma once

#include <utility>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"
#include "game/Forward.h"
#include "game/match3/core/PieceTypeId.h"

namespace engine {
class SoundSource;
}

namespace Match3 {

class BackgroundPiece;
class ForegroundPiece;
class LayerPieceConfigBase;
class Piece;
class PieceConfigBase;

/// What is heard of a match-3 board: swaps, matches that rise with each one of a move, and what is hit.
class M3_BoardSounds : public Component {
    DESCRIBED(M3_BoardSounds, Component)
public:
    using Clip = Ref<engine::SoundClip>;
    /// Of some kinds of pieces, or of what lies behind or before them.
    struct HitSound {
        RECORD(HitSound)
        Ref<PieceConfigBase> pieces;
        Ref<LayerPieceConfigBase> layers;
        Clip clip;
        Clip lastClip;  ///< in its place for the hit that breaks a layer
    };

    Ref<engine::SoundSource> source;
    Clip touch;
    Clip swap;
    Clip wrongSwap;
    Clip landed;
    Clip powerUpCreated;
    std::vector<Clip> matches;  ///< by their number in the move; the last one also for those that follow
    std::vector<HitSound> hits;

    void Started() override;

private:
    void OnComboMatched(int number);
    void OnPowerUpCreated(Piece*) { Play(powerUpCreated); }
    void OnPieceDamaged(Piece* piece);
    void OnForePieceDamaged(ForegroundPiece* piece);
    void OnBackPieceDamaged(BackgroundPiece* piece);
    template <class Kinds>
    void PlayHit(Ref<Kinds> HitSound::*kinds, const PieceTypeId& type, bool isLast = false);
    /// Many at once are heard as one.
    void Play(const Clip& clip);

    std::vector<std::pair<Clip, double>> beginnings;  ///< of the last moment, with their times
};

}  // namespace Match3
