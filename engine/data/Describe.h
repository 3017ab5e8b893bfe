#pragma once

#include <bit>
#include <type_traits>

#include "engine/data/Asset.h"
#include "engine/data/Event.h"
#include "engine/data/Type.h"

/// For source files that describe a class:
///
///     DESCRIBE(ROOT_ConfirmationPopup) {
///         NEEDS(confirmButton, messageText);
///         FIELDS(confirmImage);
///         CALLS(OnAnimationFinish);
///     }

namespace engine {

/// Takes down what a class says of itself.
template <class T>
class Fields {
public:
    explicit Fields(Type& type) : type(type) {}

    template <class Class, class Member>
    void Add(const char* name, Member Class::*member) {
        // On this compiler a member pointer is the member's offset.
        const auto offset = std::bit_cast<std::ptrdiff_t>(static_cast<Member T::*>(member));
        type.fields.push_back({name, &KindOf<Member>, offset});
    }

    /// One without which the class can't do: a file that leaves it empty is told so when it is loaded.
    template <class Class, class Member>
    void AddNeeded(const char* name, Member Class::*member) {
        static_assert(IsDescribed<T>, "what a record leaves out is nobody's mistake: let its component look");
        Add(name, member);
        type.fields.back().isNeeded = true;
    }

    /// What an operation answers is written too, for whoever reads the file, and passed over when it is read.
    template <auto operation>
    void AddAnswer(const char* name) {
        using Answer = std::decay_t<decltype((std::declval<const T&>().*operation)())>;
        static constexpr Kind kind{
            [](void*, const Json&, Reader&) {},
            [](const void* whole) { return Value<Answer>::Write((static_cast<const T*>(whole)->*operation)()); },
            [](void*, const void*) {}, 0};
        type.fields.push_back({name, &kind, 0});
    }

    /// Keeps what other versions of the program have saved in the record, and saves it again.
    template <class Class>
    void KeepOthers(Json Class::*member) {
        type.othersOffset = std::bit_cast<std::ptrdiff_t>(static_cast<Json T::*>(member));
    }

    /// An operation without arguments, or with one that Value can read.
    template <class Class, class Result, class... Argument>
    void AddCall(const char* name, Result (Class::*operation)(Argument...)) {
        static_assert(sizeof...(Argument) <= 1, "data can hand over one argument");
        type.operations.push_back({name, [operation](void* self, const Json& json) {
                                       T& object = *static_cast<T*>(self);
                                       if constexpr (sizeof...(Argument) == 0)
                                           (object.*operation)();
                                       else
                                           (object.*operation)(From<Stored<Argument>>(json)...);
                                   }});
    }

    /// The one Type of the class; called by DESCRIBE.
    static Type& Make() {
        auto& type = *new Type(typeid(T));
        type.describe = [](Type& made) {
            Fields fields(made);
            T::Describe(fields);
        };
        if constexpr (IsDescribed<T>) {
            type.describedOffset = OffsetOf<Described>();
            if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>)
                type.create = []() -> Described* { return new T; };
        }
        if constexpr (requires { T::DescribedBase::ClassType(); }) {
            type.base = &T::DescribedBase::ClassType();
            type.baseOffset = OffsetOf<typename T::DescribedBase>();
        }
        if constexpr (requires { T::template Marks<T>(); }) type.marks = T::template Marks<T>();
        if constexpr (IsDescribed<T>) type.Register();
        return type;
    }

private:
    template <class Part>
    static std::ptrdiff_t OffsetOf() {
        T* const whole = reinterpret_cast<T*>(std::uintptr_t{1} << 20U);  // only its address is looked at
        return reinterpret_cast<char*>(static_cast<Part*>(whole)) - reinterpret_cast<char*>(whole);
    }

    /// What keeps an argument while the operation runs.
    template <class Argument>
    using Stored = std::conditional_t<std::is_same_v<std::decay_t<Argument>, std::string_view>, std::string,
                                      std::decay_t<Argument>>;

    template <class Argument>
    static Argument From(const Json& json) {
        Argument argument{};
        Reader reader("argument");
        Value<Argument>::Read(argument, json, reader);
        return argument;
    }

    Type& type;
};

/// Records inside a file are objects with the record's fields.
template <IsRecord T>
struct Value<T> {
    static void Read(T& value, const Json& json, Reader& reader) { T::ClassType().Read(&value, json, reader); }
    static Json Write(const T& value) { return T::ClassType().Write(&value); }
    static void Copy(T& to, const T& from) { T::ClassType().Copy(&to, &from); }
};

