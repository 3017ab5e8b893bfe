/*
 * Drives a figure that shows an animation, with an optional label for its name and a button that
 * copies it. SetAnimation goes through InitAnimation, so the file is set before anything plays.
 * Attachments are looked up in the file the figure holds, so they need one of these calls first.
 */
#include "game/ui/widgets/AnimationViewerSlot.h"

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/motion/Figure.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"

namespace Root {

DESCRIBE(AnimationViewerSlot) {
    NEEDS(skeletonGraphic);
    FIELDS(animationName, copyButton, background);
}

void AnimationViewerSlot::Started() {
    // The label is read at the moment of the click, so the button copies the name shown then.
    if (copyButton && animationName)
        copyButton->clicked.Connect(this, [this] { engine::App::SetClipboard(animationName->Get()); });
}

void AnimationViewerSlot::InitAnimation(const Skeleton& skeleton) const {
    skeletonGraphic->isUnscaled = true;
    skeletonGraphic->SetFile(skeleton);
}

void AnimationViewerSlot::SetAnimation(const Skeleton& skeleton, const std::string& animation) const {
    InitAnimation(skeleton);
    skeletonGraphic->Play(animation);
    if (animationName) animationName->Set(animation);
}

void AnimationViewerSlot::ToggleAtachment(const std::string& attachment) const {
    const Skeleton& skeleton = skeletonGraphic->File();
    // ShowAttachment uses the file unchecked, so this guard has to come before it.
    if (attachment.empty() || attachment == "Nothing" || !skeleton) return;
    if (attachment != "All") {
        ShowAttachment(attachment);
        // "hat" puts on "hat" and then "hat_outline"; a name without a matching look is passed
        // over.
        return ShowAttachment(attachment + "_outline");
    }
    for (const engine::FigurePart& part : skeleton->parts) ShowAttachment(part.name);
}

/// In a figure's file, what can be worn is a look of the part of the same name.
void AnimationViewerSlot::ShowAttachment(const std::string& part) const {
    // Two steps by the same name: "hat" needs a skin "hat" that holds a picture for the part
    // "hat". If either is missing, nothing changes.
    const auto* const looks = skeletonGraphic->File()->skins.Find(part);
    const Ref<Sprite>* const picture = looks ? looks->Find(part) : nullptr;
    if (picture) skeletonGraphic->Attach(part, *picture);
}

}  // namespace Root
