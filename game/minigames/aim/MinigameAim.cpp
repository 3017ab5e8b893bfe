/*
 * Runs a game of aiming and throwing: pointer events turn the gun and fire it, holders report back
 * when they are hit or full, and full ones are compared with the recipes. CanBePlayed clears the
 * lists, OnStart binds the pointer once, and InitializeMinigame sets up the state of a run, also
 * after a restart. The flag completed is shared by nearly all steps: it is set on winning and on
 * running out of shots, and stops aiming, loading and further questions.
 */
#include "game/minigames/aim/MinigameAim.h"

#include <algorithm>
#include <utility>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {
namespace {

constexpr std::size_t queueLength = 3;
constexpr std::size_t mostKinds = 3;

}  // namespace

DESCRIBE(MinigameAim) {
    FIELDS(gunShotEvent, objectsToShoot, whatToCreateObjects, title, description, limitedShots, availableShotsCount,
           rotateObjectHolders, rotateBaseCircle, showRecipe, angleToIncreas, baseCircleTemplate, baseCircle,
           shotsLeftObject, speedOfBullets, gunScript, slotsHolders);
    FIELDS(degreesToRotate, Radius, slotHoldersToSpawn, templateForGroupHolder, templateForAGun, currentShotCount,
           objsToMakeCounter);
}

bool MinigameAim::CanBePlayed() {
    // Empty entries go first, because later methods use what is in these lists, and the gun,
    // without checking.
    std::erase_if(objectsToShoot, [](const GunScript::Bullet& one) { return !one; });
    std::erase(slotsHolders, nullptr);
    std::erase(whatToCreateObjects, nullptr);
    const bool hasAll =
        gunScript && !objectsToShoot.empty() && !slotsHolders.empty() && !whatToCreateObjects.empty();
    if (!hasAll)
        Report::InspectorError("{0}: there must be something to throw, to throw with, to throw into, and to make!",
                               object->Name());
    return hasAll;
}

void MinigameAim::OnStart(Action onFinish) {
    if (!std::exchange(isBound, true)) Bind();
    ROOT_Minigame::OnStart(std::move(onFinish));
    InitializeMinigame();
}

/// Wherever the pointer is, it aims: also on what can be hit.
void MinigameAim::Bind() {
    // Read once, before a full holder has raised it, so that a restart can put the first speed
    // back.
    if (baseCircleTemplate) startingAngle = baseCircleTemplate->ToRotate;
    for (ROOT_ClickCallback* const place : object->GetAllBelow<ROOT_ClickCallback>(engine::Seek::All)) {
        const auto aim = [this, place] { AimAt(place->eventPosition); };
        place->AddAction(ActionButtonEventType::ButtonDown, this, aim);
        place->AddAction(ActionButtonEventType::ButtonHold, this, aim);
        place->AddAction(ActionButtonEventType::ButtonUp, this, [this] { ShootGun(); });
    }
}

void MinigameAim::InitializeMinigame() {
    currentShotCount = availableShotsCount;
    ToggleShotsLeftObjectActivity(limitedShots);
    ShowShots();
    completed = readyToShoot = clickOnMinigameButton = false;
    // ShootGun refuses until OnInternalUpdate has counted this second down, also after a restart.
    afterRestartDelay = 1;
    if (baseCircleTemplate) baseCircleTemplate->ToRotate = startingAngle;
    gunScript->Init(static_cast<float>(speedOfBullets), [this] { CheckCurrentShotCount(); });
    gunScript->SpawnObjects(objectsToShoot);
    for (const Ref<ObjectToCreate>& recipe : whatToCreateObjects) recipe->Init([this] { OnGotGoalEvent(); });
    objsToMakeCounter = static_cast<int>(whatToCreateObjects.size());
    for (const Ref<ObjectHolder>& holder : slotsHolders)
        holder->Init([this](ObjectHolder& full) { CheckIfReachesTheGoal(full); }, showRecipe,
                     [this] { CheckCurrentShotCount(); });
    bulletsQueue.clear();
    LoadGun();
}

void MinigameAim::LoadGun() {
    const auto kinds = static_cast<int>(std::min(objectsToShoot.size(), mostKinds));
    // The first call draws four bullets and later calls one, so three stay queued behind the
    // loaded one. With five templates kinds is 3, and the last two are not drawn.
    while (bulletsQueue.size() <= queueLength)
        bulletsQueue.push_back(objectsToShoot[static_cast<std::size_t>(engine::Random::Shared().Below(kinds))]);
    gunScript->SetBullet(bulletsQueue.front());
    bulletsQueue.pop_front();
}

