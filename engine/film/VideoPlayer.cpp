/*
 * Plays a film by the clock of the sound and paints its current picture. Update moves the time on,
 * asks the reel for the picture of that time, and starts or stops the source; Draw copies the
 * picture to a texture when it is a new one. `picture` points into the reel, so Stop clears both.
 */
#include "engine/film/VideoPlayer.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Time.h"

namespace engine {

DESCRIBE(VideoPlayer) {
    FIELDS(clip, source, ended);
    CALLS(Play, Stop);
}

VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::Play() {
    Stop();
    if (clip) reel = std::make_unique<FilmReel>(clip->File());
    heard = shown = 0;
    drawn = -1;
    isHeld = true;
}

void VideoPlayer::Stop() {
    if (!reel) return;
    // Has to come first: without `sound`, SetHeld would return before it stops the source.
    SetHeld(true);
    picture = nullptr;
    reel = nullptr;
    texture = nullptr;
    sound = nullptr;
}

/// It begins held too, until its first picture is there.
void VideoPlayer::SetHeld(bool held) {
    if (std::exchange(isHeld, held) == held || !source || !sound) return;
    source->clip = sound.get();
    held ? source->Stop() : source->PlayFrom(static_cast<float>(heard));
}

void VideoPlayer::Update() {
    constexpr double tolerance = 0.03;  // the sound's clock goes in steps of a loudspeaker's stretch
    if (!reel) return;
    // The clock is read while the film is held too, so that the pause isn't added to `heard`
    // afterwards.
    const double passed = Sound::Clock() - std::exchange(clock, Sound::Clock());
    if (!isHeld) {
        heard += passed;
        // With `heard` at 2.00, a `shown` of 1.99 and a step of 0.016 give 2.006, which stands;
        // from 1.90 it would be 1.916, and is raised to 1.97.
        shown = std::clamp(shown + Time::UnscaledDelta(), heard - tolerance, heard + tolerance);
    }
    picture = reel->At(shown, Screen::IsHidden());
    // Must come before SetHeld, which notes the new state even without a sound and would then not
    // start the source later.
    if (picture && !sound && reel->Sound()) sound = SoundClip::FromData(reel->Sound());
    SetHeld(!picture || Time::Scale() == 0);
    if (!reel->IsOver(heard)) return;
    // Stops before the event, so that a listener can call Play and keep its new film.
    Stop();
    ended.Raise();
}

Rect VideoPlayer::WorldBounds() const {
    const Transform& transform = object->transform;
    return transform.IsRect() ? BoundsOf(transform.LocalRect(), transform.ToWorld()) : Camera::ScreenView();
}

void VideoPlayer::Draw(Painter& painter) {
    if (!reel) return;
    const Transform& transform = object->transform;
    const Rect area = transform.IsRect() ? transform.LocalRect() : painter.View();
    const Affine toWorld = transform.IsRect() ? transform.ToWorld() : Affine();
    painter.Draw({}, area, toWorld, {{0, 0, 0, 1}});
    if (!picture) return;

    const Bitmap& pixels = picture->pixels;
    if (!texture || texture->Width() != pixels.Width() || texture->Height() != pixels.Height())
        texture = std::make_unique<Texture>(pixels.Width(), pixels.Height());
    if (std::exchange(drawn, picture->time) != picture->time) texture->Write(0, 0, pixels);
    const Vector2 size{static_cast<float>(pixels.Width()), static_cast<float>(pixels.Height())};
    // A film of 1920 by 1080 in an area of 800 by 600 takes the smaller scale, 0.417, and is shown
    // at 800 by 450.
    const float fit = std::min(area.Width() / size.x, area.Height() / size.y);
    painter.Draw({texture.get()}, Rect::Around(area.Center(), size * fit), toWorld, GetPaint());
}

}  // namespace engine
