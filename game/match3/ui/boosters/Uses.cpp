/*
 * Shows how many uses a button has left, and keeps that number in the ingame menu under the
 * button's name, so buttons of the same name share it.
 */
#include "game/match3/ui/boosters/Uses.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/match3/ui/M3_IngameMenu.h"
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

int UsesLeft(const engine::Object& button, int atFirst) {
    const M3_IngameMenu* const menu = M3_IngameMenu::Now();
    // The pointer is tested, not the number: a stored 0 stays 0, and atFirst counts only without a
    // menu or an entry.
    const int* const left = menu ? menu->UsesLeft.Find(button.Name()) : nullptr;
    return left ? *left : atFirst;
}

void KeepUsesLeft(const engine::Object& button, int uses) {
    if (M3_IngameMenu* const menu = M3_IngameMenu::Now()) menu->UsesLeft[button.Name()] = uses;
}

}  // namespace Match3
