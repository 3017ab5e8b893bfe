#pragma once

#include "game/tutorial/packages/TutorialActionSO.h"
#include "game/tutorial/packages/TutorialPhaseTypeSO.h"
#include "game/tutorial/packages/TutorialTriggerEventSO.h"

namespace Match3 {

class PieceConfigBase;

/// What packages can wait for and light up at the fish market. First: nothing on the board can be swapped any more.
class M3_NoPossibleMovesSO : public TutorialSystemPrototype::TutorialTriggerEventSO {
    DESCRIBED(M3_NoPossibleMovesSO, TutorialSystemPrototype::TutorialTriggerEventSO)
public:
    void Listen(engine::Referable& listener, const std::function<void()>& call) override;
};

/// A piece of one of these kinds appears.
class M3_PieceSpawnedTriggerSO : public TutorialSystemPrototype::TutorialTriggerEventSO {
    DESCRIBED(M3_PieceSpawnedTriggerSO, TutorialSystemPrototype::TutorialTriggerEventSO)
public:
    Ref<PieceConfigBase> piecesConfigs;
    void Listen(engine::Referable& listener, const std::function<void()>& call) override;

private:
    void OnSpawned() { spawned.Raise(); }

    Signal<> spawned;
    bool isListening = false;
};

/// Two taps on any piece of these kinds.
class M3_DoubleClickPieceToContinueSO : public TutorialSystemPrototype::DoubleClickObjectOnBoardToContinueSO {
    DESCRIBED(M3_DoubleClickPieceToContinueSO, TutorialSystemPrototype::DoubleClickObjectOnBoardToContinueSO)
public:
    Ref<PieceConfigBase> piecesConfigs;
    bool MayBegin() const override { return !Targets().empty(); }

protected:
    std::vector<Object*> Targets() const override;
};

/// Lights up all pieces of these kinds.
class M3_ShowSpotlightOnPiecesSO : public TutorialSystemPrototype::BaseShowSpotlightSO {
    DESCRIBED(M3_ShowSpotlightOnPiecesSO, TutorialSystemPrototype::BaseShowSpotlightSO)
public:
    Ref<PieceConfigBase> piecesConfigs;
    float size = 300;

protected:
    void Invoke() const override;
};

}  // namespace Match3
