#pragma once

#include <bit>
#include <cstddef>
#include <cstdint>
#include <type_traits>

#include "engine/base/Vector.h"

namespace engine {

/// Sums up values, so that a change among them shows without keeping them all.
class LayoutMark {
public:
    template <class... Values>
    void Add(const Values&... values) {
        (Mix(values), ...);
    }
    std::size_t Sum() const { return sum; }

private:
    template <class Value>
    void Mix(const Value& value) {
        if constexpr (std::is_same_v<Value, Vector2>)
            Add(value.x, value.y);
        else if constexpr (std::is_same_v<Value, float>)
            Mix(std::bit_cast<std::uint32_t>(value));
        else if constexpr (std::is_pointer_v<Value>)
            Mix(std::bit_cast<std::size_t>(value));
        else
            sum = (sum ^ static_cast<std::size_t>(value)) * 0x9E3779B97F4A7C15ULL + 1;
    }

    std::size_t sum = 0;
};

/// A component that has a size of its own, which layouts ask for: a text, a picture, a group of others.
class LayoutElement {
public:
    virtual ~LayoutElement() = default;
    /// In the units of its object: pixels on a canvas. The height may depend on the width; 0 is for as much as
    /// it likes.
    virtual Vector2 PreferredSize(float width) const = 0;
    /// Adds the fields that this size depends on. They are compared in every frame, so that whoever changes one
    /// needn't tell the layout.
    virtual void Watch(LayoutMark& mark) const = 0;
};

}  // namespace engine
