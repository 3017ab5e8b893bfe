/*
 * Turns codes into text in two ways: level codes by their enum names in lower case, result codes
 * in the library's own wording.
 */
#include "game/publisher/vxsdk/Types.h"

#include "engine/base/Enum.h"
#include "engine/base/Text.h"
#include "game/publisher/vxsdk/EntryPoint.h"
#include "game/publisher/vxsdk/LibWrapperHelper.h"

namespace vxsdk {
namespace {

EntryPoint<const char*(ResultCode)> textOf("Types_toHumanReadableResultCode");

template <class Code>
std::string Name(Code code) {
    const std::string_view name = engine::NameOf(code);
    // A nameless code still gives a word, so joined texts keep all their parts: Level::ToString
    // makes "3_5_unknown".
    return name.empty() ? "unknown" : engine::text::Lower(name);
}

}  // namespace

std::string Types::toString(LevelType type) {
    return Name(type);
}
std::string Types::toString(LevelMoment moment) {
    return Name(moment);
}
std::string Types::toString(LevelDifficulty difficulty) {
    return Name(difficulty);
}
std::string Types::toHumanReadable(ResultCode code) {
    return LibWrapperHelper::Read(textOf(code));
}

}  // namespace vxsdk
