#include "game/timemanagement/autoplay/TM_Autoplay.h"

#include <algorithm>
#include <limits>

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Search.h"
#include "engine/scene/Time.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_UpgradeData.h"
#include "game/level/ROOT_UpgradesManager.h"
#include "game/level/upgrades/ROOT_UpgradeButton.h"
#include "game/level/upgrades/ROOT_UpgradesPopup.h"
#include "game/mechanics/ROOT_Autoplay.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_GameplayCore.h"
#include "game/timemanagement/core/TM_LevelManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_PreIntroHUD.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace TimeManagement {

using engine::Input;
using engine::InputEvent;

DESCRIBE(TM_Autoplay) {}

namespace {

/// By the end of a fade, or a notice that goes by itself.
bool IsCovered(const Object& thing) {
    const Object* const over = engine::Pointers::At(FloorJudgement::PixelOf(thing));
    return over && !over->IsBelow(thing) && !over->GetAbove<Root::Bubble>();
}

}  // namespace

void TM_Autoplay::Started() {
    BaseAutoplay::Started();
    TM_EventManager& events = *TM_Managers::EventManager();
    events.OperativeTargetAdded.Connect(this, [this](OperativeTarget* place, TM_Operative*) { heard = place; });
    events.CustomerTimeout.Connect(this, [this](TM_OrderTarget*, TM_Customer* guest) {
        if (guest && guest->Order) lostGuests.push_back(guest->GenericName + " with " + guest->Order->ToString());
    });
}

void TM_Autoplay::PlayAs(const FloorJudgement::Kind& kind, std::uint64_t seed) {
    judgement = FloorJudgement(kind, seed);
    rests = {};
    unheardTaps.clear();
    lostGuests.clear();
}

/// The same seed gives the same evening.
void TM_Autoplay::OnGameplayStarted() {
    const Root::AutoplaySettings& settings = Root::Managers::Autoplay()->AutoplaySettings;
    FloorJudgement::Kind kind = FloorJudgement::good;
    if (!settings.doCritter) kind.notices = 0;
    PlayAs(kind, static_cast<std::uint64_t>(engine::Random::Shared().Below(std::numeric_limits<int>::max())));
    judgement.seeksSideGoal = settings.doSideObjective;
}

void TM_Autoplay::OnUpdate() {
    const TM_LevelManager& level = *TM_Managers::LevelManager();
    if (!level.IsDuringGameplay()) return;
    if (level.MinigameNested() && Root::ROOT_Autoplay::IsPlaying()) return;  // it plays itself
    WatchWorkers();
    if (tapping.IsRunning()) return;
    if (FloorJudgement::Things things = judgement.Decide(); !things.empty()) Start(Tap(std::move(things)), tapping);
}

void TM_Autoplay::WatchWorkers() {
    for (std::size_t role = 0; role < rests.size(); ++role) {
        const TM_Operative* const worker = TM_Managers::LevelManager()->operatives[role];
        Rest& rest = rests[role];
        if (!worker || worker->IsBusy || worker->HasyAnyTargetInSchedule()) {
            rest.now = 0;
            continue;
        }
        rest.now += engine::Time::Delta();
        rest.all += engine::Time::Delta();
        rest.longest = std::max(rest.longest, rest.now);
    }
}

Routine TM_Autoplay::Tap(FloorJudgement::Things things) {
    constexpr int patience = 120;
    for (const Ref<Object>& thing : things) {
        for (int frames = 0; frames < patience && thing && IsCovered(*thing); ++frames) co_await NextFrame();
        if (!thing || !TM_Managers::LevelManager()->IsDuringGameplay()) co_return;  // it has ended meanwhile
        heard = nullptr;
        const Vector2 place = FloorJudgement::PixelOf(*thing);
        Input::Feed({InputEvent::PointerMoved{0, place}});
        Input::Feed({InputEvent::PointerDown{0, place}});
        for (int frames = 0; frames < 2; ++frames) co_await NextFrame();
        Input::Feed({InputEvent::PointerUp{0}});
        for (int frames = 0; frames < 2; ++frames) co_await NextFrame();
        if (thing) CheckWhetherHeard(*thing);
    }
}

void TM_Autoplay::CheckWhetherHeard(const Object& thing) {
    const auto* const place = thing.Get<OperativeTarget>();
    const auto* const cooker = thing.Get<ItemCooker>();
    const bool isTooLate = cooker && cooker->CurrentState() == ItemCooker::State::Burned;
    if (place && heard != place && !isTooLate)
        unheardTaps.push_back(thing.Name() + (heard ? " as " + heard->object->Name() : ""));
}

std::string TM_Autoplay::Remarks() const {
    std::string remarks;
    for (std::size_t role = 0; role < rests.size(); ++role)
        if (const TM_Operative* const worker = TM_Managers::LevelManager()->operatives[role])
            remarks += fmt::format(", {} rests {:.0f} s, {:.0f} s at most", worker->object->Name(), rests[role].all,
                                   rests[role].longest);
    for (const std::string& guest : lostGuests) remarks += "; lost " + guest;
    for (const std::string& tap : unheardTaps) remarks += "; nobody went to " + tap;
    return remarks;
}

// Before the level

void TM_Autoplay::OnPreLevelIntroState() {
    Start(GoIn());
}

Routine TM_Autoplay::GoIn() {
    const auto canGoIn = [] {
        const auto* const room = engine::Find<Root::ROOT_PreIntroHUD>();
        return room && room->playButton->IsInteractable();
    };
    co_await Until(canGoIn);
    if (Root::Managers::Autoplay()->AutoplaySettings.upgradeItems) co_await ChooseUpgrades();
    co_await Until(canGoIn);
    engine::Find<Root::ROOT_PreIntroHUD>()->playButton->Click();
}

/// The best stage of each thing: those that weren't earned yet only shake.
Routine TM_Autoplay::ChooseUpgrades() {
    constexpr float moment = 0.2F;
    Root::ROOT_UpgradesPopup* found = nullptr;
    Root::ROOT_UpgradesManager::Upgrades upgrades;
    if (!Root::ROOT_UpgradesManager::TryGetAllUnlockedUpgradesForCurrentLocation(upgrades) ||
        !Root::Managers::UIManager()->TryGetUIElement(found))
        co_return;
    OrderedSet<std::string> names;
    for (const Root::ROOT_UpgradeData* const upgrade : upgrades)
        for (const Root::ItemUpgradeData& look : upgrade->itemUpgradeData) names.Add(look.itemName);
    const Ref<Root::ROOT_UpgradesPopup> popup = found;
    for (const std::string& name : names) {
        Item* thing = nullptr;
        if (!TM_Managers::GameplayCore()->TryGetItem(name, thing) || !thing->object->IsActive() ||
            !thing->object->Get<ItemMaker>())
            continue;
        popup->Open(*thing->object);
        co_await RealSeconds(moment);
        for (const Ref<Root::ROOT_UpgradeButton>& stage : popup->UpgradeButtons) stage->UpgradeButton->Click();
        popup->Close(true);
        co_await RealSeconds(moment);
    }
}

}  // namespace TimeManagement
