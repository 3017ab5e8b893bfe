#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

/// Objects of one name that wait for their next use.
struct ObjectPoolData {
    std::string PoolName;
    std::vector<Ref<Object>> PooledObjects;
};

/// Keeps objects that are dear to make, such as actors, switched off until somebody needs one again. Whoever takes
/// one out owns it, and may bring it back.
class ROOT_ObjectPoolManager : public Component {
    DESCRIBED(ROOT_ObjectPoolManager, Component)
public:
    /// Under its own name, unless the pool has another.
    void AddObjectToPool(Object* objectToPool, const std::string& poolCategoryName,
                         const std::string& poolName = {});
    /// Switched on.
    bool TryGetObjectFromPool(const std::string& poolCategoryName, const std::string& poolName,
                              Object*& resultObject);
    /// When there is none, a new one below the given parent.
    Object* GetObjectFromPool(const Template<Object>& objectTemplate, const std::string& poolCategoryName,
                              const std::string& poolName, Object* parentSpawnedObject = nullptr);
    /// Also when all that was there has been taken out.
    bool CheckCategoryNameHavePooledObjects(const std::string& poolCategoryName) const;
    /// Destroys them.
    void ClearAllPoolObjects();

private:
    static ObjectPoolData* FindPool(std::vector<ObjectPoolData>& pools, const std::string& poolName);

    OrderedMap<std::string, std::vector<ObjectPoolData>> _objectPools;
};

}  // namespace Root
