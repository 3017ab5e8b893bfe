#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Merge {

/// Watches for a board on which nothing can be done any more, and asks the player how to go on.
class MRG_SoftFailManager : public Component {
    DESCRIBED(MRG_SoftFailManager, Component)
public:
    /// For a new level.
    void Init();
    void UnsubscribeFromEvents();

    /// Nothing left to merge or tap, and nothing on its way.
    static bool CheckSoftFail();
    static bool IsAnythingInShop();
    virtual void ShowMergeItemsShop();

protected:
    virtual void ShowHardFailConfirmationPopup();
    virtual void ShowSoftFailConfirmationPopup();

private:
    void OnItemAction();
    Routine CheckSoftFailOnItemAction();
    static void SayWhy();

    Running check;
    bool isAsking = false;  ///< the player was told: once a level is enough
};

}  // namespace Merge
