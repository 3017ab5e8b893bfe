#pragma once

#include "game/meta/inventory/ROOT_PlayerInventoryPopup.h"

namespace RPG {

/// The bag of a character: first what it can use, then what it can't, and at last what is still to be won. Of two
/// players each sees only what suits them.
class RPG_PlayerInventoryPopup : public Root::ROOT_PlayerInventoryPopup {
    DESCRIBED(RPG_PlayerInventoryPopup, Root::ROOT_PlayerInventoryPopup)
protected:
    void SetTabButtons() override;
    void InitCategory(const std::string& itemType) override;
    void InitMultiplayerCategory(const std::string& itemType) override;
    void SetFirstSelectableObject() override;
};

}  // namespace RPG
