/*
 * Reports faults found in a sheet under the sheet's own prefix. A warning marks the sheet as
 * invalid just as an error does.
 */
#include "game/data/Sheet.h"

#include "engine/base/Log.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"

namespace Root {

void Sheet::LogError(const std::string& text, const std::string& value) {
    if (ROOT_DebugManager* const log = Managers::DebugManager()) log->LogSheetError(LogPrefix(), text, value);
    MarkAsInvalid();
}

// Without a debug manager the text still reaches the engine's log, though without the value.
void Sheet::LogWarning(const std::string& text, const std::string& value) {
    if (ROOT_DebugManager* const log = Managers::DebugManager())
        log->LogSheetWarning(LogPrefix(), text, value);
    else
        engine::Log::Warning("{} - {}", LogPrefix(), text);
    MarkAsInvalid();
}

}  // namespace Root
