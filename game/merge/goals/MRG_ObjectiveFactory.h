#pragma once

#include <string>
#include <string_view>

#include "game/Forward.h"

namespace Merge {

class MRG_Objective;

/// Makes the goals that tables describe: "MERGE" with "3*wood", "wood3" or "6*Any".
class MRG_ObjectiveFactory {
public:
    static constexpr char CHAR_TO_SPLIT = '*';
    static constexpr const char* ANY_ITEM = "Any";

    /// On the given object; none, with an error, for what is no kind.
    static MRG_Objective* CreateObjective(Object& owner, const std::string& name, std::string_view parameters);

private:
    static void SetObjectiveParameters(MRG_Objective& objective, std::string_view parameters);
};

}  // namespace Merge
