#pragma once

#include <optional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/services/Service.h"

namespace engine {

/// The networks that ads come from, which have to know whether the player agrees to personal ones.
class AdPartners : public Service<AdPartners> {
public:
    using Flags = OrderedMap<std::string, std::string>;

    /// What the player has answered; none when nobody asked, or the answer isn't known.
    virtual std::optional<bool> PlayersConsent() const { return std::nullopt; }
    /// To the network of this number, from 1 on.
    virtual void PassConsent(int /*partner*/, const Flags& /*flags*/) {}
};

}  // namespace engine
