#pragma once

#include <span>
#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/ui/level/ExternalPanel.h"

namespace Root {

class ROOT_SlotsObject;
enum class SlotVisibilityType;

/// In the briefing: the places for what a character takes into the level, each for a kind of items. It is made anew
/// for each briefing and filled with what was chosen last.
class ROOT_SlotsPanel : public ExternalPanel {
    DESCRIBED(ROOT_SlotsPanel, ExternalPanel)
public:
    Ref<engine::Text> _headerText;  ///< whose they are, when two play
    std::vector<Ref<ROOT_SlotsObject>> slotButtons;
    int MultiplayerPlayerIndex = 0;

    /// With the kind of items for each place; the other places are hidden.
    void Init(std::span<const std::string> slotData, MechanicsEnum mechanicsKey);
    void Init(std::span<const std::string> slotData, MechanicsEnum mechanicsKey, int multiplayerPlayerIndex);

    // The first one in each case; none if there is none
    ROOT_SlotsObject* GetSlotByItemName(const std::string& itemName) const;
    ROOT_SlotsObject* GetFirstSlotByType(const std::string& itemType) const;
    ROOT_SlotsObject* GetFirstEmptySlotByType(const std::string& itemType) const;
    ROOT_SlotsObject* GetSlotForSecondHand(SlotVisibilityType visibilityType) const;

private:
    template <class Test>
    ROOT_SlotsObject* FindSlot(const Test& test) const;
    void PrepareSlots(std::span<const std::string> slotData, MechanicsEnum mechanicsKey);

    std::vector<ROOT_SlotsObject*> UsedSlots() const;
};

}  // namespace Root
