/*
 * Keeps descriptions of classes, finds them by name, and uses them to read, write and copy objects
 * through untyped pointers. Register enters a description in two shared maps, where Find, TakeKind
 * and Kinds look later. The fields and operations are filled in by Complete at first need: those
 * of the base come first, shifted to their place in the derived object, then the class's own.
 * Read, Write and Copy then walk the finished lists and call the Kind of a field at its offset.
 */
#include "engine/data/Type.h"

#include <algorithm>
#include <cstring>
#include <map>

#include "engine/base/ClassName.h"

namespace engine {
namespace {

/// Filled while the program starts, before main, in any order.
struct Classes {
    std::map<std::string, const Type*, std::less<>> byFullName;
    std::map<std::string, std::vector<const Type*>, std::less<>> byShortName;  ///< more than one: a clash
};
Classes& Known() {
    // Made at the first call, so that a registration finds the maps whichever source file starts
    // first, and not deleted, so that they outlast other static objects.
    static auto* known = new Classes;
    return *known;
}

/// Without the ", Game" with which saved data names the program too.
std::string_view WithoutProgram(std::string_view name) {
    // Without a comma, find gives npos and substr takes the whole name.
    return name.substr(0, name.find(','));
}

}  // namespace

Type::Type(const std::type_info& info) {
    const std::string full = ClassName(info);
    const std::size_t scope = full.rfind("::");
    // Splits at the last "::": "A::B::C" gives the name "C" and the space "A::B". Without one, the
    // space stays empty.
    name = full.substr(scope == std::string_view::npos ? 0 : scope + 2);
    space = full.substr(0, scope == std::string_view::npos ? 0 : scope);

    static std::size_t count = 0;
    number = count++;
}

void Type::Register() {
    // The key has no ", Game", as Find cuts that off too. If the full name is already there,
    // emplace keeps the earlier entry.
    Known().byFullName.emplace(WithoutProgram(FullName()), this);
    std::vector<const Type*>& same = Known().byShortName[name];
    // A base may register before or after a class of the same short name that derives from it.
    // This line covers the derived one being there already, the next one the base. Both follow
    // base, which must be set by then.
    if (std::ranges::any_of(same, [this](const Type* other) { return other->Is(*this); })) return;
    std::erase_if(same, [this](const Type* other) { return Is(*other); });
    same.push_back(this);
}

const Type* Type::Find(std::string_view name) {
    name = WithoutProgram(name);
    // The full name goes first, so a class without a namespace is found here even when others
    // share its short name.
    if (const auto found = Known().byFullName.find(name); found != Known().byFullName.end()) return found->second;
    const auto found = Known().byShortName.find(name);
    if (found == Known().byShortName.end()) return nullptr;
    const std::vector<const Type*>& same = found->second;
    // Register leaves at least one type in a list that it makes, so front is there to take.
    if (same.size() == 1) return same.front();
    Log::Error("{} classes are called {}: name one in full, as in {}", same.size(), name,
               WithoutProgram(same.front()->FullName()));
    return nullptr;
}

std::string Type::FullName() const {
    std::string full;
    for (std::string_view rest = space; !rest.empty();) {
        const std::size_t end = std::min(rest.find("::"), rest.size());
        full.append(rest.substr(0, end)) += '.';
        // The last part has no "::" behind it, so the cut is limited to what is left. "A::B"
        // becomes "A." and then "A.B.".
        rest.remove_prefix(std::min(end + 2, rest.size()));
    }
    return full + name + ", Game";
}

std::vector<const Type*> Type::Kinds() const {
    std::vector<const Type*> kinds;
    // Goes by short name, so a base whose place was taken by a derived class of the same name is
    // missing here.
    for (const auto& [name, same] : Known().byShortName)
        for (const Type* type : same)
            if (!type->IsAbstract() && type->Is(*this)) kinds.push_back(type);
    return kinds;
}

const Type* Type::TakeKind(Json& record, bool mayBeUnknown) const {
    const Type* kind = this;
    if (const auto named = record.find("$type"); named != record.end()) {
        const bool isName = named->is_string();
        kind = isName ? Find(named->get_ref<const std::string&>()) : nullptr;
        const bool isKept = !kind && isName && mayBeUnknown && Complete().othersOffset >= 0;
        // The "$type" stays in the record, so Read puts it among the unknown members and Write
        // gives it back.
        if (isKept) return IsAbstract() ? nullptr : this;
        // Taken out, or Read would meet it as a field that the class doesn't have.
        record.erase(named);
    }
    return kind && !kind->IsAbstract() && kind->Is(*this) ? kind : nullptr;
}

bool Type::Is(const Type& other) const {
    for (const Type* type = this; type; type = type->base)
        if (type == &other) return true;
    return false;
}

const Type& Type::Complete() const {
    if (isComplete) return *this;
    auto& self = const_cast<Type&>(*this);
    // Set before the work, so that a description that leads back to this type gets it as it stands
    // instead of recursing without end.
    self.isComplete = true;
    if (base) {
        for (Field field : base->AllFields()) {
            // The base counts from its own start: its field at 8 is at 24 here if the base begins
            // at 16. AllFields has completed the base, so its operations and othersOffset can be
            // read directly below.
            field.offset += baseOffset;
            self.fields.push_back(std::move(field));
        }
        for (Operation operation : base->operations) {
            operation.offset += baseOffset;
            self.operations.push_back(std::move(operation));
        }
        if (base->othersOffset >= 0) self.othersOffset = base->othersOffset + baseOffset;
    }
    describe(self);
    // The keys are views into the names in fields, so that list must not change afterwards. Of two
    // fields with one name, the later wins, which is the class's own.
    for (std::size_t i = 0; i < fields.size(); ++i) self.fieldsByName[fields[i].name] = i;
    self.PlanCopying();
    return self;
}

void Type::PlanCopying() {
    std::vector<const Field*> byPlace;
    for (const Field& field : fields) byPlace.push_back(&field);
    std::ranges::sort(byPlace, {}, &Field::offset);
    for (const Field* field : byPlace) {
        const std::size_t bytes = field->kind->plainBytes;
        // Joins plain fields that touch: 4 bytes at 8 and 4 at 12 become one step of 8 bytes. A
        // gap starts a new step, so that bytes no field describes aren't overwritten.
        const bool continues =
            bytes && !copySteps.empty() && !copySteps.back().kind &&
            copySteps.back().offset + static_cast<std::ptrdiff_t>(copySteps.back().bytes) == field->offset;
        if (continues)
            copySteps.back().bytes += bytes;
        else
            copySteps.push_back({field->offset, bytes, bytes ? nullptr : field->kind});
    }
}

const Field* Type::FindField(std::string_view name) const {
    const auto found = Complete().fieldsByName.find(name);
    return found == fieldsByName.end() ? nullptr : &fields[found->second];
}

const Operation* Type::FindOperation(std::string_view name) const {
    Complete();
    const auto found = std::ranges::find(operations.rbegin(), operations.rend(), name, &Operation::name);
    return found == operations.rend() ? nullptr : &*found;  // a class's own stand behind those of its base
}

void Type::Read(void* whole, const Json& json, Reader& reader) const {
    if (!json.is_object()) return reader.Mistake("expected {{ }}, found {}", Found(json));
    const std::vector<Field>& all = AllFields();
    std::size_t next = 0;  // files mostly name the fields in their order
    for (auto member = json.begin(); member != json.end(); ++member) {
        const std::string& name = member.key();
        const Reader::Inside inside(reader, name);
        const Field* field = next < all.size() && all[next].name == name ? &all[next] : FindField(name);
        if (!field) {
            if (Json* const others = OthersIn(whole))
                (*others)[name] = member.value();
            else if (!reader.IsTolerant())
                reader.Mistake("there is no such field");
            continue;
        }
        if (member.value().is_null() && reader.IsTolerant()) continue;
        // The guess goes on behind the field just found, so a skipped or displaced member costs
        // one lookup, not one for all that follow.
        next = static_cast<std::size_t>(field - all.data()) + 1;
        field->kind->read(field->In(whole), member.value(), reader);
    }
}

Json Type::Write(const void* whole, bool withName) const {
    const Json* const others = OthersIn(const_cast<void*>(whole));
    JsonMembers members(1 + AllFields().size() + (others ? others->size() : 0));
    if (withName) members.Add("$type", FullName());
    for (const Field& field : AllFields()) members.Add(field.name, field.kind->write(field.In(whole)));
    if (others)
        for (const auto& [name, value] : others->items()) members.Add(name, value);
    return members.Take();
}

Json* Type::OthersIn(void* whole) const {
    // Before this, othersOffset is still -1, even for a class that has such a place.
    Complete();
    return othersOffset < 0 ? nullptr : reinterpret_cast<Json*>(static_cast<char*>(whole) + othersOffset);
}

// Both must be whole objects of this very type, since the offsets fit no other layout.
void Type::Copy(void* to, const void* from) const {
    Complete();
    for (const CopyStep& step : copySteps) {
        void* const target = static_cast<char*>(to) + step.offset;
        const void* const source = static_cast<const char*>(from) + step.offset;
        if (step.kind)
            step.kind->copy(target, source);
        else
            std::memcpy(target, source, step.bytes);
    }
    // The unknown members have no Field, so no step has copied them.
    if (Json* const others = OthersIn(to)) *others = *OthersIn(const_cast<void*>(from));
}

}  // namespace engine
