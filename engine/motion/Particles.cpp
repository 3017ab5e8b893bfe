/*
 * Sends out, moves and draws the particles of one system. Start sets the clock and enters the
 * system in ParticleMotion, which from then on calls Advance: it moves what is out, counts what is
 * due and sends that. A system leaves the list once it sends nothing more and its last particle
 * has gone. Particles are kept in the object's space or, with staysInWorld, in the world's, and
 * FromParticles leads from either to the world for drawing and bounds.
 */
#include "engine/motion/Particles.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/motion/ParticleMotion.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"

namespace engine {

DESCRIBE(Particles) {
    FIELDS(sprites, delay, duration, loops, playsWhenShown, isUnscaled, staysInWorld, rate, bursts, most, lifetime,
           startSpeed, startSize, startTurn, spin, flips, isAlongFlight, area, direction, spread, gravity, drag,
           sizeOverLife, alphaOverLife, colors);
    CALLS(Play, Stop, Clear);
}

template <class Do>
void Particles::ForAllBelow(const Do& action) const {
    for (Particles* system : object->GetAllBelow<Particles>()) action(*system);
}

void Particles::Play() {
    ForAllBelow([](Particles& system) { system.Start(); });
}

void Particles::Start() {
    // One that is already sending isn't started afresh, so playing it twice neither resets its
    // clock nor repeats its bursts.
    if (isSending || !IsActive()) return;
    isSending = true;
    age = -std::max(delay, 0.0F);
    toSend = 0;
    World::Part<ParticleMotion>().Add(*this);
}

void Particles::Stop() {
    ForAllBelow([](Particles& system) { system.isSending = false; });
}

void Particles::Clear() {
    ForAllBelow([](Particles& system) { system.particles.clear(); });
}

bool Particles::IsAlive(bool withBelow) const {
    bool isAlive = isSending || !particles.empty();
    if (withBelow) ForAllBelow([&](const Particles& system) { isAlive = isAlive || system.IsAlive(); });
    return isAlive;
}

void Particles::Enabled() {
    if (playsWhenShown) Start();
}

void Particles::Disabled() {
    isSending = false;
    particles.clear();
}

Affine Particles::FromObject() const {
    Affine space = object->transform.ToWorld();
    const float unit = Sprite::PixelsPerUnit * Canvas::PixelAt(*object);
    space.right *= unit;
    space.up *= unit;
    return space;
}

Vector2 Particles::FirstPosition() const {
    return particles.empty() ? Vector2(object->transform.WorldPosition())
                             : FromParticles().Point(particles.front().position);
}

bool Particles::Advance(Random& chance) {
    const float seconds = isUnscaled ? Time::UnscaledDelta() : Time::Delta();
    // While time stands still it stays in the list, so that it goes on afterwards.
    if (seconds <= 0) return true;
    Move(seconds);
    for (int left = CountNew(seconds); left > 0; --left) Send(chance);
    return IsAlive();
}

int Particles::CountNew(float seconds) {
    if (!isSending) return 0;
    constexpr float shortestRound = 0.01F;
    // A looping round has a least length, or a tiny duration would send the loop below round
    // countless times in one frame.
    const float round = loops ? std::max(duration, shortestRound) : duration;
    float before = age;
    age += seconds;
    // Only the time after the delay counts: from an age of -0.05, a step of 0.1 leads to 0.05, and
    // a rate of 10 adds 0.5 instead of 1.
    toSend += rate * std::clamp(age, 0.0F, seconds);
    while (isSending) {
        for (const Vector2& burst : bursts)
            if (burst.x >= before && burst.x < age) toSend += burst.y;
        if (age < round) break;
        isSending = loops && duration > 0;
        age -= round;
        before = 0;
    }
    const bool isMoreToCome =
        rate > 0 || loops || std::ranges::any_of(bursts, [this](Vector2 burst) { return burst.x >= age; });
    // Ends before the duration is up when there is no rate, no loop and no burst left to wait for.
    isSending = isSending && isMoreToCome;
    constexpr int enough = 10'000;  // for any eye, whatever the file says
    const int whole = WholeBetween(0, std::clamp(most - Count(), 0, enough), toSend);
    // Only the fraction is carried over: of 2.7 due, two go out and 0.7 stays. What the limit held
    // back is dropped, and doesn't burst out later.
    toSend -= std::floor(toSend);
    return whole;
}

void Particles::Send(Random& chance) {
    const auto within = [&chance](Vector2 pair) { return chance.Between(pair.x, pair.y); };
    const auto anyOf = [&chance](const auto& list) {
        return static_cast<std::uint16_t>(chance.Below(static_cast<int>(list.size())));
    };
    Particle made{};
    made.position = {within({-area.x / 2, area.x / 2}), within({-area.y / 2, area.y / 2})};
    made.velocity = Rotated({within(startSpeed), 0}, direction + within({-spread / 2, spread / 2}));
    made.turn = within(startTurn);
    made.spin = within(spin);
    made.flips = within(flips);
    made.size = within(startSize);
    made.lifetime = std::max(within(lifetime), 0.01F);
    made.sprite = anyOf(sprites);
    made.color = anyOf(colors);
    if (staysInWorld) {
        const Affine space = FromObject();
        made.position = space.Point(made.position);
        made.velocity = space.Direction(made.velocity);
        made.size *= space.up.Length();
    }
    // Added at the end, and Move erases without reordering, so the front stays the oldest, as
    // FirstPosition needs.
    particles.push_back(made);
}

void Particles::Move(float seconds) {
    const Vector2 down = FromParticles().Inverse().Direction({0, -1}).Normalized();  // also for a turned object
    // Not below 0, or strong drag in a long frame would turn the flight round: a drag of 3 over
    // 0.5 seconds would give -0.5.
    const float kept = std::max(1 - drag * seconds, 0.0F);
    for (Particle& one : particles) {
        one.age += seconds;
        one.velocity = one.velocity * kept + down * (gravity * seconds);
        one.position += one.velocity * seconds;
        one.turn += one.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& one) { return one.age >= one.lifetime; });
}

