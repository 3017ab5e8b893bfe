#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/motion/AnimatorFile.h"
#include "engine/scene/Component.h"

namespace engine {

class AnimatorPlayer;

/// Plays the clips of an animator file on its object and on what is below it: keys for places, scales,
/// turns, colours, pictures and switches, and calls of named operations at points in time. Screens depend on
/// the calls: a popup is closed when its clip says so.
///
/// A trigger stays set until a transition uses it or it is reset, also when it was set before the object is
/// shown. Shown again, an animator starts anew, with the values that its object was made with, unless it
/// keeps its state. A disabled one stands still as it is. Unknown names warn once and harm nothing.
class Animator : public Component {
    DESCRIBED(Animator, Component)
public:
    void SetTrigger(std::string_view name);
    void ResetTrigger(std::string_view name);
    bool IsTriggerSet(std::string_view name) const;
    /// Some transition waits for it.
    bool HasTrigger(std::string_view name) const;
    void SetFlag(std::string_view name, bool on);
    bool GetFlag(std::string_view name) const;

    /// Plays a state from its start, in the first layer that has it.
    void Play(std::string_view state);
    void PlayIn(int layer, std::string_view state);
    /// How quickly one state plays, beside the animator's own speed: a countdown may last as long as its level.
    void SetStateSpeed(std::string_view state, float factor);
    /// Back to the first states, with the values that the object was made with and no trigger or flag set.
    void Rebind();
    /// Brings the object to where the clips are now, without waiting for the frame. Calls wait for it.
    void Apply();
    /// Stands where another one is that plays the same file: the same thing may be shown in several places.
    void TakeOver(const Animator& other);

    /// The layer of this name in the file; the first one has none, and is 0. -1 without one.
    int Layer(std::string_view name) const;
    bool IsIn(std::string_view state, int layer = 0) const { return State(layer) == state; }
    const std::string& State(int layer = 0) const;
    /// Of the present state: 0 at its start, 1 at its end, and on from there when it loops.
    float Progress(int layer = 0) const;
    float Length(int layer = 0) const;
    bool HasState(std::string_view name) const;

    /// Another state machine, from its start.
    void SetFile(Ref<AnimatorFile> newFile);
    const Ref<AnimatorFile>& File() const { return file; }

    float speed = 1;
    bool isUnscaled = false;  ///< goes on in a pause: popups and curtains
    bool keepState = false;

    void Created() override;
    void Enabled() override;
    void Disabled() override;

private:
    friend class Animators;
    friend class AnimatorPlayer;

    AnimatorPlayer* Player();
    void Wake();
    /// One frame. False when nothing more happens by itself.
    bool Advance();

    Ref<AnimatorFile> file;
    std::shared_ptr<AnimatorPlayer> player;
    bool isListed = false;  ///< the frame has it in its list
    bool isAwake = false;
};

}  // namespace engine
