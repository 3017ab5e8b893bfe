/*
 * Lets the player drag gears onto axles and then tests whether the motor can turn them. OnStart
 * measures the gears once and lays them loose; the button methods carry one gear at a time in
 * currentGear, and PlaceGear records it in its axle's sittingGear. OnPlayButtonMinigame calls
 * Drive, which spreads the motion from gear to gear by distance and fills activeGears. These then
 * turn for good in OnInternalUpdate or twitch as a jam. Autoplay takes the same way through
 * PlaceGear and the play button.
 */
#include "game/minigames/gears/MinigameGears.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/Extensions.h"
#include "game/core/Report.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/scenery/VFXManager.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(MinigameGears::TargetPosition) {
    FIELDS(sittingGear, targetGear, targetTransorm);
}
DESCRIBE(MinigameGears) {
    FIELDS(onGearRotateEvent, onJam, ChangeObjScaleInGame, gearsRotationAngle, scaleToIncrease, startingGear,
           startingGearTargetPosition, finishingGear, finishingGearTargetPosition, gears, gearTargetPositions);
}

bool MinigameGears::CanBePlayed() {
    std::erase(gears, nullptr);
    // The other methods read the axle's transform unchecked.
    std::erase_if(gearTargetPositions, [](const TargetPosition& axle) { return !axle.targetTransorm; });
    // An empty gears list must be refused, because the test that all of them turn would pass with
    // nothing in it.
    const bool hasAll = startingGear && finishingGear && !gears.empty() && !gearTargetPositions.empty();
    if (!hasAll) Report::InspectorError("{0}: there must be a first and a last gear, and axles!", object->Name());
    return hasAll;
}

void MinigameGears::OnStart(Action onFinish) {
    // SetUp takes the present place as home, so running it again after gears were moved would
    // store the wrong one.
    if (!std::exchange(isSetUp, true)) SetUpGears();
    blockPlayButton = false;
    PutBack();
    ROOT_Minigame::OnStart(std::move(onFinish));
    ToggleRestartPad(true);
    TogglePlayPad(true);
}

/// Also before they are shown.
std::vector<Gear*> MinigameGears::AllGears() const {
    return object->GetAllBelow<Gear>(engine::Seek::All);
}

void MinigameGears::SetUpGears() {
    // The motor and the last gear go to their axles before SetUp, which makes that their home. One
    // without an axle stays where it lies.
    for (const auto& [gear, axle] : {std::pair(startingGear, startingGearTargetPosition.targetTransorm),
                                     std::pair(finishingGear, finishingGearTargetPosition.targetTransorm)}) {
        if (!axle) continue;
        const Vector3 place = axle->transform.WorldPosition();
        gear->object->transform.SetWorldPosition(Vector3{place, place.z + 0.1F});
    }
    for (Gear* const gear : AllGears()) gear->SetUp();
    // Needs its own loop: the speed depends on the motor's pitch, which is known only after its
    // SetUp.
    for (Gear* const gear : AllGears()) gear->SetSpeed(startingGear->Pitch(), gearsRotationAngle);
    if (scaleToIncrease > 0) startingGear->SetReach(scaleToIncrease);
}

/// All gears lie loose again.
void MinigameGears::PutBack() {
    engineStarted = false;
    currentGear = nullptr;
    activeGears.clear();
    // The axles must forget their gears as well, or they would refuse new ones.
    for (TargetPosition& axle : gearTargetPositions) axle.sittingGear = nullptr;
    for (Gear* const gear : AllGears()) gear->RestartGear();
}

void MinigameGears::OnMinigameRestart() {
    if (IsWon() || engineStarted || blockPlayButton) return;
    PutBack();
    ROOT_Minigame::OnMinigameRestart();
}

// Carrying them

