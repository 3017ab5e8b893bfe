#pragma once

#include <string>
#include <string_view>

#include "engine/base/Color.h"
#include "game/debug/ROOT_DebugPanel.h"

namespace engine {
class Text;
class TextField;
}  // namespace engine

namespace Root {

class ROOT_TimelineDebugPanel;

/// The tools for the level or scene that is played: to its parts, to its end, and to other levels. Beside its own
/// buttons lie those of the present scene, or of the genre whose level is played.
class ROOT_LevelDebugPanel : public ROOT_DebugPanel {
    DESCRIBED(ROOT_LevelDebugPanel, ROOT_DebugPanel)
public:
    /// Those that lie on it, whichever level it is.
    void HideAllPanels(std::string_view levelId);
    void Update() override;

protected:
    void InitPanels() override;
    void InitButtons() override;

private:
    using Button = Ref<engine::Button>;

    void ShowGameplayDebugPanel();
    void ShowCutsceneDebugPanel();
    void AdjustSpacingAndScale(float height, float spacing) const;
    void ShowWhetherItPlays() const;
    static void PlayOrPause();
    static void SkipToNextLevel();

    float mobileBuildPanelHeight = 200;
    float mobileBuildSpacing = 20;
    Ref<engine::Text> contentID;
    Ref<Object> buttonsPanel;
    Button startIntroButton, startGameplayButton, startOutroButton;
    Button completeLevelButton, failLevelButton, finishLevelWithCurrentStateButton;
    Button restartLevelButton, skipToNextLevelButton, targetLevelButton;
    Ref<engine::TextField> targetLevelText;
    Button toggleAnimationViewerButton, toggleFrameButton, toggleAspectCommonFrameButton, gridButton;
    Button playPauseButton;
    Ref<engine::Text> playPauseText;
    std::string playText;  ///< while the scene stands still
    Color playColor;
    std::string pauseText;
    Color pauseColor;
    Ref<ROOT_TimelineDebugPanel> timelineControl;
};

}  // namespace Root
