/*
 * Gathers in one class, all of it static, what distant parts of the game must agree on. There are
 * three kinds of members: constants fixed when compiling, plain variables that anyone can read or
 * write, and functions for values that depend on the main configuration or the preferences. The
 * plain variables hold false, 0 or an empty text until they are written, so code that runs early
 * has to reckon with that.
 */
#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

#include "game/core/genre/MechanicsEnum.h"

namespace Root {

/// A level that a developer starts directly, in place of the splash and the title.
struct DebugData {
    // This alone decides whether IsDebug holds; the skip flags don't turn an empty level into a
    // debug start.
    std::string Level;  ///< empty for a normal start
    // The member hides the type of the same name, hence the Root:: in front of the type.
    Root::Difficulty Difficulty = Difficulty::Easy;
    bool SkipIntro = false;
    bool SkipGameplay = false;
    bool SkipOutro = false;
    bool OpenBriefingPopup = false;
    std::string CharacterID;

    bool IsDebug() const { return !Level.empty(); }
};

/// The build's and the run's flags, the names under which things are stored, and the numbers that more than
/// one part of the game has to agree on.
class CONSTANTS {
public:
    // Numbered from 0 in this order, so inserting or moving one changes the number of those after
    // it. Chinese appears twice, by script: zhHant is traditional and zhHans is simplified.
    enum class SupportedLanguages {
        en,
        pl,
        de,
        es,
        fr,
        it,
        nl,
        pt,
        ru,
        sv,
        id,
        ja,
        ko,
        th,
        vi,
        zhHant,
        zhHans,
        tr,
    };

    // The build.
    static constexpr bool FLAG_TAP = true;
    // Known when compiling, so these can choose code with if constexpr; changing one means
    // rebuilding whatever includes this header.
    static constexpr bool FLAG_PC = false;
    static constexpr bool FLAG_MOBILE = true;

    // The run: these follow the main configuration as long as there is one.
    static bool IF_DEBUG_MODE();
    // Writes through to the configuration when there is one, so its other readers see the change
    // too.
    static void SET_IF_DEBUG_MODE(bool on);
    static bool IF_ONLINE_MODE();
    static void SET_IF_ONLINE_MODE(bool on);
    static bool IF_USE_SHEET_IMPORTER();
    static void SET_IF_USE_SHEET_IMPORTER(bool on);
    static float DEFAULT_MUSIC_VOLUME();
    static float DEFAULT_SOUND_VOLUME();

    // The run: the main configuration writes these when it is initialised.
    static inline bool IF_SHOW_SPLASHSCREEN = false;
    // Being inline, each of these is one variable shared by the whole program. A later write here
    // doesn't reach the configuration, unlike the setters above.
    static inline bool IF_ENABLE_ACHIEVEMENTS = false;
    static inline bool IF_ENABLE_COLLECTIBLES = false;
    static inline bool IF_VARIANTS_REQUIRE_PURCHASE = false;
    static inline bool IF_ENABLE_SCENE_PREVIEW = false;
    static inline bool IF_SHOW_MISSING_TRANSLATION = false;
    static inline bool IF_SHOW_TRANSLATION = false;
    static inline std::string MISSING_TRANSLATION_SIGN;
    static inline std::string TRANSLATION_SIGN;
    static inline float LOADING_SCREEN_MIN_TIME = 0;
    static inline std::string UPGRADES_REQUIRED_LEVEL;
    static inline std::string UPGRADES_SHOP_BUTTON_PREINTRO_REQUIRED_LEVEL;
    static inline std::string UPRADES_SHOP_BUTTON_MAP_REQUIRED_LEVEL;
    static inline std::string COINS_BONUS_REQUIRED_LEVEL;
    // A reward multiplied by this before it is written would come to 0.
    static inline float DEFAULT_REWARD_MULTIPLIER = 0;
    static inline bool RUN_METHOD_FROM_DEBUG = false;  ///< while the debug tools switch to a chosen level

    // Kept in the preferences.
    static SupportedLanguages LANGUAGE();
    /// Stores the choice and has the texts of the new language loaded.
    static void SET_LANGUAGE(SupportedLanguages language);
    static bool PRIVACY_POLICY_ACCEPTED();
    // Stores 1 or 0 in the preferences; the getter can still answer true after a false, when the
    // publisher requires no policy.
    static void SET_PRIVACY_POLICY_ACCEPTED(bool accepted);

    // Only puts the path together, a "log" folder inside the persistent one, and doesn't create
    // it.
    static std::filesystem::path LOG_FILE_DIRECTORY();
    static inline std::string LOG_FILE_NAME;  ///< of this run; the start's first step sets it
    static constexpr const char* AUTOPLAY_LOG_FILE_NAME = "AutoplayLog";

    static constexpr const char* BASE_SCENE_NAME = "base";
    static constexpr const char* CONFIG_SCENE_NAME = "config";
    static constexpr const char* MAIN_SCENE_NAME = "main";
    static constexpr const char* SPAWNED_OBJECTS_SCENE_NAME = "spawned_objects";
    // Brings its own dot, so the name in front must not end in one.
    static constexpr const char* MINIGAME_PREVIEW_FILE_EXTENSION = ".png";

