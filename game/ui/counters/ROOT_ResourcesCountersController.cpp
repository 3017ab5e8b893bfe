/*
 * Builds one counter per resource once the resources are ready, then moves and hides those same
 * counters as screens ask. ShowResourcesInBase starts afresh in the base container, while
 * ShowResourcesIn pushes a placement onto a stack and StopShowingResourcesIn pops it. What the
 * base showed is saved when the first placement arrives and brought back when the last one leaves.
 * All display calls work on the shared list of counters, so a counter is in one place at a time,
 * and the stack has to be unwound in reverse order.
 */
#include "game/ui/counters/ROOT_ResourcesCountersController.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "game/core/PersistentReferences.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/profile/ROOT_ResourceUIData.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(ROOT_ResourcesCountersController) {
    FIELDS(baseContainer, leftSideContainer, rightSideContainer, basicResourceCounterPrefab,
           onTopContainersContainer, BaseOnTopContainer, LeftSideOnTopContainer, RightSideOnTopContainer);
}

namespace {

// The All bit selects every counter, whatever its own id; otherwise the counter's id must be in
// the map.
bool Selects(ROOT_ResourcesIdsBitMap resources, const ROOT_ResourceCounter& counter) {
    return resources.Check(ROOT_ResourcesIds::All) || resources.Check(counter.ResourceId());
}

const ROOT_UIConfig& Looks() {
    return *Managers::ConfigManager()->UIConfig;
}

}  // namespace

void ROOT_ResourcesCountersController::Created() {
    Managers::UIManager()->ConnectResourcesCountersController(*this);
    _canvas = object->Get<engine::Canvas>();
    const auto copy = [this](const Ref<Container>& container, const char* name) {
        // A side that is not assigned gets no copy, and its on-top reference stays empty.
        if (!container) return Ref<Container>();
        Container& made = engine::Copy(*container, onTopContainersContainer);
        made.object->SetName(name);
        return Ref<Container>(made);
    };
    BaseOnTopContainer = copy(baseContainer, "BaseOnTopContainer");
    LeftSideOnTopContainer = copy(leftSideContainer, "LeftSideOnTopContainer");
    RightSideOnTopContainer = copy(rightSideContainer, "RightSideOnTopContainer");
    ROOT_EventManager& events = *Managers::EventManager();
    // Counters need the resources' names and amounts, so they are made on this event and not right
    // here.
    events.ResourceManagerInitialized.Connect(this, &ROOT_ResourcesCountersController::CreateCounters);
    // Nobody should see the riches of another player melt away.
    events.PlayerProfileSelected.Connect(this,
                                         [this](const std::string&) { RefreshCounterFor(ROOT_ResourcesIds::All); });
}

/// Right under the tutorials' blocker: above all popups.
void ROOT_ResourcesCountersController::Started() {
    onTopContainersContainer->SetParent(PersistentReferences::Canvases()->onTopCanvas, engine::Keep::World);
    const ROOT_InputBlocker* const blocker = Managers::InputManager()->inputBlocker;
    // The lower bound matters when the blocker is the first child: index 0 would give -1, which
    // becomes 0.
    if (blocker) onTopContainersContainer->SetIndex(std::max(blocker->object->Index() - 1, 0));
    object->MoveToFront();
}

// Custom counters come first, because CreateBasicCounters passes over every id that already has
// one. Init runs only when the list is complete, and the counters are hidden before the event
// tells others that they can be used. If the resources are initialised again, Find stops
// duplicates and Init does nothing for the old counters.
void ROOT_ResourcesCountersController::CreateCounters() {
    for (const Ref<ROOT_ResourceUIData>& data : Looks().AllResourceUIData())
        if (data && data->withCustomResourceCounter && data->resourceCounter) CreateCustomCounter(*data);
    CreateBasicCounters();
    for (const Ref<ROOT_ResourceCounter>& counter : _counters) counter->Init();
    HideCounters();
    Managers::EventManager()->OnResourceCountersControllerInitialised();
}

