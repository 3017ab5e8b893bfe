#pragma once

#include <coroutine>
#include <exception>
#include <type_traits>
#include <utility>

#include "engine/base/Ref.h"

namespace engine {

class Component;
class Strand;

/// Work that takes several frames, written as one function:
///
///     Routine Curtain::Open(float seconds) {
///         dim->Appear();
///         co_await Seconds(seconds);         // also RealSeconds, NextFrame, EndOfFrame, Until(test)
///         co_await FillBar();                // a part of this routine: stops with it
///         co_await runner->Start(Unload());  // a routine of its own: goes on when this one is stopped
///     }
///
/// Parameters are taken by value, and a lambda with captures is never a routine itself: both would be gone
/// at the first wait.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (handle) handle.destroy();
    }

private:
    friend class Routines;
    friend struct RoutinePart;
    explicit Routine(Handle handle) : handle(handle) {}

    Handle handle;
};

/// A routine that was started. Copies are the same routine.
class Running {
public:
    Running() = default;
    bool IsRunning() const;
    bool IsDone() const { return !IsRunning(); }
    /// The present stretch finishes, and then it never goes on. Stopping what has ended does nothing.
    void Stop();

private:
    friend class Routines;

    Ref<Strand> strand;  ///< none when the routine is over
};

/// Waits for some seconds of game time, which stands still in a pause; 0 is the next frame.
struct Seconds {
    explicit Seconds(float seconds);
    bool IsOver() const;
    double due;
};

/// The same by the clock on the wall, which never stands still.
struct RealSeconds {
    explicit RealSeconds(float seconds);
    bool IsOver() const;
    double due;
};

struct NextFrame {
    bool IsOver() const { return true; }
};

/// Until the present frame has been drawn.
struct EndOfFrame {
    bool IsOver() const { return true; }
};

/// Waits for a test to hold. It is first asked in the next frame, after the updates.
template <class Test>
struct Until {
    explicit Until(Test test) : test(std::move(test)) {}
    bool IsOver() { return test(); }
    Test test;
};

/// What a routine waits for: asked once a frame.
struct Wait {
    bool (*isOver)(void* what);
    void* what;
    bool untilEndOfFrame;
};

/// Suspends the routine until a wait is over.
template <class What>
struct WaitFor {
    What what;

    bool await_ready() { return false; }
    void await_suspend(Routine::Handle handle);
    void await_resume() {}
};

/// Runs a routine as a part of another one.
struct RoutinePart {
    Routine part;

    bool await_ready() { return false; }
    Routine::Handle await_suspend(Routine::Handle whole);
    void await_resume();
};

/// Whatever can say that it is done can be waited for: a running routine, a load, a tween.
template <class T>
concept CanBeDone = requires(const T& work) {
    { work.IsDone() } -> std::convertible_to<bool>;
};

template <CanBeDone Work>
struct WaitForWork {
    Work what;

    bool await_ready() { return what.IsDone(); }
    bool IsOver() { return what.IsDone(); }
    void await_suspend(Routine::Handle handle);
    void await_resume() {}
};

struct Routine::promise_type {
    Strand* strand = nullptr;
    Handle whole;  ///< what this one is a part of
    std::exception_ptr exception;

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() { return {}; }

    /// At its end a part hands over to its whole.
    struct Finish {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle finished) noexcept;
        void await_resume() noexcept {}
    };
    Finish final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { exception = std::current_exception(); }

    RoutinePart await_transform(Routine part) { return {std::move(part)}; }
    template <CanBeDone Work>
    WaitForWork<Work> await_transform(Work work) {
        return {std::move(work)};
    }
    template <class What>
    requires requires(What& what) { what.IsOver(); }
    WaitFor<What> await_transform(What what) { return {std::move(what)}; }

    void Suspend(Handle handle, const Wait& wait);
};

template <class What>
void WaitFor<What>::await_suspend(Routine::Handle handle) {
    handle.promise().Suspend(handle, {[](void* waiting) { return static_cast<What*>(waiting)->IsOver(); }, &what,
                                      std::is_same_v<What, EndOfFrame>});
}

template <CanBeDone Work>
void WaitForWork<Work>::await_suspend(Routine::Handle handle) {
    handle.promise().Suspend(
        handle, {[](void* waiting) { return static_cast<WaitForWork*>(waiting)->IsOver(); }, this, false});
}

}  // namespace engine
