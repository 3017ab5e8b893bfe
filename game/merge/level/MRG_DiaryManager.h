#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/merge/level/MRG_DiaryData.h"

namespace Merge {

/// Knows which things the player has met, over all levels: the collection shows them. Something new carries a badge
/// until it was looked at. The selected player's slot keeps it among what was seen.
class MRG_DiaryManager : public Component {
    DESCRIBED(MRG_DiaryManager, Component)
public:
    OrderedMap<std::string, MRG_DiaryData> DiaryItems;  ///< by id, in the order of their table

    /// Builds the collection as soon as there is a popup to show it.
    void Init();
    /// It lies on a board. Only the first time matters.
    void UnlockDiaryItem(const std::string& id);
    void SetDiaryItem(const std::string& id, MRG_DiaryItemState state);

private:
    /// The badges of the HUD and of the tabs, by what is still new.
    void SetNotifications();
    Routine BuildDiary();
    void CreateAllDiaryItemsData();
    void GetDiaryItemsDataFromSave();
    void OnProfileSelected();
};

}  // namespace Merge