void MinigameGears::OnButtonDown(MinigameElementButton& button) {
    auto* const gear = dynamic_cast<Gear*>(&button);
    // The cast gives null for buttons that are no gears. blockPlayButton keeps the player's hands
    // off while autoplay places them.
    if (!gear || currentGear || IsWon() || blockPlayButton) return;
    if (gear == startingGear) return OnPlayButtonMinigame();  // it has a lever
    if (gear == finishingGear || gear->gearIsLocked) return;
    OnClick(object);
    PlayMinigameSound(MinigameSoundMarker::GearPlacePickup);
    // Also stops a flight home, which would pull against the pointer.
    gear->StandStill();
    currentGear = gear;
    gear->isPlaced = false;
    gear->object->MoveToFront();
    gear->object->transform.SetDepth(startingGear->object->transform.Depth() - 1);
    if (ChangeObjScaleInGame) gear->object->transform.SetScale(scaleToIncrease);
    // Frees the axle it is taken from, so that this gear or another can be put there.
    for (TargetPosition& axle : gearTargetPositions)
        if (axle.sittingGear == gear) axle.sittingGear = nullptr;
    // Keeps the gear from jumping to the pointer: grabbed at x 3 with its centre at 2.5, the
    // offset is 0.5, and a pointer at 5 puts the centre at 4.5.
    grabOffset = gear->ClickCallback->eventPosition - Vector2(gear->object->transform.WorldPosition());
}

/// It may be another thing that the pointer is over by now.
void MinigameGears::OnButtonHold(MinigameElementButton& button) {
    if (!currentGear || IsPaused()) return;
    currentGear->object->transform.SetWorldPosition(button.ClickCallback->eventPosition - grabOffset);
    Extensions::ClampToBoundaries(*currentGear->object, Boundaries(), 0.5F);
    if (!ChangeObjScaleInGame) return;
    // Its normal size shows that it is close enough to an axle, even one already taken.
    if (NearTargetPosition(*currentGear))
        currentGear->ReturnToInitialScale();
    else
        currentGear->object->transform.SetScale(scaleToIncrease);
}

void MinigameGears::OnButtonUp(MinigameElementButton&) {
    if (!currentGear) return;
    // The hand is emptied before the outcome is known, since the play button is refused while a
    // gear is carried.
    Gear& gear = *std::exchange(currentGear, nullptr);
    TargetPosition* const axle = NearTargetPosition(gear);
    // The order matters: PlaceGear moves the gear, so it is tried only on a free axle. If it
    // fails, the flight home starts from the axle.
    if (!axle || axle->sittingGear || !PlaceGear(*axle, gear, true)) return gear.ReturnToInitialPosition(false);
    PlayMinigameSound(MinigameSoundMarker::GearPlacePickup);
    if (std::ranges::all_of(gearTargetPositions, [](const TargetPosition& one) { return one.sittingGear; }))
        PointToPlayButton();
}

/// Nothing else is left to do.
void MinigameGears::PointToPlayButton() const {
    if (MinigamePopup && MinigamePopup->playButton) VFXManager::DoPulse(MinigamePopup->playButton->object, 1);
}

MinigameGears::TargetPosition* MinigameGears::NearTargetPosition(const Gear& gear) {
    constexpr float near = 0.5F;
    const Vector2 place = gear.object->transform.WorldPosition();
    const auto found = std::ranges::find_if(gearTargetPositions, [place](const TargetPosition& axle) {
        const Vector2 way = Vector2(axle.targetTransorm->transform.WorldPosition()) - place;
        // A square, not a circle: 0.4 off on both axes is near, 0.5 off on one is not. The first
        // match in the list is taken, not the closest.
        return std::abs(way.x) < near && std::abs(way.y) < near;
    });
    return found == gearTargetPositions.end() ? nullptr : &*found;
}