// All checks are made on the template, before it is copied, so a rejected entry leaves no stray
// object in the scene. Each failure is reported and skips this one counter; the rest are still
// made.
void ROOT_ResourcesCountersController::CreateCustomCounter(const ROOT_ResourceUIData& data) {
    const std::string& templateName = data.resourceCounter->object->Name();
    const ROOT_ResourceId id = data.resourceCounter->ResourceId();
    if (!ROOT_ResourcesIds::IsProperResourceId(id))
        return Report::Warning("Resource counter name:" + templateName +
                               " doesn't have a proper id set! Skipping...");
    const std::string name = GetResourceName(id);
    if (data.id != name)
        return Report::Warning("Resource name in UIData and resource name from counter doesn't match! uiData: " +
                               data.id + " counter:" + name);
    // The comparison above lets two equally blank names through, so blank ones are caught here.
    if (engine::text::Trim(name).empty())
        return Report::Warning("Resource name not set for resource with id: {0}", id.Value());
    if (Find(id))
        return Report::Warning("Resource with name:{0} and id: {1} already added! Skipping...", name, id.Value());
    Resource resource;
    if (!Managers::ResourcesManager()->TryGetResourceByName(name, resource))
        return Report::Warning("Couldn't find resource for resource counter - " + templateName + "! Skipping...");

    ROOT_ResourceCounter& counter = *data.resourceCounter.Copy(baseContainer->object);
    // No icon is passed, so a custom counter keeps its own picture.
    counter.Init(name, resource.value, nullptr);
    AddCounter(counter, name);
}

void ROOT_ResourcesCountersController::CreateBasicCounters() {
    if (!basicResourceCounterPrefab)
        return Report::InspectorError(object->Name() + "'s basicResourceCounterPrefab not assigned!");
    for (const Resource& resource : Managers::ResourcesManager()->AllResources()) {
        const ROOT_ResourceId id = GetResourceId(resource.name);
        // Resources without a proper id are passed over silently, as are those that a custom
        // counter already serves.
        if (!ROOT_ResourcesIds::IsProperResourceId(id) || Find(id)) continue;
        ROOT_ResourceUIData* data = nullptr;
        if (!Looks().TryGetResourceUIData(resource.name, data)) {
            Report::Warning("Couldn't find ResourceUIData for resource name - " + resource.name + "! Skipping...");
            continue;
        }
        // Reached when the custom counter was refused or is not assigned. Such a resource stays
        // without a counter instead of getting a basic one.
        if (data->withCustomResourceCounter) continue;
        ROOT_AmountResourceCounter& counter = *basicResourceCounterPrefab.Copy(baseContainer->object);
        counter.Init(resource.name, id, resource.value, data->icon);
        AddCounter(counter, resource.name);
    }
}

void ROOT_ResourcesCountersController::AddCounter(ROOT_ResourceCounter& counter, const std::string& resourceName) {
    counter.object->SetName(resourceName + "_counter");
    _counters.emplace_back(counter);
}

ROOT_ResourceCounter* ROOT_ResourcesCountersController::Find(ROOT_ResourceId id) const {
    for (const Ref<ROOT_ResourceCounter>& counter : _counters)
        if (counter && counter->ResourceId() == id) return counter;
    return nullptr;
}

ROOT_ResourceCounter* ROOT_ResourcesCountersController::Find(const std::string& resourceName) const {
    for (const Ref<ROOT_ResourceCounter>& counter : _counters)
        if (counter && counter->ResourceName == resourceName) return counter;
    return nullptr;
}

// All of them

void ROOT_ResourcesCountersController::Show() {
    // Show begins with every counter hidden and in the base container, so the caller has to show
    // the wanted ones afterwards.
    ReturnToBase();
    if (baseContainer) baseContainer->SetActive(true);
    if (_canvas) _canvas->SetEnabled(true);
}

void ROOT_ResourcesCountersController::Hide() {
    ReturnToBase();
    if (_canvas) _canvas->SetEnabled(false);
}

// Counters change their parent before they are hidden. MoveTo leaves alone those already in the
// base container, and Hide calls OnHide only for those that were visible.
void ROOT_ResourcesCountersController::ReturnToBase() {
    for (const Ref<ROOT_ResourceCounter>& counter : _counters) {
        counter->MoveTo(*baseContainer->object, false);
        counter->Hide();
    }
}

void ROOT_ResourcesCountersController::HideCounters() {
    for (const Ref<ROOT_ResourceCounter>& counter : _counters) counter->Hide();
}

