/*
 * Plays the sounds of the board by listening to its events. On start it connects to touches,
 * swaps, matches and landings, and for each kind listed in the hits to its damage and creation.
 * The handlers choose a clip, and Play has the last word: it drops a clip that began a moment ago,
 * so that many equal events at once sound as one.
 */
#include "game/match3/board/M3_BoardSounds.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "engine/sound/SoundSource.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(M3_BoardSounds) {
    NEEDS(source);
    FIELDS(touch, swap, wrongSwap, landed, powerUpCreated, matches, hits);
}
DESCRIBE(M3_BoardSounds::HitSound) {
    FIELDS(pieces, layers, clip, lastClip);
}

void M3_BoardSounds::Started() {
    M3_EventManager& events = *M3_Managers::EventManager();
    M3_PieceMovementManager& movements = *M3_Managers::PieceMovementManager();
    movements.onTouchStart.Connect(this, [this] { Play(touch); });
    movements.onMissMatch.Connect(this, [this] { Play(wrongSwap); });
    events.PieceSwapped.Connect(this, [this](Piece*) { Play(swap); });
    events.ComboMatched.Connect(this, &M3_BoardSounds::OnComboMatched);
    events.BoardFinishedMoving.Connect(this, [this] { Play(landed); });
    M3_Managers::BoardManager()->onPieceStartSequenceEnd.Connect(this, [this](Piece*) { Play(landed); });
    for (const HitSound& hit : hits) {
        // An entry may name pieces, layers or both. A kind that no entry names isn't subscribed
        // and makes no hit sound.
        if (hit.pieces)
            for (const PieceConfig* const kind : hit.pieces->Configs()) {
                events.PieceDamaged.Subscribe(kind->TypeId, this, &M3_BoardSounds::OnPieceDamaged);
                events.PieceSpawnedByMatching.Subscribe(kind->TypeId, this, &M3_BoardSounds::OnPowerUpCreated);
            }
        if (hit.layers)
            for (const LayerPieceConfig* const kind : hit.layers->Configs()) {
                events.ForePieceDamaged.Subscribe(kind->TypeId, this, &M3_BoardSounds::OnForePieceDamaged);
                events.BackPieceDamaged.Subscribe(kind->TypeId, this, &M3_BoardSounds::OnBackPieceDamaged);
            }
    }
}

void M3_BoardSounds::OnComboMatched(int number) {
    // Numbers count from 1, and those past the end keep the last clip: with four clips, number 6
    // plays the fourth. The list must not be empty here, because clamp needs an upper bound of at
    // least 1.
    if (!matches.empty())
        Play(matches[static_cast<std::size_t>(std::clamp(number, 1, static_cast<int>(matches.size()))) - 1]);
}

void M3_BoardSounds::OnPieceDamaged(Piece* piece) {
    PlayHit(&HitSound::pieces, piece->TypeId);
}
void M3_BoardSounds::OnForePieceDamaged(ForegroundPiece* piece) {
    // A durability of 1 or less counts as the last hit, which may have a clip of its own.
    PlayHit(&HitSound::layers, piece->TypeId, piece->Durability() <= 1);
}
void M3_BoardSounds::OnBackPieceDamaged(BackgroundPiece* piece) {
    PlayHit(&HitSound::layers, piece->TypeId, piece->Durability() <= 1);
}

template <class Kinds>
void M3_BoardSounds::PlayHit(Ref<Kinds> HitSound::*kinds, const PieceTypeId& type, bool isLast) {
    // The member pointer chooses whether the pieces or the layers of an entry are searched. The
    // first entry that fits wins, so the order of the hits matters where kinds overlap.
    const auto hit = std::ranges::find_if(
        hits, [&](const HitSound& one) { return one.*kinds && (one.*kinds)->ContainsOrIs(type); });
    // Without a clip for the last hit the usual one is played.
    if (hit != hits.end()) Play(isLast && hit->lastClip ? hit->lastClip : hit->clip);
}

void M3_BoardSounds::Play(const Clip& clip) {
    constexpr double asOne = 0.1;  // seconds
    const double now = engine::Time::Now();
    // What remains after this began less than a tenth of a second ago, so being in the list is
    // reason enough to stay silent. A clip begun at 5.00 is dropped at 5.05 and plays again at
    // 5.12; the dropped call doesn't prolong the wait.
    std::erase_if(beginnings, [now](const auto& one) { return now - one.second >= asOne; });
    if (!clip || std::ranges::find(beginnings, clip, &std::pair<Clip, double>::first) != beginnings.end()) return;
    beginnings.emplace_back(clip, now);
    source->PlayOnce(clip);
}

}  // namespace Match3
