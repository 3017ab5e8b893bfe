#pragma once

#include "engine/base/Random.h"
#include "engine/scene/Time.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "tests/game/LevelGame.h"

namespace TimeManagement {

/// The game itself in the levels of the tea house, one after another.
class TeaHouseGame : public Root::LevelGame {
protected:
    struct Result {
        int stars = 0;
        std::uint32_t score = 0;
        float seconds = 0;
    };

    static TM_LevelManager& Level() { return *TM_Managers::LevelManager(); }

    /// The same seed and the same taps make the same level.
    void Begin(const std::string& id, std::uint64_t seed, Root::Difficulty difficulty = Root::Difficulty::Medium) {
        engine::Random::Shared().Seed(seed);
        PlayLevel(id, difficulty);
    }
    /// Lets somebody act until the level is over.
    template <class Player>
    Result PlayToTheEnd(Player& player) {
        constexpr double longest = 900;
        const double start = engine::Time::Now();
        while (Level().IsDuringGameplay()) {
            player.Act();
            if (engine::Time::Now() - start > longest) {
                ADD_FAILURE() << "it never ends";
                break;
            }
        }
        const Root::ROOT_ScoreManager& score = *Root::Managers::ScoreManager();
        const auto& stars = score.StarsThresholds();
        return {static_cast<int>(std::ranges::count_if(
                    stars, [&](int star) { return std::cmp_greater_equal(score.Score(), star); })),
                score.Score(), static_cast<float>(engine::Time::Now() - start)};
    }
    /// Past what is told after the level, and over the summary or the question whether to try again.
    void GoOn() {
        Root::ROOT_SummaryPopup* summary = nullptr;
        Root::ROOT_ConfirmationPopup* question = nullptr;
        Root::Managers::UIManager()->TryGetUIElement(summary);
        Root::Managers::UIManager()->TryGetUIElement(question);
        Await([&] {
            Root::ROOT_LevelLauncher& launcher = *Root::Managers::LevelLauncher();
            if (launcher.IsPlayingOutro() && launcher.CurrentTimeline()) launcher.SkipCurrentTimeline(true, true);
            return summary->IsOpen || question->IsOpen;
        });
        Step(60);
        (summary->IsOpen ? summary->buttonSuccContinue : question->declineButton)->Click();
        ReachMap();
    }
};

}  // namespace TimeManagement