void ROOT_ResourcesCountersController::RestoreDefaultOrder() {
    for (const Ref<ROOT_ResourceCounter>& counter : _counters) counter->RestoreDefaultOrder();
}

// In the usual places

void ROOT_ResourcesCountersController::ShowResourcesInBase(Resources resources, Resources sideResources) {
    // Both calls return all counters to the base and hide them; they differ in the canvas, which
    // is switched off in a game for two.
    if (IsGameForTwo())
        Hide();
    else
        Show();
    // Drops the wishes of all screens at once. A later StopShowingResourcesIn for one of them
    // finds an empty stack and does nothing.
    _resourcesPlacementStack.clear();
    ShowCountersWithMap(sideResources);
    ShowCountersWithMap(resources);
    // The order is set last, after all moves, since a counter's index counts among its siblings in
    // the container it has reached.
    RestoreDefaultOrder();
}

Routine ROOT_ResourcesCountersController::ShowInBaseWithDelay(float delay, Resources resources,
                                                              Resources sideResources) {
    co_await Seconds(delay);
    ShowResourcesInBase(resources, sideResources);
}

// Only adds to what is visible: counters outside the map are not hidden. That is why several maps
// can be applied one after another, as for the main and side resources.
void ROOT_ResourcesCountersController::ShowCountersWithMap(Resources resources) {
    if (resources == Resources()) return;
    for (const Ref<ROOT_ResourceCounter>& counter : _counters)
        if (Selects(resources, *counter)) counter->Show();
}

void ROOT_ResourcesCountersController::SaveCurrentBaseMap() {
    _resourcesBaseMap = ShownIn(baseContainer);
    _resourcesBaseLeftSideMap = ShownIn(leftSideContainer);
    _resourcesBaseRightSideMap = ShownIn(rightSideContainer);
}

// Turns the present state back into a map, for use when the stack is empty again. With three
// counters of which two are visible in the container, the map holds those two ids; with all three
// it also holds All. A missing container gives an empty map.
ROOT_ResourcesIdsBitMap ROOT_ResourcesCountersController::ShownIn(const Container* container) const {
    Resources shown;
    // Without any counters the loop never clears this, so it must start as false or an empty list
    // would count as All.
    bool areAll = !_counters.empty();
    for (const Ref<ROOT_ResourceCounter>& counter : _counters) {
        const bool isShown = container && counter->IsVisible && counter->IsIn(container->object);
        if (isShown) shown.Set(counter->ResourceId());
        areAll = areAll && isShown;
    }
    if (areAll) shown.Set(ROOT_ResourcesIds::All);
    return shown;
}

// For a while elsewhere

void ROOT_ResourcesCountersController::ShowResourcesIn(Placements placements) {
    // Saved only for the first placement. With a second one on top, the counters already stand
    // where the first put them, and saving again would lose what the base showed.
    if (_resourcesPlacementStack.empty()) SaveCurrentBaseMap();
    _resourcesPlacementStack.push_back(std::move(placements));
    ShowResourcesInLatestPlacement();
}

void ROOT_ResourcesCountersController::ShowResourcesInLatestPlacement() {
    if (_resourcesPlacementStack.empty()) return;
    // Besides resetting the counters, this enables the canvas, which may be off after Hide.
    Show();
    MoveResourcesTo(_resourcesPlacementStack.back());
    RestoreDefaultOrder();
}

// Each counter goes to the first placement that selects it. With Premium for the left container
// and then All for the right, the premium counter goes left and the others go right. A placement
// without a container is passed over, so a later one may still take the counter.
void ROOT_ResourcesCountersController::MoveResourcesTo(const Placements& placements) {
    for (const Ref<ROOT_ResourceCounter>& counter : _counters) {
        const auto place = std::ranges::find_if(placements.Data, [&counter](const auto& placement) {
            return placement.Container && Selects(placement.BitMap, *counter);
        });
        if (place == placements.Data.end()) {
            counter->Hide();
            continue;
        }
        counter->MoveTo(*place->Container->object, false);
        counter->Show();
    }
}

// Compares containers, maps and their order with the top of the stack. With A below B, stopping A
// does nothing while B is on top, and A stays in the stack; B has to be stopped first.
void ROOT_ResourcesCountersController::StopShowingResourcesIn(const Placements& placements) {
    if (AnyPlacementInStack() && _resourcesPlacementStack.back() == placements) PopAndShowPeek();
}

