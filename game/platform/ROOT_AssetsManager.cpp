/*
 * Turns the names gathered in UsedContent into loaded templates, scenes and made objects. A
 * preparation takes the names, opens the bundles, starts the requests together and waits for them
 * in WaitFor; after that it takes the templates, readies the scenes and makes the content's
 * object. ReloadData goes much the same way, but without the content's object and the loading
 * menu. CurrentLoadedData.actors doubles as the sign of success: a preparation clears it at the
 * start and fills it after the waiting, so one that ends early leaves it unset.
 */
#include "game/platform/ROOT_AssetsManager.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Format.h"
#include "engine/draw/FontFile.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_ObjectPoolManager.h"
#include "game/core/Report.h"
#include "game/data/LanguageConfig.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/StoryOrder.h"
#include "game/platform/ROOT_ClipSet.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/platform/ROOT_ThemeManager.h"
#include "game/platform/ThemeConfig.h"
#include "game/platform/bundles/AssetBundlesSettings.h"
#include "game/platform/bundles/ROOT_AssetBundlesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_LoadingMenu.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_ObjectivesPanel.h"

namespace Root {

LOCATED_AS(AssetsManager, ROOT_AssetsManager)
DESCRIBE(ROOT_AssetsManager) {}

namespace {

constexpr const char* levelFolder = "Level";

// The text holds a {0} for the number of names: with two names a and b, "usedActors ({0}):"
// becomes "usedActors (2): a b".
void LogNames(const char* what, const UsedContent::Names& names) {
    std::string line = engine::Format(what, names.Count());
    for (const std::string& name : names) line += " " + name;
    Report::Log(line);
}

/// A template on its way.
struct TemplateRequest {
    std::string name;
    std::string path;
    engine::AssetRequest request;

    bool IsDone() const { return request.IsDone(); }
    float Progress() const { return request.Progress(); }
    // Goes by the path, not by the request, which serves to tell how far the loading is.
    Template<Object> Take() const { return Template<Object>(path); }
};

/// What doesn't exist is reported and left out; only levels may do without.
std::vector<TemplateRequest> Request(const UsedContent::Names& names, const std::string& folder) {
    std::vector<TemplateRequest> requests;
    for (const std::string& name : names) {
        const std::string path = folder + "/" + name;
        // A missing file yields no request, so the result can be shorter than the list of names,
        // and for the content itself it can be empty.
        if (!engine::Assets::FindFile(engine::TemplateFile::Place, path).empty())
            requests.push_back({name, path, engine::Assets::LoadLater<engine::TemplateFile>(path)});
        else if (folder != levelFolder)
            Report::InspectorError("Trying to load not existing resource: " + path);
    }
    return requests;
}

// An empty list counts as done, so content without themes or scenes doesn't hold up the waiting.
template <class Work>
bool AreDone(const std::vector<Work>& works) {
    return std::ranges::all_of(works, &Work::IsDone);
}

// A sum, not an average: three works at 0.5 give 1.5. Preparation::Progress does the dividing.
template <class Work>
float Progress(const std::vector<Work>& works) {
    float sum = 0;
    for (const Work& work : works) sum += work.Progress();
    return sum;
}

// Null when there is no menu: that is reported, and the loading goes on without a bar.
ROOT_LoadingMenu* FindLoadingMenu() {
    ROOT_LoadingMenu* menu = nullptr;
    ROOT_UIManager* const ui = Managers::UIManager();
    if (ui && ui->TryGetUIElement(menu)) return menu;
    Report::Error("LoadingMenu not found");
    return nullptr;
}

/// A level's own one, also when the player has turned back to it. Other scenes belong to the present one.
std::string EpisodeOf(const std::string& contentId) {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    const std::string own = StoryOrder::GetEpisodeIdFromLevelName(contentId);
    return own.empty() && profile ? profile->CurrentEpisode() : own;
}

}  // namespace

/// All that is loaded at the same time.
struct ROOT_AssetsManager::Preparation {
    std::vector<TemplateRequest> actors;
    std::vector<TemplateRequest> themes;
    std::vector<TemplateRequest> content;  ///< one at most
    std::vector<engine::SceneWork> scenes;

