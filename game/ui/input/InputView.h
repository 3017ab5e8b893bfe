#pragma once

#include <array>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/ui/input/InputActions.h"

namespace Root {

class ROOT_PlayerController;
class SelectableObject;

/// Which players move through a view.
enum class ControlType { Singleplayer = 0, PlayerTwo = 1, Multiplayer = 2, None = 3 };

/// A screen that players can move through without a pointer: popups, menus, levels. It knows what there is to
/// select, and what each player had selected when the screen was left.
///
/// Everything selectable below its object belongs to it, also what comes later, until somebody makes the list by
/// hand.
class InputView : public Component {
    DESCRIBED(InputView, Component)
public:
    static constexpr std::size_t MostPlayers = 4;
    using Selectables = std::vector<Ref<SelectableObject>>;

    std::vector<int> rayIterations{60, 90};  ///< degrees: how wide the search goes when baseAngle finds nothing
    int baseAngle = 45;
    bool isInRows = false;              ///< its things stand in rows and columns, which directions follow first
    bool supportHoldingButton = false;  ///< a held direction goes on and on
    Ref<SelectableObject> startSlot;
    ControlType Control = ControlType::Singleplayer;

    /// Makes it ready for use. A menu is made ready each time it is shown.
    virtual void Init() { CollectSelectableObjectsFromChildren(); }
    virtual void OnViewClose() {}
    /// The players are back from the screen that lay above.
    virtual void OnViewReturn() {}
    /// What a player begins with who has nothing selected.
    virtual SelectableObject* GetDefaultSelectableObject(const ROOT_PlayerController* controller) const;
    virtual void OnViewActivate() { SetPlayersHandlers(); }
    virtual void HandleLeftBumper() {}
    virtual void HandleRightBumper() {}
    /// Whether players can still come back to it.
    virtual bool IsWaiting() const { return IsActive(); }
    /// An open popup keeps the players' input from menus and levels, also from those that come up below it.
    virtual bool LiesAboveScreens() const { return false; }

    const Selectables& SelectableObjects();
    bool HasSelectableObject(const SelectableObject& selectable);
    /// Anew; what was added from elsewhere stays.
    void CollectSelectableObjectsFromChildren();
    void OverrideStartSlot(SelectableObject* selectable);
    void AddSlotToView(SelectableObject& selectable);
    void AddSlotsToView(const std::vector<SelectableObject*>& selectables);
    /// Unless it is there already.
    void Offer(SelectableObject& selectable);
    /// All that can be selected in the picture behind this screen, each once.
    void AddPicture(const Object& picture);
    void RemoveSlotFromView(const SelectableObject& selectable);
    void RefreshView();
    void ClearView();

    void SaveLastSeenSelectableObject(int playerIndex, SelectableObject* selectable);
    SelectableObject* LastSeen(int playerIndex) const;
    void Reset() { lastSelectableObjects = {}; }

    /// Whether a button of the screen is clicked by this one, without being selected.
    bool IsHeard(ActionButtonType button);
    /// For those that need no selection: each of them hears it.
    void ProcessInputForDontRequireSelectButtons(ActionButtonType button, ActionButtonEventType eventType);
    void ProcessDirectionInputForDontRequireSelectButtons(AxisDirection direction, AxisDirection previous,
                                                          ActionButtonEventType eventType);

    /// Only if it is the present view.
    void ReturnToPreviousView();
    void SetPlayersHandlers() const;
    void ResetSelectableObjectsForController();

private:
    Selectables ActiveWithoutSelect();

    Selectables selectables;
    std::array<Ref<SelectableObject>, MostPlayers> lastSelectableObjects;
    bool takesAllBelow = false;
    std::uint32_t collectedFrom = 0;  ///< the tree's state at that time
};

}  // namespace Root
