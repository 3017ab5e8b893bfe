#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/data/HowToPlayHint.h"

namespace engine {
class VideoClip;
}  // namespace engine

namespace Root {

class CollectiblesScenesConfig;
class PreviouslyGameData;
class ROOT_ExternalLinksConfig;

enum class FirstGameLaunchActionEnum { None = 0, EnterName = 1, ChooseCharacter = 2 };

/// What a designer decides for the whole game: the names of its tables, the switches of its flow, signs,
/// volumes and delays. It stands in the configuration scene; a new one has these values.
class ROOT_MainConfig : public Component {
    DESCRIBED(ROOT_MainConfig, Component)
public:
    std::string mainSpreadSheetId;
    bool onlineMode = false;
    bool useSheetImporter = false;
    std::string lastLevel;
    int levelsWithoutMap = 0;  ///< up to this number levels are played without the map
    bool playFirstLevelAfterIntro = false;
    bool allowSkippingMap = false;
    std::string skippingRequiredLevel;

    std::string mainSpreadSheetName = "MainSpreadSheet";
    std::string cutscenesSpreadSheetName = "Cutscenes";
    std::string storyLevelsSheetName = "StoryLevels";
    std::string resourcesSheetName = "Resources";
    std::string navbarsSheetName = "Navbars";
    std::string balanceSheetName = "Balance";
    std::string masterValuesSheetName = "MasterValues";
    std::string spreadsheetsSheetName = "Spreadsheets";
    std::string locationsSheetName = "Locations";
    std::string collectiblesSheetName = "Collectibles";
    std::string charactersSheetName = "Characters";
    std::string characterSlotsSheetName = "CharacterSlots";
    std::string tutorialsSheetName = "Tutorials";
    std::string gameplaySpreadSheetName = "GameplayDocument";
    std::string storySpreadSheetName = "StoryDocument";
    std::string cutscenesSceneName = "00_cutscenes";

    bool debugMode = false;
    bool debugMultiOrders = false;
    bool showSplashScreen = true;
    bool enableAchievements = true;
    bool enableScenePreview = true;
    Ref<CollectiblesScenesConfig> collectibleScenesConfig;  ///< none for a game without collectibles
    std::string upgradesRequiredLevel;
    std::string upgradesShopButtonOnPreIntroRequiredLevel;
    std::string upgradesShopButtonOnMapRequiredLevel;
    std::string coinsBonusRequiredLevel;
    float defaultRewardMultiplier = 2;
    bool showMissingTranslationSign = true;
    std::string missingTranslationSign = "#";
    bool showTranslationSign = false;
    std::string translationSign = "%";
    bool adjustBubbleWidthToLongestWord = false;
    float outroDelay = 3;
    float loadingScreenMinTime = 3;
    std::vector<std::string> projectLoadingScreenHints;  ///< text ids
    std::vector<HowToPlayHint> howToPlayHints;
    bool useController = false;
    bool disableHintsAfterCertainLevel = false;
    std::string lastLevelWithHints;
    std::vector<Ref<engine::VideoClip>> videoClips;  ///< that scripts may show
    Ref<PreviouslyGameData> previouslyOnGame;
    float defaultMusicVolume = 0.5F;
    float defaultSoundVolume = 0.5F;
    Ref<ROOT_ExternalLinksConfig> externalLinksConfig;
    bool disallowCombo = false;
    bool disableEarnedStarTextPopup = false;
    float inRowComboLabelExtraOffset = 20;
    float bonusScoreShowDelay = 0.2F;
    bool isUnlockByOverridesPreviousLevel = false;
    FirstGameLaunchActionEnum firstGameLaunchAction = FirstGameLaunchActionEnum::EnterName;
    bool hideConfirmationOnSettingsToggle = false;

    bool Initialised = false;

    /// Makes this the game's configuration, and its flags those of the run.
    virtual void Init();
    bool DebugMultiOrders() const { return debugMode && debugMultiOrders; }
    float InRowComboExtraOffset() const { return inRowComboLabelExtraOffset; }

    // Whether the story has such a part
    bool EpisodeExists(std::string_view episodeId) const;
    static bool ChapterExists(std::string_view chapterId);
};

}  // namespace Root
