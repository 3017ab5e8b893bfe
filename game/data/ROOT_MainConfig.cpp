/*
 * Binds the designer's settings to the engine's data description and, at the start of a run,
 * copies some of them into the global CONSTANTS. Init() first publishes the object through
 * LoadedTables::Config, from which tables::Config() hands it out, then sets the constants and
 * starts the debug reports last. The two existence checks don't use the settings at all: they look
 * up ids in the loaded story hierarchy.
 */
#include "game/data/ROOT_MainConfig.h"

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/film/VideoClip.h"
#include "engine/scene/Scenes.h"
#include "game/core/CONSTANTS.h"
#include "game/core/DebugReports.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/data/CollectiblesScenesConfig.h"
#include "game/data/PreviouslyGameData.h"
#include "game/data/ROOT_ExternalLinksConfig.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"

namespace Root {

// Initialised is left out on purpose of the lists: it is state of the run, set by Init(), while
// the other public fields are settings.
DESCRIBE(ROOT_MainConfig) {
    FIELDS(mainSpreadSheetId, onlineMode, useSheetImporter, lastLevel, levelsWithoutMap, playFirstLevelAfterIntro,
           allowSkippingMap, skippingRequiredLevel, mainSpreadSheetName, cutscenesSpreadSheetName,
           storyLevelsSheetName, resourcesSheetName, navbarsSheetName, balanceSheetName, masterValuesSheetName,
           spreadsheetsSheetName, locationsSheetName, collectiblesSheetName, charactersSheetName,
           characterSlotsSheetName, tutorialsSheetName, gameplaySpreadSheetName, storySpreadSheetName,
           cutscenesSceneName, videoClips);
    FIELDS(debugMode, debugMultiOrders, showSplashScreen, enableAchievements, enableScenePreview,
           collectibleScenesConfig, upgradesRequiredLevel, upgradesShopButtonOnPreIntroRequiredLevel,
           upgradesShopButtonOnMapRequiredLevel, coinsBonusRequiredLevel, defaultRewardMultiplier,
           showMissingTranslationSign, missingTranslationSign, showTranslationSign, translationSign,
           adjustBubbleWidthToLongestWord, outroDelay, loadingScreenMinTime, projectLoadingScreenHints,
           howToPlayHints, useController);
    FIELDS(disableHintsAfterCertainLevel, lastLevelWithHints, previouslyOnGame, defaultMusicVolume,
           defaultSoundVolume, externalLinksConfig, disallowCombo, disableEarnedStarTextPopup,
           inRowComboLabelExtraOffset, bonusScoreShowDelay, isUnlockByOverridesPreviousLevel, firstGameLaunchAction,
           hideConfirmationOnSettingsToggle);
}

void ROOT_MainConfig::Init() {
    // Without a flow manager the base scene is loaded alone instead. The return comes before
    // anything is published, so Initialised stays false and the constants keep their values.
    if (!Managers::Flow()) {
        engine::Scenes::LoadAlone(CONSTANTS::BASE_SCENE_NAME);
        return;
    }
    // From here on tables::Config() returns this object, even though the constants below aren't
    // set yet.
    LoadedTables::Config = this;
    CONSTANTS::IF_ENABLE_ACHIEVEMENTS = enableAchievements;
    // The reference is null for a game without collectibles. Testing it first makes both flags
    // false instead of reading through null.
    CONSTANTS::IF_ENABLE_COLLECTIBLES = collectibleScenesConfig && collectibleScenesConfig->enableCollectibles;
    CONSTANTS::IF_VARIANTS_REQUIRE_PURCHASE =
        collectibleScenesConfig && collectibleScenesConfig->variantsAlwaysRequirePurchase;
    CONSTANTS::IF_ENABLE_SCENE_PREVIEW = enableScenePreview;
    CONSTANTS::UPGRADES_REQUIRED_LEVEL = upgradesRequiredLevel;
    CONSTANTS::UPGRADES_SHOP_BUTTON_PREINTRO_REQUIRED_LEVEL = upgradesShopButtonOnPreIntroRequiredLevel;
    CONSTANTS::UPRADES_SHOP_BUTTON_MAP_REQUIRED_LEVEL = upgradesShopButtonOnMapRequiredLevel;
    CONSTANTS::COINS_BONUS_REQUIRED_LEVEL = coinsBonusRequiredLevel;
    CONSTANTS::DEFAULT_REWARD_MULTIPLIER = defaultRewardMultiplier;
    CONSTANTS::IF_SHOW_SPLASHSCREEN = showSplashScreen;
    CONSTANTS::IF_SHOW_TRANSLATION = showTranslationSign;
    CONSTANTS::IF_SHOW_MISSING_TRANSLATION = showMissingTranslationSign;
    CONSTANTS::MISSING_TRANSLATION_SIGN = missingTranslationSign;
    CONSTANTS::TRANSLATION_SIGN = translationSign;
    // Either source is enough: the application's own option turns debug mode on even if debugMode
    // is false. DebugMultiOrders() reads only the field, so that option doesn't affect it.
    CONSTANTS::SET_IF_DEBUG_MODE(debugMode || engine::App::Options().isDebug);
    CONSTANTS::SET_IF_ONLINE_MODE(onlineMode);
    CONSTANTS::LOADING_SCREEN_MIN_TIME = loadingScreenMinTime;
    // Runs after the constants are set, so the reports start with this configuration's values in
    // place.
    if (DebugReports* manager = Managers::Reports()) manager->Init();
    Initialised = true;
}

// False means either an unknown id or a hierarchy that isn't loaded yet, so the answer counts only
// after loading.
bool ROOT_MainConfig::EpisodeExists(std::string_view episodeId) const {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    return story && story->GetEpisodeFromId(episodeId);
}

bool ROOT_MainConfig::ChapterExists(std::string_view chapterId) {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    return story && story->GetChapterFromId(chapterId);
}

}  // namespace Root
