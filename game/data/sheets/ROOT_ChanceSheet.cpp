/*
 * Builds groups of objects from one level's column and answers draws from them. Each row is split
 * into group names with weights, and its object joins every group named; the weights are
 * normalized when loading ends, before which no draw should be made.
 */
#include "game/data/sheets/ROOT_ChanceSheet.h"

#include "engine/base/Text.h"

namespace Root {
namespace {

constexpr std::string_view digits = "0123456789";

/// Takes the weight from the front of a group's name: "3", "25%", "0.5*".
float TakeWeight(std::string_view& token) {
    // "25%*child" gives 0.25 and leaves "child"; "3*guest" gives 3 and leaves "guest".
    std::size_t end = std::min(token.find_first_not_of(digits), token.size());
    if (end < token.size() && token[end] == '.')
        end = std::min(token.find_first_not_of(digits, end + 1), token.size());
    const std::optional<float> weight = engine::text::ToFloat(token.substr(0, end));
    // A name without a number in front, such as "VIP", stays whole and weighs 1.
    if (!weight) return 1;
    token.remove_prefix(end);
    const bool isPercent = token.starts_with('%');
    if (isPercent) token.remove_prefix(1);
    if (token.starts_with('*')) token.remove_prefix(1);
    return isPercent ? *weight / 100 : *weight;
}

}  // namespace

std::string ROOT_ChanceSheet::GetRandom(std::string_view group) const {
    const RandomExpr* const members = macros.Find(group);
    return members ? members->Random() : std::string(group);
}

std::vector<std::string> ROOT_ChanceSheet::GetAll(std::string_view group) const {
    std::vector<std::string> all;
    if (const RandomExpr* const members = macros.Find(group)) members->GetAll(all);
    // An unknown group stands for itself here too, so the list is never empty.
    if (all.empty()) all.emplace_back(group);
    return all;
}

std::string ROOT_ChanceSheet::ToString() const {
    std::string text;
    for (const auto& [group, members] : macros) text += "Macro '" + group + "':\n";
    return text;
}

ROOT_ChanceSheet::Entry ROOT_ChanceSheet::ParseRow(const SheetRowAccessor& row, bool& isValid) {
    std::string object(row.At(objectIx).Raw());
    // With no column for the level no row is valid, so nothing lands in Disabled either.
    isValid = levelIx >= 0 && !object.empty();
    return {std::move(object), row.AtOrNull(levelIx).Trimmed()};
}

void ROOT_ChanceSheet::AddRowAfterParsing(Entry row) {
    const auto& [object, groups] = row;
    if (groups.empty()) {
        Disabled.Add(object);
        return;
    }
    for (std::string_view token : engine::text::Split(groups, ' ')) {
        const float weight = TakeWeight(token);
        // A token that held only a weight, such as "3*", names no group and is dropped.
        if (!token.empty()) macros[token].Add(RandomExpr(object, weight));
    }
}

void ROOT_ChanceSheet::OnLoadingFinished() {
    // Has to wait for the last row, as a group's members come from many rows.
    for (auto& [group, members] : macros) members.Normalize(0);
}

}  // namespace Root
