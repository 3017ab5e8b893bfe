#include "game/mechanics/IntValue.h"

#include "engine/data/Describe.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/flow/ROOT_GameInitializer.h"

namespace Mechanics {

DESCRIBE(IntValue) {
    FIELDS(value);
    CALLS(Set, Add, Sub);
}

void IntValue::Loaded() {
    Root::FUNCTIONS::StartCoroutine(AwaitManagers(this));
}

Routine IntValue::AwaitManagers(Ref<IntValue> loaded) {
    const auto areThere = [] { return Root::Managers::GameInitializer()->ManagersPrefabsLoaded; };
    if (!areThere()) co_await Until(areThere);
    if (loaded) loaded->Init();
}

}  // namespace Mechanics
