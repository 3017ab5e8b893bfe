/*
 * Converts between JSON and C++ values, with the code chosen by type at compile time, and wraps
 * the conversions in tables of function pointers for code that has just a void pointer. Containers
 * hand their elements to the Value of the element's type, so nested types need no code of their
 * own. KindOf makes the table for one type, which the fields of a Type point to. A mistake goes to
 * the Reader, and containers carry on with the next element, so one pass can report several.
 */
#pragma once

#include <array>
#include <bit>
#include <concepts>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Curve.h"
#include "engine/base/Enum.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/OrderedSet.h"
#include "engine/base/Rect.h"
#include "engine/data/Described.h"
#include "engine/data/Json.h"
#include "engine/data/Reader.h"

namespace engine {

// Just declared, since Type.h includes this header and a pointer needs no more.
class Type;

/// How values of one C++ type stand in files. A new kind of field is a new specialisation, with
///     static void Read(T& value, const Json& json, Reader& reader);  // on a mistake: says so, leaves the value
///     static Json Write(const T& value);
/// and, where plain assignment isn't enough,
///     static void Copy(T& to, const T& from);
template <class T>
struct Value;

/// The same for code that doesn't know the type, such as a field found by its name.
struct Kind {
    // The pointers must lead to a value of the very type that the table was made for: the casts
    // behind them check nothing.
    void (*read)(void* value, const Json& json, Reader& reader);
    Json (*write)(const void* value);
    void (*copy)(void* to, const void* from);
    std::size_t plainBytes;  ///< the size of values that are copied byte by byte, else 0
    /// What a reference leads to; none when it is empty, and for every other value.
    Described* (*follow)(const void* value) = [](const void*) -> Described* { return nullptr; };
};

template <class T>
concept HasOwnCopy = requires(T& value) {
    // A specialisation that declares Copy is found by this. CopyValue then calls it instead of
    // assigning, and KindOf rules out copying by bytes.
    Value<T>::Copy(value, value);
};

template <class T>
void CopyValue(T& to, const T& from) {
    if constexpr (HasOwnCopy<T>)
        Value<T>::Copy(to, from);
    else
        to = from;
}

template <class T>
Described* Follow(const void* value) {
    // Just reference types need to declare a Follow; for the others the table still gets a
    // function, which gives none.
    if constexpr (requires(const T& reference) { Value<T>::Follow(reference); })
        return Value<T>::Follow(*static_cast<const T*>(value));
    else
        return nullptr;
}

template <class T>
inline constexpr Kind KindOf{
    // One table stands for one type in the whole program, so its address can be kept. The size is
    // 4 for a float but 0 for a std::string, whose bytes can't be copied without its buffer.
    [](void* value, const Json& json, Reader& reader) { Value<T>::Read(*static_cast<T*>(value), json, reader); },
    [](const void* value) { return Value<T>::Write(*static_cast<const T*>(value)); },
    [](void* to, const void* from) { CopyValue(*static_cast<T*>(to), *static_cast<const T*>(from)); },
    std::is_trivially_copyable_v<T> && !HasOwnCopy<T> ? sizeof(T) : 0,
    Follow<T>,
};

/// A record: a plain struct whose fields files may name, inside a component or another record.
template <class T>
concept IsRecord = requires(Fields<T>& fields) {
    // Classes derived from Described are ruled out below, so that no type is both a record and
    // described.
    T::Describe(fields);
}
&&!std::is_base_of_v<Described, T>;

template <class T>
concept IsDescribed = std::is_base_of_v<Described, T>;

/// "a text", "a list": what a file holds in place of what was expected.
std::string Found(const Json& json);

/// The number that has the fewest digits of all that read back as the same: 0.4, not 0.4000000059604645.
double AsWritten(float value);
// Lets the Write of floating-point numbers call one name for both sizes; a double needs no
// shortening.
constexpr double AsWritten(double value) {
    return value;
}

template <>
struct Value<bool> {
    static void Read(bool& value, const Json& json, Reader& reader) {
        // Numbers aren't taken for booleans: 0 and 1 are mistakes too.
        if (!json.is_boolean()) return reader.Mistake("expected true or false, found {}", Found(json));
        value = json.get<bool>();
    }
    static Json Write(bool value) { return value; }
};

// bool is integral as well, but the full specialisation above is preferred for it.
template <std::integral T>
struct Value<T> {
    static void Read(T& value, const Json& json, Reader& reader) {
        if (const std::optional<T> number = NumberFrom<T>(json))
            value = *number;
        else
            reader.Mistake("expected a whole number from {} to {}, found {}", std::numeric_limits<T>::min(),
                           std::numeric_limits<T>::max(), Found(json));
    }
    static Json Write(T value) { return value; }
};

template <std::floating_point T>
struct Value<T> {
    static void Read(T& value, const Json& json, Reader& reader) {
        const std::optional<T> number = NumberFrom<T>(json);
        if (!number) return reader.Mistake("expected a number, found {}", Found(json));
        value = *number;
    }
    static Json Write(T value) { return AsWritten(value); }
};

template <>
struct Value<std::string> {
    static void Read(std::string& value, const Json& json, Reader& reader) {
        // Type::Read already passes over a null field for a tolerant reader, so this serves nulls
        // deeper down, such as in a list of texts.
        if (json.is_null() && reader.IsTolerant()) return value.clear();
        if (!json.is_string()) return reader.Mistake("expected a text, found {}", Found(json));
        value = json.get_ref<const std::string&>();
    }
    static Json Write(const std::string& value) { return value; }
};

/// Enumerations with an operator | are flags, whose numbers are sums.
template <class T>
concept IsFlags = requires(T flag) {
    { flag | flag } -> std::same_as<T>;
};

/// By name, by number, or as a list of names for flags.
template <class T>
requires std::is_enum_v<T>
struct Value<T> {
    using Number = std::underlying_type_t<T>;

