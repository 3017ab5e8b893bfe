#pragma once

#include <array>

#include "engine/base/Color.h"
#include "game/Forward.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

/// Stands on a station and says whether that can be used now.
class ISelectableActivationCondition {
public:
    virtual ~ISelectableActivationCondition() = default;
    virtual bool ConditionIsMet() const = 0;
};

/// A place of a level that is selected with a gamepad: a counter, a table. It has up to four things to do, one for
/// each button, and shows the hints of these beside them. A genre may lead it to another object for a while.
class SelectableStation : public SelectableObject {
    DESCRIBED(SelectableStation, SelectableObject)
public:
    enum class ObjectType { None = 0, Interaction1 = 1, Interaction2 = 2, Interaction3 = 3, Interaction4 = 4 };

    struct Interaction {
        RECORD(Interaction)
        Ref<Object> interactionObject;
        Ref<Object> controllerHintPlaceTransform;
        ActionButtonType customInteractionButton = ActionButtonType::None;  ///< none for the usual one

        ActionButtonType interactionButton = ActionButtonType::None;

        bool IsActive() const;
        /// From the object's middle to its right edge.
        Vector2 GetBottomRightCorner() const;
    };

    ObjectType keyObjectType = ObjectType::None;  ///< without this one's object the station can't be used
    Interaction interaction1;
    Interaction interaction2;
    Interaction interaction3;
    Interaction interaction4;
    Ref<engine::SpriteRenderer> spriteRenderer;
    Ref<Object> overrideControllerHintPlaceTransform;

    void SetOverrideGameObject(Object* other);
    /// The station can still be used until it is left.
    void ResetOverrideGameObject();

    void Started() override;
    Object* GetInteractionGameObject(ActionButtonType buttonType) const override;
    bool CheckIfActive() const override;
    void Select(int playerId) override;
    void OnDeselect(int playerId) override;

private:
    bool AnyObjectActive() const;
    bool KeyObjectActive() const;
    bool AllConditionsAreMet() const;
    void DisplayControllerHint(int playerId, const Interaction* interaction, const Object* shown,
                               ActionButtonType button) const;

    std::vector<Interaction*> interactions;  ///< those that have an object
    bool interactOnAnyButton = false;
    bool useOverrideGameObject = false;
    Ref<Object> overrideGameObject;
    bool toDeselectFlag = false;
};

}  // namespace Root
