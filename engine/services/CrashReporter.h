#pragma once

#include <exception>
#include <functional>
#include <string>

#include "engine/services/Service.h"

namespace engine {

/// Collects what led to a crash, for the developers.
class CrashReporter : public Service<CrashReporter> {
public:
    // What the device says of all that the reporter needs; there are more reasons against it.
    static constexpr int Available = 0;
    static constexpr int UnavailableOther = 7;

    /// Looks for what it needs, and mends what can be mended. The answer comes later, on the main thread.
    virtual void CheckDependencies(std::function<void(int status)> answered) { answered(UnavailableOther); }
    virtual void WriteLog(const std::string& /*line*/) {}
    virtual void SetCustomKey(const std::string& /*key*/, const std::string& /*value*/) {}
    virtual void SetUserID(const std::string& /*id*/) {}
    /// An error after which the game goes on.
    virtual void ReportCaught(const std::exception& /*error*/) {}
};

}  // namespace engine
