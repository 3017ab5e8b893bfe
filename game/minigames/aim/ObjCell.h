#pragma once

#include <functional>

#include "engine/draw/Sprite.h"
#include "game/Forward.h"

namespace Root {

/// Something that flies, straight ahead, until it hits or leaves the picture.
class BulletShot : public Component {
    DESCRIBED(BulletShot, Component)
public:
    float Speed = 0;  ///< units a second
    bool AlwaysVisible = false;
    bool HasCollided = false;
    bool IsVisible = false;  ///< under way

    void Fly(float seconds) const;
};

/// A cell that shows one thing, on its first child. The things themselves are such cells too, and can be thrown.
class ObjCell : public BulletShot {
    DESCRIBED(ObjCell, BulletShot)
public:
    bool IsEmpty = true;
    Ref<Sprite> ObjSprite;

    void SetCell(Sprite* item);
    void RemoveSprite();
    /// What it is; a thing that doesn't say so is what it looks like.
    Sprite* GetItemSprite() const;
    bool HasSprite() const { return GetItemSprite(); }

    /// Shows an item on the first child of an object, or hides that.
    static void Show(const Object& holder, Sprite* item);
};

/// Turns its object about its middle. What stands on it stays upright, unless it is to turn too.
class ObjectClockWiseRotator : public Component {
    DESCRIBED(ObjectClockWiseRotator, Component)
public:
    float ToRotate = 0;  ///< degrees a second

    void OnUpdate(bool rotateChild, float seconds) const;
    void IncreaseAngle(float angle) { ToRotate += angle; }
};

/// Counts what was thrown away, and warns when it is too much.
class WastedObjectCollector : public Component {
    DESCRIBED(WastedObjectCollector, Component)
public:
    std::vector<Ref<ObjCell>> wastedObjects;
    int allowedMisses = 0;

    void Init(std::function<void()> onWarning, int newAllowedMisses);
    void AddWastedObject(const ObjCell& thing);

private:
    int warningCount = 0;
    std::function<void()> warningAction;
};

}  // namespace Root
