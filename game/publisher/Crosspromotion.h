#pragma once

#include <string>
#include <vector>

#include "engine/data/Described.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

class SkinableButton;
class VelmoraPublishingManager;

enum class CrosspromotionGameName { NONE, GAME1, GAME2, GAME3, GAME4, GAME5, GAME6, GAME7, GAME8, GAME9, GAME10 };
enum class ButtonShowCondition { GameNotInstalled };

/// Another game of the publisher's, as the map offers it.
struct CrosspromotionData {
    RECORD(CrosspromotionData)
    Root::CrosspromotionGameName CrosspromotionGameName = CrosspromotionGameName::NONE;
    std::vector<ButtonShowCondition> ButtonShowConditions;  ///< of a game that is out; all must hold
    Ref<Sprite> CrosspromotionButtonIcon;
    int CrosspromotionLevelTriggerpoint = 0;  ///< names its page
    bool GameReleased = false;
    std::string PackageName;
    std::string OpenURL;
};

/// The map's buttons for other games of the publisher's. Each opens the page of its game; a game that the player
/// has already isn't offered.
class Crosspromotion : public engine::Referable {
public:
    void Subscribe(VelmoraPublishingManager& publisher);

private:
    void OnMapLoaded();
    void CreateCrosspromotionButtons();
    void CheckCrosspromotionButtonsConditions() const;
    static bool Holds(ButtonShowCondition condition, const CrosspromotionData& game);
    static bool IsCrosspromotedGameInstalled(const std::string& package);
    SkinableButton* GetCrosspromotionButton(CrosspromotionGameName game) const;
    void OnCrosspromotionClicked(const CrosspromotionData& game) const;

    Ref<VelmoraPublishingManager> publisher;
    std::vector<Ref<SkinableButton>> _crosspromotionButtons;  ///< made once, in the order of the games
};

}  // namespace Root
