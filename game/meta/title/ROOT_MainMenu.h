#pragma once

#include "game/Forward.h"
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
    Ref<engine::Text> welcomeText;
    Ref<engine::Text> playerName;
    Ref<Object> logo;
    Ref<engine::Button> changeProfileButton;
    Ref<engine::Button> playButton;
    Ref<engine::Button> settingsButton;
    Ref<engine::Button> languageButton;
    Ref<engine::Button> publisherServicesButton;
    Ref<engine::Button> otherGamesButton;
    Ref<engine::Button> cloudSaveButton;  ///< not offered yet
    // A title with this icon has no game for two
    Ref<Object> plusMinusSwitchIcon;
    Ref<engine::Button> multiplayerButton;

    void Started() override;
    void Init() override;
    void Enable() override;

    /// Shows who plays.
    void UpdateProfile();
    /// What may be seen before and after the privacy policy is accepted.
    void RefreshUI();
    /// The same behind a short curtain.
    void RefreshWithFade();
    void HandleProfilePopup();
    void OpenProfileCreationPopup(bool firstProfile);
    void OnClickOpenProfile();
    void OnClickOpenSettings();
    // For controls that the screen's file binds
    void OnClickNewProfile();
    /// To the map, after the scenery's farewell if it has one.
    void OnClickPlay() { Start(LeaveForMap()); }
    void OnClickMultiplayer();
    /// Two players choose who they are.
    void OnTrueAction();
    /// Whoever has come further than the first level gets no more lessons.
    void TryToForceLaunchEpisodeZero();

private:
    Routine Refresh();
    Routine AskForName();
    /// Some games want no name: then whoever is there can play.
    void BeginWithoutAsking();
    Routine LeaveForMap();
    void Play();
};

}  // namespace Root
