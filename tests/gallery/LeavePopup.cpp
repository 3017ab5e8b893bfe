/*
 * Shows and hides a question through two animator triggers. Both buttons lead to Close, which just
 * sets a trigger: the object stays active until OnAnimationFinish switches it off.
 */
#include "tests/gallery/LeavePopup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace gallery {

using namespace engine;

DESCRIBE(LeavePopup) {
    FIELDS(leaveButton, stayButton);
    CALLS(Open, Close, OnOpenAnimationFinish, OnAnimationFinish);
}

void LeavePopup::Created() {
    leaveButton->clicked.Connect(this, &LeavePopup::Close);
    stayButton->clicked.Connect(this, &LeavePopup::Close);
}

void LeavePopup::Open() {
    // OnAnimationFinish left the object inactive, so it is switched on before its animator is
    // asked to open.
    object->SetActive(true);
    object->Get<Animator>()->SetTrigger("InState");
}

void LeavePopup::Close() {
    object->Get<Animator>()->SetTrigger("OutState");
}

void LeavePopup::OnOpenAnimationFinish() {
    Pointers::Select(stayButton->object);  // the answer that loses nothing
}

void LeavePopup::OnAnimationFinish() {
    object->SetActive(false);
}

}  // namespace gallery
