/*
 * Reports a problem under the prefix that the concrete sheet supplies, and marks the sheet invalid
 * even for warnings.
 */
#include "game/data/sheets/Sheet.h"

#include "game/core/Report.h"

namespace Root {

void Sheet::LogError(const std::string& text, const std::string& value) {
    Report::SheetError(LogPrefix(), text, value);
    MarkAsInvalid();
}

void Sheet::LogWarning(const std::string& text, const std::string& value) {
    Report::SheetWarning(LogPrefix(), text, value);
    MarkAsInvalid();
}

}  // namespace Root
