/*
 * Fills the panel with the title and picture of a page, and chooses the label by whether there is
 * anything to play.
 */
#include "game/meta/navbar/ROOT_LocationInfoPanel.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_LocationInfoPanel) {
    NEEDS(locationNamePremiumLabel, locationImage);
    FIELDS(noGameplayLocationNameLabel);
}

void ROOT_LocationInfoPanel::Init(const LocationInfo& info) {
    const std::string& title = Managers::LangManager()->Item(info.title);
    locationNamePremiumLabel->Set(title);
    // The two labels take turns: as one is shown, the other is hidden.
    SetShown(locationNamePremiumLabel, !info.isWithoutGameplay);
    SetShown(noGameplayLocationNameLabel, info.isWithoutGameplay);
    if (noGameplayLocationNameLabel) noGameplayLocationNameLabel->Set(title);
    // Without a picture the image keeps the sprite it already has.
    if (info.picture) locationImage->sprite = info.picture;
}

}  // namespace Root
