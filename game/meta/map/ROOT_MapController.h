#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "game/Forward.h"

namespace Root {

enum class Difficulty;
struct MapPageData;

/// Stands behind each map: it shows what the level that was played last has given, and starts the next one. Kinds
/// of maps derive from it. The models of the looks that only maps need stand below it.
class ROOT_MapController : public Component {
    DESCRIBED(ROOT_MapController, Component)
public:
    std::string RequiredLevelToUnlockBy;  ///< the numbers of the levels that open the one last tried

    void Created() override;
    void Enabled() override;
    virtual void Init() {}
    /// Whenever it comes into sight.
    virtual void RefreshMap() {}
    virtual void ResetMap() {}
    virtual void ShowPopups() {}   ///< those that open with the map
    virtual void ClosePopups() {}  ///< when another screen takes its place
    /// For players without a pointer, who go on there. Maps without pages stay as they are.
    virtual void TurnPages(int by) { (void)by; }
    /// Behind each briefing that was opened from the map.
    virtual void OnPlayClick(const std::string& levelID, Difficulty difficulty, bool onSkipIntro,
                             bool onSkipGameplay);
    /// The player has read that a place is still locked.
    virtual void OnConfirmationInfoDelivered() {}
    /// Of the page that is seen; none for maps without pages.
    virtual const MapPageData* GetCurrentMapPageData() const { return nullptr; }

protected:
    /// The new stars of a level that was won light up, and then the next one opens. For kinds with levels, once
    /// their buttons show how it was before. Whoever leaves meanwhile finds everything as it is then.
    void ShowNews();
    /// Its stars have been seen, and the next level waits for this.
    virtual Routine Celebrate(std::string level, bool isPageDone) {
        (void)level, (void)isPageDone;
        co_return;
    }
    virtual void OnNextLevelOpened(const std::string& won, const std::string& next) { (void)won, (void)next; }

private:
    Routine ShowWonLevel(std::string won, std::string next);
};

}  // namespace Root