    // Stored values are found again by the exact text, so changing it loses what players have
    // already saved. The texts follow no single pattern: this one drops the _KEY of its name,
    // FULLSCREEN_KEY keeps it.
    static constexpr const char* LANGUAGE_KEY = "LANGUAGE";
    static constexpr const char* PRIVACY_POLICY_KEY = "PRIVACY_POLICY";
    static constexpr const char* FULLSCREEN_KEY = "FULLSCREEN_KEY";
    static constexpr const char* FIRST_LAUNCH_KEY = "FIRST_LAUNCH_KEY";
    static constexpr const char* LAST_SELECTED_PROFILE_KEY = "lastSelectedProfile";

    static constexpr int RAYCAST_ACCESSOR_LAYER_INDEX = 12;
    static constexpr float FADE_DURATION = 0.5F;
    static constexpr float NORMAL_GAME_SPEED = 1;

    // A single char: it can be appended to a std::string, but adding it to a literal would shift
    // the pointer instead of joining texts.
    static constexpr char TIMELINE_SHEET_SEPARATOR = '@';
    // These codes are char pointers, so one side of a comparison has to be a std::string or
    // string_view; == between two pointers compares addresses, not letters. Each code in this
    // group is different, though some, such as btp and dtp, are only a letter apart.
    static constexpr const char* SKELETON_ID = "skl";
    static constexpr const char* SKIN_ID = "skn";
    static constexpr const char* SPEED_ID = "spd";
    static constexpr const char* BUBBLE_ID = "bbl";
    static constexpr const char* BUBBLE_TIP_ID = "btp";
    static constexpr const char* BUBBLE_AFTER_ANIMATION = "baa";
    static constexpr const char* SLOT_ID = "slt";
    static constexpr const char* ATTACHMENT_ID = "atc";
    static constexpr const char* FLIP_ID = "flp";
    static constexpr const char* DONT_LOOP_ID = "dlp";
    static constexpr const char* AMBIENT_ID = "amb";
    static constexpr const char* STOP_ID = "stp";
    static constexpr const char* POPUP_ID = "pop";
    static constexpr const char* DIRECTION_ID = "dir";
    static constexpr const char* AUTOCLOSE_BUBBLE_ID = "acb";
    static constexpr const char* PROGRESS_FRAME_ID = "pgf";
    static constexpr const char* SPEECH_VISUALS_ID = "vsl";
    static constexpr const char* DONT_USE_BUBBLE_TIP_ID = "dtp";
    static constexpr const char* ARROW_POINT_ID = "apt";
    static constexpr const char* PLAYER2_ACTOR_EXTENSION = "_player2";
    static constexpr const char* BUBBLE_POINT_TAG = "BubblePoint";
    static constexpr const char* POOL_ACTORS_CATEGORY_NAME = "Actors";
    static constexpr const char* POOL_CREDITS_CATEGORY_NAME = "Credits";

    static constexpr const char* NO_GAMEPLAY_LEVEL_TYPE = "NG";
    static constexpr const char* NO_GAMEPLAY_LEVEL_LANG_KEY = "no_gameplay_level";
    static constexpr const char* GAME_INTRO_NAME = "Intro";
    static constexpr const char* GAME_OUTRO_NAME = "Outro";
    static constexpr const char* GAME_CREDITS_NAME = "Credits";
    static constexpr int CUTSCENE_NOT_SEEN = 0;
    // Both skipped and watched are above CUTSCENE_NOT_SEEN, so a test for more than 0 covers
    // either.
    static constexpr int CUTSCENE_SKIPPED = 1;
    static constexpr int CUTSCENE_WATCHED = 2;

    static constexpr const char* PREMIUM_CURRENCY_RESOURCE_NAME = "premium_currency";
    static constexpr const char* VIRTUAL_CURRENCY_RESOURCE_NAME = "virtual_currency";
    static constexpr const char* EXPERIENCE_RESOURCE_NAME = "experience";
    static constexpr const char* ALL_RESOURCES_NAME = "all_resources";
    static constexpr const char* STAR_ID = "Star";
    static constexpr const char* SUMMARY_STAR_ID = "SummaryStar";
    static constexpr const char* AD_WATCH_REWARD_SOURCE = "Ad watch reward";
    // The largest signed 32-bit number; adding even 1 to it in an int overflows, so compare before
    // adding.
    static constexpr int COLLECTIBLES_MAX_VALUE = 2147483647;
    static constexpr const char* MASTERVALUES_PARAMETER_SEPARATOR = "%";

    static constexpr const char* defaultSaveVersion = "0.0";
    static constexpr const char* DEFAULT_PLAYER_NAME = "New Player";
    // Used by DEFAULT_SOUND_VOLUME() while there is no main configuration; otherwise the
    // configuration's own value counts. The music volume below works the same way.
    static constexpr float defaultSoundVolume = 0.5F;
    static constexpr float defaultMusicVolume = 0.5F;
};

}  // namespace Root
