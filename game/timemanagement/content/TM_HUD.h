#pragma once

#include "game/level/ROOT_ScoreBased_HUD.h"

namespace TimeManagement {

/// What stands around a level in which guests are served: points with their stars, the tray with what the worker
/// carries, and the hidden animal once it was found.
class TM_HUD : public Root::ROOT_ScoreBased_HUD {
    DESCRIBED(TM_HUD, Root::ROOT_ScoreBased_HUD)
public:
    Ref<engine::Image> critterRawImage;

    void Init() override;
    void Clear() override;

private:
    void OnCritterFound(const std::string& levelId);
    void ToggleCritter(bool show) const;
};

}  // namespace TimeManagement
