#pragma once

#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/scene/Routine.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/ui/counters/ROOT_AmountResourceCounter.h"
#include "game/ui/counters/ROOT_ResourcesCountersPlacements.h"

namespace Root {

class ROOT_ResourceUIData;

/// Owns the one counter that each resource has on screen. Screens say which they want and where: in their usual
/// places, as the map does, or for a while above popups. Those wishes lie on one another: when the topmost is taken
/// back, the one below holds again, and at last what the usual places showed before.
///
/// It also knows where a counter is, for what flies to it. ROOT_UIManager::TryGetResourcesCountersController
/// answers it.
class ROOT_ResourcesCountersController : public Component {
    DESCRIBED(ROOT_ResourcesCountersController, Component)
public:
    using Container = ROOT_ResourcesCountersContainer;
    using Placements = ROOT_ResourcesCountersPlacements;
    using Resources = ROOT_ResourcesIdsBitMap;

    Ref<Container> baseContainer;
    Ref<Container> leftSideContainer;
    Ref<Container> rightSideContainer;
    Template<ROOT_AmountResourceCounter> basicResourceCounterPrefab;
    Ref<Object> onTopContainersContainer;
    // Copies of the first three, above all popups
    Ref<Container> BaseOnTopContainer;
    Ref<Container> LeftSideOnTopContainer;
    Ref<Container> RightSideOnTopContainer;

    void Created() override;
    void Started() override;

    // All of them
    virtual void Show();
    void Hide();
    void HideCounters();
    void RestoreDefaultOrder();

    // In the usual places
    void ShowResourcesInBase(Resources resources, Resources sideResources = {});
    Routine ShowInBaseWithDelay(float delay, Resources resources, Resources sideResources = {});
    void ShowCountersWithMap(Resources resources);

    // For a while elsewhere
    void ShowResourcesIn(Placements placements);
    void ShowResourcesIn(Container* container, Resources resources) { ShowResourcesIn({container, resources}); }
    void ShowResourcesOnTop(Resources resources) { ShowResourcesIn(BaseOnTopContainer, resources); }
    void ShowResourcesOnTopLeftSide(Resources resources) { ShowResourcesIn(LeftSideOnTopContainer, resources); }
    void ShowResourcesOnTopRightSide(Resources resources) { ShowResourcesIn(RightSideOnTopContainer, resources); }
    /// Only when these are the latest wish.
    void StopShowingResourcesIn(const Placements& placements);
    /// Only when the latest wish is for this container alone.
    void StopShowingResourcesIn(const Container* container);
    void StopShowingResourcesOnTop() { StopShowingResourcesIn(BaseOnTopContainer); }
    void StopShowingResourcesOnTopLeftSide() { StopShowingResourcesIn(LeftSideOnTopContainer); }
    void StopShowingResourcesOnTopRightSide() { StopShowingResourcesIn(RightSideOnTopContainer); }
    void ShowResourcesInLatestPlacement();
    bool AnyPlacementInStack() const { return !_resourcesPlacementStack.empty(); }

    // One counter
    bool TryGetCounter(ROOT_ResourceId id, ROOT_ResourceCounter*& counter) const;
    void SetCounterText(ROOT_ResourceId id, const std::string& text);
    void AnimateCounterFor(const std::string& resourceName);
    void AnimateCounterFor(ROOT_ResourceId id);
    void AnimateCountersFor(const Resources::Ids& ids);
    /// Something has landed on it.
    void AnimateFlyingObjects(ROOT_ResourceId id);
    void RefreshCounterFor(ROOT_ResourceId id);
    void RefreshCountersFor(const Resources::Ids& ids);
    /// The origin for a resource without a counter.
    Vector3 GetCounterPosition(const std::string& resourceName) const;
    Vector3 GetCounterPosition(ROOT_ResourceId id) const;

    // While any of them answers true, screens leave the counters as they are
    using Blocker = std::function<bool()>;
    std::size_t AddBlocker(Blocker blocker);
    void RemoveBlocker(std::size_t number);
    bool IsRefreshBlocked() const;

protected:
    virtual ROOT_ResourceId GetResourceId(const std::string& resourceName) const {
        return ROOT_ResourcesIds::ResourceNameToId(resourceName);
    }
    virtual std::string GetResourceName(ROOT_ResourceId id) const {
        return ROOT_ResourcesIds::ResourceIdToName(id);
    }

private:
    void CreateCounters();
    void CreateCustomCounter(const ROOT_ResourceUIData& data);
    void CreateBasicCounters();
    void AddCounter(ROOT_ResourceCounter& counter, const std::string& resourceName);
    ROOT_ResourceCounter* Find(ROOT_ResourceId id) const;
    ROOT_ResourceCounter* Find(const std::string& resourceName) const;

    void MoveResourcesTo(const Placements& placements);
    void ReturnToBase();
    void PopAndShowPeek();
    void SaveCurrentBaseMap();
    Resources ShownIn(const Container* container) const;

    std::vector<Ref<ROOT_ResourceCounter>> _counters;
    std::vector<Placements> _resourcesPlacementStack;
    Resources _resourcesBaseMap;
    Resources _resourcesBaseLeftSideMap;
    Resources _resourcesBaseRightSideMap;
    std::vector<std::pair<std::size_t, Blocker>> _refreshBlockers;
    std::size_t lastBlocker = 0;
    Ref<Component> _canvas;
};

}  // namespace Root
