/*
 * Holds the settings of CONSTANTS that need more than a plain variable. Three flags and the
 * default volumes ask the main configuration on each call and have a fallback for when there is
 * none. The language lives in a variable here and is also written to the preferences, while
 * consent to the privacy policy is read from the preferences each time it is needed.
 */
#include "game/core/CONSTANTS.h"

#include "engine/base/Ref.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/IPublishingManager.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"

namespace Root {
namespace {

/// A flag that the main configuration also holds: as long as there is one, its field counts.
class SharedFlag {
public:
    explicit SharedFlag(bool ROOT_MainConfig::*field) : field(field) {}
    bool Get() {
        // Reading also remembers the field, so the last known answer remains once the
        // configuration is gone. A value set before there is one lasts only until the first read
        // with a configuration: set to true, then met by a field that is false, it becomes false.
        if (const ROOT_MainConfig* config = tables::Config()) value = config->*field;
        return value;
    }
    void Set(bool on) {
        value = on;
        if (ROOT_MainConfig* config = tables::Config()) config->*field = on;
    }

private:
    bool ROOT_MainConfig::*field;
    bool value = false;
};

SharedFlag debugMode(&ROOT_MainConfig::debugMode);
SharedFlag onlineMode(&ROOT_MainConfig::onlineMode);
SharedFlag useSheetImporter(&ROOT_MainConfig::useSheetImporter);
// LANGUAGE() answers from here and doesn't look into the preferences, so it is en until
// SET_LANGUAGE is called, whatever was stored.
CONSTANTS::SupportedLanguages language = CONSTANTS::SupportedLanguages::en;

}  // namespace

bool CONSTANTS::IF_DEBUG_MODE() {
    return debugMode.Get();
}
void CONSTANTS::SET_IF_DEBUG_MODE(bool on) {
    debugMode.Set(on);
}
bool CONSTANTS::IF_ONLINE_MODE() {
    return onlineMode.Get();
}
void CONSTANTS::SET_IF_ONLINE_MODE(bool on) {
    onlineMode.Set(on);
}
bool CONSTANTS::IF_USE_SHEET_IMPORTER() {
    return useSheetImporter.Get();
}
void CONSTANTS::SET_IF_USE_SHEET_IMPORTER(bool on) {
    useSheetImporter.Set(on);
}

float CONSTANTS::DEFAULT_MUSIC_VOLUME() {
    const ROOT_MainConfig* const config = tables::Config();
    return config ? config->defaultMusicVolume : defaultMusicVolume;
}

float CONSTANTS::DEFAULT_SOUND_VOLUME() {
    const ROOT_MainConfig* const config = tables::Config();
    return config ? config->defaultSoundVolume : defaultSoundVolume;
}

CONSTANTS::SupportedLanguages CONSTANTS::LANGUAGE() {
    return language;
}

void CONSTANTS::SET_LANGUAGE(SupportedLanguages newLanguage) {
    ROOT_LangManager* const texts = Managers::LangManager();
    // Raised before the language changes, so that whoever asks in between can tell that the texts
    // don't match it yet. Without a language manager the choice is still made and stored.
    if (texts) texts->isReloadingLanguage = true;
    const SupportedLanguages oldLanguage = std::exchange(language, newLanguage);
    engine::Preferences::SetText(LANGUAGE_KEY, FUNCTIONS::GetLanguageName(newLanguage));
    if (texts) texts->ChangeLanguage(oldLanguage, newLanguage);
}

bool CONSTANTS::PRIVACY_POLICY_ACCEPTED() {
    const ROOT_ConfigManager* const configs = Managers::ConfigManager();
    const IPublishingManager* const publisher = configs ? configs->PublishingManager.Get() : nullptr;
    // A publisher that needs no policy settles it, whatever is stored. Without a publisher or a
    // configuration manager, the stored answer decides, and only 1 means yes.
    if (publisher && !publisher->IfRequirePrivacyPolicy()) return true;
    return engine::Preferences::GetInt(PRIVACY_POLICY_KEY) == 1;
}

void CONSTANTS::SET_PRIVACY_POLICY_ACCEPTED(bool accepted) {
    engine::Preferences::SetInt(PRIVACY_POLICY_KEY, accepted ? 1 : 0);
}

std::filesystem::path CONSTANTS::LOG_FILE_DIRECTORY() {
    return engine::Folders::Persistent() / "log";
}

}  // namespace Root
