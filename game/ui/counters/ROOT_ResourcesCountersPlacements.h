#pragma once

#include <initializer_list>
#include <utility>
#include <vector>

#include "engine/data/Value.h"
#include "game/Forward.h"
#include "game/core/ROOT_ResourcesIds.h"
#include "game/ui/widgets/ROOT_HorizontalOrVerticalLayoutGroup.h"

namespace Root {

/// A row that takes counters.
class ROOT_ResourcesCountersContainer : public ROOT_HorizontalOrVerticalLayoutGroup {
    DESCRIBED(ROOT_ResourcesCountersContainer, ROOT_HorizontalOrVerticalLayoutGroup)
public:
    void SetActive(bool on);
};

/// These resources in that container.
struct ROOT_ResourcesCountersPlacement {
    RECORD(ROOT_ResourcesCountersPlacement)
    Ref<ROOT_ResourcesCountersContainer> Container;
    ROOT_ResourcesIdsBitMap BitMap;

    friend bool operator==(const ROOT_ResourcesCountersPlacement&,
                           const ROOT_ResourcesCountersPlacement&) = default;
};

/// What one screen wants to show. A counter goes into the first container that asks for it, and those that nobody
/// asks for are hidden:
///
///     ROOT_ResourcesCountersPlacements::Show().Those({Premium}).In(left).Those({Virtual}).In(right).Return()
class ROOT_ResourcesCountersPlacements {
public:
    RECORD(ROOT_ResourcesCountersPlacements)
    class Builder;
    using Placement = ROOT_ResourcesCountersPlacement;

    std::vector<Placement> Data;

    ROOT_ResourcesCountersPlacements() = default;
    ROOT_ResourcesCountersPlacements(std::vector<Placement> placements) : Data(std::move(placements)) {}
    ROOT_ResourcesCountersPlacements(ROOT_ResourcesCountersContainer* container, ROOT_ResourcesIdsBitMap resources)
        : Data{{container, resources}} {}

    void Add(Placement placement) { Data.push_back(std::move(placement)); }
    static Builder Show();

    friend bool operator==(const ROOT_ResourcesCountersPlacements&,
                           const ROOT_ResourcesCountersPlacements&) = default;
};

class ROOT_ResourcesCountersPlacements::Builder {
public:
    /// Replaces what was chosen since the last container.
    Builder& Those(ROOT_ResourcesIdsBitMap resources) {
        chosen = resources;
        return *this;
    }
    Builder& Those(std::initializer_list<ROOT_ResourceId> resources) {
        return Those(ROOT_ResourcesIdsBitMap(ROOT_ResourcesIdsBitMap::Ids(resources)));
    }
    Builder& SetMap(ROOT_ResourcesIdsBitMap resources) { return Those(resources); }
    /// Without a container it is an exception.
    Builder& In(ROOT_ResourcesCountersContainer* container);
    ROOT_ResourcesCountersPlacements Return() const { return placements; }

private:
    ROOT_ResourcesCountersPlacements placements;
    ROOT_ResourcesIdsBitMap chosen;
};

inline ROOT_ResourcesCountersPlacements::Builder ROOT_ResourcesCountersPlacements::Show() {
    return {};
}

}  // namespace Root

/// In a file: the names of the resources, or "all_resources".
template <>
struct engine::Value<Root::ROOT_ResourcesIdsBitMap> {
    static void Read(Root::ROOT_ResourcesIdsBitMap& value, const Json& json, Reader& reader);
    static Json Write(const Root::ROOT_ResourcesIdsBitMap& value);
    static void Copy(Root::ROOT_ResourcesIdsBitMap& to, const Root::ROOT_ResourcesIdsBitMap& from) { to = from; }
};
