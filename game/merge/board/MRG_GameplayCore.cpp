/*
 * Turns score on the board into a flight of the source's picture to the coin counter, which is
 * refreshed by the flight's callback and not at the moment the score is added. Around this it sets
 * the stars to zero at the start, hides input hints when the level is cleared, and lets a
 * debugging call finish a level's objectives with fixed stars and difficulty.
 */
#include "game/merge/board/MRG_GameplayCore.h"

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/goals/MRG_ObjectivesManager.h"
#include "game/merge/ui/MRG_CoinCounter.h"
#include "game/merge/ui/MRG_UIManager.h"
#include "game/profile/LevelData.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Merge {

using Root::Managers;

DESCRIBE(MRG_GameplayCore) {}

/// Stars come with the coins.
void MRG_GameplayCore::OnStart() {
    BaseGameplayCore::OnStart();
    starsReached = 0;
}

void MRG_GameplayCore::Clear() {
    BaseGameplayCore::Clear();
    Managers::InputManager()->HideAllHints();
}

void MRG_GameplayCore::OnScoreAdded(std::uint32_t, Object* source) {
    const MRG_HUD* const hud = MRG_Managers::UIManager()->HUD();
    if (!hud) return;
    const Ref<MRG_CoinCounter> counter = hud->CoinCounter();
    Root::FlyingItem coin;
    coin.type = Root::FlyingObjectType::Coin;
    coin.scale = true;
    coin.to = counter->CoinsCounterIcon()->object->transform.WorldPosition();
    // The counter may be gone when this is called, so the captured reference is tested again.
    coin.callback = [counter] {
        if (counter) counter->Refresh();
    };
    // Without a source the coin keeps its default start and sprites.
    if (source) coin.from = source->transform.WorldPosition();
    const MRG_ClickableNode* const visual = source ? source->Get<MRG_ClickableNode>() : nullptr;
    if (visual) coin.sprites = {visual->spriteRenderer->sprite};
    coin.size = Vector2{1, 1} * (MRG_Managers::BoardManager()->SizeOfAPiece() * 100);  // as it lay there
    Managers::UIManager()->FlyingCanvas()->FlyItem(coin);
}

void MRG_GameplayCore::DebugLevelCompletion(const std::string& levelId) {
    currentDifficulty = Root::Difficulty::Medium;
    starsReached = 3;
    MRG_Managers::ObjectivesManager()->DebugLoadAndFinishObjectives(levelId);
}

}  // namespace Merge
