/*
 * Builds a tree of inert objects from JSON. Make creates an object or copies a template, and Fill
 * reads the values into it and goes down to the children, which are either filled in place or made
 * anew. Refer only notes references while reading; Build resolves them when the tree is complete,
 * since they may name what comes later in the file. The member object says whose values are being
 * read, and count and depth limit how large the tree can grow.
 */
#include "engine/scene/TreeReader.h"

#include <array>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Template.h"

namespace engine {
namespace {

// Far beyond any real screen: a file that asks for more is broken.
constexpr int deepest = 100;
constexpr int mostParts = 200'000;  // objects and components
constexpr int layerCount = 32;      // cameras have a bit for each

struct Extent {
    int parts;
    int levels;
};

Extent ExtentOf(const Object& object) {
    Extent all{1 + static_cast<int>(object.Components().size()), 0};
    for (const Object* child : object.Children()) {
        const Extent below = ExtentOf(*child);
        all = {all.parts + below.parts, std::max(all.levels, below.levels)};
    }
    ++all.levels;
    return all;
}

/// [x, y], or one number for both.
struct Pair {
    Vector2 value;
};

/// Shares of the parent: [left, bottom, right, top], or [x, y] for a rectangle that doesn't stretch.
struct Anchors {
    Vector2 min;
    Vector2 max;
};

/// The place as it stands in a file. What is left out stays as the template had it.
struct Placement {
    RECORD(Placement)
    std::optional<Vector2> at;
    std::optional<float> depth;
    std::optional<float> turn;
    std::optional<Pair> scale;
    std::optional<Anchors> anchors;
    std::optional<Vector2> pivot;
    std::optional<Vector2> size;  ///< where the anchors stretch: how much more than they span
    std::optional<Rect> insets;   ///< left, bottom, right, top: inwards from the anchors
};

}  // namespace

// Both specializations have to be outside the unnamed namespace, as Value belongs to engine, and
// ahead of the description of Placement, whose fields use them.
template <>
struct Value<Pair> {
    static void Read(Pair& pair, const Json& json, Reader& reader) {
        if (!json.is_number()) return Value<Vector2>::Read(pair.value, json, reader);
        Value<float>::Read(pair.value.x, json, reader);
        pair.value.y = pair.value.x;
    }
    static Json Write(const Pair& pair) { return Value<Vector2>::Write(pair.value); }
};

template <>
struct Value<Anchors> {
    static void Read(Anchors& anchors, const Json& json, Reader& reader) {
        if (json.is_array() && json.size() == 2) {
            Value<Vector2>::Read(anchors.min, json, reader);
            anchors.max = anchors.min;
        } else {
            Rect both;
            Value<Rect>::Read(both, json, reader);
            anchors = {both.min, both.max};
        }
    }
    static Json Write(const Anchors& anchors) { return Value<Rect>::Write({anchors.min, anchors.max}); }
};

namespace {
DESCRIBE(Placement) {
    FIELDS(at, depth, turn, scale, anchors, pivot, size, insets);
}
}  // namespace

Object* TreeReader::Build(const Json& json) {
    Object* const root = Make(json, nullptr);
    for (const Reference& reference : references) Resolve(reference);
    references.clear();
    return root;
}

std::vector<std::string> TreeReader::Missing(Object& tree) {
    std::vector<std::string> lines;
    object = &tree;
    for (Component* component : tree.components) {
        const Type& type = component->GetType();
        const Inside inside(*this, type.Name());
        std::ranges::move(Missing(type, type.Whole(*component)), std::back_inserter(lines));
    }
    // After the components, because each of these calls leaves object empty when it returns.
    for (Object* child : tree.children) std::ranges::move(Missing(*child), std::back_inserter(lines));
    object = nullptr;
    return lines;
}

Object* TreeReader::Make(const Json& json, Object* parent) {
    if (!json.is_object()) {
        Mistake("expected an object in {{ }}, found {}", Found(json));
        return nullptr;
    }
    if (!HasRoom(1, 1)) return nullptr;
    const auto used = json.find("use");
    Object* made = used == json.end() ? nullptr : CopyOf(*used);
    // A template that can't be had leaves a plain object, so the rest of the entry is still read.
    if (!made) made = new Object("Object");
    made->isInert = true;
    made->Link(parent, nullptr);
    Fill(*made, json);
    return made;
}

Object* TreeReader::CopyOf(const Json& path) {
    const Ref<TemplateFile> file =
        path.is_string() ? Assets::Load<TemplateFile>(path.get_ref<const std::string&>()) : nullptr;
    // A template gets its root only when its reading is over, so one that uses itself, straight or
    // through others, is met here without one.
    if (!file || !file->Root()) {
        Mistake("use: there is no template {}, or it uses itself", Found(path));
        return nullptr;
    }
    // Measured on the original, so that a tree too large is refused before it is copied.
    const Extent used = ExtentOf(*file->Root());
    return HasRoom(used.parts, used.levels) ? Object::CopyInert(*file->Root(), *file->Root()).root : nullptr;
}

/// Small files can ask for very much, by templates that use others again and again.
bool TreeReader::HasRoom(int parts, int levels) {
    // Once full, it stays full: at 199,999 a template of 5 parts makes 200,004 and is refused with
    // a message; the next single part makes 200,001 and is refused silently. Cutting the count
    // back before adding keeps it from growing without end.
    const bool wasFull = count > mostParts;
    count = std::min(count, mostParts) + parts;
    if (count > mostParts && !wasFull) Mistake("there are too many objects and components; the rest is left out");
    if (count > mostParts) return false;
    // Depth is the number of objects around the new one: at 98, a template of 3 levels would reach
    // 101 and is refused.
    if (depth + levels > deepest) Mistake("objects are nested too deep");
    return depth + levels <= deepest;
}

void TreeReader::Fill(Object& filled, const Json& json) {
    Object* const outer = std::exchange(object, &filled);
    ++depth;
    if (const auto name = json.find("name"); name != json.end()) {
        const Inside inside(*this, "name");
        Value<std::string>::Read(filled.name, *name, *this);
    }

    // What came with the template and hasn't been read yet. FillComponents takes out what a key
    // has filled, so the next key can't fill it again.
    std::vector<Component*> ofTemplate = filled.components;
    for (const auto& [key, value] : json.items()) {
        if (key == "name" || key == "use" || key == "children") continue;
        const Inside inside(*this, key);
        if (key == "active")
            Value<bool>::Read(filled.isActiveSelf, value, *this);
        else if (key == "layer")
            ReadLayer(filled.layer, value);
        else if (key == "tag")
            Value<std::string>::Read(filled.tag, value, *this);
        else if (key == "rect" || key == "place")
            FillTransform(filled.transform, value, key == "rect");
        else
            FillComponents(filled, ofTemplate, key, value);
    }
    if (const auto children = json.find("children"); children != json.end()) FillChildren(filled, *children);
    --depth;
    object = outer;
}

void TreeReader::FillChildren(Object& parent, const Json& json) {
    if (!json.is_array()) return Mistake("children: expected a list, found {}", Found(json));
    std::vector<Object*> given = parent.children;  // those of the template that it uses
    for (const Json& child : json) {
        const auto isOverridden = [&child](const Object* one) {
            return child.is_object() && !child.contains("use") && child.contains("name") &&
                   child["name"] == one->name;
        };
        // With two children called Row in the template and three in the list, the first two are
        // filled in place and the third is new. An entry with "use" or without a name is new in
        // any case.
        const auto overridden = std::ranges::find_if(given, isOverridden);
        if (overridden == given.end()) {
            Make(child, &parent);
            continue;
        }
        Object& filled = **overridden;
        given.erase(overridden);  // the next one of this name is for the next child of this name
        Fill(filled, child);
    }
}

void TreeReader::ReadLayer(int& layer, const Json& json) {
    const std::optional<int> number = NumberFrom<int>(json);
    if (!number || *number < 0 || *number >= layerCount)
        return Mistake("expected a layer from 0 to {}, found {}", layerCount - 1, Found(json));
    layer = *number;
}

void TreeReader::FillComponents(Object& filled, std::vector<Component*>& ofTemplate, const std::string& className,
                                const Json& json) {
    const Type* const type = Type::Find(className);
    if (!type || type->IsAbstract() || !type->Is(Component::ClassType()))
        return Mistake("there is no such component");

    // What the template has is overridden. A base class names it too: "Button" for one that has a skin.
    std::vector<Component*> given;
    const auto take = [&](const auto& fits) {
        for (Component* component : ofTemplate)
            if (fits(component->GetType())) given.push_back(component);
    };
    // The exact class comes first: where a template has both a Button and a class made from it,
    // "Button" means the plain one alone.
    take([type](const Type& own) { return &own == type; });
    if (given.empty()) take([type](const Type& own) { return own.Is(*type); });
    // One component in the template and a list of three fill the one and add two. A shorter list
    // leaves the rest as the template had them, and an empty one changes nothing.
    const std::size_t wanted = json.is_array() ? json.size() : 1;
    for (std::size_t i = 0; i < wanted; ++i) {
        if (i >= given.size() && !HasRoom(1, 0)) return;
        Component& component = i < given.size() ? *given[i] : filled.Add(*type);
        std::erase(ofTemplate, &component);  // read again, it would lose what its references wait for
        type->Read(type->Whole(component), json.is_array() ? json[i] : json, *this);
    }
}

// The order counts. SetOffsets needs the pivot and replaces both size and place, so insets win
// over size, and at wins over insets. Anchors, pivot, size and insets make a rectangle of a plain
// transform under the key "place" as well.
void TreeReader::FillTransform(Transform& transform, const Json& json, bool isRect) {
    Placement given;
    Value<Placement>::Read(given, json, *this);
    if (isRect && !transform.IsRect()) {
        transform.MakeRect();
        transform.SetAnchoredPosition({});  // wherever the parent has its pivot
    }
    if (given.anchors) transform.SetAnchors(given.anchors->min, given.anchors->max);
    if (given.pivot) transform.SetPivot(*given.pivot);
    if (given.size) transform.SetSizeDelta(*given.size);
    // Insets count inwards, offsets to the right and up: [10, 10, 30, 30] becomes (10, 10) and
    // (-30, -30), which under full stretch in a parent 200 wide leaves 160.
    if (given.insets) transform.SetOffsets(given.insets->min, -given.insets->max);
    if (given.at) transform.SetAnchoredPosition(*given.at);
    if (given.depth) transform.SetDepth(*given.depth);
    if (given.turn) transform.SetRotation(*given.turn);
    if (given.scale) transform.SetScale(given.scale->value);
}

std::string TreeReader::Place() const {
    const std::string field = Reader::Place();
    if (!object) return field;
    return field.empty() ? object->ReferenceName() : object->ReferenceName() + ", " + field;
}

void TreeReader::Refer(void* reference, Accept accept, std::string_view target) {
    // The place is taken without the object's name, because Resolve sets object again and the name
    // would be told twice.
    references.push_back({reference, accept, std::string(target), object, Reader::Place()});
}

void TreeReader::Resolve(const Reference& reference) {
    std::string_view path = reference.target;
    std::int64_t which = 1;
    if (const std::size_t mark = path.rfind('#'); mark != std::string_view::npos) {
        // "Lamp#2" asks for the second component on Lamp that fits; without a number, or with one
        // that can't be read, it is the first.
        which = text::ToInteger(path.substr(mark + 1)).value_or(1);
        path = path.substr(0, mark);
    }
    const auto fits = [&](Object* candidate) {
        if (!candidate) return false;
        std::int64_t left = which;
        if (reference.accept(reference.reference, *candidate)) return true;
        for (Component* component : candidate->components)
            if (reference.accept(reference.reference, *component) && --left == 0) return true;
        return false;
    };
    // A target of "#2" alone leaves an empty path and means the second fitting component on the
    // object itself.
    if (path == "." || path.empty()) {
        if (fits(reference.from)) return;
    } else {
        Object* outermost = reference.from;
        // From the inside out, so that the nearest one wins: the object itself or what FindChild
        // gives there, then the same for its parent, up to the root. One of the right name that
        // doesn't fit doesn't end the search.
        for (Object* scope = reference.from; scope; scope = scope->parent) {
            if (fits(scope->name == path ? scope : scope->FindChild(path))) return;
            outermost = scope;
        }
        if (fits(outermost->FindBelow(path)) || ReferToSettings(reference.reference, reference.accept, path))
            return;
    }
    // Reading is over and object is empty, so the message gets back the object and the field where
    // the reference stood.
    object = reference.from;
    const Inside inside(*this, reference.place);
    Mistake("nothing called '{}' fits here", reference.target);
    object = nullptr;
}

}  // namespace engine
