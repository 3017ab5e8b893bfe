#pragma once

#include <memory>

namespace Root {
class BalanceSheet;
class CharacterSlotsSheet;
class LocationsSheet;
class MasterValuesSheet;
}  // namespace Root

namespace Mechanics {

/// A genre's own document. Nothing loads it yet; each table is none until then.
class MechanicConfigSpreadsheet {
public:
    std::shared_ptr<Root::BalanceSheet> balanceSheet;
    std::shared_ptr<Root::MasterValuesSheet> masterValuesSheet;
    std::shared_ptr<Root::CharacterSlotsSheet> characterSlotsSheet;
    std::shared_ptr<Root::LocationsSheet> locationsSheet;
};

}  // namespace Mechanics
