/*
 * Moves a picture of a hand across the screen from one target to the next. Init takes the targets
 * and starts the first round; MoveBetweenObjects measures all places, builds one sequence from
 * them and, when looping, is called again at its end.
 */
#include "game/tutorial/packages/TutorialCursor.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/ui/CameraPicture.h"

namespace TutorialSystemPrototype {
namespace {

Vector2 PlaceOf(const Object& target) {
    return engine::CameraPicture::OnScreen(Vector2(target.transform.WorldPosition()));
}

}  // namespace

DESCRIBE(TutorialCursor) {}

void TutorialCursor::Init(std::vector<Ref<Object>> targets, Sprite* picture, bool loop) {
    // Leaves before anything is changed, so a round already under way keeps running.
    if (targets.size() < 2) return;
    targetObjects = std::move(targets);
    loopMovement = loop;
    if (picture) object->Need<engine::SpriteRenderer>().sprite = picture;
    object->SetActive(true);
    MoveBetweenObjects();
}

/// Things move too, also with the window: each round leads to where they are when it begins. A pause doesn't stop
/// the hand.
void TutorialCursor::MoveBetweenObjects() {
    constexpr float seconds = 1.5F;
    // The former round has to end first, or two sequences would pull at the same hand.
    Stop();
    // One missing target ends the showing, also between two rounds of a loop; the hand stays where
    // it is.
    if (std::ranges::find(targetObjects, nullptr) != targetObjects.end()) return;
    object->transform.SetWorldPosition(PlaceOf(*targetObjects.front()));
    engine::Sequence way(this);
    // Starts at 1 because the hand already stands at the first target: three targets make two
    // legs, 3 seconds in all.
    for (std::size_t i = 1; i < targetObjects.size(); ++i)
        way.Add(engine::MoveTo(*object, PlaceOf(*targetObjects[i]), seconds).With(engine::Ease::Linear));
    moveSequence = way.Start().Unscaled();
    if (loopMovement) moveSequence.Then(this, &TutorialCursor::MoveBetweenObjects);
}

void TutorialCursor::Stop() {
    moveSequence.Kill();
    engine::KillTweens(*object);
}

}  // namespace TutorialSystemPrototype
