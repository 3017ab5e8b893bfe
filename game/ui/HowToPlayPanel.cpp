/*
 * Makes one copy of the prefab for each hint of the main configuration and then hides the panel.
 * Without a prefab or a configuration it stays empty.
 */
#include "game/ui/HowToPlayPanel.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"

namespace Root {

DESCRIBE(HowToPlayPanel) {
    FIELDS(hintPrefab, hintsParent);
}

void HowToPlayPanel::Init() {
    // Adds to what is there, so a second call would show each page twice.
    SpawnHints();
    object->SetActive(false);
}

void HowToPlayPanel::SpawnHints() {
    if (!hintPrefab || !tables::Config()) return;
    for (const HowToPlayHint& hint : tables::Config()->howToPlayHints) {
        engine::Image& picture = *hintPrefab.Copy(hintsParent);
        picture.sprite = engine::Assets::Load<Sprite>(hint.sprite);
        picture.keepsAspect = true;
        // A hint may lack its picture or its words: the copy stays, and only the part with nothing
        // to show is switched off.
        picture.SetEnabled(picture.sprite);
        engine::Text* const text = picture.object->GetBelow<engine::Text>();
        if (!text) continue;
        text->Set(hint.text);
        text->SetEnabled(!hint.text.empty());
    }
}

}  // namespace Root
