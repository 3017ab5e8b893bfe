#pragma once

#include "engine/services/Service.h"

namespace engine {

/// How the device reaches the internet, if it does.
class Network : public Service<Network> {
public:
    enum class Way { None, Mobile, Local };

    /// Cheap enough to be asked in every frame.
    virtual Way WayOut() const;
};

}  // namespace engine
