/*
 * Checks the two ways of reusing objects: a manager that files objects of different kinds by
 * category and name, and a pool that holds copies of one component up to a limit. Both must cope
 * with pooled objects that are destroyed from outside, and both switch objects off while they are
 * stored.
 */
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "game/core/ComponentPool.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_ObjectPoolManager.h"
#include "game/scenery/ROOT_PulseRedirect.h"

namespace Root {
namespace {

using engine::Object;

TEST(ObjectPoolTest, KeepsObjectsByNameUntilTheyAreNeeded) {
    engine::World world;
    auto& pools = Object::Create("pools").Add<ROOT_ObjectPoolManager>();
    ASSERT_EQ(Managers::ObjectPoolManager(), &pools);
    Object& anna = Object::Create("Anna");
    Object& other = Object::Create("Other");
    pools.AddObjectToPool(&anna, "Actors");
    // The third argument files it under another name than its own.
    pools.AddObjectToPool(&other, "Actors", "Anna");
    pools.AddObjectToPool(nullptr, "Actors");
    EXPECT_FALSE(anna.IsActive());
    EXPECT_FALSE(pools.CheckCategoryNameHavePooledObjects("Credits"));

    anna.Destroy();  // with its scene
    Object* taken = nullptr;
    // Names are matched by case: "Anna" is still there to be taken in the next line, past the
    // destroyed object that was filed first.
    EXPECT_FALSE(pools.TryGetObjectFromPool("Actors", "anna", taken));
    EXPECT_EQ(pools.GetObjectFromPool({}, "Actors", "Anna"), &other);
    EXPECT_TRUE(other.IsActive());
    // A category stays known even when its last object is out.
    EXPECT_TRUE(pools.CheckCategoryNameHavePooledObjects("Actors"));
    // Nothing is left under that name, so the given object is copied below the given parent.
    Object* const made = pools.GetObjectFromPool(&other, "Actors", "Anna", &other);
    ASSERT_TRUE(made);
    EXPECT_EQ(made->Parent(), &other);

    pools.AddObjectToPool(made, "Actors");
    const engine::Ref<Object> filed = made;
    pools.ClearAllPoolObjects();
    // Clearing destroys the stored objects and does not merely forget them.
    EXPECT_FALSE(filed);
    EXPECT_FALSE(pools.CheckCategoryNameHavePooledObjects("Actors"));
}

TEST(ObjectPoolTest, GrowsToItsLimit) {
    engine::World world;
    Object& box = Object::Create("box");
    auto& original = Object::Create("label").Add<ROOT_PulseRedirect>();
    int cleared = 0;
    using Pool = ComponentPool<ROOT_PulseRedirect>;
    // The first number is the limit and the second how many are made in advance, so 5 is cut down
    // to 3. The callback runs for each one made.
    Pool pool(&original, 3, 5, &box, [&](ROOT_PulseRedirect&) { ++cleared; });
    EXPECT_EQ(box.Children().size(), 3);
    EXPECT_EQ(cleared, 3);
    ROOT_PulseRedirect* const first = pool.GetFromPool();
    ROOT_PulseRedirect* const second = pool.GetFromPool();
    EXPECT_TRUE(first->object->IsActive());
    EXPECT_TRUE(pool.GetFromPool());
    EXPECT_EQ(pool.GetFromPool(), nullptr);
    pool.ReturnToPool(*second);
    pool.ReturnToPool(*first);
    EXPECT_FALSE(first->object->IsActive());
    // Three when made and two when returned; taking one out does not clear it.
    EXPECT_EQ(cleared, 5);
    second->object->Destroy();
    EXPECT_EQ(pool.GetFromPool(), first);
    // The destroyed one no longer counts towards the limit of 3: two are out, so one more may be
    // made.
    EXPECT_TRUE(pool.GetFromPool()) << "in place of the destroyed one";

    EXPECT_EQ(Pool(&original, 0, 1, &box).GetFromPool(), nullptr);
    // A limit of -1 means none, while 0 above gives nothing at all.
    Pool endless(&original, -1, 0, &box);
    for (int i = 0; i < 10; ++i) EXPECT_TRUE(endless.GetFromPool());
}

}  // namespace
}  // namespace Root
