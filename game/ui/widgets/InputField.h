#pragma once

#include "engine/ui/TextField.h"

namespace Root {

/// The game's line to write in. While one is written in, the developers' keys stay quiet.
class InputField : public engine::TextField {
    DESCRIBED(InputField, engine::TextField)
public:
    void Created() override;
    void Selected() override;
};

}  // namespace Root