/// False when its teeth would cover another one's hub.
bool MinigameGears::PlaceGear(TargetPosition& axle, Gear& gear, bool locks) {
    const Vector3 place = axle.targetTransorm->transform.WorldPosition();
    // Moved before the test, because the distances are measured from where the gear is. On false
    // it is left here, and the axle stays free.
    gear.object->transform.SetWorldPosition(Vector3{place, place.z + 0.1F});
    if (CollidesWithObjects(gear)) return false;
    axle.sittingGear = gear;
    gear.isPlaced = true;
    // Only the gear that belongs here is fixed and darkened; another that fits can be taken off
    // again.
    if (locks && axle.targetGear == &gear) gear.Lock();
    return true;
}

bool MinigameGears::CollidesWithObjects(const Gear& gear) const {
    return std::ranges::any_of(object->GetAllBelow<Gear>(),
                               [&gear](const Gear* other) { return other != &gear && gear.Covers(*other); });
}

// Turning them

void MinigameGears::OnPlayButtonMinigame() {
    if (blockPlayButton || engineStarted || currentGear || IsWon()) return;
    // Has to run before the next line, which reads the rotation states it sets.
    const bool isFree = Drive();
    const bool doAllTurn = std::ranges::all_of(gears, [](const Ref<Gear>& gear) { return gear->IsTurning(); });
    if (isFree && doAllTurn) {
        engineStarted = true;
        for (const Ref<Gear>& gear : activeGears) gear->ReturnToOriginalColor();
        onGearRotateEvent.Raise();
        PlayMinigameSound(MinigameSoundMarker::GearRotation);
        return FinishWithDelay();
    }
    // Reached when two gears force each other and also when one that has to turn was not reached.
    // Only the gears the motor reached twitch.
    onJam.Raise();
    for (const Ref<Gear>& gear : activeGears) gear->JammingAnimation();
}

/// From the motor on, each gear turns those that it touches the other way. False when two force each other.
bool MinigameGears::Drive() {
    const std::vector<Gear*> all = object->GetAllBelow<Gear>();
    // Clears the states of the last try, or its gears would count as turning already and be passed
    // over.
    for (Gear* const gear : all) gear->StandStill();
    startingGear->rotationState = RotationState::RightRotation;
    activeGears = {startingGear};
    bool isFree = true;
    // activeGears is both result and queue and grows inside the loop. Hence the index and the
    // copied Ref, as adding may move the elements.
    for (std::size_t i = 0; i < activeGears.size(); ++i) {
        const Ref<Gear> driving = activeGears[i];
        for (Gear* const gear : all) {
            if (gear == driving || !driving->MeshesWith(*gear)) continue;
            // Checked before gears already turning are skipped, for this is where a ring shows. If
            // A turns right and touches B and C, both turn left; if B also touches C, they are
            // equal and it jams. The search still goes on, so that activeGears is complete.
            isFree &= gear->rotationState != driving->rotationState;
            if (gear->IsTurning()) continue;
            gear->rotationState = driving->Opposite();
            activeGears.emplace_back(gear);
        }
    }
    return isFree;
}

void MinigameGears::OnInternalUpdate(float seconds) {
    ROOT_Minigame::OnInternalUpdate(seconds);
    // PutBack clears engineStarted, which ends the turning.
    if (engineStarted)
        for (const Ref<Gear>& gear : activeGears) gear->OnUpdate(seconds);
}

Routine MinigameGears::AutoplayMinigameRoutine() {
    blockPlayButton = true;
    PutBack();
    for (std::size_t i = 0; i < gearTargetPositions.size(); ++i) {
        TargetPosition& axle = gearTargetPositions[i];
        if (axle.targetGear && PlaceGear(axle, *axle.targetGear, true))
            PlayMinigameSound(MinigameSoundMarker::GearPlacePickup);
        // Waits for axles without a gear of their own too, so five axles take one second.
        co_await Seconds(0.2F);
    }
    // Must be cleared first, since OnPlayButtonMinigame returns at once while it is set.
    blockPlayButton = false;
    OnPlayButtonMinigame();
}

}  // namespace Root
