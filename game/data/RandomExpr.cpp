/*
 * Draws a text from a tree of weighted choices. Add() builds the tree, Normalize() turns the
 * written weights into shares, and Random() walks down by those shares, so normalise the root
 * after the last Add().
 */
#include "game/data/RandomExpr.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/base/Text.h"

namespace Root {

void RandomExpr::Normalize(float sum) {
    // Divides BaseWeight, not Weight, so a repeated call gives the same shares: weights 3 and 1
    // become 0.75 and 0.25.
    if (sum != 0) Weight = BaseWeight / sum;
    float sumOfMembers = 0;
    for (const RandomExpr& member : members) sumOfMembers += member.BaseWeight;
    for (RandomExpr& member : members) member.Normalize(sumOfMembers);
}

void RandomExpr::Add(RandomExpr member) {
    if (!isMember) members.push_back(std::move(member));
}

std::string RandomExpr::Random() const {
    if (members.empty()) return value;
    const float drawn = engine::Random::Shared().Between(0.0F, 1.0F);
    float sum = 0;
    // With shares 0.75 and 0.25, a draw of 0.8 passes the first member and stops at the second,
    // where the sum is 1.
    for (const RandomExpr& member : members)
        if ((sum += member.Weight) >= drawn) return member.Random();
    // Rounding can leave the sum just below the draw; the last member then takes it.
    return members.back().Random();
}

void RandomExpr::GetAll(std::vector<std::string>& values) const {
    if (isMember && std::ranges::find(values, value) == values.end()) values.push_back(value);
    for (const RandomExpr& member : members) member.GetAll(values);
}

std::string RandomExpr::ToString() const {
    std::string text = isMember ? value : "(";
    for (const RandomExpr& member : members) text += (&member == &members.front() ? "" : " ") + member.ToString();
    if (!isMember) text += ")";
    return Weight == 1 ? text : engine::text::FromFloat(Weight) + "*" + text;
}

}  // namespace Root
