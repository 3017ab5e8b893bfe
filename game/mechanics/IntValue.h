#pragma once

#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace Mechanics {

/// A number of the game that stands in settings, so that anything there can refer to it. Each kind says what it
/// follows, from the moment when the managers are there.
class IntValue : public engine::DataAsset {
    DESCRIBED(IntValue, engine::DataAsset)
public:
    int Value() const { return value; }
    void Set(int newValue) { value = newValue; }
    void Add(int amount) { value += amount; }
    void Sub(int amount) { value -= amount; }

    virtual void Init() = 0;

protected:
    void Loaded() override;

private:
    static Routine AwaitManagers(Ref<IntValue> loaded);

    int value = 0;
};

}  // namespace Mechanics
