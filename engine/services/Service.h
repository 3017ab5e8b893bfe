#pragma once

namespace engine {

/// Something that the device, its store or another house does for the game, and that not every build has. T itself
/// is what a build without it gets: it answers that nothing is there, and does nothing. Whoever brings the game to
/// a device that has more derives from T, and hands the real one over before the game starts:
///
///     CrashReporter::Use(&reporter);
template <class T>
class Service {
public:
    virtual ~Service() = default;

    static T& Present() {
        static T none;
        return given ? *given : none;
    }
    /// It has to outlive the game; none takes the one before away.
    static void Use(T* service) { given = service; }

private:
    static inline T* given = nullptr;
};

}  // namespace engine
