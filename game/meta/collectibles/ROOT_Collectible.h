#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_CollectibleButton;
class ROOT_CollectibleVariant;
class ROOT_CollectiblesSceneController;
class ROOT_CollectiblesSlotData;
class ROOT_RandomObjectPicker;

/// Something to be had in a scene that the player decorates. It waits in its original look until it is bought; then
/// what hangs below it in the scene can be had too, and whoever holds it chooses among its looks. Its object's name
/// is its name in the table and among the player's purchases.
class ROOT_Collectible : public Component {
    DESCRIBED(ROOT_Collectible, Component)
public:
    enum class State { Locked, Unlocked, Purchased };
    static constexpr int DEFAULT_COLLECTIBLE_VARIANT = 0;
    static constexpr std::uint32_t NothingToBuy = UINT32_MAX;

    // The table has the last word about these four
    std::string collectibleName;
    std::string collectibleDescription;
    std::uint32_t Price = 0;  ///< in premium currency
    std::string RequiredLevel;
    Ref<ROOT_CollectibleButton> collectibleButton;
    Ref<ROOT_CollectibleVariant> originalVariant;
    std::vector<Ref<ROOT_CollectibleVariant>> variants;
    bool allowRandomObjects = false;  ///< other things may stand around it, today these and tomorrow those
    Ref<Sprite> purchaseImage;

    /// Makes it and what hangs below it ready, for whoever plays now.
    void Init(ROOT_CollectiblesSceneController& controller);
    void UpdateState(State parentState);
    void Unlock();
    /// After it was paid for.
    void Purchase();

    State CurrentState() const { return state; }
    bool UseVariants() const;
    bool RequiredLevelComplete() const;
    bool IsAffordable() const;
    bool CanBePurchased() const { return IsAffordable() && RequiredLevelComplete(); }
    bool Purchased() const;
    bool BranchPurchased() const;  ///< with all that hangs below it
    std::uint32_t CheapestUnlockedInBranch() const;
    std::uint32_t GetCostOfPurchasedCollectibles() const;  ///< of the branch, without other looks

    // Its looks, by their place in the list
    bool CanChangeLook() const;
    int CurrentShownVariant() const { return currentShownVariant; }
    void PreviewVariant(int index, bool instant);
    void SelectVariant(int index, bool instant);

    /// The player's purchases in this scene; none before the scene is ready.
    ROOT_CollectiblesSlotData* SlotData() const;
    /// Those right below an object.
    static std::vector<ROOT_Collectible*> ChildrenOf(const Object& parent);

private:
    void ReadShownVariant(const ROOT_CollectiblesSlotData& bought);
    int FirstVariant() const;  ///< a scene may name one that isn't there
    void ReadTable();
    void ListenToHolding();
    void ShowAsPurchased();
    void ShowAsNotPurchased();
    void OnPurchaseAnimationEnd();
    void ShowRandomObjects(const ROOT_RandomObjectPicker* picker) const;

    // Holding it opens the choice of looks
    void OnClickCollectibleButton();
    void IncreaseHoldButtonProgress();
    void OnReleaseCollectibleButton();
    void CheckHoldProgressBarIsFilled();

    State state = State::Locked;
    int currentShownVariant = DEFAULT_COLLECTIBLE_VARIANT;
    Ref<ROOT_CollectiblesSceneController> scene;
    bool listensToHolding = false;
};

}  // namespace Root
