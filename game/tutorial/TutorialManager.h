#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/IManager.h"

namespace Root {
class Lesson;
}  // namespace Root

namespace TutorialSystemPrototype {

class TutorialActionSO;
class TutorialPackageSO;
class TutorialPhaseSO;

/// Teaches by the packages in content/Tutorial/Packages, one at a time, phase by phase. While one runs, players can
/// only do what it asks for. Who has a package behind them, played or declined, doesn't see it again; one that is
/// broken off with its level comes back.
class TutorialManager : public Component, public Root::IManager {
    DESCRIBED(TutorialManager, Component)
public:
    static Ref<TutorialManager> Instance();

    void Created() override { Start(QueueForInit()); }
    void Init() override;
    /// For the present player: listens for the moments of those packages that are still to come.
    void RefreshPackages();
    bool TutorialActive() const { return currentPackage; }
    /// The same for whoever may be without this manager.
    static bool IsTeaching();
    const std::vector<Ref<TutorialPackageSO>>& TutorialPackages() const { return tutorialPackages; }
    /// At once, whatever its conditions say. One that runs is over.
    void StartTutorial(TutorialPackageSO& package);
    /// The player knows it: the rest of the package doesn't come.
    void SkipAllTutorialPhases();
    void ForceFinishCurrentTutorialPackage() { SkipAllTutorialPhases(); }
    /// The level is decided, over, or was left.
    void BreakOff();

    /// Of the package that runs.
    Root::Lesson& Lesson() const { return *lesson; }

private:
    Routine QueueForInit();
    void OnTutorialPackageTriggered(const std::string& id);
    Routine StartUncovered(Ref<TutorialPackageSO> package);
    Routine Run(Ref<TutorialPackageSO> package);
    Routine Run(Ref<TutorialPhaseSO> phase);
    /// Until the players can do what it asks for.
    Routine AwaitBeginning(Ref<TutorialPhaseSO> phase);
    static Routine Run(std::vector<Ref<TutorialActionSO>> actions);
    bool IsCovered(const TutorialPhaseSO& phase) const;
    bool HoldWhoCanAct(const TutorialPhaseSO& phase) const;
    void Complete();
    void Clear();

    std::vector<Ref<TutorialPackageSO>> tutorialPackages;
    std::unique_ptr<engine::Referable> ears;  ///< for the moments of packages
    Running waiting;                          ///< for what covers the next one
    Ref<TutorialPackageSO> currentPackage;
    bool isMeantAbove = false;  ///< what was open when it was started doesn't cover it
    int starts = 0;             ///< one within the other: a package may hand over at once
    Running running;
    std::unique_ptr<Root::Lesson> lesson;
};

}  // namespace TutorialSystemPrototype
