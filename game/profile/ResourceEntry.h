#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/OrderedSet.h"
#include "game/Forward.h"

namespace Root {

/// An order to earn or to spend, and what it is for.
struct ResourceEntry {
    std::string ResourceName;  ///< its code name, or its name in the tables
    std::uint32_t Value = 0;
    std::string SourceType;
    std::string Source;
};

struct ResourceEntries {
    std::vector<ResourceEntry> resourceEntries;
};

/// A resource that exists in the game.
struct ResourcesSourceEntry {
    std::string CodeName;
    std::string Name;  ///< in tables and on screen
    std::uint32_t InitialValue = 0;
    OrderedSet<std::string> Tags;
};

/// Resources that are declared together, by a table for example.
class ResourcesSource {
public:
    bool AddedToResourceManager = false;
    std::vector<ResourcesSourceEntry> Entries;

    void AddResource(ResourcesSourceEntry entry) { Entries.push_back(std::move(entry)); }
    void MarkAsAdded() { AddedToResourceManager = true; }
    void ForceReset() { AddedToResourceManager = false; }
};

/// Has a say in whether more of one resource can be earned.
class SingleResourceLimiter {
public:
    explicit SingleResourceLimiter(std::string name) : Name(std::move(name)) {}
    virtual ~SingleResourceLimiter() = default;
    virtual bool IsOverLimit(const ResourceEntry& entry) const = 0;

    const std::string Name;
};

/// The same for everything that is earned at once.
class MultipleResourcesLimiter {
public:
    explicit MultipleResourcesLimiter(std::string tag) : Tag(std::move(tag)) {}
    virtual ~MultipleResourcesLimiter() = default;
    virtual bool IsOverLimit(const ResourceEntries& entries) const = 0;

    const std::string Tag;
};

}  // namespace Root