    bool IsDone() const { return AreDone(actors) && AreDone(themes) && AreDone(content) && AreDone(scenes); }
    /// It stays well below 1: the bar fills when everything is in its place.
    float Progress() const {
        // Added to the number of actors and themes. With 6 actors and 3 themes the divisor is 40;
        // once these, the content and one scene each stand at 1, the sum is 11 and the result
        // about 0.28.
        constexpr float rest = 31;
        // The free functions need Root:: here because the member of the same name hides them.
        return (Root::Progress(actors) + Root::Progress(themes) + Root::Progress(content) +
                Root::Progress(scenes)) /
               (static_cast<float>(actors.size() + themes.size()) + rest);
    }
    std::string Report() const {
        const auto word = [](bool isDone) { return isDone ? "True" : "False"; };
        return engine::Format("actorsRequestDone:{0} themesRequestDone:{1} contentRequestDone:{2} scenesLoaded:{3}",
                              word(AreDone(actors)), word(AreDone(themes)), word(AreDone(content)),
                              word(AreDone(scenes)));
    }
};

Routine ROOT_AssetsManager::PrepareAssetsForContent(std::string contentId) {
    // Started as a routine of its own rather than awaited directly, which is why it outlives a
    // caller that is stopped.
    co_await Start(PrepareAssets(contentId));
    // PrepareAssets returns early when the bundles aren't open; the actors are then unset, and the
    // caller gets an exception. A map that is there but empty still counts as success.
    if (!CurrentLoadedData.actors) throw std::runtime_error("what " + contentId + " needs isn't there");
}

UsedContent ROOT_AssetsManager::TakeUsedContent() {
    // The exchange leaves the member empty, so names added from now on belong to the next
    // preparation. The type needs Root:: because the member bears the same name.
    Root::UsedContent used = std::exchange(UsedContent, {});
    LogNames("usedActors ({0}):", used.actors);
    LogNames("usedThemes ({0}):", used.themes);
    LogNames("usedScenes ({0}):", used.scenes);
    return used;
}

Routine ROOT_AssetsManager::OpenBundles(std::string contentId, Root::UsedContent used) {
    ROOT_AssetBundlesManager* const manager = Managers::AssetBundlesManager();
    if (!manager) co_return;
    std::vector<std::string> ids{AssetBundlesSettings::DefaultAssetsAbName, EpisodeOf(contentId)};
    if (!used.themes.IsEmpty()) ids.emplace_back(AssetBundlesSettings::DefaultThemeAbName);
    // The bundles are gathered in the list first and awaited further down, so that they can load
    // beside one another.
    for (const std::string& id : ids) co_await manager->GetBundleRequestForNonScene(id, bundles);
    co_await manager->GetBundleRequestForScenes(used.scenes.Items(), bundles);
    // A copy, because the member can change while this routine waits, for instance when
    // UnloadAssetBundles clears it, and a loop over the member itself would then break.
    const std::vector<engine::Bundle> opening = bundles;
    for (const engine::Bundle& bundle : opening) co_await bundle;
}

Routine ROOT_AssetsManager::PrepareAssets(std::string contentId) {
    CurrentLoadedData.Clear();
    ROOT_ScenesManager& scenes = *Managers::ScenesManager();
    const std::string mainScene = LevelIds::GetSceneForContent(contentId);
    // The content's main scene has to join the names before they are taken in the next step; later
    // it would count for the following preparation.
    if (!mainScene.empty()) UsedContent.scenes.Add(mainScene);
    const Root::UsedContent used = TakeUsedContent();

    const Ref<ROOT_LoadingMenu> menu = FindLoadingMenu();
    if (menu) menu->ResetProgressBar();
    co_await OpenBundles(contentId, used);
    // The list is checked first: without a bundle manager nothing is added to it, and a null
    // manager isn't asked. Bundles that didn't open end the preparation here, with the actors
    // still unset.
    if (!bundles.empty() && !Managers::AssetBundlesManager()->AreOpen(bundles)) co_return;
    Report::Log("PrepareAssets - creating loading requests from resources.");
    // Shared with WaitFor, which reads it over many frames.
    const auto preparation = std::make_shared<Preparation>();
    preparation->actors = Request(used.actors, "Actors");
    preparation->themes = Request(used.themes, "Themes");
    preparation->content = Request({contentId}, LevelIds::IsContentCutscene(contentId) ? "Cutscenes" : levelFolder);
    preparation->scenes = scenes.LoadTemporaryScenes(used.scenes.Items());
    co_await WaitFor(preparation, menu);

    TakeTemplates(*preparation);
    Managers::ScenesManager()->MakeScenesTogglable(mainScene, used.scenes.Items());
    // If no template was found for the content, an empty one is passed on, and MakeContentObject
    // warns about it.
    MakeContentObject(contentId,
                      preparation->content.empty() ? Template<Object>() : preparation->content.front().Take());

    if (menu) menu->SetProgress(1);
    // Lets the bar run to its end before the caller goes on. A missing menu doesn't hold this up.
    co_await Until([menu] { return !menu || !menu->LoadingBarInProgress(); });
    Report::Log("PrepareAssets - done.");
}

void ROOT_AssetsManager::TakeTemplates(const Preparation& preparation) {
    Report::Log("PrepareAssets - preloading actors.");
    // Replaces the whole map: after ReloadData it holds just the actors requested by that call.
    // PoolActors reads it, so it has to be filled before.
    auto& actors = CurrentLoadedData.actors.emplace();
    for (const TemplateRequest& actor : preparation.actors) actors[actor.name] = actor.Take();
    PoolActors();
    Report::Log("PrepareAssets - preparing themes.");
    PrepareThemes(preparation);
}

Routine ROOT_AssetsManager::ReloadData(std::string contentId) {
    Root::UsedContent used = TakeUsedContent();
    Root::UsedContent::Names added;
    // Scenes that are loaded already are left out, so that none is loaded a second time. Actors
    // and themes are requested again in full.
    for (const std::string& scene : used.scenes)
        if (!ROOT_ScenesManager::IsSceneLoaded(scene)) added.Add(scene);
    used.scenes = added;
    co_await OpenBundles(contentId, used);
    const auto preparation = std::make_shared<Preparation>();
    preparation->actors = Request(used.actors, "Actors");
    preparation->themes = Request(used.themes, "Themes");
    preparation->scenes = Managers::ScenesManager()->LoadTemporaryScenes(added.Items());
    // Without a menu just the bar is left out; WaitFor still takes at least
    // LOADING_SCREEN_MIN_TIME.
    co_await WaitFor(preparation, nullptr);
    TakeTemplates(*preparation);
    Managers::ScenesManager()->MakeScenesTogglable(LevelIds::GetSceneForContent(contentId), added.Items());
}

Routine ROOT_AssetsManager::WaitFor(std::shared_ptr<const Preparation> preparation, Ref<ROOT_LoadingMenu> menu) {
    constexpr double reportSeconds = 2;
    Report::Log("PrepareAssets - requests loading.");
    const double start = engine::Time::RealNow();
    double nextReport = start + reportSeconds;
    // Ends when the requests are done and the shortest time is over as well. The flag starts as
    // false, so at least one frame passes even if everything is there at once.
    for (bool isShownLongEnough = false; !isShownLongEnough || !preparation->IsDone();) {
        co_await NextFrame();
        const double now = engine::Time::RealNow();
        const float shortest = CONSTANTS::LOADING_SCREEN_MIN_TIME;
        // A shortest time of 0 counts as over at once, which also avoids dividing by it.
        const float timeShare = shortest > 0 ? static_cast<float>(now - start) / shortest : 1;
        isShownLongEnough = timeShare >= 1;
        // The slower of the two sets the bar: with the preparation at 0.28 and half of the
        // shortest time gone, it shows 0.28.
        if (menu) menu->SetProgress(std::min(preparation->Progress(), timeShare));
        if (now < nextReport) continue;
        Report::Log("PrepareAssets - Requests waiting: " + preparation->Report());
        // Counts from the planned moment, not from now. If a frame hangs until second 7, the
        // reports due at 2, 4 and 6 come in consecutive frames.
        nextReport += reportSeconds;
    }
    Report::Log("PrepareAssets - requests done.");
}

void ROOT_AssetsManager::PoolActors() const {
    ROOT_ObjectPoolManager* const pool = Managers::ObjectPoolManager();
    if (!pool) return;
    pool->ClearAllPoolObjects();
    const char* const category = CONSTANTS::POOL_ACTORS_CATEGORY_NAME;
    // The pool has just been cleared, so taking an object out has a new one made, and handing it
    // straight back leaves it waiting for its first use. Actors without a template are passed
    // over.
    for (const auto& [name, actor] : *CurrentLoadedData.actors)
        if (actor) pool->AddObjectToPool(pool->GetObjectFromPool(actor, category, name), category, name);
}

/// Scripts know them by their files' names.
void ROOT_AssetsManager::PrepareThemes(const Preparation& preparation) {
    // The earlier themes go first; after a reload the same theme would otherwise be there twice
    // under one name.
    ClearThemes();
    const ROOT_ThemeManager* const manager = Managers::ThemeManager();
    const ThemeConfig* const config = manager ? manager->themeConfig.Get() : nullptr;
    for (const TemplateRequest& theme : preparation.themes) {
        Object* const made = theme.Take().Copy(config ? config->object : nullptr);
        if (!made) continue;
        // OnSetTheme in the audio manager looks at the name of a theme's object too: SILENT stands
        // for no music.
        made->SetName(theme.name);
        spawnedThemes.emplace_back(made);
    }
}

void ROOT_AssetsManager::MakeContentObject(const std::string& contentId, const Template<Object>& content) {
    if (!content) Report::InspectorWarning("Missing level prefab for content: " + contentId);
    // The credits get no object here, even if a template was found for them.
    ContentObject = contentId == CONSTANTS::GAME_CREDITS_NAME ? nullptr : content.Copy();
    // Set to null along with a missing object, so that no clips of earlier content stay in use.
    ContentClips = ContentObject ? ContentObject->GetBelow<ROOT_ClipSet>() : nullptr;
    if (ContentClips) ContentClips->Init();
    if (!ContentObject) return;
    for (const ROOT_ObjectivesPanel* const panel :
         ContentObject->GetAllBelow<ROOT_ObjectivesPanel>(engine::Seek::All))
        panel->object->SetActive(false);  // until the level's goals are there
}

void ROOT_AssetsManager::UnloadAssetBundles() {
    bundles.clear();
    ClearThemes();
}

void ROOT_AssetsManager::ClearThemes() {
    // The list is emptied before the first theme is destroyed, so the member holds none that is on
    // its way out. Some may be gone already, hence the check.
    for (const Ref<Object>& theme : std::exchange(spawnedThemes, {}))
        if (theme) theme->Destroy();
}

// The result is written after the bundle has been awaited, so the caller's variable has to live
// until this routine ends.
Routine ROOT_AssetsManager::GetCharacter(std::string objectPath, Template<Object>& character) {
    engine::Bundle bundle;
    if (const ROOT_AssetBundlesManager* const manager = Managers::AssetBundlesManager())
        bundle = manager->GetBundleRequestByName("ab_character");
    co_await bundle;
    character = Template<Object>(objectPath);
}

Routine ROOT_AssetsManager::LoadLanguageFont(CONSTANTS::SupportedLanguages language,
                                             std::function<void(const std::string& font)> setFont) {
    const ROOT_ConfigManager* const configs = Managers::ConfigManager();
    const LanguageConfig* const languages = configs ? configs->LanguageConfig.Get() : nullptr;
    const std::string name = languages ? languages->GetFontNameByLanguage(language) : "";
    // Held until the routine ends, so the old bundle isn't let go before the new one has been
    // requested and awaited.
    const engine::Bundle before = std::exchange(fontBundle, {});  // it may be the same
    if (const ROOT_AssetBundlesManager* const manager = Managers::AssetBundlesManager())
        fontBundle = manager->GetBundleRequestByName("ab_font_" + name);
    co_await fontBundle;
    // Looked up after the bundle has been awaited. If the folder holds fonts, the family of the
    // first is handed over; if it holds none, the name itself is, as for a font that every device
    // has.
    const std::vector<Ref<engine::FontFile>> own =
        name.empty() ? std::vector<Ref<engine::FontFile>>() : engine::Assets::LoadAll<engine::FontFile>(name);
    setFont(own.empty() ? name : own.front()->Family());
}

}  // namespace Root
