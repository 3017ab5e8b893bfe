#include "game/match3/ui/boosters/Uses.h"

#include "engine/ui/Text.h"
#include "game/ui/widgets/Button.h"
#include "game/ui/widgets/Image.h"

namespace Match3 {

void ShowUses(int uses, Root::Button* button, engine::Text* counter) {
    if (counter) counter->Set(std::to_string(uses));
    if (!button) return;
    button->SetInteractable(uses > 0);
    if (button->icon)
        button->icon->color = uses > 0 ? engine::Color{1, 1, 1, 1} : engine::Color{0.5F, 0.5F, 0.5F, 1};
}

}  // namespace Match3
