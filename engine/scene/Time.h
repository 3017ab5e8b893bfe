#pragma once

#include <cstdint>

namespace engine {

/// The clocks, which stand still within a frame. Without a window they all follow the fixed step, so
/// that a run gives the same result each time.
class Time {
public:
    /// Seconds since the last frame: game time, which follows the time scale, and unscaled.
    static float Delta() { return delta; }
    static float UnscaledDelta() { return unscaledDelta; }
    /// Seconds of game time, and of real time, since the start.
    static double Now() { return now; }
    static double RealNow() { return realNow; }
    static std::int64_t Frame() { return frame; }

    /// 0 stops game time, and with it waits, tweens and animators that aren't unscaled; updates go on.
    static float Scale() { return scale; }
    static void SetScale(float scale);

    static constexpr float FixedStep = 0.02F;

private:
    friend class World;
    static void Advance(float seconds);
    static void Restart();

    static inline float delta = 0;
    static inline float unscaledDelta = 0;
    static inline double now = 0;
    static inline double realNow = 0;
    static inline std::int64_t frame = 0;
    static inline float scale = 1;
};

}  // namespace engine
