#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>

#include "game/data/sheets/SheetReader.h"

namespace Mechanics {

/// A table that a genre wants from its document, and where it is kept once it is loaded.
struct WantedTable {
    std::string name;
    std::function<bool(const Root::SheetDataRequest&)> load;
    bool isNeeded;  ///< else it may be missing

    template <class Sheet>
    WantedTable(std::string name, std::shared_ptr<Sheet>& sheet, bool isNeeded = true)
        : name(std::move(name)),
          load([&sheet](const Root::SheetDataRequest& request) {
              return Root::SheetReader::TryLoad(request, sheet);
          }),
          isNeeded(isNeeded) {}
};

}  // namespace Mechanics