    static void Read(T& value, const Json& json, Reader& reader) {
        if (IsFlags<T> && json.is_array()) {
            Number flags = 0;
            // An item is read by this same function, so it may be a name or a number: flags 1 and
            // 4 give 5. One that can't be read is reported and adds 0, while the others still
            // count.
            for (const Json& item : json) {
                T flag{};
                Read(flag, item, reader);
                flags = static_cast<Number>(flags | static_cast<Number>(flag));
            }
            value = static_cast<T>(flags);
        } else if (json.is_string()) {
            const auto known = EnumFrom<T>(json.get_ref<const std::string&>());
            if (!known) return reader.Mistake("unknown name {}", Found(json));
            value = *known;
        } else {
            // Starts from the present value. If no number can be read, known equals value, the
            // check below lets it pass, and the mistake is reported once, not twice.
            Number number = static_cast<Number>(value);
            Value<Number>::Read(number, json, reader);
            const T known = static_cast<T>(number);
            // A sum of flags, such as 5, often has no name of its own, so flags aren't checked.
            if (known != value && !IsFlags<T> && NameOf(known).empty())
                return reader.Mistake("there is no choice with the number {}", number);
            value = known;
        }
    }
    static Json Write(T value) {
        const std::string_view name = NameOf(value);
        // A value without a name, such as a sum of flags, is written as its number, which Read
        // takes back.
        return name.empty() ? Json(static_cast<Number>(value)) : Json(name);
    }
};

/// Fixed numbers in a list: [x, y].
template <class T, std::size_t count>
struct NumbersValue {
    static void Read(T& value, const Json& json, Reader& reader) {
        // Collected apart, so that value changes only when the whole list fits. The loop stops at
        // the first part that doesn't, leaving the rest of parts unset, so it may be used only
        // behind the check.
        std::array<float, count> parts;
        bool fits = json.is_array() && json.size() == count;
        for (std::size_t i = 0; fits && i < count; ++i) {
            const std::optional<float> part = NumberFrom<float>(json[i]);
            fits = part.has_value();
            parts[i] = part.value_or(0);
        }
        if (!fits) return reader.Mistake("expected {} numbers in a list, found {}", count, Found(json));
        // bit_cast compiles only if T has exactly the size of count floats. Write relies on the
        // same layout when it looks at T as a row of floats.
        value = std::bit_cast<T>(parts);
    }
    static Json Write(const T& value) {
        const auto* parts = reinterpret_cast<const float*>(&value);
        Json json = Json::array();
        for (std::size_t i = 0; i < count; ++i) json.push_back(AsWritten(parts[i]));
        return json;
    }
};
template <>
struct Value<Vector2> : NumbersValue<Vector2, 2> {};
template <>
struct Value<Vector3> : NumbersValue<Vector3, 3> {};
template <>
struct Value<Rect> : NumbersValue<Rect, 4> {};

template <>
struct Value<Color> {
    static void Read(Color& value, const Json& json, Reader& reader) {
        // JSON that isn't a text ends as an empty optional too, so both failures share the message
        // below.
        const auto color = json.is_string() ? Color::Parse(json.get_ref<const std::string&>()) : std::nullopt;
        if (!color) return reader.Mistake("expected a colour such as \"#FFC857\", found {}", Found(json));
        value = *color;
    }
    static Json Write(const Color& value) { return value.ToText(); }
};

/// Lists are sized first and then read in place, so that references in them can be set later.
template <class T>
struct Value<std::vector<T>> {
    static void Read(std::vector<T>& value, const Json& json, Reader& reader) {
        if (!json.is_array()) return reader.Mistake("expected a list, found {}", Found(json));
        // Emptied first, so that resize makes new elements; old ones would keep whatever the file
        // doesn't name.
        value.clear();
        value.resize(json.size());
        for (std::size_t i = 0; i < value.size(); ++i) {
            // A std::vector<bool> packs its bits and gives no bool& to an element, so the item is
            // read into a local first.
            if constexpr (std::is_same_v<T, bool>) {
                bool item = false;
                Value<bool>::Read(item, json[i], reader);
                value[i] = item;
            } else {
                Value<T>::Read(value[i], json[i], reader);
            }
        }
    }
    static Json Write(const std::vector<T>& value) {
        Json json = Json::array();
        json.get_ref<Json::array_t&>().reserve(value.size());
        for (const auto& item : value) json.push_back(Value<T>::Write(item));
        return json;
    }
    static void Copy(std::vector<T>& to, const std::vector<T>& from) {
        // Plain elements are assigned in one go. That also covers bool, whose packed elements the
        // loop below couldn't bind to references.
        if constexpr (std::is_trivially_copyable_v<T> && KindOf<T>.plainBytes > 0) {
            to = from;
        } else {
            // Elements that may have a Copy of their own are made anew and copied one by one, as
            // assigning the list would pass over that Copy.
            to.clear();
            to.resize(from.size());
            for (std::size_t i = 0; i < from.size(); ++i) CopyValue(to[i], from[i]);
        }
    }
};

template <class T, std::size_t count>
struct Value<std::array<T, count>> {
    static void Read(std::array<T, count>& value, const Json& json, Reader& reader) {
        // A shorter list is allowed, unlike for Vector2: [7] read into an array of three sets the
        // first entry and leaves the other two as they were.
        if (!json.is_array() || json.size() > count)
            return reader.Mistake("expected a list of at most {}, found {}", count, Found(json));
        for (std::size_t i = 0; i < json.size(); ++i) Value<T>::Read(value[i], json[i], reader);
    }
    static Json Write(const std::array<T, count>& value) {
        Json json = Json::array();
        for (const T& item : value) json.push_back(Value<T>::Write(item));
        return json;
    }
    // Having this Copy makes plainBytes 0, even for an array of floats, so an array is a copy step
    // of its own.
    static void Copy(std::array<T, count>& to, const std::array<T, count>& from) {
        for (std::size_t i = 0; i < count; ++i) CopyValue(to[i], from[i]);
    }
};

template <class T>
struct Value<std::optional<T>> {
    static void Read(std::optional<T>& value, const Json& json, Reader& reader) {
        if (json.is_null()) return value.reset();
        const bool wasEmpty = !value;
        const int before = reader.Mistakes();
        // A value that is there is read over, not replaced, so array entries that the file leaves
        // out stay. An empty optional needs a value first, to have a place to read into.
        Value<T>::Read(wasEmpty ? value.emplace() : *value, json, reader);
        constexpr bool holdsReferences = !std::is_trivially_copyable_v<T>;  // which may have been promised a value
        // Drops the value made just for this reading: a text read into an empty optional<float>
        // leaves it empty, while one that held 2 still holds 2. Other types stay, because
        // something may already point into them.
        if (wasEmpty && !holdsReferences && reader.Mistakes() > before) value.reset();
    }
    static Json Write(const std::optional<T>& value) { return value ? Value<T>::Write(*value) : Json(); }
};

template <>
struct Value<Curve> {
    static void Read(Curve& value, const Json& json, Reader& reader) {
        Value<std::vector<Vector2>>::Read(value.points, json, reader);
        // The file may give the points in any order: [[1, 0], [0, 2]] is kept as [0, 2], [1, 0].
        std::ranges::sort(value.points, {}, &Vector2::x);
    }
    static Json Write(const Curve& value) { return Value<std::vector<Vector2>>::Write(value.points); }
};

template <class T>
struct Value<OrderedSet<T>> {
    static void Read(OrderedSet<T>& value, const Json& json, Reader& reader) {
        // Starts with the present items, so that JSON that isn't a list leaves the set with what
        // it had.
        std::vector<T> items = value.Items();
        Value<std::vector<T>>::Read(items, json, reader);
        value = OrderedSet<T>(items);
    }
    static Json Write(const OrderedSet<T>& value) { return Value<std::vector<T>>::Write(value.Items()); }
};

/// A dictionary: an object whose member names are the keys.
template <class Key, class T>
struct Value<OrderedMap<Key, T>> {
    static void Read(OrderedMap<Key, T>& value, const Json& json, Reader& reader) {
        if (!json.is_object()) return reader.Mistake("expected a dictionary, found {}", Found(json));
        // Comes after the check, so JSON of the wrong kind leaves the old entries alone.
        value.Clear();
        // Remembers the members whose keys were added. If the second of three is refused, both
        // this list and the dictionary hold the first and third, which the loop below needs to
        // pair them.
        std::vector<Json::const_iterator> items;
        for (auto item = json.begin(); item != json.end(); ++item) {
            const Reader::Inside inside(reader, item.key());
            if (AddKey(value, item.key(), reader)) items.push_back(item);
        }
        auto item = items.begin();  // the entries stay in place now, so that references in them can be set later
        // Pairs by position, so it relies on the map giving its entries in the order in which they
        // were added.
        for (auto& [key, entry] : value) {
            const Reader::Inside inside(reader, item->key());
            // Moves on to the next member here, after inside has been given the name of this one.
            Value<T>::Read(entry, (item++)->value(), reader);
        }
    }
    static Json Write(const OrderedMap<Key, T>& value) {
        JsonMembers members(value.Count());
        for (const auto& [key, item] : value) {
            if constexpr (std::is_same_v<Key, std::string>) {
                members.Add(key, Value<T>::Write(item));
            } else {
                // Member names must be texts: an enum's name is used as it is, while the number 5
                // becomes "5", which AddKey parses again.
                const Json name = Value<Key>::Write(key);
                members.Add(name.is_string() ? name.template get<std::string>() : name.dump(),
                            Value<T>::Write(item));
            }
        }
        return members.Take();
    }
    static void Copy(OrderedMap<Key, T>& to, const OrderedMap<Key, T>& from) {
        to.Clear();
        for (const auto& [key, item] : from) {
            Key copied{};
            CopyValue(copied, key);
            // The index makes the entry and CopyValue fills it, so that a Copy of the item's own
            // type is used.
            CopyValue(to[copied], item);
        }
    }

private:
    static bool AddKey(OrderedMap<Key, T>& value, const std::string& name, Reader& reader) {
        constexpr bool mayBeNumber = std::is_arithmetic_v<Key> || std::is_enum_v<Key>;
        const int before = reader.Mistakes();
        Key key{};
        // For number and enum keys the name is parsed first, so "5" gives 5. A name that isn't
        // JSON is taken as text, as is any name when the keys are texts.
        Value<Key>::Read(key, (mayBeNumber ? TryParseJson(name) : std::nullopt).value_or(Json(name)), reader);
        // Two different names can mean one key, such as an enum's name and its number, so this
        // shows only once the key is read.
        if (value.Contains(key)) reader.Mistake("stands there twice");
        if (reader.Mistakes() > before) return false;
        // Adds an entry with a default value, which the second pass of Read fills.
        value[key];
        return true;
    }
};

/// A class named in a file, for what is made at run time.
template <>
struct Value<const Type*> {
    // Defined in Value.cpp, where Type is complete.
    static void Read(const Type*& value, const Json& json, Reader& reader);
    static Json Write(const Type* value);
};

}  // namespace engine
