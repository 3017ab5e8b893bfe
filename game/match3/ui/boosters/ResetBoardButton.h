#pragma once

#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/ui/level/ROOT_HUDComponent.h"

namespace engine {
class Text;
}
namespace Root {
class Button;
}

namespace Match3 {

/// Brings new pieces for all that can move, so many times in a level.
class ResetBoardButton : public Root::ROOT_HUDComponent {
    DESCRIBED(ResetBoardButton, Root::ROOT_HUDComponent)
public:
    Ref<Root::Button> button;
    Ref<engine::Text> counter;
    engine::Event<> onReset;
    engine::Event<> onLastResetUsed;

    void Created() override;
    void Started() override { Show(); }
    void Show() override { SetCount(UsesNow()); }
    void AddUse() { ChangeCount(useCount + 1); }

    void SetCount(int count);

protected:
    /// That the player has.
    virtual int UsesNow() const = 0;
    virtual void OnCountSet(int) {}

private:
    void OnButtonClicked();
    void ChangeCount(int count);

    int useCount = 0;
};

/// As often as the settings say.
class M3_ResetBoardButton : public ResetBoardButton {
    DESCRIBED(M3_ResetBoardButton, ResetBoardButton)
protected:
    int UsesNow() const override;
    void OnCountSet(int count) override;
};

}  // namespace Match3
