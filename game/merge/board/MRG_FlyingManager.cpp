/*
 * Sends waves of flying things from beyond the top left corner of the screen to beyond its bottom
 * right one. Init reads the level's settings and starts Fly, which waits for gameplay, releases a
 * wave and pauses, over and over. FlyingObjects lists what is in the air, and Update removes what
 * has crossed the screen. Chance is drawn from ChanceOfPlaces, so that flights don't change what
 * producers give.
 */
#include "game/merge/board/MRG_FlyingManager.h"

#include <cmath>
#include <utility>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Report.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_MoveOnScreenManager.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/items/MRG_FlyingNodeData.h"
#include "game/merge/items/MRG_PiecesFactory.h"
#include "game/merge/level/MRG_LevelManager.h"

namespace Merge {

DESCRIBE(MRG_FlyingManager) {}
MRG_LOCATED_AS(FlyingManager, MRG_FlyingManager)

namespace {

/// Empty for a setting that the level doesn't have.
std::string Setting(const char* key) {
    const Root::ROOT_LevelSettings* const settings = MRG_Managers::LevelManager()->LevelSettingsSheet();
    const std::string* const value = settings ? settings->Rows.Find(key) : nullptr;
    return value ? *value : "";
}

bool CanFly(const std::string& id) {
    const MRG_PiecesSheetData* const piece =
        MRG_ConfigSpreadsheet::Now()->PiecesSheet->GetMergePiecesSheetDataById(id);
    return piece && MRG_PiecesFactory::GetObjectTypeEnum(piece->type) == MRG_ObjectTypeEnum::Flying;
}

const Mechanics::BoardBordersController& Screen() {
    return *MRG_Managers::BoardManager()->BoardBordersController();
}

}  // namespace

bool MRG_FlyingManager::IsFlyingAvailable() {
    return CanFly(Setting(MRG_CONSTANTS::LEVEL_SETTINGS_FLYING_OBJECT_TYPE));
}

void MRG_FlyingManager::Init() {
    // The former level's routine and things go before flyingData is replaced, as they belong to
    // the old settings.
    ClearFlyingObjects();
    flyingData = {
        .id = Setting(MRG_CONSTANTS::LEVEL_SETTINGS_FLYING_OBJECT_TYPE),
        .amount = Setting(MRG_CONSTANTS::LEVEL_SETTINGS_FLYING_OBJECT_AMOUNT),
        .velocity = static_cast<int>(
            engine::text::ToInteger(Setting(MRG_CONSTANTS::LEVEL_SETTINGS_FLYING_OBJECT_SPEED)).value_or(0)),
        .frequency = Setting(MRG_CONSTANTS::LEVEL_SETTINGS_FLYING_OBJECT_FREQUENCY)};
    // A level without flying things is nothing unusual and ends here quietly; an id of another
    // kind is reported. Neither starts the routine.
    if (flyingData.id.empty()) return;
    if (!CanFly(flyingData.id)) return Root::Report::CodeError("{0} can't fly", flyingData.id);
    isFlyingEnabled = true;
    StartFlyingRoutine();
}

void MRG_FlyingManager::StartFlyingRoutine() {
    flyingRoutine.Stop();
    flyingRoutine = Start(Fly());  // before play has begun
}

Routine MRG_FlyingManager::Fly() {
    for (;;) {
        // Asked before each wave, so outside gameplay the routine stays alive but releases
        // nothing.
        co_await Until([this] { return isFlyingEnabled && MRG_Managers::LevelManager()->IsDuringGameplay(); });
        // The 0 lets ReleaseObjects draw the amount from the level's range.
        ReleaseObjects(0);
        const int pause =
            MRG_CONSTANTS::RandomizeRange(flyingData.frequency, MRG_Managers::BoardManager()->ChanceOfPlaces());
        // At least one second, or a frequency of 0 would release wave upon wave without a pause.
        co_await Seconds(static_cast<float>(std::max(pause, 1)));
    }
}

void MRG_FlyingManager::ReleaseObjects(int amount) {
    if (!IsFlyingAvailable()) return;
    engine::Random& chance = MRG_Managers::BoardManager()->ChanceOfPlaces();
    if (amount == 0) amount = MRG_CONSTANTS::RandomizeRange(flyingData.amount, chance);
    const float piece = MRG_Managers::BoardManager()->SizeOfAPiece();
    // Grows with the root of the amount, so that each thing has about the same room: 4 things
    // spread over twice the width of one, 9 over three times.
    const float spread = std::sqrt(static_cast<float>(amount)) * piece * FlyingObjectsRange;
    const Vector2 corner = Screen().TopLeftScreen;
    for (int i = 0; i < amount; ++i) {
        // To the left of the corner and above it, so that the thing starts out of sight.
        const Vector2 place{chance.Between(corner.x - spread, corner.x),
                            chance.Between(corner.y + piece, corner.y + spread)};
        // The cast throws if the thing made for this id isn't a flying one.
        auto& item = dynamic_cast<MRG_FlyingNodeData&>(
            MRG_NodeData::SetItemOutsideBoard(place, flyingData.id, MRG_ObjectLocationEnum::FLYING));
        FlyingObjects.emplace_back(item);
        Root::GameplayRoutines::StartGameplayCoroutine(item, item.AppearsOnScreenRoutine());
        FlyObject(item, spread);
    }
}

void MRG_FlyingManager::FlyObject(MRG_FlyingNodeData& item, float spread) {
    engine::Random& chance = MRG_Managers::BoardManager()->ChanceOfPlaces();
    const float piece = MRG_Managers::BoardManager()->SizeOfAPiece();
    const Vector2 target = Screen().BottomRightScreen + Vector2{piece, -piece};
    // Beyond the opposite corner, scattered by the same spread as the start, so that the ways
    // differ and each leads across the screen.
    const Vector2 end{chance.Between(target.x, target.x + spread),
                      chance.Between(target.y - spread, target.y - piece)};
    MRG_ClickableNode& visual = *item.clickableNode;
    // The setting is a factor: a screenVelocity of 2 and a setting of 3 give 6 units a second. A
    // setting of 0, also from a text that is no number, makes MovePieceOnScreen take the visual's
    // own velocity.
    visual.MovePieceOnScreen(end, visual.screenVelocity * static_cast<float>(flyingData.velocity));
}

void MRG_FlyingManager::ToggleFlying() {
    if (!IsFlyingAvailable()) return;
    flyingRoutine.IsRunning() ? StopFlyingRoutine() : StartFlyingRoutine();
}

void MRG_FlyingManager::Update() {
    // RemoveFlyingObject takes the thing out of FlyingObjects, so the loop runs over a copy.
    const std::vector<Ref<MRG_FlyingNodeData>> present = FlyingObjects;
    // Things start outside the screen, so being outside counts only once AppearsOnScreen is set;
    // otherwise they would be removed before they came into view.
    for (const Ref<MRG_FlyingNodeData>& item : present)
        if (item && item->AppearsOnScreen && item->IsItemOutOfScreen()) RemoveFlyingObject(*item);
}

void MRG_FlyingManager::RemoveFlyingObject(MRG_FlyingNodeData& item) {
    // List and hand let go of the thing first, and it is destroyed last, so that neither still
    // holds it then.
    ForgetFlyingObject(item);
    const Ref<MRG_MoveOnScreenManager> hand = MRG_Managers::MoveOnScreenManager();
    if (hand && hand->CurrentNodeData == &item) hand->EmptyCurrentNode();
    MRG_Managers::BoardManager()->DestroyPiece(item);
}

// Only takes it off the list, after which Update no longer removes it; the thing itself stays.
void MRG_FlyingManager::ForgetFlyingObject(const MRG_FlyingNodeData& item) {
    std::erase(FlyingObjects, &item);
}

void MRG_FlyingManager::ClearFlyingObjects() {
    StopFlyingRoutine();
    // The list is emptied before the first object is destroyed, so whatever that sets off finds no
    // old things in it.
    for (const Ref<MRG_FlyingNodeData>& item : std::exchange(FlyingObjects, {}))
        if (item && item->clickableNode) item->clickableNode->object->Destroy();
}

}  // namespace Merge
