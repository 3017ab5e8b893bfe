#pragma once

#include <string>

#include "engine/data/Event.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace Root {

enum class TimelineType;

/// A step of the story in the journal: the scene before a level, and the one after it. An eye marks what was seen
/// to its end, and a lock what the player hasn't come to yet.
class ROOT_StoryJournalRow : public Component {
    DESCRIBED(ROOT_StoryJournalRow, Component)
public:
    Ref<engine::Button> introButton;
    Ref<engine::Button> outroButton;
    Ref<engine::Image> introEyeIcon;
    Ref<engine::Image> outroEyeIcon;
    Ref<Object> introLockedIcon;
    Ref<Object> outroLockedIcon;
    Ref<Object> introButtonText;
    Ref<Object> outroButtonText;
    Ref<engine::Text> levelNumberText;
    Ref<Object> buttonsParent;
    engine::Event<> played;  ///< one of its scenes begins

    /// Once. The game's own scenes have no level.
    void Init(int number, const std::string& level = "");
    Object* ButtonsParent() const { return buttonsParent; }
    const std::string& LevelNumber() const { return _levelNumber; }
    const std::string& LevelName() const { return _levelName; }

protected:
    virtual void InitIntroButton();
    virtual void InitOutroButton();
    virtual void PlayTimeline();
    virtual void Refresh();
    virtual bool WasIntroSeen() const;
    virtual bool WasOutroSeen() const;

    /// What was seen can be seen again; anything else says that it is too early.
    void PlayOnClick(engine::Button& button, TimelineType scene, bool wasSeen);
    void ShowIntro(bool wasSeen, bool toItsEnd) const;
    void ShowOutro(bool wasSeen, bool toItsEnd) const;

private:
    void HandleClick();
    static void OnClickNotAvailable();

    std::string _levelNumber;
    std::string _levelName;
};

}  // namespace Root
