#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/timeline/TimelineParams.h"

namespace Root {
class ROOT_Timeline;
}

namespace TimeManagement {

/// Where the guests of an ORDER row go, as its place cell says:
///
///     TABLE                             to any table
///     Sofa & Table2(obt=Fill)           to the sofa first, then to the table, where a bar shows the patience
///     Table1(fac=3)                     three guests, one after the other
///     [Table1(fac=2) & Table2] (fac=3)  two at the first table, the third one at the second
class OrderPlaces {
public:
    using Params = Root::TimelineParams;
    using Words = std::vector<std::string>;
    struct Place {
        std::string name;
        Params params;
    };
    /// What the guest gets who comes after so many others.
    struct Visit {
        std::string place;
        Words order;
    };
    static constexpr int ENOUGH_TO_FULFILL = 99999;

    OrderPlaces() = default;
    /// Mistakes are reported in the name of the script.
    OrderPlaces(std::string_view text, const Root::ROOT_Timeline* timeline);

    Words names;
    std::vector<Place> places;  ///< those of the names, and then of rows that were added later
    Params params;              ///< of the row as a whole
    bool renewable = false;     ///< the guest stays and orders again
    bool factory = false;       ///< the next guest comes when this one has gone
    bool randomly = false;
    int successLimit = ENOUGH_TO_FULFILL;

    bool AreMultiple() const { return names.size() > 1; }
    bool AreRepeated() const { return renewable || factory; }
    void Add(const Words& words);
    /// Those of the place at which an order is played; later orders have those of the last one.
    const Params& ParamsOf(std::size_t order) const;
    std::vector<Visit> Visits(const std::vector<Words>& orders) const;

private:
    void ReadGeneral(std::string_view text);
    void Complete(Place& place) const;
    void MakeAtLeastOne(Params& limits) const;
    void ReadLimits();

    const Root::ROOT_Timeline* timeline = nullptr;
    Params generalParams;  ///< in brackets: for all places
};

}  // namespace TimeManagement
