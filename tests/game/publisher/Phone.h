/*
 * Takes the place of a device's services in tests by implementing six service interfaces in one
 * object, which puts itself in use for them while it lives. What the game sends ends up as plain
 * lines in two lists, one for attribution events and one for the rest, in the order of the calls.
 * What the game asks is answered from public fields, which a test sets before the question comes.
 * Questions with a callback are answered inside the call itself, without waiting for a later
 * frame.
 */
#pragma once

#include <map>
#include <string>
#include <vector>

#include <fmt/format.h>

#include "engine/services/AdPartners.h"
#include "engine/services/Applications.h"
#include "engine/services/Attribution.h"
#include "engine/services/CrashReporter.h"
#include "engine/services/Network.h"
#include "engine/services/StoreReview.h"

namespace engine {

/// A phone with all services, which writes down what the game tells them.
struct Phone : Network, Applications, StoreReview, Attribution, CrashReporter, AdPartners {
    Way way = Way::Local;
    std::map<std::string, std::string> installed;  ///< packages, with what starts them
    std::optional<bool> consent;
    // Not Available by default, so a test that wants the crash reporter to be used changes it
    // before the game checks.
    int crashReporterStatus = UnavailableOther;
    std::vector<std::string> events;  ///< for the attribution service: "set_language old=en new=de"
    std::vector<std::string> told;    ///< to all others

    Phone() { Plug(this); }
    // Passing null keeps the services from holding on to a phone that is gone.
    ~Phone() override { Plug(nullptr); }

    /// The reports since the last call.
    std::vector<std::string> News() { return std::exchange(events, {}); }

    Way WayOut() const override { return way; }
    std::string LaunchIntent(const std::string& package) const override {
        const auto found = installed.find(package);
        return found == installed.end() ? "" : found->second;
    }
    // The attempt is noted even when the package isn't installed and the answer is false.
    bool Launch(const std::string& package) override {
        told.push_back("launch " + package);
        return installed.contains(package);
    }
    void Request(std::function<void(bool)> answered) override { answered(true); }
    void Launch() override { told.push_back("review"); }
    void Start(const std::string& developerKey) override { told.push_back("attribution " + developerKey); }
    void Send(const std::string& event, const Parameters& parameters) override {
        events.push_back(event + Written(parameters));
    }
    void CheckDependencies(std::function<void(int)> answered) override { answered(crashReporterStatus); }
    void WriteLog(const std::string& line) override { told.push_back("log " + line); }
    void SetCustomKey(const std::string& key, const std::string& value) override {
        told.push_back(key + "=" + value);
    }
    void SetUserID(const std::string& id) override { told.push_back("user " + id); }
    void ReportCaught(const std::exception& error) override { told.push_back(error.what()); }
    std::optional<bool> PlayersConsent() const override { return consent; }
    void PassConsent(int partner, const Flags& flags) override {
        told.push_back(fmt::format("partner {}{}", partner, Written(flags)));
    }

private:
    static void Plug(Phone* phone) {
        Network::Use(phone);
        Applications::Use(phone);
        StoreReview::Use(phone);
        Attribution::Use(phone);
        CrashReporter::Use(phone);
        AdPartners::Use(phone);
    }
    // Each pair starts with a space, so the text can follow a name directly, and an empty map adds
    // nothing.
    static std::string Written(const OrderedMap<std::string, std::string>& details) {
        std::string text;
        for (const auto& [name, value] : details) text += fmt::format(" {}={}", name, value);
        return text;
    }
};

}  // namespace engine
