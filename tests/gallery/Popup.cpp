/*
 * Opens and closes a popup by animator triggers. Its group takes no input while a clip runs: Open
 * and Close lock it, and OnOpenAnimationFinish unlocks it.
 */
#include "tests/gallery/Popup.h"

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"

namespace gallery {

using namespace engine;

DESCRIBE(Popup) {
    CALLS(Open, Close, Quit, OnOpenAnimationFinish, OnAnimationFinish, OnPopupClosed);
}

void Popup::Open() {
    object->SetActive(true);
    // A clip for opening must call OnOpenAnimationFinish, or the popup stays locked.
    object->Get<Group>()->isInteractable = false;
    object->Get<Animator>()->SetTrigger("InState");
}

void Popup::OnOpenAnimationFinish() {
    object->Get<Group>()->isInteractable = true;
}

void Popup::Close() {
    object->Get<Group>()->isInteractable = false;
    object->Get<Animator>()->SetTrigger("OutState");
}

void Popup::OnAnimationFinish() {
    // Not done in Close, as the closing clip would not be seen.
    object->SetActive(false);
}

void Popup::Quit() {
    App::Quit();
}

}  // namespace gallery
