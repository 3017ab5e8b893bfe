#pragma once

#include <string>
#include <vector>

namespace Root {

/// A weighted choice: a group of members, or one member with its value.
class RandomExpr {
public:
    /// A group, without members at first.
    RandomExpr() = default;
    RandomExpr(std::string value, float weight)
        : Weight(weight), BaseWeight(weight), value(std::move(value)), isMember(true) {}

    float Weight = 1;      ///< the share in its group, once that is normalised
    float BaseWeight = 1;  ///< as written

    /// Takes its share of the sum, unless that is 0; a group also shares out its own members.
    void Normalize(float sum);
    /// Does nothing for a member.
    void Add(RandomExpr member);
    /// A member's value, drawn by weight; empty for a group without members.
    std::string Random() const;
    /// Adds each value that isn't in the list yet.
    void GetAll(std::vector<std::string>& values) const;
    std::string ToString() const;  ///< "(0.75*tea 0.25*cake)"

private:
    std::string value;
    bool isMember = false;
    std::vector<RandomExpr> members;
};

}  // namespace Root
