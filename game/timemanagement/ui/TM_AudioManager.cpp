/*
 * Turns events of the level into sounds. Init() connects them: simple ones are bound straight to a
 * marker, while others go to handlers that choose a sound from the item, recipe, bonus or count.
 * Both ways end in one of the two OnPlayGameSound() overloads, which ask IsPlayed() before handing
 * the sound to the audio manager. A new sound should take the same path, or it would still be
 * heard after an interruption.
 */
#include "game/timemanagement/ui/TM_AudioManager.h"

#include <algorithm>
#include <array>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timeline/labels/BonusType.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"

namespace TimeManagement {

using Root::Managers;
using enum GameSoundMarker;

DESCRIBE(TM_AudioManager) {}

namespace {

bool IsPlayed() {
    // Events may arrive when there is no gameplay core, which counts as not being played.
    const Ref<TM_GameplayCore> core = TM_Managers::GameplayCore();
    return core && !core->Interrupted;
}

struct CookerSounds {
    GameSoundMarker cooking;
    GameSoundMarker done;
    GameSoundMarker burned;
};

// Picks the three sounds of a cooker together by what the recipe yields, so that the handler only
// has to choose by state. Types without a set of their own share the default one.
CookerSounds SoundsOfCooking(Item::ItemType output) {
    switch (output) {
        case Item::ItemType::Food: return {CookerCookingFood, CookerDoneFood, CookerBurnedFood};
        case Item::ItemType::Drink: return {CookerCookingDrink, CookerDoneDrink, CookerBurnedDrink};
        case Item::ItemType::Text: return {CookerCookingText, CookerDoneText, CookerBurnedText};
        case Item::ItemType::Virtual: return {CookerCookingVirtual, CookerDoneVirtual, CookerBurnedVirtual};
        default: return {CookerCookingDefault, CookerDoneDefault, CookerBurndedDefault};
    }
}

}  // namespace

void TM_AudioManager::Init() {
    TM_EventManager& events = *TM_Managers::EventManager();
    // The generic parameter pack swallows whatever arguments an event carries, so signals of
    // different signatures can share this helper. Marker and source are copied when connecting, so
    // the source is fixed for good and cannot come from the event; sounds that need that are
    // connected separately below.
    const auto play = [this](auto& event, GameSoundMarker marker, Object* source = nullptr) {
        event.Connect(this, [this, marker, source](const auto&...) { OnPlayGameSound(marker, source); });
    };
    // The bare names are values of GameSoundMarker, brought in by using enum; the events of the
    // same name are reached through the events object.
    play(events.CustomerOrder, CustomerOrder);
    play(events.Checkout, CustomerCheckout);
    play(events.CritterShowed, CritterShowed);
    play(events.CritterClicked, CritterClicked);
    play(events.CritterFound, CritterFound);
    play(events.OrderTargetSpawned, OrderTargetSpawn);
    play(events.ServicePointDespawned, OrderTargetDespawn);
    play(events.ProgressPointComplete, ProgressBarFullProgress, object);
    play(events.CleanStarted, CleanTable, object);
    play(Managers::EventManager()->HiddenObjectFound, HiddenObjectFound, object);
    events.OrderComplete.Connect(this, [this](TM_Order*, bool isSuccess) {
        OnPlayGameSound(isSuccess ? OrderComplete : OrderFail, nullptr);
    });
    // A guest may have no order target, and the sound is then played without a source object.
    events.CustomerConsume.Connect(this, [this](TM_Customer* guest) {
        OnPlayGameSound(CustomerConsume, guest->OrderTarget() ? guest->OrderTarget()->object : nullptr);
    });
    events.ItemPicked.Connect(this, &TM_AudioManager::OnItemPicked);
    events.OperativeTargetAdded.Connect(this, &TM_AudioManager::OnOperativeTargetAdded);
    events.BonusEarned.Connect(this, &TM_AudioManager::OnBonusEarned);
    events.CheckoutCombo.Connect(this, &TM_AudioManager::OnCheckoutCombo);
    events.CookerChangeState.Connect(this, &TM_AudioManager::OnCookerChangeState);
    events.CompoundIngredientAdded.Connect(this, &TM_AudioManager::OnCompoundIngredientAdded);
}

// The check is made for each sound and not when connecting, so the connections can stay in place
// while the level is interrupted.
void TM_AudioManager::OnPlayGameSound(GameSoundMarker marker, Object* source) {
    if (IsPlayed()) Managers::AudioManager()->PlaySound(marker, source);
}

void TM_AudioManager::OnPlayGameSound(const Ref<engine::SoundClip>& clip) {
    if (IsPlayed()) Managers::AudioManager()->PlaySound(clip);
}

void TM_AudioManager::OnItemPicked(TM_Operative*, Item* item) {
    // An item with its own clip replaces the general pick sound. That overload takes no source
    // object, so only the general sound is tied to the item.
    if (item->OverrideOnItemPickedSound()) return OnPlayGameSound(item->onItemPickedSound);
    OnPlayGameSound(ItemPick, item->object);
}

void TM_AudioManager::OnOperativeTargetAdded(OperativeTarget* target, TM_Operative*) {
    if (target->OverrideOnTargetAddedSound()) return OnPlayGameSound(target->onTargetAddedSound);
    OnPlayGameSound(TargetAdded, nullptr);
}

void TM_AudioManager::OnBonusEarned(Root::BonusType type, int, std::uint32_t, const std::string&, Object* source) {
    // Other kinds of bonus make no sound here.
    if (type == Root::BonusType::FullOrder) OnPlayGameSound(CustomerServeFull, source);
}

/// The more guests pay in one go, the richer it sounds.
void TM_AudioManager::OnCheckoutCombo(std::uint32_t count) {
    // Two guests give index 0, four give index 2, and five or more are held at index 3, the last
    // sound. The test for at least 2 also matters for the arithmetic: the count is unsigned, so 1
    // - 2 would wrap to a huge number and end up at the richest sound.
    constexpr std::array sounds{CheckoutCombo2, CheckoutCombo3, CheckoutCombo4, CheckoutComboMore};
    if (count >= 2) OnPlayGameSound(sounds[std::min<std::size_t>(count - 2, sounds.size() - 1)], nullptr);
}

void TM_AudioManager::OnCookerChangeState(ItemCooker* cooker, ItemCooker::State state,
                                          const TM_CookerRecipe* recipe) {
    // The set of sounds depends on the type of the output, so a recipe without one stays silent.
    if (!recipe || !recipe->output) return;
    const CookerSounds sounds = SoundsOfCooking(recipe->output->Type);
    // The three states exclude each other, so at most one sound is played; a change to another
    // state is silent.
    if (state == ItemCooker::State::Cooking) OnPlayGameSound(sounds.cooking, cooker->object);
    if (state == ItemCooker::State::Done) OnPlayGameSound(sounds.done, cooker->object);
    if (state == ItemCooker::State::Burned) OnPlayGameSound(sounds.burned, cooker->object);
}

void TM_AudioManager::OnCompoundIngredientAdded(Item* item, bool isFirst) {
    // The first ingredient plays the start sound of its type, and later ones play the add sound.
    const auto play = [&](GameSoundMarker start, GameSoundMarker add) {
        OnPlayGameSound(isFirst ? start : add, nullptr);
    };
    switch (item->Type) {
        case Item::ItemType::Food: return play(CompoundStartFood, CompoundAddFood);
        case Item::ItemType::Drink: return play(CompoundStartDrink, CompoundAddDrink);
        case Item::ItemType::Text: return play(CompoundStartText, CompoundAddText);
        // Unlike cooking, there is no default sound here: a Virtual item, for one, is added
        // silently.
        default: return;
    }
}

}  // namespace TimeManagement
