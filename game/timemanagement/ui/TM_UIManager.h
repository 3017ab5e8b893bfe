#pragma once

#include <cstdint>

#include "game/mechanics/BaseUIManager.h"

namespace Root {
class ROOT_NewItemText;
enum class Difficulty;
}  // namespace Root

namespace TimeManagement {

class TM_IngameMenu;

/// The genre's screens, its pictures of the hidden animal, and the points that rise over whoever pays.
class TM_UIManager : public Mechanics::BaseUIManager<TM_IngameMenu> {
    DESCRIBED(TM_UIManager, Mechanics::BaseUIManager<TM_IngameMenu>)
public:
    Template<Root::ROOT_NewItemText> newItemPopupPrefab;

    TM_UIManager();
    ~TM_UIManager() override;

    /// As found at this difficulty, for the HUD or for popups; none for a difficulty that isn't one.
    virtual Sprite* GetDifficultyCritterSprite(Root::Difficulty difficulty, bool isHUD) const;
    /// Nothing for somebody who can't speak.
    void ShowScoreLabel(std::uint32_t score, const Object* source, bool onBubble) const;
};

}  // namespace TimeManagement
