#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "engine/base/Format.h"

namespace engine {

template <class... Args>
class Signal;

/// What the game says to its developers. Every line goes to whoever listens, and to the console, which hears once
/// of what goes wrong in each frame. Play goes on in any case.
class Log {
public:
    enum class Level { Info, Warning, Error };

    template <class... Args>
    static void Info(std::string_view pattern, const Args&... args) {
        Write(Level::Info, Format(pattern, args...));
    }
    template <class... Args>
    static void Warning(std::string_view pattern, const Args&... args) {
        Write(Level::Warning, Format(pattern, args...));
    }
    template <class... Args>
    static void Error(std::string_view pattern, const Args&... args) {
        Write(Level::Error, Format(pattern, args...));
    }
    /// Reports the exception that is being handled, with the place that it escaped from.
    static void Exception(std::string_view source);

    static void Write(Level level, const std::string& text);

    /// Raised for every line, on the main thread; lines of other threads come with the next frame.
    /// What is written while it is raised reaches the console only.
    static Signal<Level, const std::string&>& Written();
    /// Hands over the lines that other threads wrote. The frame calls it.
    static void Flush();
    /// Lines below this level don't reach the console.
    static void SetConsoleLevel(Level level);
};

}  // namespace engine
