#pragma once

#include "engine/base/Curve.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"

namespace engine {

class Random;

/// A fountain of small pictures: sparks, foam, confetti, smoke. Worked out here and not on the graphics card,
/// so that play can ask where the first one is and whether any is left.
///
/// It looks the same in the world and on a canvas: lengths are in units of the world, at the object's own
/// scale. Playing, stopping and clearing one does the same to all below its object.
class Particles : public Drawable {
    DESCRIBED(Particles, Drawable)
public:
    std::vector<Ref<Sprite>> sprites;  ///< each particle takes one of them; without any they are plain pieces
    float delay = 0;                   ///< before it begins
    float duration = 1;                ///< how long it sends out new ones
    bool loops = false;
    bool playsWhenShown = true;
    bool isUnscaled = false;
    bool staysInWorld = false;    ///< particles already out don't follow the object
    float rate = 10;              ///< new ones in a second
    std::vector<Vector2> bursts;  ///< when, and how many at once
    int most = 200;
    Vector2 lifetime{1, 1};    ///< from the least to the greatest, as all pairs here
    Vector2 startSpeed{1, 1};  ///< in units a second
    Vector2 startSize{0.3F, 0.3F};
    Vector2 startTurn{0, 0};
    Vector2 spin{0, 0};          ///< degrees a second
    Vector2 flips{0, 0};         ///< how often a second they turn over, as paper does
    bool isAlongFlight = false;  ///< their upper side goes first
    Vector2 area;                ///< they start within this rectangle
    float direction = 90;
    float spread = 360;  ///< around the direction, in degrees
    float gravity = 0;   ///< downwards, in units a second, each second
    float drag = 0;      ///< the share of its speed that each loses in a second
    Curve sizeOverLife{{{0, 1}, {1, 1}}};
    Curve alphaOverLife{{{0, 1}, {0.7F, 1}, {1, 0}}};
    std::vector<Color> colors;  ///< each particle takes one of them

    void Play();
    /// No new ones; those that are out live on.
    void Stop();
    void Clear();
    bool IsPlaying() const { return isSending; }
    /// Any left here, or still to come; where asked, also below this object.
    bool IsAlive(bool withBelow = false) const;
    int Count() const { return static_cast<int>(particles.size()); }
    /// Where the oldest one is, in the world; its object's place when there is none.
    Vector2 FirstPosition() const;

    void Enabled() override;
    void Disabled() override;
    void Draw(Painter& painter) override;
    Rect WorldBounds() const override;

private:
    friend class ParticleMotion;
    struct Particle {
        Vector2 position;
        Vector2 velocity;
        float turn, spin, flips, size, age, lifetime;
        std::uint16_t sprite, color;
    };

    template <class Do>
    void ForAllBelow(const Do& action) const;
    void Start();
    /// From the space of the object in units, and from the one that the particles are in.
    Affine FromObject() const;
    Affine FromParticles() const { return staysInWorld ? Affine() : FromObject(); }
    Vector2 SizeOf(const Particle& particle) const;

    /// False when it is over.
    bool Advance(Random& chance);
    int CountNew(float seconds);
    void Send(Random& chance);
    void Move(float seconds);

    std::vector<Particle> particles;  ///< the oldest first
    float age = 0;                    ///< below 0 during the delay
    float toSend = 0;
    bool isSending = false;
    bool isListed = false;  ///< the frame has it in its list
};

}  // namespace engine
