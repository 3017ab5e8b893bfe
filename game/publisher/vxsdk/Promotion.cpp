/*
 * Hands a game moment to the publisher's library: the event is repacked into the C record of
 * Records.h and sent through the library's function table.
 */
#include "game/publisher/vxsdk/Promotion.h"

#include "engine/base/Format.h"
#include "game/publisher/vxsdk/EntryPoint.h"
#include "game/publisher/vxsdk/LibWrapperHelper.h"
#include "game/publisher/vxsdk/Types.h"

namespace vxsdk {
namespace {

FunctionTable<CPromotionFuncs> promotionFunctions("Promotion_Functions");

}  // namespace

std::string Level::ToString() const {
    return engine::Format("{0}_{1}_{2}", chapter, number, Types::toString(type));
}

ResultCode Promotion::enforce(const PromotionEvent& event, OnPromotionClosed closed) {
    const Level& level = event.level;
    const CPromotionEvent record{event.type, event.status, {level.chapter, level.number, level.type}};
    // Filled before the call, because the library receives a plain function pointer, which cannot
    // carry the callback itself.
    LibWrapperHelper::_externalOnPromotionClosed.Set(std::move(closed));
    return promotionFunctions->enforce(&record,
                                       &LibWrapperHelper::Answer<LibWrapperHelper::_externalOnPromotionClosed>);
}

}  // namespace vxsdk
