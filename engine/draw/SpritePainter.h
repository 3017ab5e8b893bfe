#pragma once

#include <filesystem>

#include "engine/base/Vector.h"
#include "engine/draw/Bitmap.h"

namespace engine {

class Sprite;

/// Paints the sprites' files on other threads, for the size that they have on this screen, and puts them on
/// pages. What was painted once comes from the cache folder the next time.
class SpritePainter {
public:
    static void Request(Sprite& sprite);
    static void Forget(Sprite& sprite);
    /// Takes over what is painted: some each frame, or, on a hidden screen, all that was asked for, so that
    /// runs repeat exactly. When the screen has got another size, everything is painted anew, and looks as
    /// before until then.
    static void Advance();
    /// Gives all pages back. The screen does it when it closes.
    static void Close();

    /// The picture at this size, on the calling thread; empty, after a log line, for a broken file.
    /// Of a drawing it may be a part only: "head", or "head!eyes" for one without something in it.
    static Bitmap Paint(const std::filesystem::path& file, Vector2 size, std::string_view part = {});

private:
    /// For the screen's present size; also what was loaded before there was a screen.
    static void PaintAll();
    static void Enqueue(Sprite& sprite);
};

}  // namespace engine
