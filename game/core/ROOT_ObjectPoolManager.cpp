/*
 * Keeps switched-off objects in two levels: a category name leads to a list of pools, and each
 * pool holds the objects of one name. AddObjectToPool creates whichever level is not there yet,
 * while looking for an object leaves the map's keys alone. An object that is handed out leaves its
 * pool, so it takes part again only when somebody adds it once more.
 */
#include "game/core/ROOT_ObjectPoolManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(ObjectPoolManager, ROOT_ObjectPoolManager)
DESCRIBE(ROOT_ObjectPoolManager) {}

// The pointer leads into the vector itself, so it holds only until a pool is added to that list.
ObjectPoolData* ROOT_ObjectPoolManager::FindPool(std::vector<ObjectPoolData>& pools, const std::string& poolName) {
    const auto found = std::ranges::find(pools, poolName, &ObjectPoolData::PoolName);
    return found == pools.end() ? nullptr : &*found;
}

void ROOT_ObjectPoolManager::AddObjectToPool(Object* objectToPool, const std::string& poolCategoryName,
                                             const std::string& poolName) {
    if (!objectToPool) return;
    const std::string& name = poolName.empty() ? objectToPool->Name() : poolName;
    // Has to be off while it waits, since TryGetObjectFromPool passes over objects that are
    // active.
    objectToPool->SetActive(false);
    std::vector<ObjectPoolData>& pools = _objectPools[poolCategoryName];
    ObjectPoolData* pool = FindPool(pools, name);
    if (!pool) pool = &pools.emplace_back(ObjectPoolData{name, {}});
    pool->PooledObjects.push_back(objectToPool);
}

bool ROOT_ObjectPoolManager::TryGetObjectFromPool(const std::string& poolCategoryName, const std::string& poolName,
                                                  Object*& resultObject) {
    resultObject = nullptr;
    std::vector<ObjectPoolData>* const pools = _objectPools.Find(poolCategoryName);
    ObjectPoolData* const pool = pools ? FindPool(*pools, poolName) : nullptr;
    if (!pool) return false;
    auto& objects = pool->PooledObjects;
    // Must come before the search, which looks into every entry without a null check.
    std::erase(objects, nullptr);  // whose scene was unloaded
    const auto found = std::ranges::find_if(objects, [](const auto& object) { return !object->IsActive(); });
    if (found == objects.end()) return false;
    resultObject = *found;
    // Without this the same object could be handed to two callers.
    objects.erase(found);
    resultObject->SetActive(true);
    return true;
}

Object* ROOT_ObjectPoolManager::GetObjectFromPool(const Template<Object>& objectTemplate,
                                                  const std::string& poolCategoryName, const std::string& poolName,
                                                  Object* parentSpawnedObject) {
    Object* pooled = nullptr;
    if (TryGetObjectFromPool(poolCategoryName, poolName, pooled)) return pooled;
    // The copy isn't entered in a pool here; it gets there only through AddObjectToPool.
    return objectTemplate.Copy(parentSpawnedObject);
}

bool ROOT_ObjectPoolManager::CheckCategoryNameHavePooledObjects(const std::string& poolCategoryName) const {
    const std::vector<ObjectPoolData>* const pools = _objectPools.Find(poolCategoryName);
    return !poolCategoryName.empty() && pools && !pools->empty();
}

void ROOT_ObjectPoolManager::ClearAllPoolObjects() {
    // Reaches only objects that are waiting; those taken out live on.
    for (const auto& [category, pools] : _objectPools)
        for (const ObjectPoolData& pool : pools)
            for (const Ref<Object>& object : pool.PooledObjects)
                if (object) object->Destroy();
    _objectPools.Clear();
}

}  // namespace Root
