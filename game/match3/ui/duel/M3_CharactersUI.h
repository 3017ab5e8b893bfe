#pragma once

#include "game/match3/ui/duel/M3_CharacterStatsUI.h"
#include "game/ui/level/ROOT_HUDComponent.h"

namespace Match3 {

/// The HUD's two panels in a duel.
class M3_CharactersUI : public Root::ROOT_HUDComponent {
    DESCRIBED(M3_CharactersUI, Root::ROOT_HUDComponent)
public:
    Ref<M3_CharacterStatsUI> characterStats;  ///< of player one, on the left
    Ref<M3_CharacterStatsUI> opponentStats;
};

}  // namespace Match3
