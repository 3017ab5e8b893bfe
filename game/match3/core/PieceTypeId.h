#pragma once

#include <cstddef>
#include <functional>
#include <string>
#include <string_view>

namespace Match3 {

/// Which kind of piece something is. It comes from the configuration of that kind and is the key of nearly every
/// table of the genre. Two configurations are two kinds, even when they share a name. An empty id is no kind at
/// all.
class PieceTypeId {
public:
    PieceTypeId() = default;
    /// Empty for a blank name.
    static PieceTypeId CreateId(std::string_view name, int guid) {
        PieceTypeId id;
        if (name.find_first_not_of(" \t\r\n") == std::string_view::npos) return id;
        id.name = name;
        id.guid = guid;
        return id;
    }

    const std::string& ToString() const { return name; }
    explicit operator bool() const { return guid != 0; }
    friend bool operator==(const PieceTypeId& a, const PieceTypeId& b) { return a.guid == b.guid; }
    std::size_t Hash() const { return static_cast<std::size_t>(guid); }

private:
    std::string name;
    int guid = 0;
};

}  // namespace Match3

template <>
struct std::hash<Match3::PieceTypeId> {
    std::size_t operator()(const Match3::PieceTypeId& id) const { return id.Hash(); }
};
