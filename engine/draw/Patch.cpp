/*
 * Sorts a picture's pixels into square cells that are clear, mixed or opaque, and joins like cells
 * into the rectangles worth drawing. Each row of cells is split into runs of one kind, from the
 * top down, and a run that matches the block right above it makes that block taller. Clear runs
 * are dropped, and the remaining blocks become shares of the picture.
 */
#include "engine/draw/Patch.h"

#include <algorithm>
#include <cstdint>

#include "engine/draw/Bitmap.h"

namespace engine {
namespace {

constexpr int cell = 32;  // pixels

enum class Content { Clear, Mixed, Opaque };

/// Its neighbours count too, since they show at the edges of a picture that is drawn larger than it is.
Content LookAt(const Bitmap& pixels, int column, int row) {
    // Reads one pixel beyond each side, within the picture: column 1 covers x from 31 to 64.
    const int left = std::max(column * cell - 1, 0);
    const int right = std::min((column + 1) * cell + 1, pixels.Width());
    const int bottom = std::min((row + 1) * cell + 1, pixels.Height());
    std::uint32_t any = 0;
    std::uint32_t all = 0xFFFFFFFF;
    for (int y = std::max(row * cell - 1, 0); y < bottom; ++y) {
        const std::uint32_t* const line = pixels.Row(y);
        for (int x = left; x < right; ++x) {
            any |= line[x];
            all &= line[x];
        }
    }
    // Clear needs all bits of all pixels to be 0, so a colour left under zero opacity makes the
    // cell mixed. The top byte holds the opacity and stays 0xFF only if each pixel has it.
    return any == 0 ? Content::Clear : all >> 24U == 0xFF ? Content::Opaque : Content::Mixed;
}

/// Cells of one kind, side by side in as many rows as are alike.
struct Block {
    Content content;
    int left;
    int right;
    int top;
    int bottom;
};

}  // namespace

std::vector<Patch> Patch::AllOf(const Bitmap& pixels) {
    const int columns = (pixels.Width() + cell - 1) / cell;
    const int rows = (pixels.Height() + cell - 1) / cell;
    std::vector<Block> blocks;
    for (int row = 0; row < rows; ++row)
        for (int left = 0, right = 0; left < columns; left = right) {
            const Content content = LookAt(pixels, left, row);
            for (right = left + 1; right < columns && LookAt(pixels, right, row) == content;) ++right;
            const auto above = std::ranges::find_if(blocks, [&](const Block& one) {
                return one.bottom == row && one.content == content && one.left == left && one.right == right;
            });
            if (above != blocks.end())
                ++above->bottom;
            else if (content != Content::Clear)
                blocks.push_back({content, left, right, row, row + 1});
        }
    if (blocks.size() == 1 && blocks.front().content == Content::Mixed) return {};

    std::vector<Patch> patches;
    // Rows count downwards but shares upwards, hence the 1 minus. In a picture 100 pixels wide,
    // column 4 starts at 128, so the share is held at 1.
    const auto share = [&pixels](int column, int row) {
        return Vector2{std::min(static_cast<float>(column * cell) / static_cast<float>(pixels.Width()), 1.0F),
                       1 - std::min(static_cast<float>(row * cell) / static_cast<float>(pixels.Height()), 1.0F)};
    };
    for (const Block& one : blocks)
        patches.push_back(
            {{share(one.left, one.bottom), share(one.right, one.top)}, one.content == Content::Opaque});
    return patches;
}

}  // namespace engine
