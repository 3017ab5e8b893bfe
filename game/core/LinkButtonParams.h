#pragma once

#include <string>

#include "engine/data/Described.h"

namespace Root {

/// A button of the privacy policy popup that opens a page.
struct LinkButtonParams {
    RECORD(LinkButtonParams)
    std::string text;  ///< a text id
    std::string link;
};

}  // namespace Root
