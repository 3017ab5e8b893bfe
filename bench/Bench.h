#pragma once

#include <functional>
#include <string_view>

/// Measures something beside a baseline, in the same run and in turns, in this thread's processor time: a busy
/// machine changes neither. Each prints one line: name, time, baseline's time, ratio, aim, and whether the aim was
/// met.
namespace bench {

struct Comparison {
    std::string_view name;
    std::function<void()> measured;
    std::function<void()> baseline;
    double aim;  ///< the most that measured may take, in times of the baseline
};

/// Skipped when the command line names others.
void Compare(const Comparison& comparison);

/// The processor time that this thread has taken, in microseconds.
double Time();

/// For measurements that count something instead.
void Report(std::string_view name, std::string_view what, bool isGood);
bool IsWanted(std::string_view name);

/// How often memory was taken since the start.
long Allocations();

/// Keeps the compiler from leaving out what nobody reads.
template <class T>
void Keep(const T& value) {
    asm volatile("" : : "r,m"(value) : "memory");
}

/// A set of measurements, which runs when the program does: `const bench::Set set([] { ... });`
struct Set {
    explicit Set(std::function<void()> run);
};

}  // namespace bench
