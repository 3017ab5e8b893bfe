#pragma once

#include "game/mechanics/BaseIngameMenu.h"
#include "game/timemanagement/content/TM_HUD.h"

namespace TimeManagement {

/// The menu in a level in which guests are served.
class TM_IngameMenu : public Mechanics::BaseIngameMenu<TM_HUD> {
    DESCRIBED(TM_IngameMenu, Mechanics::BaseIngameMenu<TM_HUD>)
};

}  // namespace TimeManagement
