#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/services/Service.h"

namespace engine {

/// A pack of bundles on its way from the store.
class AssetPack {
public:
    virtual ~AssetPack() = default;

    /// It goes on when the player agrees to use the mobile network.
    virtual bool WaitsForWifi() const = 0;
    virtual float Progress() const = 0;  ///< from 0 to 1
    virtual bool IsDone() const = 0;
    /// The store's name for what went wrong; empty for nothing.
    virtual std::string Error() const = 0;
    /// Where a bundle of the pack lies on this device; empty when it isn't there. A newer pack lies beside an older
    /// one, which is needed until the new one has proved good.
    virtual std::filesystem::path Find(std::string_view bundle) const = 0;
};

/// The store's delivery of those parts of the content that don't come with the game.
class AssetPacks : public Service<AssetPacks> {
public:
    static constexpr const char* InternalError = "InternalError";  ///< another try may help

    virtual bool AreDelivered() const { return false; }
    /// Asks for a pack, again if need be.
    virtual std::shared_ptr<AssetPack> Request(const std::string& /*pack*/) { return nullptr; }
    /// The store's question whether to use the mobile network. The answer comes later, on the main thread.
    virtual void AskForMobileData(std::function<void(bool)> answered) { answered(false); }
};

}  // namespace engine
