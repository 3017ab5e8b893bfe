/*
 * Shows a tutorial bubble for a speaker that is looked up in the scene by name. The first Say
 * loads the face that the row names and passes on to the second, which finds the speaker,
 * translates the text and has the bubble canvas show it. Callers get the bubble, or null when
 * there is no speaker.
 */
#include "game/tutorial/TutorialSpeech.h"

#include "engine/data/Asset.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/tutorial/TutorialData.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

Bubble* TutorialSpeech::Say(const TutorialBubble& said) {
    Ref<Sprite> face;
    if (!said.BubbleCharacter.empty()) {
        const std::string path = "Tutorial/Characters/" + said.BubbleCharacter;
        face = engine::Assets::Load<Sprite>(path);
        // A missing picture doesn't silence the speaker: the bubble is still asked for, with an
        // empty face.
        if (!face) Report::Error("Couldn't find character file in resources path: {0}!", path);
    }
    return Say(said.SpeakerID, said.MessageLangKey, face);
}

Bubble* TutorialSpeech::Say(const std::string& speaker, const std::string& textId, Sprite* face) {
    BubbleSpeaker* const who = FindSpeaker(speaker);
    // FindSpeaker has already reported why.
    if (!who) return nullptr;
    Bubble* const bubble = Managers::UIManager()->UITutorialBubbleCanvas()->ShowTutorialBubble(
        who, Managers::LangManager()->Item(textId), BubbleType::SimpleNoTip, face);
    who->bubble = nullptr;  // who goes on working clears away what was said there
    return bubble;
}

BubbleSpeaker* TutorialSpeech::FindSpeaker(const std::string& name) {
    const Object* const object = engine::FindObject(name);
    if (!object) {
        Report::Error("Couldn't find game object with name - {0}", name);
        return nullptr;
    }
    BubbleSpeaker* const speaker = object->Get<BubbleSpeaker>();
    // Null is returned here as well, so callers need a single check for both failures.
    if (!speaker) Report::Error("The game object {0} has no BubbleSpeaker", name);
    return speaker;
}

}  // namespace Root
