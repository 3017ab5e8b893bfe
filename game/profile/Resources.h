#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"
#include "game/profile/Resource.h"

namespace Root {

/// All that one player has, by code name, and by tag without a search. The resources manager is the one who
/// changes it: nothing is checked here.
class Resources {
public:
    RECORD(Resources)
    using Tags = Resource::Tags;

    std::vector<Resource> AllResources() const;
    std::vector<std::string> AllTags() const;
    bool Contains(const std::string& name) const { return _resources.Contains(name); }
    /// None for an unknown name.
    const Resource* Find(const std::string& name) const { return _resources.Find(name); }
    bool TryGetFromName(const std::string& name, Resource& resource) const;
    bool TryGetFromTag(const std::string& tag, std::vector<Resource>& resources) const;
    std::vector<std::string> GetResourceTags(const std::string& codeName) const;

    /// For one that exists already: overwriting changes its value only; else it is replaced, with its tags.
    void AddResource(const std::string& name, std::uint32_t initialValue, const Tags& tags, bool overwriteIfExists);
    void AddResource(const std::string& name, bool overwriteIfExists, std::uint32_t initialValue) {
        AddResource(name, initialValue, {}, overwriteIfExists);
    }
    void AddResource(const Resource& resource, bool overwriteIfExists) {
        AddResource(resource.name, resource.value, resource.tags, overwriteIfExists);
    }
    void AddResource(const std::string& name, const Tags& tags, std::uint32_t initialValue) {
        AddResource(name, initialValue, tags, false);
    }
    void RemoveResource(const std::string& name);

    void AddTagToResource(const std::string& tag, const std::string& name);
    void AddTagToResources(const std::string& tag, const Tags& names);
    void RemoveTagFromResource(const std::string& name, const std::string& tag);

    void AddToResource(const std::string& name, std::uint32_t value, bool createIfMissing);
    void SubFromResource(const std::string& name, std::uint32_t value, bool createIfMissing);

private:
    void RemoveFromTag(const std::string& tag, const std::string& name);

    OrderedMap<std::string, Resource> _resources;
    OrderedMap<std::string, Tags> _tagsSets;  ///< the names of the resources that have the tag
    engine::Json others;
};

}  // namespace Root
