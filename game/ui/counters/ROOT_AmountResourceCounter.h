#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/scene/Routine.h"
#include "game/Forward.h"
#include "game/ui/counters/ROOT_ResourceCounter.h"

namespace Root {

/// A counter whose number doesn't jump: it counts up or down, longer for more. Whatever happens on the way, it ends
/// on the true number.
class ROOT_AmountResourceCounter : public ROOT_ResourceCounter {
    DESCRIBED(ROOT_AmountResourceCounter, ROOT_ResourceCounter)
public:
    /// How long it takes to count a change below this limit.
    struct ResourceChangingDurationTier {
        RECORD(ResourceChangingDurationTier)
        int maxResourceAmountToChange = 0;
        float changeDuration = 0;
    };
    using DurationTiers = std::vector<ResourceChangingDurationTier>;

    DurationTiers durationTiers;
    float maxChangeResoucesDuration = 3;  ///< above the last of them

    void Created() override;
    using ROOT_ResourceCounter::Init;
    void Init(const std::string& resourceName, ROOT_ResourceId resourceId, std::uint32_t amount, Sprite* icon);
    ROOT_ResourceId ResourceId() const override { return _resourceId; }
    /// What it shows.
    std::uint32_t Amount() const { return _amount; }
    void SetAmount(std::uint32_t amount);
    void TweenSetAmount(int amount) { SetAmount(static_cast<std::uint32_t>(amount)); }

    void SetText(const std::string& newText) override;
    void Refresh() override;
    void AnimateCounterIcon() override;

    /// Whoever calls this shows the next change himself.
    void BlockAnimationPlaying() { _animationPlayingBlocked = true; }
    void CheckBlockedAnimation();
    void PlayChangingAnimation();
    /// A value below 0 means the number that is shown now, or the true one.
    Routine PlayChangingAnimationWithDelayCoroutine(float delay, std::int64_t currentValue,
                                                    std::int64_t targetValue);
    virtual float GetResourceChangeDuration(int change);

protected:
    void InnerInit() override { Refresh(); }
    void OnShow() override { CheckBlockedAnimation(); }
    void PlayIconAnimation(const char* state);
    engine::Tween CountTo(std::uint32_t from, std::uint32_t to);
    /// The number stays as it is just then.
    void StopCounting() { counting.Kill(); }

private:
    void OnResourceChanged(ROOT_ResourceId changed);

    std::uint32_t _amount = 0;
    ROOT_ResourceId _resourceId;
    bool _animationPlayingBlocked = false;
    engine::Tween counting;
};

class ROOT_PremiumResourceCounter : public ROOT_AmountResourceCounter {
    DESCRIBED(ROOT_PremiumResourceCounter, ROOT_AmountResourceCounter)
public:
    ROOT_ResourceId ResourceId() const override { return ROOT_ResourcesIds::Premium; }
    /// One more: it is called for each that arrives.
    void Animate() override;
    void AnimateCounterIcon() override { PlayIconAnimation("currecies_DiamondsCounter"); }
};

class ROOT_VirtualResourceCounter : public ROOT_AmountResourceCounter {
    DESCRIBED(ROOT_VirtualResourceCounter, ROOT_AmountResourceCounter)
public:
    ROOT_ResourceId ResourceId() const override { return ROOT_ResourcesIds::Virtual; }

protected:
    void OnShow() override;
};

}  // namespace Root
