/*
 * Handles one thing that can be bought in a collectibles scene, together with those nested below
 * it. The nesting of scene objects is the tree of purchases: buying one unlocks its direct
 * children. The object's name is the key to both the saved data and the table. Init has to run
 * first, as it sets the scene through which the saved data is found; UpdateState then derives the
 * state from that data, from parent to child. A bought thing with several looks can change them,
 * which starts by holding its button until a shared bar is full.
 */
#include "game/meta/collectibles/ROOT_Collectible.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_CollectiblesSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/meta/collectibles/ROOT_ButtonHoldProgressBar.h"
#include "game/meta/collectibles/ROOT_CollectibleButton.h"
#include "game/meta/collectibles/ROOT_CollectibleVariant.h"
#include "game/meta/collectibles/ROOT_CollectiblesParent.h"
#include "game/meta/collectibles/ROOT_CollectiblesSceneController.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_CollectiblesSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/scenery/ROOT_RandomObjectPicker.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {
namespace {

// Hides the candidates whether they were picked or not, so that ShowRandomObjects can later switch
// on just the picked ones.
void HideRandomObjects(const ROOT_RandomObjectPicker* picker) {
    if (!picker) return;
    for (const auto& candidate : picker->GetAllObjects())
        if (candidate.objectToPick) candidate.objectToPick->SetActive(false);
}

/// There is one in the scene, which waits unseen.
ROOT_ButtonHoldProgressBar* HoldBar() {
    // Inactive objects have to be included, since the bar is deactivated between uses.
    return engine::Find<ROOT_ButtonHoldProgressBar>(engine::Seek::All);
}

}  // namespace

DESCRIBE(ROOT_Collectible) {
    FIELDS(collectibleName, collectibleDescription, Price, RequiredLevel, collectibleButton, originalVariant,
           variants, allowRandomObjects, purchaseImage);
}

// Looks at direct children only. A collectible below a plain object in between is not found, and
// so isn't part of the tree.
std::vector<ROOT_Collectible*> ROOT_Collectible::ChildrenOf(const Object& parent) {
    std::vector<ROOT_Collectible*> found;
    for (const Object* const child : parent.Children())
        if (auto* const collectible = child->Get<ROOT_Collectible>()) found.push_back(collectible);
    return found;
}

// Getting ready

void ROOT_Collectible::Init(ROOT_CollectiblesSceneController& controller) {
    // Set before anything else because SlotData needs it; without a scene it returns null.
    scene = &controller;
    const ROOT_CollectiblesSlotData* const bought = SlotData();
    if (!bought) return Report::Error("Cannot get Collectible data for scene: " + controller.SceneName());
    ReadShownVariant(*bought);
    // Children go through the same steps, so one call on a root prepares its whole branch.
    for (ROOT_Collectible* const child : ChildrenOf(*object)) child->Init(controller);
    if (originalVariant) originalVariant->Init(object->Name());
    for (const Ref<ROOT_CollectibleVariant>& variant : variants) {
        if (!variant) continue;
        variant->Init(object->Name());
        HideRandomObjects(variant->RandomObjectPicker());
    }
    HideRandomObjects(object->Get<ROOT_RandomObjectPicker>());
    // Read before the button is set up, so that the button meets the price and level from the
    // table.
    ReadTable();
    if (collectibleButton) collectibleButton->Init(*this, controller);
    if (UseVariants()) ListenToHolding();
}

/// Another version of the game may have had more looks.
void ROOT_Collectible::ReadShownVariant(const ROOT_CollectiblesSlotData& bought) {
    bought.TryGetCollectibleVariant(object->Name(), currentShownVariant);
    // The range is tested before the element is read. With three looks a saved 5 is no index, and
    // a saved 1 whose entry is null is refused too; both fall back to the first usable look.
    const bool isIndex = currentShownVariant >= 0 && currentShownVariant < std::ssize(variants);
    if (!isIndex || !variants[currentShownVariant]) currentShownVariant = FirstVariant();
}

