#pragma once

#include <deque>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "engine/services/AssetPacks.h"
#include "engine/storage/Files.h"

namespace engine {

/// A store that brings packs from its shelf to the device, a bit in each frame. What it is told to do wrong, it
/// does once.
class Store : public AssetPacks {
public:
    enum class Slip { None, Damaged, CutOff, Outdated, Interrupted, Refused };

    std::filesystem::path shelf;   ///< with the bundles
    std::filesystem::path attic;   ///< with older ones
    std::filesystem::path device;  ///< where they are brought to
    std::deque<Slip> slips;        ///< of the next packs
    bool hasOnlyMobile = false;
    bool isMobileFine = true;           ///< what the player answers
    std::vector<std::string> requests;  ///< packs that were asked for

    Store() { Use(this); }
    ~Store() override { Use(nullptr); }

    bool AreDelivered() const override { return true; }
    std::shared_ptr<AssetPack> Request(const std::string& pack) override {
        requests.push_back(pack);
        const Slip slip = slips.empty() ? Slip::None : slips.front();
        if (!slips.empty()) slips.pop_front();
        return std::make_shared<Pack>(*this, slip);
    }
    void AskForMobileData(std::function<void(bool)> answered) override {
        hasOnlyMobile = !isMobileFine;
        answered(isMobileFine);
    }

private:
    class Pack : public AssetPack {
    public:
        Pack(Store& store, Slip slip)
            : store(store), slip(slip), place(store.device / std::to_string(store.requests.size())) {}

        bool WaitsForWifi() const override { return store.hasOnlyMobile; }
        float Progress() const override { return static_cast<float>(frames) / framesNeeded; }
        bool IsDone() const override {
            if (!WaitsForWifi() && frames < framesNeeded) ++frames;
            return frames == framesNeeded;
        }
        std::string Error() const override {
            return slip == Slip::Interrupted ? InternalError : slip == Slip::Refused ? "AppUnavailable" : "";
        }
        std::filesystem::path Find(std::string_view bundle) const override {
            std::string bytes =
                ReadFile((slip == Slip::Outdated ? store.attic : store.shelf) / bundle).value_or("");
            if (slip == Slip::Damaged) bytes[bytes.size() / 3] ^= 1;
            if (slip == Slip::CutOff) bytes.resize(bytes.size() / 2);
            return WriteFile(place / bundle, bytes) ? place / bundle : "";
        }

    private:
        static constexpr int framesNeeded = 8;
        Store& store;
        const Slip slip;
        const std::filesystem::path place;
        mutable int frames = 0;
    };
};

}  // namespace engine
