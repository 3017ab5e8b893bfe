/*
 * Opens the popup with the words and the lesson's blocking sheet, and passes a tap on the sheet's
 * button to the callback. The listener is the object itself, so its lifetime bounds the waiting.
 */
#include "game/tutorial/AnyTap.h"

#include <utility>

#include "engine/ui/Widget.h"
#include "game/tutorial/LessonBlocker.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ContinuePopup.h"

namespace Root {
namespace {

// A popup that exists but is closed counts as none, and so does a missing UI manager.
ROOT_TutorialContinuePopup* OpenWords() {
    ROOT_TutorialContinuePopup* words = nullptr;
    const bool isThere = Managers::UIManager() && Managers::UIManager()->TryGetUIElement(words);
    return isThere && words->IsOpen ? words : nullptr;
}

}  // namespace

AnyTap::AnyTap(std::function<void()> done) {
    Managers::UIManager()->OpenPopup<ROOT_TutorialContinuePopup>();
    LessonBlocker()->Show();
    LessonBlocker()->Button()->clicked.Connect(this, std::move(done));
}

AnyTap::~AnyTap() {
    // Only the words go; the sheet stays up and keeps blocking.
    if (ROOT_TutorialContinuePopup* const words = OpenWords()) words->Close();
}

bool AnyTap::IsAwaited() {
    return OpenWords();
}

}  // namespace Root
