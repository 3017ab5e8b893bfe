#pragma once

#include <functional>
#include <vector>

#include "engine/base/Rect.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/ComponentPool.h"
#include "game/minigames/aim/ObjCell.h"

namespace Root {

/// Throws what it is loaded with. The cell below it shows that.
class GunScript : public Component {
    DESCRIBED(GunScript, Component)
public:
    using Bullet = Template<ObjCell>;

    void Init(float newSpeed, std::function<void()> newCheckBulletEvent);
    /// Once: later runs use what is there.
    void SpawnObjects(const std::vector<Bullet>& templates);
    void SetBullet(Bullet bullet);
    bool currentBulletIsEmpty() const { return !currentBullet; }
    void FaceMouse(Vector2 position);
    /// False when as much is under way as there may be.
    bool Shoot();
    bool IsAnythingUnderWay() const;
    void OnUpdate(const engine::Rect& seen, float seconds);
    void KillAllTheBullets();

private:
    struct Flight {
        Ref<ObjCell> bullet;
        std::size_t pool;
    };

    Bullet currentBullet;
    std::vector<Bullet> objectsToPool;
    std::vector<ComponentPool<ObjCell>> Pools;  ///< one for each template
    std::vector<Flight> bulletShots;
    float speed = 0;
    std::function<void()> checkBulletEvent;
};

}  // namespace Root