// Empty entries are skipped but still counted: for null, A, B the result is 1. Without a usable
// look it is the default constant.
int ROOT_Collectible::FirstVariant() const {
    const auto first = std::ranges::find_if(variants, [](const auto& variant) { return bool(variant); });
    return first == variants.end() ? DEFAULT_COLLECTIBLE_VARIANT : static_cast<int>(first - variants.begin());
}

void ROOT_Collectible::ReadTable() {
    const ROOT_MainSpreadSheet* const main = tables::Main();
    const CollectiblesSheetData* const row =
        main && main->collectiblesSheet ? main->collectiblesSheet->Rows.Find(object->Name()) : nullptr;
    // Without a row the values set in the scene stay as they are.
    if (!row) return;
    collectibleName = Managers::LangManager()->Item(row->nameKey);
    collectibleDescription = Managers::LangManager()->Item(row->descriptionKey);
    Price = row->price;
    RequiredLevel = row->requiredLevel;
    for (int i = 0; i < static_cast<int>(variants.size()); ++i) {
        std::uint32_t price = 0;
        // The place in the list is the key to the price. A look without a price in the row keeps
        // its own.
        if (variants[i] && row->TryGetVariantPrice(i, price)) variants[i]->variantPrice = price;
    }
}

// What it is to this player

ROOT_CollectiblesSlotData* ROOT_Collectible::SlotData() const {
    ROOT_CollectiblesSlotData* data = nullptr;
    if (scene) Managers::PlayerProfile()->TryGetCollectibleData(scene->SceneName(), data);
    return data;
}

bool ROOT_Collectible::UseVariants() const {
    // Empty entries don't count, and a single look leaves nothing to choose: null and A give
    // false, A and B give true.
    return std::ranges::count_if(variants, [](const auto& variant) { return bool(variant); }) > 1;
}

bool ROOT_Collectible::RequiredLevelComplete() const {
    const ROOT_LevelData* const level = Managers::PlayerProfile()->GetLevelData(RequiredLevel);
    // A level that can't be found counts as completed, so it never holds a purchase back.
    return !level || level->completed;
}

bool ROOT_Collectible::IsAffordable() const {
    return Managers::ResourcesManager()->GetResourceValueByName(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME) >= Price;
}

bool ROOT_Collectible::Purchased() const {
    const ROOT_CollectiblesSlotData* const bought = SlotData();
    return bought && bought->IsCollectiblePurchased(object->Name());
}

bool ROOT_Collectible::BranchPurchased() const {
    // Without children all_of is true, so at the end of a branch only the thing itself decides.
    return Purchased() && std::ranges::all_of(ChildrenOf(*object), &ROOT_Collectible::BranchPurchased);
}

// Goes down only through what is bought, since nothing below an unlocked or locked thing can be
// bought yet. A bought root with unlocked children at 50 and 30 gives 30; if the one at 30 still
// waits for its level, it gives 50. The minimum works only as long as NothingToBuy is no smaller
// than a real price.
std::uint32_t ROOT_Collectible::CheapestUnlockedInBranch() const {
    if (state == State::Unlocked && RequiredLevelComplete()) return Price;
    std::uint32_t cheapest = NothingToBuy;
    if (state != State::Purchased) return cheapest;
    for (const ROOT_Collectible* const child : ChildrenOf(*object))
        cheapest = std::min(cheapest, child->CheapestUnlockedInBranch());
    return cheapest;
}

// Each thing is judged by itself, so a bought child counts even below a parent that isn't bought.
// A root bought for 100 with children at 50, bought, and 30, not bought, gives 150.
std::uint32_t ROOT_Collectible::GetCostOfPurchasedCollectibles() const {
    std::uint32_t cost = Purchased() ? Price : 0;
    for (const ROOT_Collectible* const child : ChildrenOf(*object)) cost += child->GetCostOfPurchasedCollectibles();
    return cost;
}

