/*
 * Keeps columns of pieces full. A click on a piece leads to Take, which removes it from its column
 * and shrinks it; when that is done the piece goes to the pool, and Drop fills the column from
 * there and lets the pieces fall into place.
 */
#include "tests/gallery/PieceBoard.h"

#include "engine/base/Random.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Widget.h"

namespace gallery {

using namespace engine;

DESCRIBE(Piece) {}
DESCRIBE(PieceBoard) {
    FIELDS(piece, kinds, score);
}

void Piece::Created() {
    // The board is read at the click and not here, as FromPool sets it only after the copy is
    // made.
    object->Get<Button>()->clicked.Connect(this, [this] { board->Take(*this); });
}

void PieceBoard::Created() {
    // A rest of the width stays empty: 500 / 96 gives 5 columns.
    columns.resize(static_cast<std::size_t>(object->transform.Size().x / cell));
    for (int column = 0; column < static_cast<int>(columns.size()); ++column) Drop(column);
}

Piece& PieceBoard::FromPool() {
    Ref<Piece> next;
    if (pool.empty()) {
        next = piece.Copy(object);
        next->board = this;
    } else {
        next = pool.back();
        pool.pop_back();
        next->object->SetActive(true);
    }
    // Used pieces need this as much as new ones: Take has shrunk them to 0.
    next->object->Get<Image>()->sprite = Random::Shared().Pick(kinds);
    next->object->transform.SetScale(1);
    return *next;
}

void PieceBoard::Drop(int column) {
    std::vector<Ref<Piece>>& pieces = columns[static_cast<std::size_t>(column)];
    const float x = (static_cast<float>(column) + 0.5F) * cell;
    while (static_cast<int>(pieces.size()) < rows) {
        Piece& next = FromPool();
        next.column = column;
        // New pieces start above the board, each a cell higher than the last. With five left, the
        // next one starts in row 11 and falls to row 5, counted from 0.
        next.object->transform.SetAnchoredPosition({x, (static_cast<float>(rows + pieces.size()) + 0.5F) * cell});
        pieces.emplace_back(next);
    }
    for (std::size_t row = 0; row < pieces.size(); ++row) {
        const Vector2 place{x, (static_cast<float>(row) + 0.5F) * cell};
        Object& falling = *pieces[row]->object;
        if (falling.transform.AnchoredPosition() == place) continue;
        MoveAnchoredTo(falling, place, 0.5F).With(Ease::OutBounce).After(0.02F * static_cast<float>(row));
    }
}

void PieceBoard::Take(Piece& taken) {
    std::vector<Ref<Piece>>& pieces = columns[static_cast<std::size_t>(taken.column)];
    // A piece leaves its column at once but shrinks for a while, so a second click in that time
    // finds nothing to erase and does not count.
    if (std::erase(pieces, Ref<Piece>(taken)) == 0) return;  // it is on its way out already
    score->Set(std::to_string(++count));
    ScaleTo(*taken.object, 0, 0.18F).With(Ease::InBack).Then([this, gone = Ref<Piece>(taken)] {
        gone->object->SetActive(false);
        // This comes before Drop, so that the gap can be filled with this very piece.
        pool.push_back(gone);
        Drop(gone->column);
    });
}

}  // namespace gallery
