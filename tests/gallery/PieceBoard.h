#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Template.h"
#include "engine/ui/Text.h"

namespace gallery {

class PieceBoard;

/// One piece on the board. It is used again and again, so it is set up each time it comes.
class Piece : public engine::Component {
    DESCRIBED(Piece, engine::Component)
public:
    engine::Ref<PieceBoard> board;
    int column = 0;

    void Created() override;
};

/// A board that is never empty: a piece that is tapped goes, those above it fall, and another one comes from
/// the pool.
class PieceBoard : public engine::Component {
    DESCRIBED(PieceBoard, engine::Component)
public:
    engine::Template<Piece> piece;
    std::vector<engine::Ref<engine::Sprite>> kinds;
    engine::Ref<engine::Text> score;

    void Created() override;
    void Take(Piece& taken);

private:
    static constexpr int rows = 6;
    static constexpr float cell = 96;

    Piece& FromPool();
    void Drop(int column);

    std::vector<std::vector<engine::Ref<Piece>>> columns;  ///< from the bottom up
    std::vector<engine::Ref<Piece>> pool;
    int count = 0;
};

}  // namespace gallery
