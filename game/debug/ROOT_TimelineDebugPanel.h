#pragma once

#include "game/debug/ROOT_DebugPanel.h"
#include "game/debug/TimelineTools.h"

namespace Root {

/// The tools for a scene that plays. They lie on the level's own.
class ROOT_TimelineDebugPanel : public ROOT_DebugPanel, public TimelineTools {
    DESCRIBED(ROOT_TimelineDebugPanel, ROOT_DebugPanel)
public:
    void Update() override { SetButtonsState(ShowRow()); }

    // All of them act on the present script, and do nothing without one.
    static void UndoToBegin();
    static void UndoLine() { Rewind(1); }
    static void UndoThreeLines() { Rewind(3); }
    static void ReloadMinusThree();
    static void SkipLine() { Skip(1); }
    static void SkipThreeLines() { Skip(3); }
    static void SkipToEnd();

protected:
    void OnShow() override { ShowKind(""); }
    void InitButtons() override;

private:
    static void Rewind(int blocks);
    static void Skip(int blocks);
};

}  // namespace Root
