/*
 * Keeps the list of sprites whose files are to be painted, sends them to a workshop as jobs, and
 * puts the finished bitmaps on shared pages. Request adds a sprite to the list; Advance takes over
 * finished jobs and gives each sprite its part. When the screen's height has changed for good,
 * PaintAll sends out the whole list again, while the old parts stay in use. Jobs are counted into
 * Assets::ChangeUnderway when they are sent, and out again when they are taken or dropped.
 */
#include "engine/draw/SpritePainter.h"

#include <algorithm>
#include <cmath>
#include <unordered_set>

#include "engine/data/Asset.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Pages.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Workshop.h"
#include "engine/scene/Search.h"

namespace engine {
namespace {

std::shared_ptr<Workshop> workshop;
Pages pages(8);                       // good for pictures shown at an eighth of their size
std::unordered_set<Sprite*> sprites;  ///< all that come from files
float paintedFor = 0;                 ///< the screen's height
float lastHeight = 0;                 ///< in the frame before
int steadyFrames = 0;
bool hasNewLarge = false;  ///< was asked for

/// In pixels of this screen. Weaker graphics cards take no larger textures than this.
Vector2 PaintedSize(const Sprite& sprite) {
    constexpr float most = 4096;
    const Vector2 size = sprite.Size();
    // On a screen 2048 high, 300 x 100 becomes 600 x 200. For 3000 x 1000 the limit is less than
    // 2, 4096 / 3000, which gives about 4096 x 1365.
    return size * std::min(paintedFor / 1024, most / std::max(size.x, size.y));
}

/// A window that is being drawn larger changes in every frame. Only what it comes to is worth painting for.
bool HasNewSize() {
    const float height = Screen::Size().y;
    steadyFrames = std::exchange(lastHeight, height) == height ? steadyFrames + 1 : 0;
    constexpr int enough = 15;
    constexpr float noticeable = 0.05F;
    // Painted for 1000, a height of 1040 changes nothing, while 1100 does once it has lasted for
    // 15 frames. The divisor isn't 0: Advance asks only when there is a workshop, and PaintAll
    // sets both.
    return std::abs(height / paintedFor - 1) > noticeable && (Screen::IsHidden() || steadyFrames >= enough);
}

}  // namespace

void SpritePainter::Request(Sprite& sprite) {
    const bool isNew = sprites.insert(&sprite).second;
    // Before there is a screen the list only grows; the first Advance with one paints all of it.
    if (!isNew || !Screen::IsOpen()) return;
    hasNewLarge |= sprite.IsLarge();
    if (workshop)
        Enqueue(sprite);
    else
        PaintAll();
}

void SpritePainter::Foresee(const Sprite& sprite) {
    if (workshop && !Screen::IsHidden()) workshop->AddForLater(DrawingOf(sprite));
}

Drawing SpritePainter::DrawingOf(const Sprite& sprite) {
    return {sprite.file, PaintedSize(sprite), std::string(sprite.DrawnPart())};
}

void SpritePainter::Enqueue(Sprite& sprite) {
    workshop->Add(sprite, DrawingOf(sprite));
    Assets::ChangeUnderway(1);
}

void SpritePainter::PaintAll() {
    if (workshop) {
        // Jobs for the old height are dropped and leave the count, before Enqueue counts the whole
        // list in again.
        Assets::ChangeUnderway(-workshop->Clear());
    } else {
        Drawing::ClearOldCopies();
        workshop = Workshop::Open();
    }
    // Has to be set before the loop, since the size of each job is worked out from it.
    paintedFor = Screen::Size().y;
    std::vector<Sprite*> all(sprites.begin(), sprites.end());
    std::ranges::sort(all, {}, &Sprite::Path);  // the same in each run
    for (Sprite* sprite : all) Enqueue(*sprite);
}

void SpritePainter::DropUnseen() {
    std::unordered_set<const Sprite*> seen;
    for (const Drawable* drawable : FindAll<Drawable>()) seen.insert(drawable->Picture());
    // A copy, since Forget erases from the set that would be walked through.
    const std::vector<Sprite*> all(sprites.begin(), sprites.end());
    for (Sprite* sprite : all)
        if (sprite->IsLarge() && !seen.contains(sprite)) Forget(*sprite);
}

void SpritePainter::Forget(Sprite& sprite) {
    // Only sprites on the list have their part on the pages. Others show a texture of their own,
    // which isn't given back here.
    if (sprites.erase(&sprite)) pages.Remove(sprite.part);
    sprite.part = {};
}

void SpritePainter::Advance() {
    if (!Screen::IsOpen() || (!workshop && sprites.empty())) return;
    if (!workshop || HasNewSize()) PaintAll();
    if (std::exchange(hasNewLarge, false)) DropUnseen();
    constexpr int enough = 2'000'000;  // pixels in a frame: more would be felt
    // The sum grows after a picture has been placed, so that even one above the limit gets
    // through.
    for (int sent = 0; Screen::IsHidden() || sent < enough;) {
        const std::optional<Workshop::Job> job = workshop->Take(Screen::IsHidden());
        if (!job) break;
        Assets::ChangeUnderway(-1);
        Sprite* const sprite = job->sprite;
        // The sprite may have been forgotten since, or the job painted for a former height. Either
        // way the job is over, so it has left the count already.
        const bool isWanted = sprite && sprites.contains(sprite) && job->drawing.size == PaintedSize(*sprite);
        if (!isWanted || job->pixels.IsEmpty()) continue;
        pages.Remove(sprite->part);
        sprite->part = pages.Add(job->pixels);
        sprite->part.held = job->held;
        sprite->patches = job->patches;
        // The part gets the sprite's list and not the job's, which ends with this turn of the
        // loop.
        sprite->part.patches = sprite->patches;
        sent += job->pixels.Width() * job->pixels.Height();
    }
    pages.MakeCopies();
}

void SpritePainter::Close() {
    if (!workshop) return;
    Assets::ChangeUnderway(-workshop->Count());
    std::exchange(workshop, nullptr)->Close();
    // The sprites stay on the list, so that a screen opened later has them painted again.
    for (Sprite* sprite : sprites) sprite->part = {};
    pages.Clear();
}

}  // namespace engine
