#pragma once

#include "game/meta/players/ROOT_ChangeProfilePopup.h"

namespace RPG {

/// The players, each with the character that they have chosen to be.
class RPG_ChangeProfilePopup : public Root::ROOT_ChangeProfilePopup {
    DESCRIBED(RPG_ChangeProfilePopup, Root::ROOT_ChangeProfilePopup)
protected:
    void DisplayProfile(const Object& row, const std::string& name) const override;
};

}  // namespace RPG
