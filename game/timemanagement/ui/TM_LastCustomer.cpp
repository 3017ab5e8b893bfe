/*
 * Shows a banner, lowers the music while it is up and brings the music back when it goes. Open
 * switches the object on, prepares the text, triggers the animation and fades the music. Close
 * only switches the object off; the music is restored in Disabled.
 */
#include "game/timemanagement/ui/TM_LastCustomer.h"

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/platform/ROOT_AudioManager.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_LastCustomer) {
    FIELDS(useText, textLangKey, text, musicVolumePercentageDuringPopup, fadeMusicDuration);
    CALLS(PlayLastCustomerSound, Close);
}

void TM_LastCustomer::Open() {
    object->SetActive(true);
    PrepareText();
    if (auto* const animator = object->Get<Animator>()) animator->SetTrigger("InState");
    Managers::AudioManager()->FadeMusic(musicVolumePercentageDuringPopup, fadeMusicDuration);
}

void TM_LastCustomer::PrepareText() const {
    if (!text) return;
    // With useText off the text object is hidden as well, so words left in it from the scene don't
    // show.
    text->object->SetActive(useText);
    if (useText) text->Set(Managers::LangManager()->Item(textLangKey));
}

void TM_LastCustomer::PlayLastCustomerSound() {
    Managers::AudioManager()->PlaySound(UISoundMarker::LastCustomer);
}

void TM_LastCustomer::Close() {
    object->SetActive(false);
}

void TM_LastCustomer::Disabled() {
    // Stands here and not in Close, so that the music also recovers when something else switches
    // the banner off. The manager may be gone by then.
    if (const auto audio = Managers::AudioManager()) audio->ResetMusicFade();
}

}  // namespace TimeManagement
