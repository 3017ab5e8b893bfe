#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace Root {

enum class Difficulty;

/// A level in the list of all levels: its stars, and a button for each of its parts. Each button opens the
/// briefing, which then plays from there on. Genres derive theirs.
class ROOT_LevelRow : public Component {
    DESCRIBED(ROOT_LevelRow, Component)
public:
    Ref<engine::Button> introButton;
    Ref<engine::Button> playButton;
    Ref<engine::Button> outroButton;
    Ref<engine::Text> levelLabel;
    Ref<engine::Text> debugLevelLabel;  ///< its id, for developers
    Ref<Object> buttonsParent;
    std::vector<Ref<engine::Image>> starsImages;

    void Started() override;
    virtual void Init(const std::string& levelId, const std::string& label);

    void PlayIntro() { Play(false, false); }
    void PlayGameplay() { Play(true, false); }
    void PlayGameplay(Difficulty difficulty) { Play(difficulty, true, false); }
    void PlayOutro() { Play(true, true); }

protected:
    std::string _levelName;

private:
    void Play(bool skipIntro, bool skipGameplay);
    void Play(Difficulty difficulty, bool skipIntro, bool skipGameplay);
};

}  // namespace Root
