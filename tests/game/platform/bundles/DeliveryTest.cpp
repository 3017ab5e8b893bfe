/*
 * Runs the whole game against a store that hands out zip bundles, and checks how they are fetched,
 * verified, kept and opened, and what the player is told when that fails. The fixture writes the
 * bundles and the settings with their checksums into a temporary folder. A test queues mistakes in
 * store.slips, lets frames pass with Until(), and compares the requests, the stored version and
 * the popups. The last test needs no game and looks at the settings from the tools folder.
 */
#include <gmock/gmock.h>

#include "engine/scene/Object.h"
#include "engine/services/Network.h"
#include "engine/storage/Archive.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/platform/ROOT_DownloadManager.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/platform/bundles/AssetBundlesSettings.h"
#include "game/platform/bundles/ROOT_AssetBundlesManager.h"
#include "game/platform/bundles/SavedAssetPaths.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_DownloadManagerPopup.h"
#include "tests/Content.h"
#include "tests/Zip.h"
#include "tests/game/WholeGame.h"
#include "tests/game/platform/bundles/Store.h"

namespace Root {
namespace {

namespace fs = std::filesystem;
using engine::Preferences;
using engine::Store;
using testing::ElementsAre;
using testing::HasSubstr;

// A network whose state a test can change through way at any time. It signs on when built and off
// when destroyed, so it has to outlive whatever asks for the connection.
struct Line : engine::Network {
    Line() { Use(this); }
    ~Line() override { Use(nullptr); }
    Way WayOut() const override { return way; }
    Way way = Way::Local;
};

/// The game on a device whose store delivers an actor for every level, and an island for the first episode.
class DeliveryTest : public WholeGame {
protected:
    DeliveryTest() {
        // cacheBefore already holds the old folder, because members are initialised before this
        // body runs.
        engine::Folders::SetCache(folder / "cache");
        store.shelf = folder / "shelf";
        store.attic = folder / "attic";
        store.device = folder / "device";
        // The same bundle name with other contents. Its sum differs from the one in the settings,
        // which makes it what an Outdated slip delivers.
        engine::WriteZip(store.attic / "ab_default_assets", {{"Sheets/older.txt", "as it was"}});
        engine::WriteZip(store.shelf / "ab_default_assets",
                         {{"Templates/Actors/stranger.json", R"({ "name": "stranger" })"}});
        engine::WriteZip(store.shelf / "ab_episode_1", {{"Sheets/news.txt", "An island!"}});
        engine::WriteZip(store.shelf / "ab_scene_isle",
                         {{"Scenes/isle.json", R"({ "children": [ { "name": "Palm" } ] })"}});
        // Sums are taken from the files on the shelf, so those have to be written first. Bytes
        // that were changed, cut or taken from the attic no longer match them.
        const auto sum = [this](const char* name) { return engine::Archive(store.shelf / name).Sum(); };
        const std::string settings =
            fmt::format(R"({{ "class": "AssetBundlesSettings",
            "nonSceneBundlesSettings": [
              {{ "id": "ab_default_assets", "assetBundleName": "ab_default_assets", "providerTag": "levels", "sizeInMb": 10, "sum": "{}" }},
              {{ "id": "episode_1", "assetBundleName": "ab_episode_1", "providerTag": "island", "sizeInMb": 10.5, "sum": "{}" }} ],
            "sceneBundlesSettings": [
              {{ "sceneNameWithExtension": "isle.json", "nonSceneBundlesIds": ["episode_1"],
                 "assetBundleName": "ab_scene_isle", "providerTag": "island", "sizeInMb": 2, "sum": "{}" }} ] }})",
                        sum("ab_default_assets"), sum("ab_episode_1"), sum("ab_scene_isle"));
        EXPECT_TRUE(engine::WriteFile(folder / "content/Settings/AssetBundlesSettings.json", settings));
        engine::Assets::AddFolder(folder / "content");
    }
    ~DeliveryTest() override {
        // The cache is pointed back before its folder is deleted.
        engine::Folders::SetCache(cacheBefore);
        fs::remove_all(folder);
    }

    void Start() {
        // The manager is tested first because it may not exist yet in the early frames.
        Until([] { return Managers::MainManager() && Managers::MainManager()->GameLoaded; });
    }
    void Run(engine::Routine routine) {
        // The handle is kept until the routine has ended, as it is what tells when that is.
        const engine::Running running = Bundles().Start(std::move(routine));
        Until([&running] { return running.IsDone(); });
    }
    template <class Popup>
    static Popup& Get() {
        // Call this only once the UI manager exists and knows the popup, since the pointer it
        // fills in is used at once.
        Popup* popup = nullptr;
        Managers::UIManager()->TryGetUIElement(popup);
        return *popup;
    }
    static ROOT_AssetBundlesManager& Bundles() { return *Managers::AssetBundlesManager(); }
    static std::string StoredVersion() { return Preferences::GetText(ROOT_AssetBundlesManager::GAME_VERSION_KEY); }
    // Looks for the UI manager first, so it can be polled from the first frame on.
    static bool IsAsked() { return Managers::UIManager() && ROOT_DownloadManager::IsTelling(); }
    void Confirm() {
        Until(IsAsked);
        // Leaves the popup 60 frames to settle before its button is clicked.
        Step(60);
        Get<ROOT_ConfirmationPopup>().confirmButton->Click();
    }

    const fs::path cacheBefore = engine::Folders::Cache();
    const fs::path folder = fs::path(testing::TempDir()) / "delivery";
    Store store;
    Line line;
};

