#pragma once

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace engine {

/// A tree of objects from a file, Templates/NAME.json, to be copied into the world. The tree itself is
/// inert: no hook runs and no look-up finds it, but its components can be read and called.
class TemplateFile : public Asset {
    DESCRIBED(TemplateFile, Asset)
public:
    static constexpr AssetPlace Place{"Templates", ".json"};
    ~TemplateFile() override;

    Object* Root() const { return root; }

protected:
    bool Load(const std::filesystem::path& file) override;

private:
    Object* root = nullptr;
};

/// A reference to a template, or to the first T in it. Copying then answers the copy's T:
///
///     Template<ROOT_RewardIcon> rewardIcon;  // "rewards/Icon" in the file
///     ROOT_RewardIcon* icon = rewardIcon.Copy(row);
template <class T = Object>
class Template {
public:
    Template() = default;
    /// Any object can serve as a template, a living one too.
    Template(T* original) : original(original) {}
    explicit Template(std::string_view path) : original(In(Assets::Load<TemplateFile>(path))) {}

    /// None when there is nothing to copy.
    T* Copy(Object* parent = nullptr) const {
        if (!original) return nullptr;
        if constexpr (std::is_same_v<T, Object>)
            return &original->Copy(parent);
        else
            return &engine::Copy(*original, parent);
    }

    T* Get() const { return original; }
    T* operator->() const { return original; }
    explicit operator bool() const { return static_cast<bool>(original); }
    friend bool operator==(const Template&, const Template&) = default;

private:
    static T* In(TemplateFile* file) {
        if (!file || !file->Root()) return nullptr;
        if constexpr (std::is_same_v<T, Object>)
            return file->Root();
        else
            return file->Root()->GetBelow<T>(Seek::All);
    }

    Ref<T> original;
};

template <class T>
struct Value<Template<T>> {
    static void Read(Template<T>& value, const Json& json, Reader& reader) {
        value = {};
        if (json.is_null() || json == "") return;
        if (!json.is_string()) return reader.Mistake("expected a template's path, found {}", Found(json));
        const auto& path = json.get_ref<const std::string&>();
        value = Template<T>(path);
        if (!value) reader.Mistake("there is no fitting template '{}'", path);
    }
    static Json Write(const Template<T>& value) { return value ? Json(value->ReferenceName()) : Json(); }
};

}  // namespace engine
