/*
 * Sends an event's name and parameters to the library through its table of functions, which is
 * fetched at the first event.
 */
#include "game/publisher/vxsdk/AppEventTracker.h"

#include "game/publisher/vxsdk/EntryPoint.h"
#include "game/publisher/vxsdk/LibWrapperHelper.h"

namespace vxsdk {
namespace {

FunctionTable<CAppEventTrackerFuncs> eventFunctions("AppEventTracker_Functions");

}  // namespace

void AppEventTracker::trackEvent(const std::string& name, const KeyValueMap& parameters) {
    // Holds pointers into parameters, so it is kept in a variable until the call returns.
    const std::vector<CKeyValueParam> list = LibWrapperHelper::ToArray(parameters);
    eventFunctions->trackEvent(name.c_str(), PlaceOf(list), SizeOf(list));
}

}  // namespace vxsdk
