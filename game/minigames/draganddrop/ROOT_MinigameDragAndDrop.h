#pragma once

#include <memory>
#include <vector>

#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_BackgroundBasedMinigame.h"

namespace engine {
class BoxCollider;
}  // namespace engine

namespace Root {

class ROOT_DraggedAndDropped;

/// Things are carried to where they belong: each to its own place, which may take several. A run can use only some
/// of them, lay them out anew, and send back what was dropped elsewhere.
///
/// The setting-up of a run stands in a source file of its own.
class ROOT_MinigameDragAndDrop : public ROOT_BackgroundBasedMinigame {
    DESCRIBED(ROOT_MinigameDragAndDrop, ROOT_BackgroundBasedMinigame)
public:
    enum class VictoryCondition { PlaceAllElements, FillAllSlots };
    enum class ObjectsUsing { NormalPlacement, SpawnPointsPlacement };
    enum class PositionResetGroup { None, ElementsNotPlacedInSlots, ElementsPlacedInSlots, AllElements };
    enum class DragType { Pivot, Offset };  ///< by its middle, or by where it was touched

    struct ElementPair {
        RECORD(ElementPair)
        Ref<ROOT_DraggedAndDropped> draggedElement;
        Ref<Object> slotObject;
        Ref<Object> placeForElement;  ///< where it lies then; the slot's own place unless set
    };
    struct SlotData {
        RECORD(SlotData)
        Ref<Object> slotObject;
        float slotFillingDistance = 0.1F;
    };
    struct SpawnPoint {
        RECORD(SpawnPoint)
        Ref<Object> draggedObjectsSpawnPoint;
        Ref<Object> slotObjectsSpawnPoint;
    };

    VictoryCondition victoryCondition = VictoryCondition::PlaceAllElements;
    ObjectsUsing objectsUsing = ObjectsUsing::NormalPlacement;
    bool withDisappearing = false;                   ///< what is placed is no longer seen
    bool initialiseElementsBehindBackground = true;  ///< all lie at one depth in front of the background
    bool forceGlobalSlotFillingDistance = true;
    float slotFillingDistance = 0.1F;  ///< how near to its place a thing has to be dropped
    bool useObjectsCount = true;
    int objectsCount = 1;  ///< pairs in a run
    bool placeRandomly = false;
    float horizontalBoundariesDistance = 0;
    float verticalBoundariesDistance = 0;
    float outOfBoundObjectPercentage = 0;  ///< how far from the border a thing stays, in shares of its size
    Ref<engine::BoxCollider> randomPlacementLimiter;
    float slotFillingDistanceCollisionMultiplayer = 1;  ///< how far from all slots
    bool highlightElementsSlots = false;                ///< while the thing is carried
    bool elementsHighlighted = false;                   ///< always
    bool slotsHighlighted = false;
    bool withFailedDelay = false;  ///< what was dropped elsewhere is gone for a while
    float failedAttemptDelay = 1;
    PositionResetGroup positionResetGroup = PositionResetGroup::None;
    DragType dragType = DragType::Pivot;
    float maxOutsidePercent = 0.5F;  ///< how much of what is carried may leave the picture
    float scaleUp = 0;               ///< while it is carried
    std::vector<ElementPair> pairs;
    std::vector<SlotData> slotsData;
    std::vector<SpawnPoint> spawnPointsPairs;
    engine::Event<> onVictory;
    engine::Event<Ref<Object>> onProperSlotPicked;
    engine::Event<Ref<Object>> onWrongSlotPicked;
    engine::Event<Ref<Object>> onElementPicked;

    std::string Name() const override { return "MinigameDragAndDrop"; }
    void OnButtonDown(MinigameElementButton& button) override;
    void OnButtonHold(MinigameElementButton& button) override;
    void OnButtonUp(MinigameElementButton&) override { Drop(); }
    void OnMinigameRestart() override;
    void Clear() override;

protected:
    void FirstLaunchInitialization() override;
    void EveryLaunchInitialization() override;
    bool SuccessConditionsMet() const override;
    void OnSuccess() override { onVictory.Raise(); }
    Routine AutoplayMinigameRoutine() override;

private:
    static constexpr float CAMERA_PADDING = 0.1F;

    struct Slot {
        Ref<Object> object;
        float FillingDistance = 0;
        int initialCount = 0;  ///< things that belong here
        int Count = 0;         ///< those that are missing

        bool Filled() const { return Count < initialCount; }
    };
    struct Element {
        Ref<ROOT_DraggedAndDropped> Button;
        std::shared_ptr<Slot> slot;
        Ref<Object> FilledElementPlace;
        Vector3 OriginalPosition;
        Vector2 originalScale;
        bool wasColliderOn = false;
        bool Placed = false;
    };
    using Pairs = std::vector<const ElementPair*>;
    using SpawnPoints = std::vector<Vector2>;

    // Setting up
    void CheckSlotsData() const;
    Pairs InsideOfView() const;
    Pairs ForSpawnPoints();
    void CollectSpawnPoints();
    Pairs Limited(Pairs candidates) const;
    void HideOthers(const Pairs& chosen) const;
    void Connect(const Pairs& chosen);
    std::shared_ptr<Slot> SlotOf(Object& object);
    void MoveToSpawnPoints();
    void PlaceRandomly();
    void PlaceRandomly(Element& element, const engine::Rect& room);
    void CheckDistances() const;

    // Playing
    void BringToFront(const Element& held) const;
    void Drag(Vector2 pointer);
    void Drop();
    void Place(Element& element);
    void Miss(Element& element);
    void ResetGroup();
    void ResetElement(Element& element) const;
    Routine HideForAWhile(Ref<Object> thing) const;
    void Highlight(const Element& element, bool on) const;
    void Highlight(const Slot& slot, bool on) const;
    bool IsAtSlot(const Element& element) const;
    const Slot* SlotBelow(const Element& element) const;
    static float DistanceOf(const Element& element, const Slot& slot);

    std::vector<Element> _elements;
    std::vector<std::shared_ptr<Slot>> _slots;
    SpawnPoints elementPoints;
    SpawnPoints slotPoints;
    Element* _draggedElement = nullptr;
    Vector2 _previousMousePosition;
};

}  // namespace Root