void MinigameAim::OnInternalUpdate(float seconds) {
    ROOT_Minigame::OnInternalUpdate(seconds);
    if (!IsRunning()) return;
    // Stands before the check of completed, so that bullets in the air still land or leave while
    // the minigame runs on.
    gunScript->OnUpdate(Boundaries(-1), seconds);
    if (completed) return;
    if (gunScript->currentBulletIsEmpty()) LoadGun();
    if (rotateBaseCircle && baseCircle) baseCircle->OnUpdate(rotateObjectHolders, seconds);
    afterRestartDelay -= seconds;
}

void MinigameAim::AimAt(Vector2 place) {
    if (completed || IsPaused()) return;
    gunScript->FaceMouse(place);
    readyToShoot = true;
}

void MinigameAim::ShootGun() {
    // A release counts if aiming came before it and no button of the minigame was pressed.
    const bool isMeant = std::exchange(readyToShoot, false) && !std::exchange(clickOnMinigameButton, false);
    if (!isMeant || completed || IsPaused() || afterRestartDelay > 0 || IsOutOfShots()) return;
    // A shot that the gun refuses costs nothing, as the count, the event and the sound come after
    // it.
    if (!gunScript->Shoot()) return;
    if (limitedShots) --currentShotCount;
    ShowShots();
    gunShotEvent.Raise();
    PlayMinigameSound(MinigameSoundMarker::AimGunShot);
}

void MinigameAim::CheckIfReachesTheGoal(ObjectHolder& holder) {
    // The content must be compared before ClearCells empties it. If several recipes fit, the first
    // that is still wanted gets the credit.
    const auto made = std::ranges::find_if(whatToCreateObjects, [&holder](const Ref<ObjectToCreate>& recipe) {
        return recipe->IsWanted() && recipe->IsCorrect(holder.Content());
    });
    holder.ClearCells();
    if (made != whatToCreateObjects.end()) (*made)->DeacreaseCounter();
    // Comes after the credit: if the last shot wins, completed is set by now and the question
    // about a new try isn't asked.
    CheckCurrentShotCount();
    if (baseCircleTemplate) baseCircleTemplate->IncreaseAngle(angleToIncreas);
}

void MinigameAim::OnGotGoalEvent() {
    PlayMinigameSound(MinigameSoundMarker::ObjectComplete);
    // A recipe reports once, when its own count reaches zero. With two recipes the first report
    // lowers 2 to 1 and returns, and the second wins.
    if (--objsToMakeCounter > 0) return;
    for (const Ref<ObjectHolder>& holder : slotsHolders) holder->ClearCells();
    completed = true;
    FinishWithDelay();
}

// When no shot is left

/// What is still under way may win.
void MinigameAim::CheckCurrentShotCount() {
    // Called again after hits and misses, so the last shot is judged when it ends. With one shot
    // allowed the count is 0 while it flies, but the question waits.
    if (IsOutOfShots() && !completed && !gunScript->IsAnythingUnderWay()) OutOfBulletsEvent();
}

void MinigameAim::OutOfBulletsEvent() {
    // Keeps the question from being asked twice, as CheckCurrentShotCount looks at this flag.
    completed = true;
    StopSlider();
    for (const Ref<ObjectHolder>& holder : slotsHolders) holder->ClearCells();
    const ROOT_LangManager& texts = *Managers::LangManager();
    // The answer comes later, so both handlers check that the minigame is still there.
    const Ref<MinigameAim> self(this);
    ROOT_ConfirmationPopup::AskYesOrNo({.title = texts.Item(title),
                                        .message = texts.Item(description),
                                        .confirm =
                                            [self] {
                                                if (self) self->OnMinigameRestart();
                                            },
                                        .decline =
                                            [self] {
                                                if (self) self->OnMinigameFinish(true);
                                            }});
}

void MinigameAim::OnMinigameRestart() {
    if (IsWon()) return;
    ResumeSlider();
    ROOT_Minigame::OnMinigameRestart();
    // Old flights must be gone before the holders are set up, or one could land in the new run.
    gunScript->KillAllTheBullets();
    InitializeMinigame();
}

void MinigameAim::OnMinigameFinish(bool interrupted) {
    if (gunScript) gunScript->KillAllTheBullets();
    ROOT_Minigame::OnMinigameFinish(interrupted);
}

void MinigameAim::ToggleShotsLeftObjectActivity(bool on) const {
    if (shotsLeftObject) shotsLeftObject->SetActive(on);
}

void MinigameAim::ShowShots() const {
    auto* const text = shotsLeftObject ? shotsLeftObject->GetBelow<engine::Text>(engine::Seek::All) : nullptr;
    if (text) text->Set(std::to_string(currentShotCount));
}

}  // namespace Root
