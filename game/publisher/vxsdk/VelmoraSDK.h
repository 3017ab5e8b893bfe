#pragma once

#include <functional>
#include <string>

#include "game/publisher/vxsdk/Config.h"

/// The way to the publisher's own library, "velmorasdk", which not every build has. Without it each call is an
/// exception, for the caller to mind. All is called on the main thread, and answered there.
namespace vxsdk {

/// Starts the library, and asks it for its screens and the player's account with the publisher.
class VelmoraSDK {
public:
    static constexpr int kVersionMajor = 5;
    static constexpr int kVersionMinor = 4;
    static constexpr int kVersionPatch = 0;
    static constexpr int kVersionBuild = 12;
    static constexpr const char* kVersionString = "5.4.0";
    static constexpr const char* kVersionVerboseString = "Velmora SDK v5.4.0 (build 12)";

    /// Returns at once; the configuration's callbacks tell what becomes of it.
    static void initialize(const Config& configuration);
    static bool isPrivacyOptionsFormRequired();
    static void showPrivacyOptionsForm(OnPrivacyOptionsFormDismissed dismissed);
    /// False when none was open.
    static bool closeActiveWebView();
    static void startLogInFlow(OnLogInFlowFinished finished);
    static void logOut();
    static bool isLoggedIn();
    static AccountInfo getAccountInfo();

    static void getVersion(int& major, int& minor, int& patch, int& build);
    static std::string getVersionString() { return kVersionString; }
    static std::string getVersionVerboseString() { return kVersionVerboseString; }

    /// From any thread: the action runs on the main one, in the next frame.
    static void dispatch(std::function<void()> action);
};

}  // namespace vxsdk
