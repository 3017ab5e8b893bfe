#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Template.h"

namespace Root {

/// Objects of one name that wait for their next use.
struct ObjectPoolData {
    std::string PoolName;
    std::vector<engine::Ref<engine::Object>> PooledObjects;
};

/// Keeps objects that are dear to make, such as actors, switched off until somebody needs one again. Whoever takes
/// one out owns it, and may bring it back.
class ROOT_ObjectPoolManager : public engine::Component {
    DESCRIBED(ROOT_ObjectPoolManager, engine::Component)
public:
    /// Under its own name, unless the pool has another.
    void AddObjectToPool(engine::Object* objectToPool, const std::string& poolCategoryName,
                         const std::string& poolName = {});
    /// Switched on.
    bool TryGetObjectFromPool(const std::string& poolCategoryName, const std::string& poolName,
                              engine::Object*& resultObject);
    /// When there is none, a new one below the given parent.
    engine::Object* GetObjectFromPool(const engine::Template<engine::Object>& objectTemplate,
                                      const std::string& poolCategoryName, const std::string& poolName,
                                      engine::Object* parentSpawnedObject = nullptr);
    /// Also when all that was there has been taken out.
    bool CheckCategoryNameHavePooledObjects(const std::string& poolCategoryName) const;
    /// Destroys them.
    void ClearAllPoolObjects();

private:
    static ObjectPoolData* FindPool(std::vector<ObjectPoolData>& pools, const std::string& poolName);

    engine::OrderedMap<std::string, std::vector<ObjectPoolData>> _objectPools;
};

}  // namespace Root
