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
    /// Says, once, what its classes need and the file leaves out. What others only `use` may leave that to them.
    void MustBeWhole();

protected:
    bool Load(const std::filesystem::path& file) override;

private:
    Object* root = nullptr;
    bool isWhole = false;
    std::vector<std::string> missing;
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
    explicit Template(std::string_view path) : file(Assets::Load<TemplateFile>(path)) {
        if (file) file->MustBeWhole();
    }

    /// None when there is nothing to copy.
    T* Copy(Object* parent = nullptr) const {
        T* const present = Get();
        if (!present) return nullptr;
        if constexpr (std::is_same_v<T, Object>)
            return &present->Copy(parent);
        else
            return &engine::Copy(*present, parent);
    }

    T* Get() const {
        if (!original && file && file->Root()) original = In(*file->Root());
        return original;
    }
    T* operator->() const { return Ref<T>(Get()).operator->(); }  // none is an exception, as for a Ref
    explicit operator bool() const { return Get(); }
    friend bool operator==(const Template& a, const Template& b) { return a.Get() == b.Get(); }

private:
    friend struct Value<Template>;

    static T* In(Object& root) {
        if constexpr (std::is_same_v<T, Object>)
            return &root;
        else
            return root.GetBelow<T>(Seek::All);
    }

    Ref<TemplateFile> file;
    /// Looked for when it is first needed: templates may refer to one another in a circle.
    mutable Ref<T> original;
};

template <class T>
struct Value<Template<T>> {
    static void Read(Template<T>& value, const Json& json, Reader& reader) {
        value = {};
        if (json.is_null() || json == "") return;
        if (!json.is_string()) return reader.Mistake("expected a template's path, found {}", Found(json));
        const auto& path = json.get_ref<const std::string&>();
        value = Template<T>(path);
        const bool isBeingRead = value.file && !value.file->Root();
        if (!value && !isBeingRead) reader.Mistake("there is no fitting template '{}'", path);
    }
    static Json Write(const Template<T>& value) {
        if (value.file) return value.file->Path();
        return value ? Json(value->ReferenceName()) : Json();
    }
};

}  // namespace engine
