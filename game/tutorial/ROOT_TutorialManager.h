#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace engine {
class Button;
}  // namespace engine

namespace Mechanics {
class ITutorialManager;
}  // namespace Mechanics

namespace Root {

class ROOT_Spotlight;
class ROOT_Tutorial;
class TutorialsSheet;

/// Teaches new players by the lessons that stand in tables: one for the whole game, and one for each genre. A
/// lesson waits for its moment; then input is blocked, and after its delay it begins. Only one runs at a time:
/// another whose moment comes meanwhile waits for the next such moment. One that comes much later than its moment
/// holds nobody up until then.
///
/// Whoever has done a lesson doesn't see it again, and nobody sees any without wanting to: the settings ask.
class ROOT_TutorialManager : public Component {
    DESCRIBED(ROOT_TutorialManager, Component)
public:
    /// Scripts say so behind the level that they begin with: "1_4:known".
    static constexpr std::string_view KnownToPlayer = "known";

    Template<engine::Button> declinePrefab;  ///< for players who know what a lesson teaches
    Ref<ROOT_Spotlight> SpotlightObject;     ///< shared by all lessons, also those of packages
    Ref<ROOT_Tutorial> CurrentTutorial;
    bool AllowTutorials = true;
    /// From one lesson to another that ends it, the player can only follow.
    bool TutorialChainActive = false;
    /// The player knows what is taught, for those who teach by other means.
    Signal<> Declined;

    void Init();
    /// Makes all lessons anew, for the present player and language.
    void ResetTutorials();
    /// A level starts over, and with it all lessons that weren't done.
    void Refresh();
    /// The one that runs goes, and comes back at its next moment.
    void ForceFinishCurrentTutorial() { Refresh(); }
    /// The player knows all that is taught here: none of it comes again.
    void Decline();
    void ToggleTutorials(bool on) { AllowTutorials = on; }

    /// The player wants lessons, and isn't busy with one, be it from a table or a package.
    bool MayTeach() const;
    /// One is shown, or about to be.
    bool TutorialActive() const { return CurrentTutorial || activation.IsRunning(); }
    bool DuringTutorial() const { return TutorialActive() || TutorialChainActive; }

    // For lessons
    void OnActivateTutorialEvent(ROOT_Tutorial& tutorial);
    void TutorialClosed(const ROOT_Tutorial& tutorial);
    /// The player can only follow. When nothing comes, that ends after a while.
    void HoldUntilNext();
    static bool IsSeen(const ROOT_Tutorial& tutorial);
    static void AllowOnlySettings();

    void Update() override;

private:
    void InitTutorials(const TutorialsSheet& sheet, Mechanics::ITutorialManager* genre);
    static std::shared_ptr<ROOT_Tutorial> GetTutorialInstanceByID(std::string_view kind);
    Routine ActivateLater(Ref<ROOT_Tutorial> tutorial, float delay);
    void HoldInputAndActivate(ROOT_Tutorial& tutorial, float delay);
    Routine WaitAndActivate(Ref<ROOT_Tutorial> tutorial, float delay);
    /// The present one waits for its next moment.
    void BreakOff();
    /// It begins anew when what has opened over it is gone.
    void StepAside();
    Routine FreeWithoutNext();
    /// The player no longer has to follow.
    void LetGo();
    void OnTutorialEventFinished(const ROOT_Tutorial* tutorial);
    void CreateTutorialSpotlight();
    bool IsUseAwaited() const;

    std::vector<std::shared_ptr<ROOT_Tutorial>> tutorials;
    Ref<engine::Button> declineButton;
    Running activation;
    Running hold;  ///< of who waits for the next one
};

}  // namespace Root
