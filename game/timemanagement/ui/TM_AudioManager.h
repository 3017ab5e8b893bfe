#pragma once

#include "engine/sound/SoundClip.h"
#include "game/mechanics/BaseAudioManager.h"
#include "game/timemanagement/floor/service/ItemCooker.h"

namespace Root {
enum class BonusType;
}

namespace TimeManagement {

/// Lets be heard what happens on the floor: orders, cups, pots, coins. A level that is broken off falls silent.
class TM_AudioManager : public Mechanics::BaseAudioManager {
    DESCRIBED(TM_AudioManager, Mechanics::BaseAudioManager)
public:
    void OnPlayGameSound(GameSoundMarker marker, Object* source) override;
    void OnPlayGameSound(const Ref<engine::SoundClip>& clip);

protected:
    void Init() override;

private:
    void OnItemPicked(TM_Operative* worker, Item* item);
    void OnOperativeTargetAdded(OperativeTarget* target, TM_Operative* worker);
    void OnBonusEarned(Root::BonusType type, int seriesSize, std::uint32_t score, const std::string& location,
                       Object* source);
    void OnCheckoutCombo(std::uint32_t count);
    void OnCookerChangeState(ItemCooker* cooker, ItemCooker::State state, const TM_CookerRecipe* recipe);
    void OnCompoundIngredientAdded(Item* item, bool isFirst);
};

}  // namespace TimeManagement
