#pragma once

#include <functional>

#include "engine/services/Service.h"

namespace engine {

/// The store's own question how the player likes the game. The store decides whether it is really shown.
class StoreReview : public Service<StoreReview> {
public:
    /// Prepares the question. The answer comes later, on the main thread: whether there is one to show.
    virtual void Request(std::function<void(bool)> answered) { answered(false); }
    virtual void Launch() {}
};

}  // namespace engine