Vector2 Particles::SizeOf(const Particle& particle) const {
    const float size = particle.size * sizeOverLife.At(particle.age / particle.lifetime);
    const Sprite* const sprite = sprites.empty() ? nullptr : sprites[particle.sprite].Get();
    if (!sprite) return {size, size};
    // The longer side gets the size: a picture of 200 by 100 at size 1 becomes 1 by 0.5.
    return sprite->Size() * (size / std::max(sprite->Size().x, sprite->Size().y));
}

void Particles::Draw(Painter& painter) {
    const Affine space = FromParticles();
    const Paint plain = GetPaint();
    Paint paint = plain;
    for (const Particle& one : particles) {
        const Sprite* const sprite = sprites.empty() ? nullptr : sprites[one.sprite].Get();
        if (sprite && !sprite->IsReady()) continue;
        paint.tint = colors.empty() ? plain.tint : plain.tint * colors[one.color];
        paint.tint.a *= alphaOverLife.At(one.age / one.lifetime);
        // Less 90 because a picture's upper side points up when unturned: flying straight up is 90
        // degrees and needs no turn.
        const float flight = isAlongFlight ? std::atan2(one.velocity.y, one.velocity.x) / DegreesToRadians - 90 : 0;
        // Narrows and mirrors the picture as if it turned over: at one flip a second it is edge-on
        // after 0.25 seconds and mirrored after 0.5.
        const float width = std::cos(one.flips * one.age * 360 * DegreesToRadians);
        const Affine place = Affine::Make(one.position, one.turn + flight, {width, 1});
        painter.Draw(sprite ? sprite->Part() : TexturePart{}, Rect::Around({0, 0}, SizeOf(one)), space * place,
                     paint);
    }
}

Rect Particles::WorldBounds() const {
    if (particles.empty()) return {};
    Rect all{particles.front().position, particles.front().position};
    // Slightly more than the square root of 2, so that even a square turned by 45 degrees lies
    // within.
    for (const Particle& one : particles) all = all.Union(Rect::Around(one.position, SizeOf(one) * 1.42F));
    return BoundsOf(all, FromParticles());
}

}  // namespace engine
