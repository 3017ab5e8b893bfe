/*
 * Runs a bar that sinks with time and rises with right presses. The bar's height above its minimum
 * is cut into as many segments as the sequence has digits, and the segment reached says which
 * button is right. Presses and the sinking both go through UpdateProgress, which also moves to the
 * next digit, sets the actors' speed and notices the win. CanBePlayed has to clean the sequences
 * before a start relies on them.
 */
#include "game/minigames/action/MinigameQTE.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "game/core/Report.h"
#include "game/timeline/Stage.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(MinigameQTE) {
    FIELDS(secondsToCompleteFall, minimalValue, increment, progressBar, buttons, buttonHints, rightButtonSkin,
           wrongButtonSkin, sequences, currentSequence, maximumAnimationSpeed);
    fields.Add("currentSegmentIx", &MinigameQTE::currentSegmentIx);
}

/// Nobody could press what has no button.
bool MinigameQTE::CanBePlayed() {
    const auto hasNoButton = [this](char digit) {
        // Characters below '0' turn into huge numbers here and so count as missing too.
        const auto button = static_cast<std::size_t>(digit - '0');
        return button >= buttons.size() || !buttons[button];
    };
    for (std::string& sequence : sequences) std::erase_if(sequence, hasNoButton);
    // After the digits are taken out, as that can empty a sequence; an empty one would have no
    // right button.
    std::erase(sequences, "");
    std::erase_if(currentSequence, hasNoButton);
    const bool hasSequence = !sequences.empty() || !currentSequence.empty();
    if (!progressBar) Report::InspectorError("{0}: there is no progress bar!", object->Name());
    if (!hasSequence) Report::InspectorError("{0}: there is no button to press!", object->Name());
    return progressBar && hasSequence;
}

void MinigameQTE::Init(const MinigameParameters& parameters) {
    actors.clear();
    for (const std::string& name : parameters.actors) {
        const Ref<Object>* const found = Stage::Now()->SpawnedActors.Find(name);
        if (found && *found) actors.emplace_back((*found)->Get<ROOT_Actor>());
    }
    // Spawned objects without the actor component leave nulls behind.
    std::erase(actors, nullptr);
    animName = parameters.animaName;
    for (const Ref<Component>& hint : buttonHints)
        if (hint) hint->SetEnabled(false);
    ROOT_Minigame::Init(parameters);
}

void MinigameQTE::OnStart(Action onFinish) {
    // Once for all runs, or a second start would make each press count twice.
    if (!std::exchange(isBound, true)) Bind();
    progressBar->Set(minimalValue);
    // Past the last sequence the one played before stays in use.
    if (currentSequenceIx < sequences.size()) currentSequence = sequences[currentSequenceIx];
    currentSegmentIx = 0;
    // Replaces whatever increment was set. With a minimum of 0.2 and four digits it is 0.8 * 0.7 /
    // 4 = 0.14, while a segment is 0.2 high, so one press alone doesn't fill a segment.
    increment = (1 - minimalValue) * 0.7F / static_cast<float>(std::max<std::size_t>(currentSequence.size(), 1));
    ROOT_Minigame::OnStart(std::move(onFinish));
    UpdateButtons();
    if (!animName.empty())
        for (const Ref<ROOT_Actor>& actor : actors)
            if (actor) actor->PlayAnimation(animName, true);
}

void MinigameQTE::Bind() {
    for (std::size_t i = 0; i < buttons.size(); ++i)
        if (buttons[i]) buttons[i]->clicked.Connect(this, [this, i] { Press(i); });
}

/// A wrong one does nothing.
void MinigameQTE::Press(std::size_t button) {
    if (IsRunning() && !IsPaused() && IsRight(button)) UpdateProgress(increment);
}

// The bound is checked first, as the index may stand past the end of a shorter sequence.
bool MinigameQTE::IsRight(std::size_t button) const {
    return currentSegmentIx < currentSequence.size() &&
           currentSequence[currentSegmentIx] == static_cast<char>('0' + button);
}

void MinigameQTE::UpdateButtons() const {
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        if (!buttons[i]) continue;
        const bool isUsed = currentSequence.find(static_cast<char>('0' + i)) != std::string::npos;
        buttons[i]->object->SetActive(isUsed);
        if (!isUsed) continue;
        buttons[i]->SetSkin(IsRight(i) ? rightButtonSkin : wrongButtonSkin);
        auto* const animator = buttons[i]->object->Get<Animator>();
        if (animator && animator->IsEnabled()) animator->SetTrigger(IsRight(i) ? "BecomeActive" : "BecomeInactive");
    }
}

void MinigameQTE::OnInternalUpdate(float seconds) {
    // The seconds are for the whole bar: at 60, sinking from 1 to a minimum of 0.2 takes 48. Zero
    // or less stops the sinking.
    if (secondsToCompleteFall > 0) UpdateProgress(-seconds / secondsToCompleteFall);
}

void MinigameQTE::UpdateProgress(float change) {
    if (IsWon()) return;
    const float value = std::max(progressBar->Get() + change, minimalValue);
    progressBar->Set(value);
    // Leaves before the segment is worked out, which at 1 would lie past the last digit. The next
    // sequence is chosen only after the delay.
    if (value >= 1) return FinishWithDelay([this] { ++currentSequenceIx; });
    const float share = (value - minimalValue) / (1 - minimalValue);
    // With a minimum of 0.2, four digits and the bar at 0.5, the share is 0.375 and the segment 1.
    const auto segment = static_cast<std::size_t>(share * static_cast<float>(currentSequence.size()));
    // Only upwards: a sinking bar never brings an earlier digit back.
    if (segment > currentSegmentIx) {
        currentSegmentIx = segment;
        UpdateButtons();
    }
    if (!animName.empty())
        for (const Ref<ROOT_Actor>& actor : actors)
            if (actor) actor->SetCurrentAnimationTimescale(value * (maximumAnimationSpeed - 1) + 1);
}

}  // namespace Root
