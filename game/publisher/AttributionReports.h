#pragma once

#include <cstdint>
#include <string>

#include "engine/services/Attribution.h"
#include "game/Forward.h"
#include "game/core/ROOT_ResourcesIds.h"
#include "game/core/Subject.h"

namespace Root {

class LevelRewardData;
class ROOT_Timeline;

/// Tells the attribution service how players get on: each report is an event with texts that say more. At the end
/// of a level the publisher's library hears of it too, and may show a page.
///
/// The publisher counts episodes of so many levels of the story, whatever the map makes of them.
class AttributionReports : public engine::Referable {
public:
    using Parameters = engine::Attribution::Parameters;

    /// From here on everything is reported.
    void Subscribe(int levelsInEpisode);
    /// What the summary adds to this resource belongs to the level that has just ended.
    void ExpectBonus(ROOT_ResourceId resource) { _resourcesAdsReward.ResourceId = resource; }

    /// Nothing leaves the game before the player has accepted the publisher's policy.
    static void Send(const std::string& event, const Parameters& parameters = {});

private:
    /// A level of the story, in the publisher's numbers.
    struct Place {
        std::uint32_t episode = 0;
        std::string level;  ///< as players see it

        std::string Episode() const { return std::to_string(episode); }
    };

    void SubscribeToPurchases();

    // Levels
    void OnLevelStarted(const std::string& levelId);
    void OnLevelEnded(const std::string& levelId, const LevelRewardData* rewards);
    void OnNormalLevelFinished(const std::string& levelId, const Place& place, const LevelRewardData* rewards);
    void AskForPage(const Place& place, bool isPlayed, bool isWon) const;
    void OnCoinsEarned(std::uint32_t amount, const std::string& sourceType, const std::string& source);
    void OnTutorialFinished(bool isSkipped);

    // Scenes
    void OnPlayingCutsceneIsolated(const std::string& levelId) const;
    void OnTimelineFinished(Subject<ROOT_Timeline> timeline, bool isLastStepSkipped);
    void OnTimelineSkipped(Subject<ROOT_Timeline> timeline);
    void HandleStoryEvent(const ROOT_Timeline& timeline, bool isSkipped) const;

    /// False for what isn't in the story.
    bool TryGetPlace(const std::string& levelId, Place& place) const;

    struct ResourcesAdsReward {
        ROOT_ResourceId ResourceId;
        std::uint32_t Amount = 0;
    };
    ResourcesAdsReward _resourcesAdsReward;
    int levelsPerEpisode = 0;
};

}  // namespace Root
