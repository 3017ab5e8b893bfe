/*
 * Converts maps of resources to and from lists of names, and builds placements step by step. In
 * the builder, Those sets the chosen map and In binds it to a container, so Those has to come
 * before the In it is meant for.
 */
#include "game/ui/counters/ROOT_ResourcesCountersPlacements.h"

#include <stdexcept>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/CONSTANTS.h"

void engine::Value<Root::ROOT_ResourcesIdsBitMap>::Read(Root::ROOT_ResourcesIdsBitMap& value, const Json& json,
                                                        Reader& reader) {
    std::vector<std::string> names;
    Value<std::vector<std::string>>::Read(names, json, reader);
    // The list read replaces the old map; nothing is merged.
    value.Clear();
    for (const std::string& name : names) {
        // This name stands for the whole set, so it is recognised before the lookup of single
        // resources.
        const bool isAll = name == Root::CONSTANTS::ALL_RESOURCES_NAME;
        const Root::ROOT_ResourceId id =
            isAll ? Root::ROOT_ResourcesIds::All : Root::ROOT_ResourcesIds::ResourceNameToId(name);
        if (id == Root::ROOT_ResourcesIds::None) reader.Mistake("no resource '{}' has a counter", name);
        value.Set(id);
    }
}

engine::Json engine::Value<Root::ROOT_ResourcesIdsBitMap>::Write(const Root::ROOT_ResourcesIdsBitMap& value) {
    using Ids = Root::ROOT_ResourcesIds;
    Json names = Json::array();
    if (value.Check(Ids::All)) names.push_back(Root::CONSTANTS::ALL_RESOURCES_NAME);
    for (const Root::ROOT_ResourceId id : {Ids::Premium, Ids::Virtual})
        if (value.Check(id)) names.push_back(Ids::ResourceIdToName(id));
    return names;
}

namespace Root {

DESCRIBE(ROOT_ResourcesCountersContainer) {}
DESCRIBE(ROOT_ResourcesCountersPlacement) {
    FIELDS(Container, BitMap);
}
DESCRIBE(ROOT_ResourcesCountersPlacements) {
    FIELDS(Data);
}

void ROOT_ResourcesCountersContainer::SetActive(bool on) {
    object->SetActive(on);
}

ROOT_ResourcesCountersPlacements::Builder& ROOT_ResourcesCountersPlacements::Builder::In(
    ROOT_ResourcesCountersContainer* container) {
    // Checked before anything is added, so the builder is unchanged when this throws.
    if (!container) throw std::invalid_argument("container");
    placements.Add({container, chosen});
    // A further In without a new Those gets an empty map: after
    // Those({Premium}).In(left).In(right), the right container asks for nothing.
    chosen.Clear();
    return *this;
}

}  // namespace Root