void ROOT_Collectible::UpdateState(State parentState) {
    // The saved data goes first: what was bought stays so whatever the parent is. Otherwise a
    // bought parent makes it unlocked, and any other parent leaves it locked. The new state is
    // passed on below, so the children of an unlocked thing become locked.
    state = Purchased() ? State::Purchased : parentState == State::Purchased ? State::Unlocked : State::Locked;
    state == State::Purchased ? ShowAsPurchased() : ShowAsNotPurchased();
    if (collectibleButton) collectibleButton->UpdateState(true);
    for (ROOT_Collectible* const child : ChildrenOf(*object)) child->UpdateState(state);
}

// originalVariant is what stands there before the purchase; the looks in variants belong to the
// time after it.
void ROOT_Collectible::ShowAsNotPurchased() {
    if (originalVariant) originalVariant->Show(true);
    for (const Ref<ROOT_CollectibleVariant>& variant : variants)
        if (variant) variant->Hide(true);
}

void ROOT_Collectible::ShowAsPurchased() {
    ShowRandomObjects(object->Get<ROOT_RandomObjectPicker>());
    if (originalVariant) originalVariant->Hide(true);
    // Read again because the saved look may have changed since Init. The data exists here: the
    // state is Purchased only if SlotData found it.
    ReadShownVariant(*SlotData());
    for (int i = 0; i < static_cast<int>(variants.size()); ++i) {
        const Ref<ROOT_CollectibleVariant>& variant = variants[i];
        if (!variant) continue;
        i == currentShownVariant ? variant->Show(true) : variant->Hide(true);
        if (i == currentShownVariant) ShowRandomObjects(variant->RandomObjectPicker());
    }
}

void ROOT_Collectible::ShowRandomObjects(const ROOT_RandomObjectPicker* picker) const {
    // The pick is switched on only where the scene allows it; otherwise the candidates stay as
    // they were.
    if (!allowRandomObjects || !picker) return;
    for (const auto& picked : picker->GetRandomObjects())
        if (picked.objectToPick) picked.objectToPick->SetActive(true);
}

// Buying it

void ROOT_Collectible::Unlock() {
    // The children aren't touched: they stay locked until this one is bought.
    state = State::Unlocked;
    if (collectibleButton) collectibleButton->UpdateState(false);
    Managers::EventManager()->OnCollectibleUnlocked(object->Name());
}

// Neither checks the price nor takes it, so the caller has to do both before. The saved data must
// be there as well. Everything is recorded and saved before the animation starts, and the children
// are unlocked only after it.
void ROOT_Collectible::Purchase() {
    ROOT_CollectiblesSlotData& bought = *SlotData();
    bought.SetCollectibleAsPurchased(object->Name());
    state = State::Purchased;
    currentShownVariant = FirstVariant();
    // A look that is already recorded is not overwritten.
    if (!bought.IsCollectibleVariantSet(object->Name()))
        bought.AddCollectibleVariant(object->Name(), currentShownVariant);
    const Ref<ROOT_CollectibleVariant> first = variants.empty() ? nullptr : variants[currentShownVariant];
    if (first) bought.SetVariantAsPurchased(first->VariantId());
    // The diamonds are gone; what they were for has to outlive whatever happens next.
    Managers::PlayerProfile()->ForcedSave();

    if (originalVariant) originalVariant->Hide(false);
    // With a look to show, the next step waits for its animation; without one it follows at once,
    // so the children are unlocked either way.
    if (first)
        first->Show(false, [this] { OnPurchaseAnimationEnd(); });
    else
        OnPurchaseAnimationEnd();
}

void ROOT_Collectible::OnPurchaseAnimationEnd() {
    for (ROOT_Collectible* const child : ChildrenOf(*object))
        if (!child->Purchased()) child->Unlock();  // another version may have had it elsewhere
    if (auto* const all = object->GetAbove<ROOT_CollectiblesParent>()) {
        // Comes after the unlocking, because the children may now be the cheapest things to buy,
        // and before the labels are renewed.
        all->UpdateCheapestUnlockedPrice();
        all->UpdatePriceLabels();
    }
    // Remembers the view of this moment. If the player is in another one when the delay ends, the
    // selection there is left alone.
    const Ref<InputView> room = Managers::InputManager()->CurrentView();
    Extensions::DelayedInvoke(*this, 0.3F, [room] {  // when the price of what can be had next has come up
        ROOT_InputManager& input = *Managers::InputManager();
        if (room && input.CurrentView() == room)
            input.SetSelectableObject(room->GetDefaultSelectableObject(nullptr));
    });
    Managers::EventManager()->OnCollectiblePurchased(this, Extensions::GetSceneName(object));
}

