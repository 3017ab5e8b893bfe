/*
 * Finds objects and components of the running scenes by a small path language, and reads their
 * described fields as text. Find resolves the first name to a list of candidates, then goes
 * through the rest from left to right: a dot replaces each candidate by what its field refers to,
 * a bracket drops those whose field has another value. The brackets compare through the same Read
 * that callers use, so a value that was read can be put into a path as it is, unless it holds a
 * closing bracket.
 */
#include "engine/app/ObjectNames.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"

namespace engine {
namespace {

using Named = ObjectNames::Named;
using NamedList = std::vector<Named>;

/// Whether the object has the last of these names, and objects around it the others, from the inside out.
bool IsNamed(const Object& object, std::string_view path) {
    if (!path.ends_with(object.Name())) return false;  // nearly all of them, without any work
    std::vector<std::string_view> names = text::Split(path, '/');
    if (object.Name() != names.back()) return false;
    // Objects in between may be left out: for Buttons/Confirm, a Confirm in a Panel in Buttons
    // passes, since Panel matches nothing and is skipped. Names still left at the root mean no
    // match.
    for (const Object* one = &object; one && !names.empty(); one = one->Parent())
        if (one->Name() == names.back()) names.pop_back();
    return names.empty();
}

void CollectObjects(const std::vector<Object*>& objects, std::string_view path, Seek seek, NamedList& found) {
    for (Object* object : objects) {
        // This skips everything below the object too.
        if (seek == Seek::Active && !object->IsActive()) continue;
        if (IsNamed(*object, path)) found.push_back({object});
        CollectObjects(object->Children(), path, seek, found);
    }
}

NamedList WithClass(const Type& type, Seek seek) {
    static const Type* wanted;  // since ClassCast takes a plain function, which captures nothing
    // The function reads this while FindAll runs, so it has to be set before each search.
    wanted = &type;
    ClassCast cast(
        [](Component& component) -> void* { return component.GetType().Is(*wanted) ? &component : nullptr; });
    NamedList found;
    for (const Component* component : ComponentIndex::FindAll(cast, seek))
        found.push_back({component->object, component});
    return found;
}

NamedList WithName(std::string_view name, Seek seek) {
    name = PlainName(name);
    NamedList found;
    for (const Scene* scene : Scenes::All()) CollectObjects(scene->Roots(), name, seek, found);
    // A class is only looked for when no object has the name, so an object's name hides a class of
    // the same name.
    const Type* const type = found.empty() ? Type::Find(name) : nullptr;
    return type ? WithClass(*type, seek) : found;
}

/// The components that count: the one that was meant, or all.
std::vector<const Component*> ComponentsOf(const Named& named) {
    if (named.component) return {named.component};
    return {named.object->Components().begin(), named.object->Components().end()};
}

/// The value below a value: a record's field by its name, an item of a list by its number from 0.
std::optional<Json> Below(Json value, const std::vector<std::string_view>& path, std::size_t next) {
    for (; next < path.size(); ++next) {
        // An index has to lie within the list: of 3 items, 0 to 2 are found, while 3 and -1 give
        // none. So does a step below a plain number or text.
        const auto index = text::ToInteger(path[next]);
        if (value.is_object() && value.contains(path[next]))
            value = Json(value[std::string(path[next])]);
        else if (value.is_array() && index && std::cmp_less(*index, value.size()) && *index >= 0)
            value = Json(value[static_cast<std::size_t>(*index)]);
        else
            return std::nullopt;
    }
    return value;
}

/// What every object has, under the names that its file has for it.
std::optional<Json> OwnField(const Object& object, std::string_view field) {
    if (field == "name") return object.Name();
    if (field == "active") return object.IsActive();
    if (field == "place") return Value<Vector2>::Write(object.transform.AnchoredPosition());
    return std::nullopt;
}

std::optional<Json> ReadField(const Named& named, std::string_view field) {
    // For a whole object its own name, active and place come before fields of its components. For
    // a certain component they come last, so that its own field of that name wins.
    if (!named.component)
        if (const auto own = OwnField(*named.object, field)) return own;
    const std::vector<std::string_view> path = text::Split(field, '.');
    for (const Component* component : ComponentsOf(named)) {
        const Type& type = component->GetType();
        // A leading class name picks the component: "Image.color.r" skips Image, finds the field
        // color and goes on below it at r. A single word is always taken as a field.
        const std::size_t first = path.size() > 1 && path[0] == type.Name() ? 1 : 0;
        const Field* const found = type.FindField(path[first]);
        if (!found) continue;
        if (auto value = Below(found->kind->write(found->In(type.Whole(*component))), path, first + 1))
            return value;
    }
    return OwnField(*named.object, field);
}

std::string AsText(const Json& value) {
    std::string text = value.is_string() ? value.get<std::string>() : value.dump();
    // The search goes on from the backslash just written, which isn't a line break, so the loop
    // ends. The result never holds a real line break, and Find relies on that.
    for (std::size_t at = 0; (at = text.find('\n', at)) != std::string::npos;) text.replace(at, 1, "\\n");
    return text;
}

// The first component whose field refers to a component or an object decides. A component is kept
// as the one meant, so that the next step looks at its fields alone.
std::optional<Named> Followed(const Named& named, std::string_view field) {
    for (const Component* component : ComponentsOf(named)) {
        const Type& type = component->GetType();
        const Field* const found = type.FindField(field);
        Described* const target = found ? found->kind->follow(found->In(type.Whole(*component))) : nullptr;
        if (const auto* other = dynamic_cast<const Component*>(target)) return Named{other->object, other};
        if (auto* object = dynamic_cast<Object*>(target)) return Named{object};
    }
    return std::nullopt;
}

/// Cuts the part up to the first of these marks off the front.
std::string_view CutTo(std::string_view& text, std::string_view marks) {
    // Without a mark the whole text is the front and nothing remains. Otherwise the mark itself
    // stays: "Menu.play" gives "Menu" and leaves ".play".
    const std::string_view front = text.substr(0, text.find_first_of(marks));
    text.remove_prefix(front.size());
    return front;
}

NamedList FollowAll(const NamedList& from, std::string_view field, Seek seek) {
    NamedList found;
    for (const Named& named : from)
        if (const auto next = Followed(named, field); next && (seek == Seek::All || next->object->IsActive()))
            found.push_back(*next);
    return found;
}

NamedList Find(std::string_view name, Seek seek) {
    // The whole text is tried as a plain name first, since names may hold dots and brackets
    // themselves.
    if (NamedList whole = WithName(name, seek); !whole.empty()) return whole;
    NamedList found = WithName(CutTo(name, ".["), seek);
    while (!name.empty() && !found.empty()) {
        const char mark = name.front();
        name.remove_prefix(1);
        if (mark == '.') {
            found = FollowAll(found, CutTo(name, ".["), seek);
            continue;
        }
        const std::string_view field = CutTo(name, "=]");
        // The value keeps its equals sign: "[levelName=1_2]" gives the field levelName and the
        // value "=1_2". Only the closing bracket ends it, so it may hold dots.
        const std::string value(CutTo(name, "]"));
        name.remove_prefix(std::min<std::size_t>(name.size(), 1));
        std::erase_if(found, [&](const Named& named) {
            // A field that can't be read counts as a line break, which no readable value equals,
            // so the candidate is dropped.
            return "=" + ObjectNames::Read(named, field).value_or("\n") != value;
        });
    }
    return found;
}

}  // namespace

std::vector<Named> ObjectNames::FindAll(std::string_view name) {
    NamedList found = Find(name, Seek::Active);
    // The second search lets hidden objects in at every step, also behind a field, and not only at
    // the first name.
    return found.empty() ? Find(name, Seek::All) : found;
}

std::optional<std::string> ObjectNames::Read(const Named& named, std::string_view field) {
    const std::optional<Json> value = ReadField(named, field);
    return value ? std::optional(AsText(*value)) : std::nullopt;
}

}  // namespace engine
