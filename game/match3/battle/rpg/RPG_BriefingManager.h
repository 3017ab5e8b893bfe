#pragma once

#include "game/level/briefing/ROOT_BriefingManager.h"

namespace Root {
class ROOT_SlotsPanel;
}

namespace RPG {

/// Before a fight: who waits where, what can be won, the best score so far, and places for what the character takes
/// along. Of two players each packs for themselves.
class RPG_BriefingManager : public Root::ROOT_BriefingManager {
    DESCRIBED(RPG_BriefingManager, Root::ROOT_BriefingManager)
public:
    Template<Root::ROOT_SlotsPanel> slotsPanelTemplate;

    /// In place of one that is open already.
    void OpenBriefingForLevel(const std::string& levelId, Root::Difficulty difficulty, const Action& onPlay,
                              const Action& onBack = {}) override;

protected:
    void PrepareExternalPanel(const Root::ROOT_LevelData& data, const std::string& levelId) override;

private:
    Object* LevelDescriptionParent() const;
    void PrepareOpponentsInfo(const std::string& levelId) const;
    void PrepareEnvironmentInfo(const std::string& levelId) const;
    void PrepareExpectedLootInfo(const std::string& levelId);
    void PrepareNewItemText(const std::string& levelId) const;
    void PrepareExpPanel(const Root::ROOT_LevelData& data);
    void PrepareCharacterSlots();
    Root::ROOT_SlotsPanel* CreateSlotsPanel();
    void PreparePlayersSlots(int player);
    Routine GiveToItsPlayer(Ref<Root::ROOT_SlotsPanel> panel) const;
};

}  // namespace RPG