void ROOT_ResourcesCountersController::StopShowingResourcesIn(const Container* container) {
    if (!AnyPlacementInStack()) return;
    const std::vector<ROOT_ResourcesCountersPlacement>& latest = _resourcesPlacementStack.back().Data;
    // The map is not compared, so the caller need not remember which resources it asked for. A
    // placement over several containers has to be stopped with the other overload.
    if (latest.size() == 1 && latest.front().Container == container) PopAndShowPeek();
}

void ROOT_ResourcesCountersController::PopAndShowPeek() {
    _resourcesPlacementStack.pop_back();
    if (AnyPlacementInStack()) {
        MoveResourcesTo(_resourcesPlacementStack.back());
    } else {
        // The three saved maps are applied one after another and add up. All counters have just
        // been moved to the base container, so the side maps decide what is visible there, not
        // where it stands.
        ReturnToBase();
        for (const Resources resources : {_resourcesBaseLeftSideMap, _resourcesBaseRightSideMap, _resourcesBaseMap})
            ShowCountersWithMap(resources);
    }
    RestoreDefaultOrder();
}

// One counter

bool ROOT_ResourcesCountersController::TryGetCounter(ROOT_ResourceId id, ROOT_ResourceCounter*& counter) const {
    // Assigns and tests in one step: on failure the caller's pointer is set to null.
    return counter = Find(id);
}

void ROOT_ResourcesCountersController::SetCounterText(ROOT_ResourceId id, const std::string& text) {
    if (ROOT_ResourceCounter* const counter = Find(id)) counter->SetText(text);
}

void ROOT_ResourcesCountersController::AnimateCounterFor(const std::string& resourceName) {
    if (ROOT_ResourceCounter* const counter = Find(resourceName)) counter->Animate();
}
void ROOT_ResourcesCountersController::AnimateCounterFor(ROOT_ResourceId id) {
    if (ROOT_ResourceCounter* const counter = Find(id)) counter->Animate();
}
void ROOT_ResourcesCountersController::AnimateCountersFor(const Resources::Ids& ids) {
    for (const ROOT_ResourceId id : ids) AnimateCounterFor(id);
}

void ROOT_ResourcesCountersController::AnimateFlyingObjects(ROOT_ResourceId id) {
    if (ROOT_ResourceCounter* const counter = Find(id)) counter->AnimateCounterIcon();
}

void ROOT_ResourcesCountersController::RefreshCounterFor(ROOT_ResourceId id) {
    // Wrapping the id in a map lets All reach every counter, which is how a change of profile
    // updates them together.
    for (const Ref<ROOT_ResourceCounter>& counter : _counters)
        if (counter->ResourceId() == id || Resources(id).Check(ROOT_ResourcesIds::All)) counter->Refresh();
}
void ROOT_ResourcesCountersController::RefreshCountersFor(const Resources::Ids& ids) {
    for (const ROOT_ResourceId id : ids) RefreshCounterFor(id);
}

Vector3 ROOT_ResourcesCountersController::GetCounterPosition(const std::string& resourceName) const {
    const ROOT_ResourceCounter* const counter = Find(resourceName);
    return counter ? counter->Position() : Vector3();
}
Vector3 ROOT_ResourcesCountersController::GetCounterPosition(ROOT_ResourceId id) const {
    const ROOT_ResourceCounter* const counter = Find(id);
    return counter ? counter->Position() : Vector3();
}

// Numbers start at 1 and are not reused after removal, so an old number cannot remove someone
// else's blocker. Keep the returned number, as RemoveBlocker finds the entry by it.
std::size_t ROOT_ResourcesCountersController::AddBlocker(Blocker blocker) {
    _refreshBlockers.emplace_back(++lastBlocker, std::move(blocker));
    return lastBlocker;
}

void ROOT_ResourcesCountersController::RemoveBlocker(std::size_t number) {
    std::erase_if(_refreshBlockers, [number](const auto& blocker) { return blocker.first == number; });
}

bool ROOT_ResourcesCountersController::IsRefreshBlocked() const {
    // An empty function is skipped, because calling one would throw. Without blockers the answer
    // is false.
    return std::ranges::any_of(_refreshBlockers,
                               [](const auto& blocker) { return blocker.second && blocker.second(); });
}

}  // namespace Root
