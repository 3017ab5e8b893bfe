#pragma once

#include "game/ui/Menu.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace Root {

/// The title: play, choose a player, open the settings. A new player is asked for a name first.
class ROOT_MainMenu : public Menu {
    DESCRIBED(ROOT_MainMenu, Menu)
public:
    engine::Ref<engine::Text> welcomeText;
    engine::Ref<engine::Text> playerName;
    engine::Ref<engine::Object> logo;
    engine::Ref<engine::Button> changeProfileButton;
    engine::Ref<engine::Button> playButton;
    engine::Ref<engine::Button> settingsButton;
    engine::Ref<engine::Button> languageButton;
    engine::Ref<engine::Button> publisherServicesButton;
    engine::Ref<engine::Button> otherGamesButton;
    engine::Ref<engine::Button> cloudSaveButton;  ///< not offered yet
    // A title with this icon has no game for two
    engine::Ref<engine::Object> plusMinusSwitchIcon;
    engine::Ref<engine::Button> multiplayerButton;

    void Started() override;
    void Init() override;
    void Enable() override;

    /// Shows who plays.
    void UpdateProfile();
    /// What may be seen before and after the privacy policy is accepted.
    void RefreshUI();
    /// The same behind a short curtain.
    void RefreshWithFade() { Start(Refresh()); }
    void HandleProfilePopup();
    void OpenProfileCreationPopup(bool firstProfile);
    void OnClickOpenProfile();
    void OnClickOpenSettings();
    // For controls that the screen's file binds
    void OnClickNewProfile();
    /// To the map, after the scenery's farewell if it has one.
    void OnClickPlay() { Start(LeaveForMap()); }
    void OnClickMultiplayer();

private:
    engine::Routine Refresh();
    engine::Routine LeaveForMap();
    void Play();
};

}  // namespace Root
