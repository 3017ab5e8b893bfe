/*
 * Passes each lookup to the library's function table together with the caller's default, so the
 * choice between a configured value and that default is the library's.
 */
#include "game/publisher/vxsdk/RemoteConfig.h"

#include "game/publisher/vxsdk/EntryPoint.h"
#include "game/publisher/vxsdk/LibWrapperHelper.h"

namespace vxsdk {
namespace {

FunctionTable<CRemoteConfigFuncs> configFunctions("RemoteConfig_Functions");

}  // namespace

std::int64_t RemoteConfig::getLongValue(const std::string& key, std::int64_t otherwise) {
    return configFunctions->getLongValue(key.c_str(), otherwise);
}
double RemoteConfig::getDoubleValue(const std::string& key, double otherwise) {
    return configFunctions->getDoubleValue(key.c_str(), otherwise);
}
std::string RemoteConfig::getStringValue(const std::string& key, const std::string& otherwise) {
    // Here the default travels as a C string too; Read makes whatever text comes back into a
    // string for the caller.
    return LibWrapperHelper::Read(configFunctions->getStringValue(key.c_str(), otherwise.c_str()));
}
bool RemoteConfig::getBooleanValue(const std::string& key, bool otherwise) {
    return configFunctions->getBooleanValue(key.c_str(), otherwise);
}

}  // namespace vxsdk
