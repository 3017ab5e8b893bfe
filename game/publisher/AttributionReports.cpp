/*
 * Turns the game's events into reports for the attribution service. Subscribe stores the episode
 * length and connects the handlers, which build their parameters and pass them to Send, where the
 * player's consent is checked. Reports on the course of a level first go through TryGetPlace,
 * which finds the number and episode and turns away what isn't in the story. The end of a level
 * also leads to AskForPage, which tells the publisher's library. Between events the class keeps
 * the episode length and the reward for a watched advertisement, which ExpectBonus and
 * OnCoinsEarned fill in until the level's report takes it.
 */
#include "game/publisher/AttributionReports.h"

#include <cmath>

#include "engine/base/Enum.h"
#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/data/StoryOrder.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/meta/achievements/ROOT_Achievement.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/publisher/vxsdk/Promotion.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"

namespace Root {
namespace {

// The capitalised form goes into the reports of finished levels and of the download popup. The
// texts are sent as they stand, so a change of case here changes what is reported.
const char* Flag(bool on) {
    return on ? "True" : "False";
}
/// The reports of scenes and lessons write it so.
const char* SmallFlag(bool on) {
    return on ? "true" : "false";
}

// Read at the moment of the call, so a report holds the balance as it is when the report is built.
std::string Coins() {
    return std::to_string(
        Managers::ResourcesManager()->GetResourceValueByName(CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME));
}

std::string GetLevelTypeName(const std::string& levelId) {
    return StoryOrder::IsLevelFlaggedAs(levelId, LevelTypeFlags::Story) ? "regular" : "side";
}

/// Of the scene that plays: before the game or a level, or after it.
std::string GetCutscenePosition() {
    // The game's own intro and outro are known by their content id, while for a level's scenes the
    // launcher must say which of the two is playing. A scene that is neither gives an empty text,
    // which callers send on as the position.
    const ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    if (launcher.ContentID == CONSTANTS::GAME_INTRO_NAME || (launcher.IsDuringLevel() && launcher.IsPlayingIntro()))
        return "before";
    if (launcher.ContentID == CONSTANTS::GAME_OUTRO_NAME || (launcher.IsDuringLevel() && launcher.IsPlayingOutro()))
        return "after";
    return "";
}

/// "04_attic" is the place 4, and "12_pier" 12.
std::string ShortLocation(const std::string& location) {
    // Without an underscore the whole text is taken. A leading zero is dropped only if something
    // follows it: "04" becomes "4", while "12" and a lone "0" stay as they are.
    const std::string number = location.substr(0, location.find('_'));
    return number.size() > 1 && number[0] == '0' ? number.substr(1, 1) : number;
}

}  // namespace

void AttributionReports::Send(const std::string& event, const Parameters& parameters) {
    // Consent is asked for at each event, so handlers may be connected before the player accepts,
    // and reports start to flow as soon as he does. What happened earlier is dropped here, not
    // kept for later.
    if (CONSTANTS::PRIVACY_POLICY_ACCEPTED()) engine::Attribution::Present().Send(event, parameters);
}

void AttributionReports::Subscribe(int levelsInEpisode) {
    // TryGetPlace and AskForPage divide by this length, so it is set before any handler is
    // connected. With zero or less, TryGetPlace leaves the episode at 0 and no page is asked for.
    levelsPerEpisode = levelsInEpisode;
    ROOT_EventManager& events = *Managers::EventManager();
    events.PlayerProfileSelected.Connect(this, [](const std::string& name) {
        Send("player_Name", {{"player_name", name}});
    });
    events.PlayingCutsceneIsolated.Connect(
        this, [this](const std::string& level, const auto&) { OnPlayingCutsceneIsolated(level); });
    events.TimelineFinished.Connect(this, &AttributionReports::OnTimelineFinished);
    events.TimelineSkipped.Connect(this, &AttributionReports::OnTimelineSkipped);
    events.TutorialFinished.Connect(this, &AttributionReports::OnTutorialFinished);
    events.LevelStarted.Connect(this, &AttributionReports::OnLevelStarted);
    events.LevelEnded.Connect(this, &AttributionReports::OnLevelEnded);
    events.AchievementUnlocked.Connect(this, [](const ROOT_Achievement* achievement) {
        Send("achievement_unlocked", {{"achievement_name", achievement->AchievementID}});
    });
    events.LanguageChanged.Connect(this, [](auto before, auto now) {
        Send("set_language",
             {{"old", std::string(engine::NameOf(before))}, {"new", std::string(engine::NameOf(now))}});
    });
    events.HowToPlayClicked.Connect(this, [] { Send("how_to_play"); });
    events.DownloadPopupClosed.Connect(
        this, [](const std::string& type, const std::string& connection, bool isCanceled) {
            Send("download_popup_closed",
                 {{"type", type}, {"connection_type", connection}, {"canceled", Flag(isCanceled)}});
        });
    events.MetagameShare.Connect(this, [](const std::string& action) {
        Send("metagame_share", {{"action", action}});
    });
    SubscribeToPurchases();
}

void AttributionReports::SubscribeToPurchases() {
    ROOT_EventManager& events = *Managers::EventManager();
    // Both kinds of purchase go out under the same event name. Only that of a variant brings the
    // price and the wallet's total along.
    events.CollectiblePurchased.Connect(this, [](const Subject<ROOT_Collectible>& item, const auto&) {
        Send("metagame_purchase", {{"item", item.object->Name()}});
    });
    events.CollectibleVariantPurchased.Connect(
        this, [](const Subject<ROOT_Collectible>& item, const std::string& variant, std::uint32_t price) {
            Send("metagame_purchase", {{"item", item.object->Name()},
                                       {"variant", variant},
                                       {"coins_spent", std::to_string(price)},
                                       {"coins_wallet_total", Coins()}});
        });
    events.ShopUpgradePurchase.Connect(this, [](const std::string& location, const std::string& item,
                                                std::uint32_t price, std::uint32_t remainingCoins) {
        Send("shop_item_bought", {{"location", ShortLocation(location)},
                                  {"item", item},
                                  {"price", std::to_string(price)},
                                  {"remaining_coins", std::to_string(remainingCoins)}});
    });
    events.ChangeUpgradeStage.Connect(this, [](int, int stage, const std::string& item, const auto&) {
        // Location and level are those of the content being played now. The stage counts from 0
        // and the report from 1, so stage 0 goes out as variant "1".
        const PlayedContent& played = PlayedContent::Now();
        Send("menu_chooser_used", {{"location", std::to_string(played.LocationNo)},
                                   {"level", std::to_string(StoryOrder::GetLevelNumber(played.LevelID))},
                                   {"product", item},
                                   {"variant", std::to_string(stage + 1)}});
    });
    // Connected for the coin resource alone; what arrives ends up in the report of the level, by
    // way of OnCoinsEarned.
    events.ResourceEarned.Subscribe(CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME, this,
                                    &AttributionReports::OnCoinsEarned);
}

bool AttributionReports::TryGetPlace(const std::string& levelId, Place& place) const {
    const StoryLevelSheetData* const row = ROOT_StoryLevelsSheet::RowOf(levelId);
    const StoryLevelSheetData* counted = row;
    // Such a level keeps its own number in the report but takes its episode from the story level
    // before it, so two rows may be in play from here on.
    if (row && LevelIds::IsLevelWithoutGameplay(levelId))  // it belongs to the one before
        counted = ROOT_StoryLevelsSheet::RowOf(StoryOrder::GetPreviousLevel(levelId, LevelTypeFlags::Story));
    // This covers both an id without a row and a level without gameplay that has no row before it.
    // Once it is passed, row is set too, because counted only differs from row when row was found.
    if (!counted) return false;
    place.level = row->number;
    // Rounds up, so that the last level of an episode still belongs to it: with 10 levels to an
    // episode, level 10 gives 19 / 10 = 1 and level 11 gives 20 / 10 = 2.
    if (levelsPerEpisode > 0)
        place.episode =
            static_cast<std::uint32_t>((counted->levelNumber + levelsPerEpisode - 1) / levelsPerEpisode);
    return true;
}

// Levels

void AttributionReports::OnLevelStarted(const std::string& levelId) {
    Place place;
    // A cutscene that plays on its own is not a level being started, so nothing is reported for it
    // here; OnLevelEnded keeps the same rule, which keeps starts and ends in step.
    if (PlayedContent::Now().IsCutsceneStandalone || !TryGetPlace(levelId, place)) return;
    if (LevelIds::IsLevelWithoutGameplay(levelId))
        return Send("interactive_cutscene_started", {{"episode", place.Episode()}, {"level", place.level}});
    Send("level_started",
         {{"episode", place.Episode()}, {"level", place.level}, {"level_type", GetLevelTypeName(levelId)}});
}

void AttributionReports::OnLevelEnded(const std::string& levelId, const LevelRewardData* rewards) {
    Place place;
    if (PlayedContent::Now().IsCutsceneStandalone || !TryGetPlace(levelId, place)) return;
    // Only levels with gameplay have stars, score and coins to tell of, so they take the longer
    // way. The others are reported in two lines and count as won, since they can't be lost.
    if (!LevelIds::IsLevelWithoutGameplay(levelId)) return OnNormalLevelFinished(levelId, place, rewards);
    Send("interactive_cutscene_played", {{"episode", place.Episode()}, {"level", place.level}});
    AskForPage(place, false, true);
}

void AttributionReports::OnNormalLevelFinished(const std::string& levelId, const Place& place,
                                               const LevelRewardData* rewards) {
    const auto* const core = Mechanics::IGameplayCore::Now();
    // Stars, objective and victory are all read from the running gameplay, so without it there is
    // no report and no page.
    if (!core) return;
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // Only this kind of gameplay knows of the critter. Where it isn't found, the report says
    // "False" for it.
    const auto* const floor = engine::Find<TimeManagement::TM_GameplayCore>();
    // The score comes from the launcher's reward data, while the coins below come from the rewards
    // handed over with the event. Either may be null, and the value is then reported as 0.
    const std::shared_ptr<LevelRewardData> shown = Managers::LevelLauncher()->LevelRewardData;
    // One star is enough for a victory; the same value later decides which event the publisher's
    // library gets.
    const bool isWon = core->StarsReached() > 0;
    Parameters report{{"episode", place.Episode()},
                      {"event_achieved", Flag(core->CurrentSideObjective() && core->IsObjectiveSuccess())},
                      {"has_event", Flag(core->CurrentSideObjective())},
                      {"level", place.level},
                      {"level_type", GetLevelTypeName(levelId)},
                      {"difficulty", engine::text::Lower(engine::NameOf(profile.CurrentDifficulty()))},
                      {"score", std::to_string(shown ? shown->Score : 0)},
                      {"stars_achieved", std::to_string(core->StarsReached())},
                      {"won", Flag(isWon)},
                      {"mouse_found", Flag(floor && floor->CritterFound())}};
    // Takes the reward and leaves an empty one behind, so that it can't be counted again for the
    // next level. This happens before the check for upgrades, so it is cleared even when the coins
    // aren't reported.
    const ResourcesAdsReward bonus = std::exchange(_resourcesAdsReward, {});
    if (profile.UseUpgrades()) {
        report["get_coins_clicked"] = Flag(false);
        report["get_coins_rewarded"] = Flag(false);
        // The resource is the one named through ExpectBonus, which therefore has to be called
        // before the level ends.
        report["coins_earned"] = std::to_string(rewards ? rewards->GetGatheredResource(bonus.ResourceId) : 0);
        report["coins_extra_earned"] = std::to_string(bonus.Amount);
        report["coins_wallet_total"] = Coins();
    }
    Send("level_played", report);
    AskForPage(place, true, isWon);
}

/// The publisher counts levels that are played within their episode.
void AttributionReports::AskForPage(const Place& place, bool isPlayed, bool isWon) const {
    const std::optional<std::int64_t> level = engine::text::ToInteger(place.level);
    // The number is a text for players and need not be a whole number; without one from 1 on no
    // page can be named. The check of the episode length also guards the remainder below against a
    // division by zero.
    if (levelsPerEpisode <= 0 || !level || *level < 1) return;
    // Counting starts again at 1 in each episode: with 10 levels to an episode, level 10 gives 9 %
    // 10 + 1 = 10 and level 11 gives 10 % 10 + 1 = 1. Levels without gameplay keep their number in
    // the whole story.
    const std::int64_t number = isPlayed ? (*level - 1) % levelsPerEpisode + 1 : *level;
    const vxsdk::Level ended{place.episode, static_cast<std::uint32_t>(number),
                             isPlayed ? vxsdk::LevelType::Story : vxsdk::LevelType::Challenge};
    vxsdk::Promotion::enforce(isWon ? vxsdk::PromotionEvent::LevelEndWon(ended)
                                    : vxsdk::PromotionEvent::LevelEndLost(ended));
}

void AttributionReports::OnCoinsEarned(std::uint32_t amount, const std::string& sourceType, const std::string&) {
    // Coins from other sources are left out. The amount replaces the one before it and isn't added
    // to it, so the last reward before the level's report is the one that counts.
    if (sourceType == CONSTANTS::AD_WATCH_REWARD_SOURCE) _resourcesAdsReward.Amount = amount;
}

void AttributionReports::OnTutorialFinished(bool isSkipped) {
    Place place;
    // The event brings no level with it, so the one being played is taken; a tutorial outside the
    // story goes unreported.
    if (TryGetPlace(PlayedContent::Now().LevelID, place))
        Send("tutorial_finished",
             {{"episode", place.Episode()}, {"level", place.level}, {"skipped", SmallFlag(isSkipped)}});
}

// Scenes

void AttributionReports::OnPlayingCutsceneIsolated(const std::string& levelId) const {
    Place place;
    if (TryGetPlace(levelId, place))
        Send("story_clicked",
             {{"episode", place.Episode()}, {"level", place.level}, {"position", GetCutscenePosition()}});
}

void AttributionReports::OnTimelineFinished(Subject<ROOT_Timeline> timeline, bool isLastStepSkipped) {
    // A scene whose last step was skipped doesn't count as finished, so it isn't reported from
    // here. Reports with "skipped" set come from OnTimelineSkipped.
    if (!isLastStepSkipped) HandleStoryEvent(*timeline.target, false);
}

void AttributionReports::OnTimelineSkipped(Subject<ROOT_Timeline> timeline) {
    HandleStoryEvent(*timeline.target, true);
}

void AttributionReports::HandleStoryEvent(const ROOT_Timeline& timeline, bool isSkipped) const {
    // Other timelines pass through the same events and must not show up as story.
    if (!timeline.IsCutscene()) return;
    const PlayedContent& played = PlayedContent::Now();
    std::string event = "story_finished";
    std::string position = GetCutscenePosition();
    Place place;
    // A scene within a level is placed by that level. This is asked first, so the content's id
    // only matters for scenes outside of levels.
    if (played.IsDuringLevel()) {
        if (!TryGetPlace(played.LevelID, place)) return;
    } else if (played.ContentID == CONSTANTS::GAME_CREDITS_NAME) {
        // The credits belong to no level, so they go out with a fixed position and with 0 for both
        // episode and level.
        event = "credits_shown";
        position = "before";
        place = {0, "0"};
    } else if (LevelIds::IsContentCutscene(played.ContentID)) {
        event = "cinematic_finished";
        const int last = StoryOrder::GetLevelNumber(StoryOrder::LastLevel());
        const int episode = levelsPerEpisode > 0 ? last / levelsPerEpisode : 0;
        // A scene of the whole game has no level of its own. One that comes before the game is
        // placed at the first level of the first episode, and the others at the last level of the
        // story.
        place =
            position == "before" ? Place{1, "1"} : Place{static_cast<std::uint32_t>(episode), std::to_string(last)};
    } else {
        return;
    }
    // The step is the one the timeline stands at now, which for a skipped scene shows how far the
    // player got.
    Send(event, {{"episode", place.Episode()},
                 {"level", place.level},
                 {"position", position},
                 {"skipped", SmallFlag(isSkipped)},
                 {"story_step", std::to_string(timeline.CurrentStepNumber)}});
}

}  // namespace Root