// Its looks

bool ROOT_Collectible::CanChangeLook() const {
    return state == State::Purchased && UseVariants() && !scene->VariantSelectWindowIsActive;
}

// Changes only what is seen, not the saved choice. The index has to belong to a look that exists.
// The random objects of the old look are hidden, while those of the new one wait for
// SelectVariant.
void ROOT_Collectible::PreviewVariant(int index, bool instant) {
    if (index == currentShownVariant) return;
    variants[currentShownVariant]->Hide(instant);
    HideRandomObjects(variants[currentShownVariant]->RandomObjectPicker());
    currentShownVariant = index;
    variants[index]->Show(instant);
}

void ROOT_Collectible::SelectVariant(int index, bool instant) {
    ROOT_CollectiblesSlotData* const bought = SlotData();
    if (!bought) return;
    bought->ChangeCollectibleVariant(object->Name(), index);
    // If the look was already being previewed, this returns at once; its random objects still have
    // to be shown by the next line.
    PreviewVariant(index, instant);
    ShowRandomObjects(variants[index]->RandomObjectPicker());
}

void ROOT_Collectible::ListenToHolding() {
    // A second Init must not add the actions again, or one press would be handled twice.
    if (std::exchange(listensToHolding, true)) return;
    auto* const click = object->Get<ROOT_ClickCallback>();
    if (!click)
        return Report::Error("Game object: {0} dont have {1} component!", object->Name(), "ROOT_ClickCallback");
    // Pressing brings the bar, holding fills it, and letting go takes it away.
    click->AddAction(ActionButtonEventType::ButtonDown, this, [this] { OnClickCollectibleButton(); });
    click->AddAction(ActionButtonEventType::ButtonHold, this, [this] { IncreaseHoldButtonProgress(); });
    click->AddAction(ActionButtonEventType::ButtonUp, this, [this] { OnReleaseCollectibleButton(); });
}

void ROOT_Collectible::OnClickCollectibleButton() {
    ROOT_ButtonHoldProgressBar* const bar = HoldBar();
    // There is one bar for everybody, so one that is already showing is not moved here.
    if (!CanChangeLook() || !bar || bar->object->IsActive()) return;
    bar->SetActive(true);
    bar->ChangePosition(collectibleButton->object->transform.WorldPosition());
}

void ROOT_Collectible::IncreaseHoldButtonProgress() {
    ROOT_ButtonHoldProgressBar* const bar = HoldBar();
    if (scene->VariantSelectWindowIsActive || !bar || !bar->object->IsActive()) return;
    bar->IncreaseProgress();
    CheckHoldProgressBarIsFilled();
}

void ROOT_Collectible::OnReleaseCollectibleButton() {
    // What isn't bought yet has no look to change, so letting go acts as a click on its button.
    if (state == State::Unlocked) return collectibleButton->Click();  // whoever taps the thing means its sign
    CheckHoldProgressBarIsFilled();
    if (ROOT_ButtonHoldProgressBar* const bar = HoldBar()) bar->SetActive(false);
}

// Runs on each step of holding and once more on release. At 0.99 nothing happens yet; at 1 the
// button is clicked and the bar is hidden, so the check on release finds it inactive and doesn't
// click again.
void ROOT_Collectible::CheckHoldProgressBarIsFilled() {
    ROOT_ButtonHoldProgressBar* const bar = HoldBar();
    if (!bar || !bar->object->IsActive() || bar->Progress() < 1) return;
    // Set before the click, so that whatever the click starts already finds the window marked as
    // open.
    scene->VariantSelectWindowIsActive = true;
    collectibleButton->Click();
    bar->SetActive(false);
}

}  // namespace Root
