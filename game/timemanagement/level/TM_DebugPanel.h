#pragma once

#include <array>
#include <cstdint>
#include <optional>

#include "game/debug/BaseDebugPanel.h"
#include "game/debug/TimelineTools.h"

namespace engine {
class TextField;
class Toggle;
}  // namespace engine

namespace TimeManagement {

/// The tools for a level in which guests are served: those for its script, and how the level is to end when it is
/// finished as it stands.
class TM_DebugPanel : public Mechanics::BaseDebugPanel, public Root::TimelineTools {
    DESCRIBED(TM_DebugPanel, Mechanics::BaseDebugPanel)
public:
    void Update() override { SetButtonsState(ShowRow()); }

    bool CatchCritterCheckbox() const;
    bool PassSideObjectiveCheckbox() const;
    /// None for what is no number of points.
    std::optional<std::uint32_t> WantedScore() const;

protected:
    void OnShow() override;
    void InitButtons() override;

private:
    Ref<engine::TextField> scoreText;
    Ref<engine::Toggle> catchCritterCheckbox;
    Ref<engine::Toggle> passSideObjectiveCheckbox;
    Ref<engine::Text> star1Tresshold;
    Ref<engine::Text> star2Tresshold;
    Ref<engine::Text> star3Tresshold;
};

}  // namespace TimeManagement
