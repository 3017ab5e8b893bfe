/*
 * Adds the star count, the note and a picture by progress to what the base panel shows of an
 * episode.
 */
#include "game/meta/navbar/EpisodeInfoPanel.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(EpisodeInfoPanel) {
    NEEDS(starsText, noteText);
    FIELDS(darkPlaces, openingPlaces, litPlaces);
}

void EpisodeInfoPanel::Init(const LocationInfo& info) {
    ROOT_LocationInfoPanel::Init(info);
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // The episode counts as done once its last level is completed, whatever stars are still to be
    // won.
    const bool isDone = profile.IsLevelCompleted(profile.GetLastEpisodeLevel(info.episode));
    starsText->Set(std::to_string(info.stars) + " / " + std::to_string(info.mostStars));
    noteText->Set(isDone ? Managers::LangManager()->Item("journal_" + info.episode) : "");
    const std::vector<Ref<Sprite>>& places = isDone                                    ? litPlaces
                                             : profile.IsEpisodeUnlocked(info.episode) ? openingPlaces
                                                                                       : darkPlaces;
    // Runs after the base Init so that this sprite replaces the picture set there. A page without
    // a sprite, such as page 2 in a list of two, keeps the base's picture; a negative page becomes
    // a huge number here and is turned away too.
    if (const auto page = static_cast<std::size_t>(info.page); page < places.size())
        locationImage->sprite = places[page];
}

}  // namespace Root
