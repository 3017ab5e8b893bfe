#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <unordered_map>
#include <vector>

#include "engine/data/Described.h"
#include "engine/data/Value.h"

namespace engine {

/// One described field of a class or a record.
struct Field {
    std::string name;
    const Kind* kind;
    std::ptrdiff_t offset;  ///< from the start of the whole object
    bool isNeeded = false;  ///< the class can't do without it

    void* In(void* whole) const { return static_cast<char*>(whole) + offset; }
    const void* In(const void* whole) const { return static_cast<const char*>(whole) + offset; }
};

/// One operation that data may call by name: at a button's click, at a point of an animation clip.
struct Operation {
    std::string name;
    std::function<void(void* self, const Json& argument)> call;
    std::ptrdiff_t offset = 0;  ///< from the start of the whole object to the class that has it

    void Run(void* whole, const Json& argument) const { call(static_cast<char*>(whole) + offset, argument); }
};

/// What is known of a class while the game runs. One description serves to load it, to copy it, to save
/// it, and to find a field or an operation by name.
class Type {
public:
    /// By its short name, "ROOT_Popup", or by its full one, "Match3.M3_LevelData"; none for an unknown class. Two
    /// classes may share a short name, but then it finds neither.
    static const Type* Find(std::string_view name);
    /// The classes that can be made and are this one or derive from it, by name.
    std::vector<const Type*> Kinds() const;

    const std::string& Name() const { return name; }
    const std::string& Namespace() const { return space; }
    /// As saved data names the class of a record: "Match3.M3_LevelData, Game".
    std::string FullName() const;
    const Type* Base() const { return base; }
    bool Is(const Type& other) const;
    bool IsAbstract() const { return !create; }
    /// Small and without gaps, for tables by class.
    std::size_t Number() const { return number; }
    /// What a base class wants to know of each class that derives from it, from its template `Marks`.
    unsigned Marks() const { return marks; }

    Described* Create() const { return create(); }
    /// The class of a record that may be of any kind of this one, by its "$type", which is taken out; none for a
    /// wrong one. An unknown one may stay, if asked: then it is this class, which keeps the whole record.
    const Type* TakeKind(Json& record, bool mayBeUnknown) const;

    /// Those of the base classes come first.
    const std::vector<Field>& AllFields() const { return Complete().fields; }
    const Field* FindField(std::string_view name) const;
    const Operation* FindOperation(std::string_view name) const;

    /// Sets the fields that the JSON object names; whatever else stands in it is a mistake, unless the class
    /// has a place for it.
    void Read(void* whole, const Json& json, Reader& reader) const;
    /// With the class's name as the first member, if asked.
    Json Write(const void* whole, bool withName = false) const;
    void Copy(void* to, const void* from) const;

    /// The start of an object of this very class, which fields and operations count from.
    void* Whole(Described& object) const { return reinterpret_cast<char*>(&object) - describedOffset; }
    const void* Whole(const Described& object) const { return Whole(const_cast<Described&>(object)); }

private:
    template <class T>
    friend class ::engine::Fields;

    /// A stretch of fields that is copied byte by byte, or one field that isn't.
    struct CopyStep {
        std::ptrdiff_t offset;
        std::size_t bytes;
        const Kind* kind;
    };

    explicit Type(const std::type_info& info);
    /// Makes it known by its names. A class that derives from another one of the same short name takes its place
    /// in files: "Button" is the game's, which knows more than the engine's.
    void Register();
    /// Where an object keeps what the description doesn't know; none when the class has no place for it.
    Json* OthersIn(void* whole) const;
    /// Descriptions name one another, so each is read when it is first needed.
    const Type& Complete() const;
    void PlanCopying();

    std::string name;
    std::string space;
    const Type* base = nullptr;
    std::ptrdiff_t baseOffset = 0;
    std::ptrdiff_t describedOffset = 0;
    std::size_t number = 0;
    unsigned marks = 0;
    Described* (*create)() = nullptr;
    void (*describe)(Type&) = nullptr;

    bool isComplete = false;
    std::vector<Field> fields;
    std::vector<Operation> operations;
    std::vector<CopyStep> copySteps;
    std::ptrdiff_t othersOffset = -1;
    std::unordered_map<std::string_view, std::size_t> fieldsByName;
};

}  // namespace engine
