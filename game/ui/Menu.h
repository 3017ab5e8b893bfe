#pragma once

#include <functional>

#include "game/Forward.h"
#include "game/ui/input/InputView.h"

namespace Root {

/// A full-screen sheet of controls: the title's, the map's, the level's. The UI manager shows one at a time.
class Menu : public InputView {
    DESCRIBED(Menu, InputView)
public:
    bool IsEnabled = false;

    void Created() override;
    void Destroyed() override;
    void Init() override;

    virtual void InitCamera();
    virtual void Enable();
    virtual void Disable(const std::function<void()>& onFinish = {});
    /// Some wait for something else before they are made ready.
    virtual bool IsReadyToInit() const { return true; }

private:
    Routine BeginView();
};

}  // namespace Root