TEST_F(DeliveryTest, TheFirstStartGoesOnWhenAllHasArrivedWhole) {
    // The first pack reports an error. The second reports none but has one bit flipped, so only
    // its sum gives it away. The third is whole, which makes three requests.
    store.slips = {Store::Slip::Interrupted, Store::Slip::Damaged};
    Start();
    EXPECT_THAT(store.requests, ElementsAre("levels", "levels", "levels"));
    EXPECT_FALSE(StoredVersion().empty());
    EXPECT_FALSE(IsAsked()) << "what went well in the end is no error";
    ROOT_AssetBundlesManager::Bundles opened;
    Run(Bundles().GetBundleRequestForNonScene("ab_default_assets", opened));
    EXPECT_TRUE(Bundles().AreOpen(opened));
    EXPECT_TRUE(engine::Template<>("Actors/stranger"));

    // Cleared, so that only requests made from here on count. The stored version still matches,
    // and nothing is fetched.
    store.requests.clear();
    Bundles().Init();  // as the next start does
    Run(Bundles().PrepareDefaultAssets());
    EXPECT_THAT(store.requests, testing::IsEmpty());
    Preferences::SetText(ROOT_AssetBundlesManager::GAME_VERSION_KEY, "older");
    Run(Bundles().PrepareDefaultAssets());
    EXPECT_THAT(store.requests, ElementsAre("levels")) << "another version brings all of it again";
}

TEST_F(DeliveryTest, WithoutWhatLevelsNeedTheStartAsksAndTriesAgain) {
    using enum Store::Slip;
    // Three bad packs use up the attempts of the first try, and the player is asked. After the
    // first confirmation a single Refused is enough to be asked again. The second confirmation
    // gets a good pack, so 3 + 1 + 1 = 5 requests.
    store.slips = {CutOff, Outdated, CutOff, Refused};
    Until(IsAsked);
    EXPECT_EQ(store.requests.size(), 3U);
    // The packs themselves reported no error here. The message comes from finding their contents
    // wrong.
    EXPECT_THAT(Get<ROOT_ConfirmationPopup>().descriptionText->Get(), HasSubstr("InternalError"));
    EXPECT_FALSE(Managers::MainManager()->InitialDownloadDone);
    Confirm();
    Until([this] { return store.requests.size() == 4; });
    Confirm();
    Start();
    EXPECT_EQ(store.requests.size(), 5U);
}

TEST_F(DeliveryTest, WhatWasThereStaysWhenNothingNewCanBeHad) {
    Start();
    // A pack's folder is numbered by the requests made so far, so "1" holds what the start has
    // brought. It is replaced by contents that no longer match the sum in the settings, while the
    // saved path still leads there.
    engine::WriteZip(store.device / "1/ab_default_assets", {{"Sheets/older.txt", "as it was"}});
    Preferences::SetText(ROOT_AssetBundlesManager::GAME_VERSION_KEY, "older");
    const std::string before = Preferences::GetText(SavedAssetPaths::DownloadedAssetBundlesPathsKey);
    store.isMobileFine = false;
    for (const bool isCutOff : {true, false}) {
        // In the first round three packs arrive cut in half. In the second no slip is queued, but
        // the pack waits for wifi and the player declines mobile data, so it makes no progress.
        store.slips.assign(isCutOff ? 3 : 0, Store::Slip::CutOff);
        store.hasOnlyMobile = !isCutOff;
        Bundles().Init();
        const engine::Running update = Bundles().Start(Bundles().PrepareDefaultAssets());
        Confirm();
        Until([&update] { return update.IsDone(); });
        EXPECT_EQ(StoredVersion(), "older") << "the next start tries again";
        EXPECT_EQ(Preferences::GetText(SavedAssetPaths::DownloadedAssetBundlesPathsKey), before);
    }
    ROOT_AssetBundlesManager::Bundles opened;
    // The bundle from before still opens, although both updates failed.
    Run(Bundles().GetBundleRequestForNonScene("ab_default_assets", opened));
    EXPECT_TRUE(Bundles().AreOpen(opened));
}

