/*
 * Shows a minigame's picture and line of help, and keeps that minigame paused while they are open.
 * Opening remembers the minigame, fills the widgets and then sizes them; closing lifts the same
 * pause.
 */
#include "game/minigames/MinigameTutorialPopup.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/minigames/ROOT_Minigame.h"

namespace Root {

DESCRIBE(MinigameTutorialPopup) {
    NEEDS(tutorialImage, tutorialText, contentRect);
}

void MinigameTutorialPopup::Open(ROOT_Minigame& minigame) {
    _minigame = minigame;
    minigame.PauseMinigame(true);
    ROOT_Popup::Open();
    tutorialImage->sprite = minigame.tutorialData.sprite;
    if (minigame.tutorialData.HasText())
        tutorialText->Set(Managers::LangManager()->Item(minigame.tutorialData.tutorialTextId));
    ArrangeContent();
}

/// Each has half of the width; the picture keeps its form.
void MinigameTutorialPopup::ArrangeContent() const {
    const engine::LayoutGroup* const layout = contentRect->Get<engine::LayoutGroup>();
    const engine::Padding padding = layout ? layout->padding : engine::Padding();
    const float spacing = layout ? layout->spacing : 0;
    const Vector2 whole = contentRect->transform.Size();
    // A content of 800 width with a spacing of 20 and 10 of padding on either side gives 400 - 40
    // = 360.
    const Vector2 half{whole.x / 2 - (spacing + padding.right + padding.left),
                       whole.y - (padding.top + padding.bottom)};
    tutorialText->object->transform.SetSize(half);
    Vector2 size = half;
    if (const Sprite* const sprite = tutorialImage->sprite) {
        const Vector2 own = sprite->Size();
        // A wide sprite takes the half's width, others its height: 200 by 100 in 360 by 300
        // becomes 360 by 180.
        size = own.x > own.y ? Vector2{half.x, half.x * own.y / own.x} : Vector2{half.y * own.x / own.y, half.y};
    }
    tutorialImage->object->transform.SetSize(size);
}

void MinigameTutorialPopup::Close() {
    ROOT_Popup::Close();
    // Emptied before the resume, so a second Close finds nobody to resume.
    if (const Ref<ROOT_Minigame> waiting = std::exchange(_minigame, nullptr)) waiting->ResumeMinigame(true);
}

}  // namespace Root
