/*
 * Starts each number's Init once the managers are there, by a coroutine that begins when the asset
 * is loaded.
 */
#include "game/mechanics/IntValue.h"

#include "engine/data/Describe.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"

namespace Mechanics {

DESCRIBE(IntValue) {
    FIELDS(value);
    CALLS(Set, Add, Sub);
}

void IntValue::Loaded() {
    Root::FUNCTIONS::StartCoroutine(AwaitManagers(this));
}

// Static with a Ref, so an asset that goes away during the wait is passed over.
Routine IntValue::AwaitManagers(Ref<IntValue> loaded) {
    if (!Root::Managers::AreThere()) co_await Until(Root::Managers::AreThere);
    if (loaded) loaded->Init();
}

}  // namespace Mechanics
