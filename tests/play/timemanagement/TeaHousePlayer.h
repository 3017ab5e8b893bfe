/*
 * Plays the floor by deciding, on the game's own judgement, what to tap, and letting the hand of
 * the game's autoplay do it. The taps run as a routine over several frames, while each call of Act
 * passes at least one. That hand belongs to the autoplay and not to the player, so its unheard
 * taps are forgotten whenever a new player is made.
 */
#pragma once

#include "engine/scene/Search.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/timemanagement/autoplay/FloorJudgement.h"
#include "game/timemanagement/autoplay/TM_Autoplay.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "tests/Hand.h"

namespace TimeManagement {

/// Somebody who plays by eye, well or less well, for as long as a test lets them act.
class TeaHousePlayer {
public:
    using Kind = FloorJudgement::Kind;
    static constexpr const auto& kinds = FloorJudgement::kinds;
    static constexpr const Kind& good = FloorJudgement::good;

    TeaHousePlayer(engine::World& world, const Kind& kind, std::uint64_t seed)
        : time(world), judgement(kind, seed), player(TM_Managers::Autoplay()) {
        player->Hand.ForgetUnheardTaps();
    }

    void Act() {
        // Decides anew only when the last taps are done.
        if (!tapping.IsRunning())
            if (FloorJudgement::Things things = judgement.Decide(); !things.empty())
                player->Start(Tap(player, std::move(things)), tapping);
        time.Wait(1);
        const auto* const popup = engine::Find<Root::ROOT_MinigamePopup>();
        Root::ROOT_Minigame* const game = popup ? popup->CurrentMinigame() : nullptr;
        if (!game || !game->IsInPicture()) return;
        game->OnMinigameFinish(false);  // won: how, is tried elsewhere
        time.Wait(40);                  // until the popup no longer covers the floor
    }
    void Rest() { time.Wait(1); }
    const std::vector<std::string>& UnheardTaps() const { return player->Hand.UnheardTaps(); }

private:
    // Takes both by value: the routine outlives the call that starts it, and references could
    // dangle.
    static Routine Tap(Ref<TM_Autoplay> player, FloorJudgement::Things things) {
        for (const Ref<Object>& thing : things) co_await player->Hand.Tap(thing);
    }

    engine::Hand time;
    FloorJudgement judgement;
    Ref<TM_Autoplay> player;
    Running tapping;
};

}  // namespace TimeManagement
