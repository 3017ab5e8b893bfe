#pragma once

#include "game/data/sheets/AdditionalLocationSpreadSheet.h"

namespace TimeManagement {

class TM_OrderTargetsSheet;
class TM_OrdersSheet;

/// What stands in a place that is seen outside its own levels: as much as in the latest one that the player has
/// reached there. Before the first one it is as in that.
class TM_AdditionalLocationSpreadSheet : public Root::AdditionalLocationSpreadSheet {
public:
    using AdditionalLocationSpreadSheet::AdditionalLocationSpreadSheet;

    // Either may be missing
    std::shared_ptr<TM_OrdersSheet> OrdersSheet;
    std::shared_ptr<TM_OrderTargetsSheet> OrderTargetsSheet;

protected:
    Routine LoadSheets() override;

private:
    std::string LatestLevel() const;
};

}  // namespace TimeManagement
