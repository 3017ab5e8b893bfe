#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Described.h"
#include "engine/data/Json.h"

namespace engine {

/// Where the files of a class of assets lie below a content folder, and how they may end.
struct AssetPlace {
    std::string_view folder;      ///< "Art"; empty for the content folder itself
    std::string_view extensions;  ///< ".svg .png", the first that exists wins
};

/// Something that is loaded from content once, shared by everybody, and told apart by identity. Its path
/// has neither folder nor ending: the picture "ui/panel" is Art/ui/panel.svg.
///
/// Each class of assets names its AssetPlace in a constant `Place`.
class Asset : public Described {
public:
    const std::string& Path() const { return path; }
    std::string ReferenceName() const override { return path; }

protected:
    /// Fills the asset. False, after a log line, when the file is no good.
    virtual bool Load(const std::filesystem::path& file) = 0;
    /// Runs once, when the asset can be found by its path.
    virtual void Loaded() {}

private:
    friend class Assets;
    std::string path;
};

/// A text as it stands in its file: tables, lists of links, settings of tools.
class TextAsset : public Asset {
    DESCRIBED(TextAsset, Asset)
public:
    static constexpr AssetPlace Place{"", ".json .txt .csv"};
    const std::string& Text() const { return text; }

protected:
    bool Load(const std::filesystem::path& file) override;

private:
    std::string text;
};

/// Settings made by a designer: described fields in a JSON file that names the class in "class". They
/// are shared while the game runs, and may keep state and subscriptions.
class DataAsset : public Asset {
    DESCRIBED(DataAsset, Asset)
public:
    static constexpr AssetPlace Place{"", ".json"};

protected:
    bool Load(const std::filesystem::path& file) override;

private:
    friend class Assets;
    Json content;  ///< until the fields are read
};

/// An asset on its way. Whoever can't wait takes it at once.
class AssetRequest {
public:
    bool IsDone() const;
    float Progress() const { return IsDone() ? 1.0F : 0.0F; }
    /// The asset, none when there is none; loads it now if it isn't here yet.
    template <class T>
    Ref<T> Take() const {
        return dynamic_cast<T*>(TakeAny());
    }

private:
    friend class Assets;
    struct State;
    explicit AssetRequest(std::shared_ptr<State> state) : state(std::move(state)) {}
    Asset* TakeAny() const;

    std::shared_ptr<State> state;
};

/// Everything that was loaded. A path that leads nowhere gives none, without a word: the caller knows
/// whether that matters.
class Assets {
public:
    /// A content folder; what stands in a later one wins.
    static void AddFolder(const std::filesystem::path& folder);

    template <class T>
    static Ref<T> Load(std::string_view path) {
        return dynamic_cast<T*>(LoadAny(T::Place, path, Factory<T>()));
    }
    /// All of a class in a folder below its place, by name; subfolders are left out.
    template <class T>
    static std::vector<Ref<T>> LoadAll(std::string_view folder) {
        std::vector<Ref<T>> all;
        for (const std::string& path : List(T::Place, folder))
            if (Ref<T> asset = Load<T>(path)) all.push_back(asset);
        return all;
    }
    /// Loads in one of the next frames.
    template <class T>
    static AssetRequest LoadLater(std::string_view path) {
        return Enqueue([path = std::string(path)] { return Load<T>(path).Get(); });
    }
    static std::vector<std::string> List(AssetPlace place, std::string_view folder);
    /// The file behind a path; empty when there is none.
    static std::filesystem::path FindFile(AssetPlace place, std::string_view path);

    /// Works on what was asked for with LoadLater: a few assets a frame. The frame calls it.
    static void Advance();
    /// How many assets other threads still prepare, such as pictures being painted. Scenes wait for them.
    static int Underway() { return underway; }
    static void ChangeUnderway(int by) { underway += by; }
    /// Forgets everything, the folders too. References to assets read none from then on.
    static void Clear();

private:
    using Make = std::unique_ptr<Asset> (*)(const std::filesystem::path& file);

    template <class T>
    static Make Factory() {
        if constexpr (std::is_base_of_v<DataAsset, T>)
            return MakeDataAsset;
        else
            return [](const std::filesystem::path&) -> std::unique_ptr<Asset> { return std::make_unique<T>(); };
    }
    /// Of the class that the file names.
    static std::unique_ptr<Asset> MakeDataAsset(const std::filesystem::path& file);
    static Asset* LoadAny(AssetPlace place, std::string_view path, Make make);
    static AssetRequest Enqueue(std::function<Asset*()> load);

    static inline int underway = 0;
};

}  // namespace engine