/// A reference stands in a file as an asset's path, or as the name of another object in the same file.
template <class T>
struct Value<Ref<T>> {
    static void Read(Ref<T>& value, const Json& json, Reader& reader) {
        value = nullptr;
        if (json.is_null() || json == "") return;
        if (!json.is_string()) return reader.Mistake("expected a name, found {}", Found(json));
        const auto& name = json.get_ref<const std::string&>();
        if constexpr (std::is_base_of_v<Asset, T>) {
            value = Assets::Load<T>(name);
            if (!value) reader.Mistake("there is no '{}' to load", name);
        } else {
            reader.Refer(&value, Accept, name);
        }
    }
    static Json Write(const Ref<T>& value) {
        const Described* target = Follow(value);
        return target ? Json(target->ReferenceName()) : Json();
    }
    static Described* Follow(const Ref<T>& value) { return dynamic_cast<Described*>(value.Get()); }
    static void Copy(Ref<T>& to, const Ref<T>& from) {
        to = from;
        to.FollowCopy();
    }

private:
    static bool Accept(void* reference, Referable& candidate) {
        T* const target = dynamic_cast<T*>(&candidate);
        if (target) *static_cast<Ref<T>*>(reference) = target;
        return target;
    }
};

/// A record of a class chosen by the file: its name stands in "$type" where it isn't the declared one. Saves may
/// name one that only another version of the program has: such a record is kept as it stands.
template <IsDescribed T>
struct Value<std::unique_ptr<T>> {
    static void Read(std::unique_ptr<T>& value, const Json& json, Reader& reader) {
        value.reset();
        if (json.is_null()) return;
        if (!json.is_object()) return reader.Mistake("expected a record, found {}", Found(json));
        Json rest = json;
        const Type* const type = T::ClassType().TakeKind(rest, reader.IsTolerant());
        if (!type) return reader.Mistake("no such kind of {}", T::ClassType().Name());
        value.reset(static_cast<T*>(type->Create()));
        type->Read(type->Whole(*value), rest, reader);
    }
    static Json Write(const std::unique_ptr<T>& value) {
        if (!value) return {};
        const Type& type = value->GetType();
        return type.Write(type.Whole(*value), &type != &T::ClassType());
    }
    static void Copy(std::unique_ptr<T>& to, const std::unique_ptr<T>& from) {
        to.reset(from ? static_cast<T*>(from->GetType().Create()) : nullptr);
        if (to) to->GetType().Copy(to->GetType().Whole(*to), from->GetType().Whole(*from));
    }
};

}  // namespace engine

#define DESCRIBE_JOIN_(a, b) a##b
#define DESCRIBE_NAME_(number) DESCRIBE_JOIN_(isDescribed, number)

/// Followed by the body of the description. It also makes the class known by its name.
#define DESCRIBE(Class)                                                                   \
    const ::engine::Type& Class::ClassType() {                                            \
        static const ::engine::Type& type = ::engine::Fields<Class>::Make();              \
        return type;                                                                      \
    }                                                                                     \
    [[maybe_unused]] static const auto& DESCRIBE_NAME_(__COUNTER__) = Class::ClassType(); \
    void Class::Describe([[maybe_unused]] ::engine::Fields<Class>& fields)

/// The fields under their own names; fields.Add gives one another name.
#define FIELDS(...) DESCRIBE_EXPAND_(DESCRIBE_EACH_(DESCRIBE_FIELD_, __VA_ARGS__))
/// The same for references without which the class can't do.
#define NEEDS(...) DESCRIBE_EXPAND_(DESCRIBE_EACH_(DESCRIBE_NEED_, __VA_ARGS__))
/// The operations that data may call.
#define CALLS(...) DESCRIBE_EXPAND_(DESCRIBE_EACH_(DESCRIBE_CALL_, __VA_ARGS__))

#define DESCRIBE_FIELD_(name) fields.Add(#name, &Self::name);
#define DESCRIBE_NEED_(name) fields.AddNeeded(#name, &Self::name);
#define DESCRIBE_CALL_(name) fields.AddCall(#name, &Self::name);

// The preprocessor's way of a loop: each step leaves the next one to a further expansion.
#define DESCRIBE_PARENTHESES_ ()
#define DESCRIBE_AGAIN_() DESCRIBE_EACH_
#define DESCRIBE_EACH_(what, item, ...) \
    what(item) __VA_OPT__(DESCRIBE_AGAIN_ DESCRIBE_PARENTHESES_(what, __VA_ARGS__))
#define DESCRIBE_EXPAND_(...) DESCRIBE_EXPAND3_(DESCRIBE_EXPAND3_(DESCRIBE_EXPAND3_(__VA_ARGS__)))
#define DESCRIBE_EXPAND3_(...) DESCRIBE_EXPAND2_(DESCRIBE_EXPAND2_(DESCRIBE_EXPAND2_(__VA_ARGS__)))
#define DESCRIBE_EXPAND2_(...) DESCRIBE_EXPAND1_(DESCRIBE_EXPAND1_(DESCRIBE_EXPAND1_(__VA_ARGS__)))
#define DESCRIBE_EXPAND1_(...) __VA_ARGS__
