/*
 * Throws one loaded bullet at a time from pools and follows it until it hits or leaves the visible
 * area. Init and SpawnObjects come before a shot; then Shoot moves a pooled cell into the list of
 * flights, and OnUpdate moves the flights and hands finished ones back to their pools. The
 * bullet's IsVisible is the sign shared with the holders: whoever catches a bullet clears it.
 */
#include "game/minigames/aim/GunScript.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "game/core/Extensions.h"

namespace Root {

DESCRIBE(GunScript) {
    FIELDS(speed);
}

void GunScript::Init(float newSpeed, std::function<void()> newCheckBulletEvent) {
    speed = newSpeed;
    checkBulletEvent = std::move(newCheckBulletEvent);
    SetBullet({});
}

void GunScript::SpawnObjects(const std::vector<Bullet>& templates) {
    constexpr int limit = 10;
    constexpr int first = 5;
    // Shoot relies on objectsToPool and Pools having the same index, so both are filled together
    // and a second call changes neither.
    if (!Pools.empty()) return;
    objectsToPool = templates;
    for (const Bullet& bullet : templates) Pools.emplace_back(bullet, limit, first, object->Parent());
}

void GunScript::SetBullet(Bullet bullet) {
    currentBullet = std::move(bullet);
    auto* const cell = object->GetBelow<ObjCell>(engine::Seek::All);
    if (!cell) return;
    currentBullet ? cell->SetCell(currentBullet->GetItemSprite()) : cell->RemoveSprite();
}

void GunScript::FaceMouse(Vector2 position) {
    Extensions::LookAt2D(object->transform, position);
}

bool GunScript::Shoot() {
    const auto found = std::ranges::find(objectsToPool, currentBullet);
    if (!currentBullet || found == objectsToPool.end()) return false;
    const auto pool = static_cast<std::size_t>(found - objectsToPool.begin());
    ObjCell* const thrown = Pools[pool].GetFromPool();
    // With no cell to be had the gun stays loaded, and the same bullet can be tried again.
    if (!thrown) return false;
    thrown->Speed = speed;
    thrown->HasCollided = false;
    thrown->IsVisible = true;
    thrown->object->layer = 0;  // touches go through it
    thrown->object->transform.SetWorldPosition(Vector3{object->transform.WorldPosition()});
    thrown->object->transform.SetWorldRotation(object->transform.WorldRotation());
    bulletShots.push_back({thrown, pool});
    SetBullet({});
    return true;
}

bool GunScript::IsAnythingUnderWay() const {
    return std::ranges::any_of(bulletShots,
                               [](const Flight& flight) { return flight.bullet && flight.bullet->IsVisible; });
}

/// Each goes back once it has hit, or nobody sees it any more.
void GunScript::OnUpdate(const engine::Rect& seen, float seconds) {
    bool hasMissed = false;
    std::erase_if(bulletShots, [&](const Flight& flight) {
        if (!flight.bullet) return true;
        if (flight.bullet->IsVisible) flight.bullet->Fly(seconds);
        const bool isSeen = seen.Contains(Vector2(flight.bullet->object->transform.WorldPosition()));
        if (flight.bullet->IsVisible && isSeen) return false;
        // A hit has cleared IsVisible already, so a bullet that still has it here flew out of
        // sight.
        hasMissed |= flight.bullet->IsVisible;
        flight.bullet->IsVisible = false;
        Pools[flight.pool].ReturnToPool(*flight.bullet);
        return true;
    });
    // Called after the sweep, since the listener may ask IsAnythingUnderWay, which reads the same
    // list.
    if (hasMissed && checkBulletEvent) checkBulletEvent();
}

void GunScript::KillAllTheBullets() {
    for (const Flight& flight : std::exchange(bulletShots, {})) {
        if (!flight.bullet) continue;
        flight.bullet->IsVisible = false;
        Pools[flight.pool].ReturnToPool(*flight.bullet);
    }
}

}  // namespace Root