TEST_F(DeliveryTest, WithoutItsBundlesASceneLeadsToTheMapWhereThePlayerIsTold) {
    GoToTitle();
    fs::remove_all(store.device);
    // Queued after the title is reached, so that it hits the download for the intro and not the
    // one at the start.
    store.slips = {Store::Slip::Refused};
    Managers::MainManager()->PlayGameIntro();
    Until([] { return Managers::MainManager()->IsDuringMainMap() && IsAsked(); });
    Confirm();
    Until([] { return !IsAsked(); });
    // The only slip is used up, so the same call now gets as far as the cutscene.
    Managers::MainManager()->PlayGameIntro();
    Until([] { return Managers::LevelLauncher()->IsPlayingCutscene(); });
}

TEST_F(DeliveryTest, AnEpisodeComesWithItsScenesWhileThePlayerWaits) {
    GoToTitle();
    auto& popup = Get<ROOT_DownloadManagerPopup>();
    Managers::EventManager()->OnMainMapLoaded();
    // A pack needs 8 frames. After 4 of them the slider stands at 0.5, and half of 12.5 MB is the
    // 6.25 shown below.
    Until([&popup] { return popup.progressSlider->Get() >= 0.5F; });
    EXPECT_TRUE(popup.IsOpen);
    EXPECT_EQ(popup.downloadProgressText->Get(), "6.25 / 12.5 MB");
    Press(engine::Key::Escape);
    EXPECT_TRUE(popup.IsOpen && !IsAsked()) << "there is nothing to go back to";
    popup.SetProgress(0.1F, false);
    EXPECT_GE(popup.progressSlider->Get(), 0.5F) << "it never goes back";
    Until([&popup] { return !popup.IsOpen; });

    Run(Managers::ScenesManager()->LoadSceneWithoutBar("isle"));
    EXPECT_TRUE(engine::FindObject("Palm"));
    // The scene's own bundle came along with the episode, so loading it caused no further request.
    EXPECT_THAT(store.requests, ElementsAre("levels", "island"));
}

TEST_F(DeliveryTest, ALevelBringsItsOwnEpisodeWhenThePlayerTurnsBackToIt) {
    GoToTitle();
    // The settings have nothing for episode_2. The level has to go by its own episode to ask for
    // "island".
    Managers::PlayerProfile()->SetCurrentEpisode("episode_2");
    Managers::MainManager()->Play("1_1", Difficulty::Easy, false);
    Until([] { return Managers::LevelLauncher()->IsPlayingCutscene(); });
    EXPECT_THAT(store.requests, ElementsAre("levels", "island"));
}

TEST_F(DeliveryTest, ErrorsAreToldInThePlayersWords) {
    using enum ROOT_DownloadManager::ErrorType;
    GoToTitle();
    std::vector<bool> changes;
    Managers::EventManager()->ConnectionChanged.Connect([&changes](bool isThere) { changes.push_back(isThere); });
    const engine::Text& message = *Get<ROOT_ConfirmationPopup>().descriptionText;
    // While there is a connection, the message ends with the error's name and is wrapped in the
    // given size of 30.
    ROOT_DownloadManager::HandleError(Download, {}, "NetworkError", 30);
    EXPECT_THAT(message.Get(),
                testing::AllOf(testing::StartsWith("<size=30>"), testing::EndsWith("\nNetworkError</size>")));
    EXPECT_STREQ(ROOT_DownloadManager::ConnectionType(), "wifi");
    line.way = engine::Network::Way::None;
    // One frame lets the game notice the lost connection, which is announced once as false.
    Step();
    ROOT_DownloadManager::HandleError(Download, {}, "NetworkError", 30);
    EXPECT_THAT(message.Get(), HasSubstr("online"));
    EXPECT_THAT(message.Get(), testing::Not(HasSubstr("<size")));
    EXPECT_THAT(changes, ElementsAre(false));
}

TEST(OwnBundles, EveryPlaceOfTheGameCanBeDelivered) {
    const engine::Content own;
    // The path is relative, so the test has to run from the folder that holds tools.
    own.Write("Settings/AssetBundlesSettings", *engine::ReadFile("tools/bundles.json"));
    const auto settings = engine::Assets::Load<AssetBundlesSettings>("Settings/AssetBundlesSettings");
    ASSERT_TRUE(settings);
    // Starting from the first bundle a scene depends on, the scene's own bundle must be among
    // those fetched with it. The comparison is by address, so it has to be the very entry of these
    // settings. Each scene needs at least one such id.
    for (const SceneBundleSetting& place : settings->sceneBundlesSettings)
        EXPECT_THAT(settings->GetAllBundles(place.nonSceneBundlesIds.front()), testing::Contains(&place))
            << place.assetBundleName;
}

}  // namespace
}  // namespace Root
