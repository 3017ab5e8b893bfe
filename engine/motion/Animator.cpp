/*
 * Gives an object an animator component, which passes its work on to an AnimatorPlayer made from
 * the file's plan at first need. Triggers, flags and played states go to the player and then call
 * Wake, which enters the animator in the world's Animators; questions about the state get an empty
 * answer while there is no player. Advance moves the player on by the scaled time of a frame.
 */
#include "engine/motion/Animator.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/AnimatorPlayer.h"
#include "engine/motion/Animators.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"

namespace engine {

DESCRIBE(Animator) {
    FIELDS(file, speed, isUnscaled, keepState);
    CALLS(SetTrigger, ResetTrigger, Play, Rebind);
}

AnimatorPlayer* Animator::Player() {
    if (!player && file) player = std::make_shared<AnimatorPlayer>(*this, file->plan);
    return player.get();
}

void Animator::Wake() {
    isAwake = true;
    if (!std::exchange(isListed, true)) World::Part<Animators>().Add(*this);
}

void Animator::Created() {
    Player();
}

void Animator::Enabled() {
    if (!Player()) return;
    // Puts the clips' values in place at once, without waiting for an Advance.
    player->Apply();
    Wake();
}

// Only a hidden object starts anew: when the component alone is switched off, the player keeps its
// place.
void Animator::Disabled() {
    if (player && !keepState && !object->IsActive()) player->Restart();
}

bool Animator::Advance() {
    const float seconds = (isUnscaled ? Time::UnscaledDelta() : Time::Delta()) * std::max(speed, 0.0F);
    // Standing time is no end: the animator stays awake, also with a speed of zero or less.
    if (seconds == 0) return true;
    const std::shared_ptr<AnimatorPlayer> kept = player;  // a call may exchange the file
    return kept && kept->Advance(seconds);
}

void Animator::SetTrigger(std::string_view name) {
    if (!Player()) return;
    player->SetTrigger(name);
    Wake();
}

void Animator::ResetTrigger(std::string_view name) {
    if (Player()) player->ResetTrigger(name);
}

bool Animator::IsTriggerSet(std::string_view name) const {
    return player && player->IsTriggerSet(name);
}

bool Animator::HasTrigger(std::string_view name) const {
    return file && std::ranges::count(file->plan->triggers, name) > 0;
}

void Animator::SetFlag(std::string_view name, bool on) {
    if (!Player()) return;
    player->SetFlag(name, on);
    Wake();
}

bool Animator::GetFlag(std::string_view name) const {
    return player && player->GetFlag(name);
}

void Animator::Play(std::string_view state) {
    if (!Player()) return;
    player->Play(state);
    Wake();
}

void Animator::PlayIn(int layer, std::string_view state) {
    if (!Player()) return;
    player->Play(layer, state);
    Wake();
}

void Animator::SetStateSpeed(std::string_view state, float factor) {
    if (Player()) player->SetStateSpeed(state, factor);
}

void Animator::Rebind() {
    if (!Player()) return;
    player->Restart();
    Wake();
}

void Animator::Apply() {
    if (Player()) player->Apply();
}

void Animator::TakeOver(const Animator& other) {
    // States and numbers are copied as they are, which needs the same file on both sides.
    if (file != other.file || !other.player || !Player()) return;
    player->TakeOver(*other.player);
    Wake();
}

void Animator::SetFile(Ref<AnimatorFile> newFile) {
    if (file == newFile) return;
    // The old player gives back the object's own values first, because the new one notes what it
    // finds as the object's own when it is made.
    if (player) player->Restart();
    player = nullptr;
    file = newFile;
    if (IsActive())
        Enabled();
    else
        Player();
}

int Animator::Layer(std::string_view name) const {
    return player ? player->Layer(name) : -1;
}

const std::string& Animator::State(int layer) const {
    static const std::string none;
    return player ? player->StateIn(layer).name : none;
}

float Animator::Progress(int layer) const {
    return player ? player->Progress(layer) : 0;
}

float Animator::Length(int layer) const {
    return player ? player->StateIn(layer).length : 0;
}

bool Animator::HasState(std::string_view name) const {
    return player && player->HasState(name);
}

}  // namespace engine
