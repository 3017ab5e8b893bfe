#pragma once

#include "engine/draw/Sprite.h"
#include "engine/motion/Ease.h"
#include "engine/scene/Template.h"
#include "engine/sound/SoundClip.h"
#include "engine/ui/Pointer.h"
#include "tests/gallery/Pool.h"

namespace gallery {

class Board;

/// One piece on the board. It is used again and again, so it is set up each time it comes.
class Piece : public engine::Component, public engine::DragListener {
    DESCRIBED(Piece, engine::Component)
public:
    engine::Ref<Board> board;
    int kind = 0;
    int column = 0;
    int row = 0;

    void DragBegan(const engine::PointerEvent&) override { isHeld = true; }
    void Dragged(const engine::PointerEvent& event) override;

private:
    bool isHeld = false;  ///< until it was pushed to a neighbour's place
};

/// Pieces change places with their neighbours. Three alike in a line fly away as coins, those above fall, and new
/// ones come from the pool.
class Board : public engine::Component {
    DESCRIBED(Board, engine::Component)
public:
    engine::Template<Piece> piece;
    std::vector<engine::Ref<engine::Sprite>> kinds;
    std::vector<engine::Ref<engine::SoundClip>> sounds;  ///< of one line after another

    void Created() override;
    void Enabled() override;
    /// Does nothing while pieces are on their way, or beyond the edge.
    void Push(Piece& pushed, int columns, int rows);

private:
    static constexpr int Columns = 7;
    static constexpr int Rows = 6;
    static constexpr float Cell = 96;
    using Place = engine::Ref<Piece>;

    engine::Routine Swap(int one, int other);
    engine::Routine Settle();
    std::vector<int> FindLines() const;
    void Clear(int place);
    void Fall();
    void Fill(int place, int above);
    void MoveHome(int place, float seconds, engine::Ease ease);
    static engine::Vector2 Home(int column, int row) {
        return engine::Vector2{static_cast<float>(column) + 0.5F, static_cast<float>(row) + 0.5F} * Cell;
    }

    std::vector<Place> places;  ///< row after row from below; none for an empty one
    Pool<Piece> pool;
    engine::Running work;
};

}  // namespace gallery
