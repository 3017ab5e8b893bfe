/*
 * Runs a board on which a drag swaps two neighbouring pieces, lines of three or more are cleared,
 * and the gaps are filled from above until no line is left. A drag leads to Push, which starts
 * Swap, which ends in Settle; all of it runs as one routine in work, and while that runs further
 * pushes are refused. The array of places is the truth about the board, and tweens only bring the
 * pieces to where it says they are.
 */
#include "tests/gallery/Board.h"

#include "engine/base/Random.h"
#include "engine/motion/Tween.h"
#include "engine/sound/Sound.h"
#include "engine/ui/Image.h"
#include "tests/gallery/Burst.h"
#include "tests/gallery/Purse.h"

namespace gallery {

using namespace engine;

DESCRIBE(Piece) {
    FIELDS(kind, column, row);
}
DESCRIBE(Board) {
    FIELDS(piece, kinds, sounds);
}

void Piece::Dragged(const PointerEvent& event) {
    // Both points are taken into the parent's space, so the threshold is in the board's units and
    // not in the world's.
    const Vector2 way =
        object->Parent()->transform.FromWorld(event.world) - object->Parent()->transform.FromWorld(event.pressedAt);
    constexpr float enough = 40;
    if (!isHeld || std::max(std::abs(way.x), std::abs(way.y)) < enough) return;
    // One drag gives one push, even if the board refuses it. A way of (50, -10) pushes one column
    // to the right.
    isHeld = false;
    const bool isSideways = std::abs(way.x) > std::abs(way.y);
    const int step = (isSideways ? way.x : way.y) > 0 ? 1 : -1;
    board->Push(*this, isSideways ? step : 0, isSideways ? 0 : step);
}

void Board::Created() {
    places.resize(Columns * Rows);
    // Deals the whole board anew until it holds no line, so that nothing clears before the first
    // move.
    do {
        for (int place = 0; place < Columns * Rows; ++place) {
            if (places[place]) pool.Give(*places[place]);
            Fill(place, 0);
        }
    } while (!FindLines().empty());
}

void Board::Enabled() {
    Fall();  // a hidden board has forgotten what it was doing
    Start(Settle(), work);
}

void Board::Push(Piece& pushed, int columns, int rows) {
    const int column = pushed.column + columns;
    const int row = pushed.row + rows;
    // The column is checked by itself because places are numbered through: one step right of
    // column 6 in row 0 would be place 7, the start of row 1.
    if (work.IsRunning() || column < 0 || column >= Columns || row < 0 || row >= Rows) return;
    Start(Swap(pushed.row * Columns + pushed.column, row * Columns + column), work);
}

Routine Board::Swap(int one, int other) {
    constexpr float seconds = 0.18F;
    // Swapping twice restores the old order, so the same step also takes back a move that makes no
    // line.
    const auto change = [this, one, other] {
        std::swap(places[one], places[other]);
        MoveHome(one, seconds, Ease::InOutQuad);
        MoveHome(other, seconds, Ease::InOutQuad);
    };
    change();
    co_await Seconds(seconds);
    if (FindLines().empty()) {
        change();
        co_await Seconds(seconds);
    }
    co_await Settle();
}

Routine Board::Settle() {
    std::size_t round = 0;
    for (std::vector<int> lines = FindLines(); !lines.empty(); lines = FindLines()) {
        Sound::Play(sounds[std::min(round++, sounds.size() - 1)]);
        for (const int place : lines) Clear(place);
        // Longer than the 0.2 seconds of shrinking in Clear, so the pieces are back in the pool
        // before Fall takes new ones. The wait after Fall likewise outlasts its half second of
        // motion.
        co_await Seconds(0.25F);
        Fall();
        co_await Seconds(0.6F);
    }
}

/// All places that lie in a line of three or more alike.
std::vector<int> Board::FindLines() const {
    std::vector<int> found;
    const auto isAlike = [this](int a, int b) {
        return places[a] && places[b] && places[a]->kind == places[b]->kind;
    };
    const auto look = [&](int middle, int step) {
        if (!isAlike(middle, middle - step) || !isAlike(middle, middle + step)) return;
        found.insert(found.end(), {middle - step, middle, middle + step});
    };
    for (int place = 0; place < Columns * Rows; ++place) {
        const int column = place % Columns;
        const int row = place / Columns;
        // A middle piece needs a neighbour on both sides; without this check a line could run on
        // from one row into the next.
        if (column > 0 && column < Columns - 1) look(place, 1);
        if (row > 0 && row < Rows - 1) look(place, Columns);
    }
    // A line of four is found as 0, 1, 2 and 1, 2, 3. Duplicates must go, since Clear would find
    // the place empty the second time, and unique only drops equal neighbours, hence the sorting.
    std::ranges::sort(found);
    found.erase(std::ranges::unique(found).begin(), found.end());
    return found;
}

void Board::Clear(int place) {
    // The place is empty at once, while the piece itself goes back to the pool when it has shrunk.
    const Place gone = std::exchange(places[place], nullptr);
    const Vector2 from = gone->object->transform.WorldPosition();
    if (Purse* purse = Find<Purse>()) purse->Send(from);
    object->Get<Burst>()->PlayAt(from);
    ScaleTo(*gone->object, 0, 0.2F).With(Ease::InBack).Then(this, [this, gone] { pool.Give(*gone); });
}

void Board::Fall() {
    for (int column = 0; column < Columns; ++column) {
        int empty = 0;
        for (int row = 0; row < Rows; ++row) {
            const int place = row * Columns + column;
            if (!places[place])
                ++empty;
            else if (empty > 0)
                places[place - empty * Columns] = std::exchange(places[place], nullptr);
        }
        // With rows 1 and 2 empty, the pieces of rows 3 to 5 have sunk by two; rows 4 and 5 get
        // new ones, which start at the height of rows 6 and 7.
        for (int row = Rows - empty; row < Rows; ++row) Fill(row * Columns + column, empty);
    }
    for (int place = 0; place < Columns * Rows; ++place) MoveHome(place, 0.5F, Ease::OutBounce);
}

void Board::Fill(int place, int above) {
    Piece& next = pool.Take(piece, *object);
    next.board = this;
    next.kind = Random::Shared().Below(static_cast<int>(kinds.size()));
    next.object->Get<Image>()->sprite = kinds[static_cast<std::size_t>(next.kind)];
    // A piece from the pool may still have the scale of 0 that Clear left it with.
    next.object->transform.SetScale(1);
    next.column = place % Columns;
    next.row = place / Columns;
    next.object->transform.SetAnchoredPosition(Home(next.column, next.row + above));
    places[place] = next;
}

void Board::MoveHome(int place, float seconds, Ease ease) {
    // The place must be filled. Column and row are brought up to date before any motion, as Push
    // reckons the piece's place from them.
    Piece& moved = *places[place];
    moved.column = place % Columns;
    moved.row = place / Columns;
    const Vector2 home = Home(moved.column, moved.row);
    if (moved.object->transform.AnchoredPosition() == home) return;
    MoveAnchoredTo(*moved.object, home, seconds).With(ease);
}

}  // namespace gallery
