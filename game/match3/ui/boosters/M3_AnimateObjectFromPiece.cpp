/*
 * Sends an item from a piece on the board to this component's object over the shared flying
 * canvas, and hands the caller's callback along with it.
 */
#include "game/match3/ui/boosters/M3_AnimateObjectFromPiece.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"

namespace Match3 {

DESCRIBE(M3_AnimateObjectFromPiece) {
    FIELDS(useCustomTemplate, customTemplate, animationSprites, objectType);
}

void M3_AnimateObjectFromPiece::AnimateFrom(const Piece& piece, std::function<void()> callback) const {
    // Own sprites need both the flag and a filled list. With the flag on and no sprites, the
    // custom template flies with the skin's payout sprites; with it off, both custom fields are
    // ignored.
    const bool hasOwnLooks = useCustomTemplate && !animationSprites.empty();
    const Vector3 from = piece.object->transform.WorldPosition();
    Root::Managers::UIManager()->FlyingCanvas()->FlyItem(
        {.prefab = useCustomTemplate ? customTemplate : Template<Object>(),
         .from = {from.x, from.y, 0},
         .to = object->transform.WorldPosition(),
         .sprites = hasOwnLooks ? animationSprites : Root::Managers::UIManager()->GameSkin()->payoutSpritesFlying,
         .callback = std::move(callback),
         .type = objectType,
         .scale = true});
}

}  // namespace Match3
