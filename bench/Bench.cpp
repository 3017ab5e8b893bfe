/*
 * Runs the registered benchmarks and turns their outcome into the exit code. A static Set puts its
 * function into a list during static initialisation; main then stores the command-line words as
 * name filters, runs each function and returns 1 if any Report was not good. Compare times two
 * pieces of work and hands the ratio of their medians to Report. The replaced operator new feeds
 * the counter behind Allocations.
 */
#include "bench/Bench.h"

#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <new>
#include <string>
#include <vector>

#include <fmt/format.h>

#include "engine/base/Log.h"

namespace {

long allocations = 0;
int slower = 0;

std::vector<std::string>& Wanted() {
    static std::vector<std::string> wanted;
    return wanted;
}

// A local static is built on first use, so Sets in other files can register in whatever order
// those files are initialised.
std::vector<std::function<void()>>& Sets() {
    static std::vector<std::function<void()>> sets;
    return sets;
}

}  // namespace

// The default array and nothrow forms forward here and are counted too; over-aligned requests are
// not.
void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}

namespace bench {

double Time() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e6 + static_cast<double>(time.tv_nsec) / 1e3;
}

long Allocations() {
    return allocations;
}

Set::Set(std::function<void()> run) {
    Sets().push_back(std::move(run));
}

// Without words on the command line every name passes; otherwise one word must occur in the name,
// so "duel" selects "a duel".
bool IsWanted(std::string_view name) {
    return Wanted().empty() || std::ranges::any_of(Wanted(), [name](const std::string& part) {
               return name.find(part) != std::string_view::npos;
           });
}

void Report(std::string_view name, std::string_view what, bool isGood) {
    slower += isGood ? 0 : 1;
    fmt::print("{:<44} {:<50} {}\n", name, what, isGood ? "ok" : "slower");
}

void Compare(const Comparison& comparison) {
    if (!IsWanted(comparison.name)) return;
    constexpr int rounds = 31;
    std::vector<double> ours;
    std::vector<double> theirs;
    comparison.measured();  // first runs fill caches and memory
    comparison.baseline();
    const auto measure = [](const std::function<void()>& work) {
        const double start = Time();
        work();
        return Time() - start;
    };
    // Taking turns lets a slow phase of the machine touch both sides alike.
    for (int i = 0; i < rounds; ++i) {
        ours.push_back(measure(comparison.measured));
        theirs.push_back(measure(comparison.baseline));
    }
    const auto middle = [](std::vector<double>& times) {
        // Puts the sixteenth smallest of 31 times at index 15, so a few disturbed rounds don't
        // move the result.
        std::ranges::nth_element(times, times.begin() + rounds / 2);
        return times[rounds / 2];
    };
    const double time = middle(ours);
    const double baseline = middle(theirs);
    const double ratio = time / baseline;
    Report(comparison.name,
           fmt::format("{:10.1f} us  beside {:10.1f} us  {:5.2f} times, aim {:.1f}", time, baseline, ratio,
                       comparison.aim),
           ratio <= comparison.aim);
}

}  // namespace bench

int main(int count, char** words) {
    // Without a window the processor plays the graphics card too. That one's work isn't ours to measure.
    setenv("GALLIUM_NOOP", "1", 1);
    setenv("GALLIUM_THREAD", "0", 1);
    Wanted().assign(words + 1, words + count);
    engine::Log::SetConsoleLevel(engine::Log::Level::Error);
    for (const auto& set : Sets()) set();
    return slower > 0 ? 1 : 0;
}
