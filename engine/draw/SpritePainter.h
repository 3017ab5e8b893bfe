#pragma once

namespace engine {

class Sprite;
struct Drawing;

/// Has the sprites' files painted on other threads, for the size that they have on this screen, and puts them on
/// pages.
class SpritePainter {
public:
    static void Request(Sprite& sprite);
    /// It may be asked for later: its copy for the cache folder is made while there is nothing else to do.
    static void Foresee(const Sprite& sprite);
    static void Forget(Sprite& sprite);
    /// Takes over what is painted: some each frame, or, on a hidden screen, all that was asked for, so that
    /// runs repeat exactly. When the screen has got another size, everything is painted anew, and looks as
    /// before until then.
    static void Advance();
    /// Gives all pages back. The screen does it when it closes.
    static void Close();

private:
    /// For the screen's present size; also what was loaded before there was a screen.
    static void PaintAll();
    static void Enqueue(Sprite& sprite);
    static Drawing DrawingOf(const Sprite& sprite);
    /// Gives back the large pictures that nothing shows.
    static void DropUnseen();
};

}  // namespace engine
