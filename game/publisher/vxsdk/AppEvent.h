/*
 * Builds the events that the game reports, each a name and an ordered list of text parameters.
 * Callers use the static functions, so the library's spelling of names and keys stays in this one
 * place; AppEventTracker then takes the finished event apart and sends it. Numbers, flags and
 * enumerations are turned into text here, because the parameters hold nothing else.
 */
#pragma once

#include <cstdint>
#include <string>

#include "game/publisher/vxsdk/KeyValueMap.h"
#include "game/publisher/vxsdk/Promotion.h"
#include "game/publisher/vxsdk/Types.h"

namespace vxsdk {

/// Something that happened in the game, in the names that the publisher's library knows.
struct AppEvent {
    // The library gets this text as it is, and it often differs from the function's name:
    // SoundMuted gives "fxMuted", ShopItemPurchased gives "shopItemBought". Renaming a function is
    // harmless, while changing the text changes what is reported.
    std::string name;
    // The default lets an event without parameters be written as a name alone, as in
    // {"howToPlay"}.
    KeyValueMap parameters = {};

    static AppEvent LevelStarted(const Level& level) { return {"levelStart", {{"level", level.ToString()}}}; }
    static AppEvent LevelFailed(const Level& level) { return {"levelFailed", {{"level", level.ToString()}}}; }
    // With 3 stars and the mouse found, the parameters are "level" with the level's text, "stars"
    // with "3" and "mouse" with "true", in that order.
    static AppEvent LevelCompleted(const Level& level, std::uint32_t stars, bool mouseFound) {
        return {"levelCompleted",
                {{"level", level.ToString()},
                 {"stars", std::to_string(stars)},
                 {"mouse", mouseFound ? "true" : "false"}}};
    }
    static AppEvent TutorialStarted() { return {"tutorialStart"}; }
    static AppEvent TutorialCompleted() { return {"tutorialCompleted"}; }
    static AppEvent TutorialSkipped() { return {"tutorialSkipped"}; }
    // Cinematics and stories take a moment too, since a level can have a scene before it and
    // another after it.
    static AppEvent CinematicsStarted(const Level& level, LevelMoment moment) {
        return OfScene("cinematicsStarted", level, moment);
    }
    static AppEvent CinematicsSkipped(const Level& level, LevelMoment moment) {
        return OfScene("cinematicsSkipped", level, moment);
    }
    static AppEvent CinematicsCompleted(const Level& level, LevelMoment moment) {
        return OfScene("cinematicsCompleted", level, moment);
    }
    static AppEvent StoryStarted(const Level& level, LevelMoment moment) {
        return OfScene("storyStarted", level, moment);
    }
    static AppEvent StorySkipped(const Level& level, LevelMoment moment) {
        return OfScene("storySkipped", level, moment);
    }
    // For a story with no known moment: the event has the same name as the one above, but carries
    // "where" and no "when".
    static AppEvent StorySkipped(const Level& level) { return {"storySkipped", {{"where", level.ToString()}}}; }
    static AppEvent StoryCompleted(const Level& level, LevelMoment moment) {
        return OfScene("storyCompleted", level, moment);
    }
    static AppEvent DifficultyChanged(LevelDifficulty difficulty) {
        return {"difficultyChanged", {{"difficulty", Types::toString(difficulty)}}};
    }
    static AppEvent HowToPlayClicked() { return {"howToPlay"}; }
    static AppEvent FacebookLike() { return {"facebookLike"}; }
    static AppEvent FacebookLogin() { return {"facebookLogin"}; }
    static AppEvent FacebookShare(const std::string& what) { return {"facebookShare", {{"what", what}}}; }
    static AppEvent ShopItemPurchased(const std::string& item) { return {"shopItemBought", {{"item", item}}}; }
    static AppEvent AchievementRead(const std::string& id) { return {"achievementRead", {{"id", id}}}; }
    static AppEvent AchievementUnlocked(const std::string& id) { return {"achievementUnlocked", {{"id", id}}}; }
    static AppEvent DiamondAchieved() { return {"diamondAchieved"}; }
    static AppEvent SoundMuted() { return {"fxMuted"}; }
    static AppEvent MusicMuted() { return {"musicMuted"}; }
    static AppEvent MoreGamesClicked() { return {"moreGamesClicked"}; }
    static AppEvent MoreGamesGameClicked() { return {"moreGamesGameClicked"}; }
    static AppEvent MoreGamesGamePlayed() { return {"moreGamesGamePlay"}; }
    static AppEvent PlayerNameChanged(const std::string& name) { return {"playerName", {{"name", name}}}; }
    static AppEvent InviteFriend() { return {"inviteFriend"}; }
    // The values go in as given; an empty one is still sent under its key.
    static AppEvent FacebookUserData(const std::string& id, const std::string& email, const std::string& name) {
        return {"facebookUserData", {{"id", id}, {"email", email}, {"name", name}}};
    }
    static AppEvent PlayerId(const std::string& id) { return {"playerId", {{"id", id}}}; }

private:
    // The common form of the scene events. They say "where" for the level, while the events of the
    // level itself say "level", so the two kinds can't share one helper.
    static AppEvent OfScene(const char* name, const Level& level, LevelMoment moment) {
        return {name, {{"where", level.ToString()}, {"when", Types::toString(moment)}}};
    }
};

}  // namespace vxsdk
