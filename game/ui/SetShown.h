#pragma once

#include "engine/scene/Object.h"
#include "game/Forward.h"

namespace Root {

// Shows or hides a part of a screen. Its template may have left the part out.

inline void SetShown(const Ref<Object>& part, bool on) {
    if (part) part->SetActive(on);
}
template <class Part>
void SetShown(const Ref<Part>& part, bool on) {
    if (part) part->object->SetActive(on);
}

}  // namespace Root
