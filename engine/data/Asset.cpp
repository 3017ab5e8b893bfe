/*
 * Finds asset files in the content folders and keeps what was loaded in one table, failures
 * included. An asset is made empty, entered in the table and then filled from its file, so that
 * others can refer to it meanwhile. For a data asset the making already parses the file, since the
 * class is named in it, and passes the JSON on to Load. Requests for later wait in a queue that
 * Advance works off.
 */
#include "engine/data/Asset.h"

#include <algorithm>
#include <deque>
#include <unordered_map>

#include "engine/base/Text.h"
#include "engine/data/ContentFolders.h"
#include "engine/data/Describe.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

/// By place and path. None is remembered too, so that asking again costs no look at the disk.
std::unordered_map<std::string, std::unique_ptr<Asset>>& Loaded() {
    static auto* loaded = new std::unordered_map<std::string, std::unique_ptr<Asset>>;
    return *loaded;
}

/// With another folder it may be there.
void ForgetWhatWasMissing() {
    static int edition = 0;
    if (std::exchange(edition, ContentFolders::Edition()) != edition)
        std::erase_if(Loaded(), [](const auto& known) { return !known.second; });
}

}  // namespace

struct AssetRequest::State {
    std::function<Asset*()> load;
    Ref<Asset> asset;

    // `load` is emptied before it runs, so it runs once even if loading leads back to this
    // request; IsDone is true from then on.
    void Finish() {
        if (const auto now = std::exchange(load, nullptr)) asset = now();
    }
};

namespace {

std::deque<AssetRequest>& Waiting() {
    static std::deque<AssetRequest> waiting;
    return waiting;
}

}  // namespace

DESCRIBE(TextAsset) {}
DESCRIBE(DataAsset) {}

bool TextAsset::Load(const fs::path& file) {
    std::optional<std::string> content = ReadFile(file);
    if (!content) {
        Log::Error("{} can't be read", file.string());
        return false;
    }
    text = std::move(*content);
    return true;
}

bool DataAsset::Load(const fs::path& file) {
    Reader reader(file.string());
    void* const whole = GetType().Whole(*this);
    // Uses up the JSON that MakeDataAsset put here; the file isn't read again.
    GetType().Read(whole, std::exchange(content, nullptr), reader);
    for (const std::string& line : reader.Missing(GetType(), whole)) Log::Warning("{}", line);
    return true;
}

void Assets::AddFolder(const fs::path& folder) {
    ContentFolders::AddFirst(folder);
}

fs::path Assets::FindFile(AssetPlace place, std::string_view path) {
    path = path.substr(0, path.find('#'));  // behind it stands a part of what is in the file
    if (path.empty() || !IsInside(path)) return {};
    // Folders count before endings: a .png in an earlier folder wins over a .svg in a later one.
    for (const fs::path& folder : ContentFolders::All())
        for (const std::string_view extension : text::Split(place.extensions, ' ')) {
            fs::path file = folder / place.folder / (std::string(path) + std::string(extension));
            if (std::error_code none; fs::is_regular_file(file, none)) return file;
        }
    return {};
}

std::vector<std::string> Assets::List(AssetPlace place, std::string_view folder) {
    std::vector<std::string> paths;
    if (!IsInside(folder)) return paths;
    for (const fs::path& root : ContentFolders::All()) {
        // With an error code, a root that lacks the folder yields no entries instead of throwing.
        std::error_code none;
        for (const auto& entry : fs::directory_iterator(root / place.folder / folder, none)) {
            const bool fits = text::Contains(place.extensions, ' ', entry.path().extension().string());
            if (fits) paths.push_back((fs::path(folder) / entry.path().stem()).string());
        }
    }
    // The same path can come from two folders or two endings, such as panel.svg and panel.png;
    // unique only removes neighbours, so they are sorted first.
    std::ranges::sort(paths);
    paths.erase(std::ranges::unique(paths).begin(), paths.end());
    return paths;
}

std::unique_ptr<Asset> Assets::MakeDataAsset(const fs::path& file) {
    std::optional<Json> json = ParseJsonFile(file);
    if (!json) return nullptr;
    const auto named = json->find("class");
    const bool isNamed = named != json->end() && named->is_string();
    const Type* type = isNamed ? Type::Find(named->get_ref<const std::string&>()) : nullptr;
    if (!type || type->IsAbstract() || !type->Is(DataAsset::ClassType())) {
        Log::Warning("{}: \"class\" must name a kind of data asset", file.string());
        return nullptr;
    }
    std::unique_ptr<DataAsset> asset(static_cast<DataAsset*>(type->Create()));
    json->erase("class");
    asset->content = std::move(*json);
    return asset;
}

Asset* Assets::LoadAny(AssetPlace place, std::string_view path, Make make) {
    ForgetWhatWasMissing();
    // Place and path together, as one path may mean different files for two classes. A part behind
    // '#' stays in the key, so each part is an asset of its own.
    const std::string key = fmt::format("{}|{}|{}", place.folder, place.extensions, path);
    if (const auto known = engine::Loaded().find(key); known != engine::Loaded().end()) return known->second.get();

    engine::Loaded()[key] = nullptr;  // assets may refer to one another in a circle
    const fs::path file = FindFile(place, path);
    if (file.empty()) return nullptr;
    std::unique_ptr<Asset> asset = make(file);
    if (!asset) return nullptr;
    asset->path = path;
    Asset* const loading = asset.get();
    engine::Loaded()[key] = std::move(asset);
    // An exception in Load leaves this false and the asset is dropped; one in Loaded is only
    // logged.
    bool isGood = false;
    try {
        isGood = loading->Load(file);
        if (isGood) loading->Loaded();
    } catch (...) {
        Log::Exception(file.string());
    }
    if (isGood) return loading;
    // Deletes the asset but keeps the entry, which spares the next request the disk.
    engine::Loaded()[key] = nullptr;
    return nullptr;
}

bool AssetRequest::IsDone() const {
    return !state->load;
}

Asset* AssetRequest::TakeAny() const {
    state->Finish();
    return state->asset;
}

AssetRequest Assets::Enqueue(std::function<Asset*()> load) {
    // The queue and the caller share one state, so whichever finishes it first does so for both.
    AssetRequest request(std::make_shared<AssetRequest::State>(AssetRequest::State{std::move(load), {}}));
    return Waiting().emplace_back(std::move(request));
}

void Assets::Advance() {
    // A new one may bring much with it, and a loading screen goes on moving.
    const std::size_t known = engine::Loaded().size();
    // Goes on while requests add no entry to the table, as with assets already known; the first
    // that does ends this frame's work.
    while (!Waiting().empty() && engine::Loaded().size() == known) {
        const AssetRequest next = Waiting().front();
        Waiting().pop_front();
        next.TakeAny();
    }
}

void Assets::Clear() {
    Waiting().clear();
    engine::Loaded().clear();
    ContentFolders::Clear();
}

}  // namespace engine
