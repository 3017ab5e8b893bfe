#pragma once

#include "engine/data/Event.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Text;
}
namespace Root {
class Button;
}

namespace Match3 {

/// Brings new pieces for all that can move, so many times in a level.
class ResetBoardButton : public Component {
    DESCRIBED(ResetBoardButton, Component)
public:
    Ref<Root::Button> button;
    Ref<engine::Text> counter;
    engine::Event<> onReset;
    engine::Event<> onLastResetUsed;

    void Created() override;
    void Started() override { OnGameplayStarted(); }
    void AddUse() { ChangeCount(useCount + 1); }

    void SetCount(int count);

protected:
    virtual int InitialCount() const = 0;
    virtual void OnCountSet(int) {}

private:
    void OnGameplayStarted() { SetCount(InitialCount()); }
    void OnButtonClicked();
    void ChangeCount(int count);

    int useCount = 0;
};

/// As often as the settings say.
class M3_ResetBoardButton : public ResetBoardButton {
    DESCRIBED(M3_ResetBoardButton, ResetBoardButton)
protected:
    int InitialCount() const override;
};

}  // namespace Match3
