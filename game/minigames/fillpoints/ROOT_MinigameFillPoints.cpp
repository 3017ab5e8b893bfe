/*
 * Moves a pointer over a set of points and tries to finish once they have had their update. Holds
 * come to OnHold from the background or from the pointer's own button, SetNewPos moves the
 * pointer, and the points notice it through collider contacts. Filling runs in OnInternalUpdate,
 * apart from the input. In drag mode OnHold does nothing until OnButtonDown has set pointerInHand.
 * CanBePlayed has to drop the null points first, since the loops dereference each point unchecked.
 */
#include "game/minigames/fillpoints/ROOT_MinigameFillPoints.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "game/core/Extensions.h"
#include "game/core/Report.h"
#include "game/minigames/fillpoints/PointFillCondition.h"
#include "game/minigames/fillpoints/ROOT_PointToFill.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(ROOT_MinigameFillPoints::HelperData) {
    FIELDS(helper, onHelperMoved);
}
DESCRIBE(ROOT_MinigameFillPoints) {
    FIELDS(useDragToPoint, fillingPointer, pointsToFill, maxOutsidePercent, useHelpers,
           helpersDistanceToValueFunction, helpersData);
}

bool ROOT_MinigameFillPoints::CanBePlayed() {
    if (!ROOT_BackgroundBasedMinigame::CanBePlayed()) return false;
    std::erase(pointsToFill, nullptr);
    if (!fillingPointer) Report::InspectorError("{0} : fillingPointer is not connected!", object->Name());
    if (pointsToFill.empty()) Report::InspectorError("{0} : pointsToFill is empty!", object->Name());
    return fillingPointer && !pointsToFill.empty();
}

void ROOT_MinigameFillPoints::FirstLaunchInitialization() {
    AddBackgroundCallbacks([this] { OnHold(BackgroundClickCallback().eventPosition); }, [this] { OnUp(); });
    // Read before a hold can move the pointer, because Clear puts it back here on each launch and
    // restart.
    pointerOriginalPosition = fillingPointer->object->transform.WorldPosition();
    for (const Ref<ROOT_PointToFill>& point : pointsToFill) point->FirstLaunchInit(*fillingPointer);
    std::erase_if(helpersData, [](const HelperData& data) { return !data.helper; });
    // UpdateHelpers gives helper i the i-th nearest point, so there may not be more helpers than
    // points: with 3 points a fourth helper would read past the ranking.
    if (helpersData.size() > pointsToFill.size()) helpersData.resize(pointsToFill.size());
}

void ROOT_MinigameFillPoints::EveryLaunchInitialization() {
    Clear();
    for (const Ref<ROOT_PointToFill>& point : pointsToFill) point->EveryLaunchInit();
    // Clear moves the pointer without SetNewPos, so the helpers have to be turned here.
    UpdateHelpers(pointerOriginalPosition);
}

void ROOT_MinigameFillPoints::OnButtonDown(MinigameElementButton& button) {
    if (!useDragToPoint || pointerInHand || IsWon() || &button != fillingPointer.Get()) return;
    fillingPointer->onPicked.Raise();
    pointerInHand = true;
}

void ROOT_MinigameFillPoints::OnButtonHold(MinigameElementButton& button) {
    if (&button == fillingPointer.Get()) OnHold(button.ClickCallback->eventPosition);
}

void ROOT_MinigameFillPoints::OnHold(Vector2 pointer) {
    if (IsPaused() || IsWon() || (useDragToPoint && !pointerInHand)) return;
    SetNewPos(pointer);
    const std::int64_t now = engine::Time::Frame();
    // Tells a new press from one that goes on. Last held in frame 10 and now 11 gives 11 >= 11,
    // the same press; now 13 gives 11 < 13, a new one, and the conditions hear of it. A second
    // call within one frame also counts as the same press. Frames spent paused return earlier and
    // leave lastHeld alone, so a hold that outlasts a pause counts as new.
    if (std::exchange(lastHeld, now) + 1 >= now) return;
    for (const Ref<ROOT_PointToFill>& point : pointsToFill)
        if (point->pointFillCondition) point->pointFillCondition->OnPointerDown();
}

void ROOT_MinigameFillPoints::SetNewPos(Vector2 place) {
    fillingPointer->object->transform.SetWorldPosition(place);
    Extensions::ClampToBoundaries(*fillingPointer->object, Boundaries(CAMERA_PADDING), maxOutsidePercent);
    UpdateHelpers(place);
}

/// It stays where it was let go.
void ROOT_MinigameFillPoints::OnUp() {
    // Taking the flag while clearing it raises onDropped once for each pick-up, even if button and
    // background both report the release. Without drag mode the flag is never set and nothing is
    // raised.
    if (std::exchange(pointerInHand, false)) fillingPointer->onDropped.Raise();
}

/// The points fill also when nobody moves any more.
void ROOT_MinigameFillPoints::OnInternalUpdate(float seconds) {
    ROOT_BackgroundBasedMinigame::OnInternalUpdate(seconds);
    if (!IsRunning() || IsWon()) return;
    for (const Ref<ROOT_PointToFill>& point : pointsToFill) point->OnUpdate();
    TryToFinish();
}

bool ROOT_MinigameFillPoints::SuccessConditionsMet() const {
    // A point without a condition counts as finished. An empty list would pass at once, which is
    // why CanBePlayed refuses it.
    return std::ranges::all_of(pointsToFill, [](const Ref<ROOT_PointToFill>& point) { return point->Finished(); });
}

/// The first one shows the nearest point, and so on.
void ROOT_MinigameFillPoints::UpdateHelpers(Vector2 place) {
    if (!useHelpers) return;
    std::vector<std::pair<float, Vector2>> ranked;
    for (const Ref<ROOT_PointToFill>& point : pointsToFill) {
        const Vector2 where = point->object->transform.WorldPosition();
        ranked.emplace_back(Distance(place, where), where);
    }
    // Sorts by distance alone; points equally far away keep their order in pointsToFill. Distances
    // 3, 1, 2 give the first helper the second point.
    std::ranges::stable_sort(ranked, {}, &std::pair<float, Vector2>::first);
    for (std::size_t i = 0; i < helpersData.size(); ++i) {
        Extensions::LookAt2D(helpersData[i].helper->transform, ranked[i].second);
        helpersData[i].onHelperMoved.Raise(helpersDistanceToValueFunction.At(ranked[i].first));
    }
}

void ROOT_MinigameFillPoints::OnMinigameRestart() {
    if (IsWon()) return;
    EveryLaunchInitialization();
    ROOT_BackgroundBasedMinigame::OnMinigameRestart();
}

void ROOT_MinigameFillPoints::Clear() {
    // A restart takes the pointer out of the hand without raising onDropped.
    pointerInHand = false;
    fillingPointer->object->transform.SetWorldPosition(pointerOriginalPosition);
    for (const Ref<ROOT_PointToFill>& point : pointsToFill) point->Clear();
}

}  // namespace Root
