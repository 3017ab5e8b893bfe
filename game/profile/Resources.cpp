/*
 * Keeps resources by name, together with a reverse index from a tag to the names that have it.
 * Changes to tags have to reach both sides, the resource's own set and the index, while changes to
 * an amount touch the resource alone. The lookups in this file hand out copies, so a caller can't
 * alter the stored resources through them.
 */
#include "game/profile/Resources.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(Resources) {
    FIELDS(_resources, _tagsSets);
    fields.KeepOthers(&Self::others);
}

std::vector<Resource> Resources::AllResources() const {
    std::vector<Resource> all;
    for (const auto& [name, resource] : _resources) all.push_back(resource);
    return all;
}

std::vector<std::string> Resources::AllTags() const {
    std::vector<std::string> all;
    for (const auto& [tag, names] : _tagsSets) all.push_back(tag);
    return all;
}

bool Resources::TryGetFromName(const std::string& name, Resource& resource) const {
    const Resource* const found = name.empty() ? nullptr : Find(name);
    // On failure the output becomes a default resource, so nothing from an earlier lookup remains
    // in it.
    resource = found ? *found : Resource();
    return found;
}

bool Resources::TryGetFromTag(const std::string& tag, std::vector<Resource>& resources) const {
    resources.clear();
    const Tags* const names = tag.empty() ? nullptr : _tagsSets.Find(tag);
    if (!names) return false;
    // A name without a resource is skipped, so the list can be shorter than the set, or even empty
    // although true is returned.
    for (const std::string& name : *names)
        if (const Resource* const resource = Find(name)) resources.push_back(*resource);
    return true;
}

std::vector<std::string> Resources::GetResourceTags(const std::string& codeName) const {
    const Resource* const resource = Find(codeName);
    return resource ? resource->tags.Items() : std::vector<std::string>();
}

void Resources::AddResource(const std::string& name, std::uint32_t initialValue, const Tags& tags,
                            bool overwriteIfExists) {
    if (Resource* const present = _resources.Find(name); present && overwriteIfExists) {
        present->value = initialValue;
        return;
    }
    _resources[name] = Resource(name, initialValue, tags);
    for (const std::string& tag : tags) _tagsSets[tag].Add(name);
}

void Resources::RemoveResource(const std::string& name) {
    const Resource* const resource = Find(name);
    if (!resource) return;
    // The index is cleaned while the resource still exists, since the loop walks the resource's
    // own tags; removing it first would leave the pointer dangling.
    for (const std::string& tag : resource->tags) RemoveFromTag(tag, name);
    _resources.Remove(name);
}

void Resources::AddTagToResource(const std::string& tag, const std::string& name) {
    Resource* const resource = _resources.Find(name);
    // Unknown names stop here, before the index is touched; otherwise the tag would list a name
    // that has no resource.
    if (!resource) return;
    resource->tags.Add(tag);
    _tagsSets[tag].Add(name);
}

void Resources::AddTagToResources(const std::string& tag, const Tags& names) {
    for (const std::string& name : names) AddTagToResource(tag, name);
}

void Resources::RemoveTagFromResource(const std::string& name, const std::string& tag) {
    Resource* const resource = _resources.Find(name);
    if (!resource) return;
    resource->tags.Remove(tag);
    RemoveFromTag(tag, name);
}

void Resources::RemoveFromTag(const std::string& tag, const std::string& name) {
    Tags* const names = _tagsSets.Find(tag);
    if (!names) return;
    names->Remove(name);
    // A set that has become empty is dropped, so that AllTags doesn't report a tag whose last name
    // was taken out here.
    if (names->IsEmpty()) _tagsSets.Remove(tag);
}

void Resources::AddToResource(const std::string& name, std::uint32_t value, bool createIfMissing) {
    // The amount wraps: 4294967295 plus 1 gives 0. A missing resource starts with the value as its
    // amount and without tags, so the index stays as it is.
    if (Resource* const resource = _resources.Find(name))
        resource->value += value;
    else if (createIfMissing)
        AddResource(name, false, value);
}

void Resources::SubFromResource(const std::string& name, std::uint32_t value, bool createIfMissing) {
    if (Resource* const resource = _resources.Find(name))
        resource->value -= value;
    else if (createIfMissing)
        AddResource(name, false, value);
}

}  // namespace Root
