#include "game/data/ROOT_MainConfig.h"

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_MainManager.h"

namespace Root {

DESCRIBE(ROOT_MainConfig) {
    FIELDS(mainSpreadSheetId, onlineMode, useSheetImporter, lastLevel, levelsWithoutMap, playFirstLevelAfterIntro,
           allowSkippingMap, skippingRequiredLevel, mainSpreadSheetName, cutscenesSpreadSheetName,
           storyLevelsSheetName, resourcesSheetName, navbarsSheetName, balanceSheetName, masterValuesSheetName,
           spreadsheetsSheetName, locationsSheetName, collectiblesSheetName, charactersSheetName,
           characterSlotsSheetName, tutorialsSheetName, gameplaySpreadSheetName, storySpreadSheetName,
           cutscenesSceneName);
    FIELDS(debugMode, debugMultiOrders, showSplashScreen, enableAchievements, enableScenePreview,
           upgradesRequiredLevel, upgradesShopButtonOnPreIntroRequiredLevel, upgradesShopButtonOnMapRequiredLevel,
           coinsBonusRequiredLevel, defaultRewardMultiplier, showMissingTranslationSign, missingTranslationSign,
           showTranslationSign, translationSign, adjustBubbleWidthToLongestWord, outroDelay, loadingScreenMinTime,
           projectLoadingScreenHints, useController);
    FIELDS(disableHintsAfterCertainLevel, lastLevelWithHints, defaultMusicVolume, defaultSoundVolume, disallowCombo,
           disableEarnedStarTextPopup, inRowComboLabelExtraOffset, bonusScoreShowDelay,
           isUnlockByOverridesPreviousLevel, firstGameLaunchAction, hideConfirmationOnSettingsToggle);
}

void ROOT_MainConfig::Init() {
    ROOT_MainManager::Config = this;
    CONSTANTS::IF_ENABLE_ACHIEVEMENTS = enableAchievements;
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
    CONSTANTS::SET_IF_DEBUG_MODE(debugMode);
    CONSTANTS::SET_IF_ONLINE_MODE(onlineMode);
    CONSTANTS::LOADING_SCREEN_MIN_TIME = loadingScreenMinTime;
    if (ROOT_DebugManager* manager = Managers::DebugManager()) manager->Init();
    Initialised = true;
}

}  // namespace Root
