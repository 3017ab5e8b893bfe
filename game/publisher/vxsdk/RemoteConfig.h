#pragma once

#include <cstdint>
#include <string>

namespace vxsdk {

/// Values that the publisher can change while the game is out, each with a default.
class RemoteConfig {
public:
    static std::int64_t getLongValue(const std::string& key, std::int64_t otherwise);
    static double getDoubleValue(const std::string& key, double otherwise);
    static std::string getStringValue(const std::string& key, const std::string& otherwise);
    static bool getBooleanValue(const std::string& key, bool otherwise);
};

}  // namespace vxsdk
