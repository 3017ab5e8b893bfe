#pragma once

#include <memory>

#include "engine/data/Event.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Texture.h"
#include "engine/film/FilmReel.h"
#include "engine/film/VideoClip.h"
#include "engine/sound/SoundSource.h"

namespace engine {

/// Plays a film in the middle of its object's rectangle, or of all that is seen when it has none, with black around
/// it. Its pictures keep to its sound. It stands still while game time does, and while all sound is paused.
class VideoPlayer : public Drawable {
    DESCRIBED(VideoPlayer, Drawable)
public:
    Ref<VideoClip> clip;
    Ref<SoundSource> source;  ///< is heard with the film's sound
    Event<> ended;            ///< also after a film that can't be played, but not after Stop

    ~VideoPlayer() override;
    void Play();  ///< from the start
    void Stop();
    bool IsPlaying() const { return reel != nullptr; }

    void Update() override;
    void Disabled() override { Stop(); }
    void Draw(Painter& painter) override;
    Rect WorldBounds() const override;

private:
    void SetHeld(bool held);

    std::unique_ptr<FilmReel> reel;
    const FilmReel::Picture* picture = nullptr;  ///< the reel's
    std::unique_ptr<SoundClip> sound;
    std::unique_ptr<Texture> texture;
    double drawn = -1;  ///< the time of the picture that the texture holds
    double heard = 0;   ///< seconds of the film
    double shown = 0;   ///< the same, in even steps
    double clock = 0;   ///< the sound's, at the last update
    bool isHeld = true;
};

}  // namespace engine
