#pragma once

#include "engine/scene/Search.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/timemanagement/autoplay/TM_Autoplay.h"
#include "tests/Hand.h"

namespace TimeManagement {

/// The game's own player in the tea house, for as long as a test lets it act.
class TeaHousePlayer {
public:
    using Kind = FloorJudgement::Kind;
    static constexpr const auto& kinds = FloorJudgement::kinds;
    static constexpr const Kind& good = FloorJudgement::good;

    TeaHousePlayer(engine::World& world, const Kind& kind, std::uint64_t seed)
        : hand(world), player(engine::Find<TM_Autoplay>()) {
        player->PlayAs(kind, seed);
    }

    void Act() {
        player->OnUpdate();
        hand.Wait(1);
        const auto* const popup = engine::Find<Root::ROOT_MinigamePopup>();
        Root::ROOT_Minigame* const game = popup ? popup->CurrentMinigame() : nullptr;
        if (!game || !game->IsInPicture()) return;
        game->OnMinigameFinish(false);  // won: how, is tried elsewhere
        hand.Wait(40);                  // until the popup no longer covers the floor
    }
    void Rest() { hand.Wait(1); }
    const std::vector<std::string>& UnheardTaps() const { return player->UnheardTaps(); }

private:
    engine::Hand hand;
    Ref<TM_Autoplay> player;
};

}  // namespace TimeManagement
