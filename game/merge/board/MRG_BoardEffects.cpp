/*
 * Ties three board events to their effects on start, so that each event plays its effect where its
 * item lies.
 */
#include "game/merge/board/MRG_BoardEffects.h"

#include "engine/data/Describe.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_Managers.h"

namespace Merge {

DESCRIBE(MRG_BoardEffects) {
    FIELDS(UnlockPiece, DestroyRock, OpenCrate);
}

void MRG_BoardEffects::Started() {
    const auto play = [this](Signal<MRG_NodeData*>& event, const Template<Object>& effect) {
        // The effect is copied into the listener, so a template changed after Started isn't picked
        // up. The item is used unchecked and must not be null.
        event.Connect(this, [effect](const MRG_NodeData* item) {
            constexpr float depth = -MRG_CONSTANTS::SORTING_ORDER_ON_TOP;
            MRG_Managers::BoardManager()->PlayEffect(effect, item->AnchoredPosition(), depth);
        });
    };
    MRG_EventManager& events = *MRG_Managers::EventManager();
    play(events.UnlockPiece, UnlockPiece);
    play(events.DestroyRock, DestroyRock);
    play(events.OpenCrate, OpenCrate);
}

}  // namespace Merge
