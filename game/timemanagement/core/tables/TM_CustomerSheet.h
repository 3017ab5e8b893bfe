#pragma once

#include "game/data/sheets/ROOT_ChanceSheet.h"

namespace TimeManagement {

/// Which guests come to a level, how patient they are, and how long they think.
class TM_CustomerSheet : public Root::ROOT_ChanceSheet {
public:
    using ROOT_ChanceSheet::ROOT_ChanceSheet;

    // False for somebody who is like everybody else
    bool TryGetSatisfactionDropSpeed(const std::string& customerName, float& speed) const;
    bool TryGetThinkingTime(const std::string& customerName, float& seconds) const;

protected:
    Entry ParseRow(const Root::SheetRowAccessor& row, bool& isValid) override;

private:
    using Values = OrderedMap<std::string, float>;
    void ReadValue(const Root::SheetCellAccessor& cell, const std::string& customerName, Values& values,
                   bool& isValid);

    Root::SheetColumn dropSpeedIx{*this, "#satisfactionDropSpeed", Root::SheetColumn::Optional};
    Root::SheetColumn thinkingTimeIx{*this, "#thinkingTime", Root::SheetColumn::Optional};
    Values dropSpeeds;
    Values thinkingTimes;
};

}  // namespace TimeManagement
