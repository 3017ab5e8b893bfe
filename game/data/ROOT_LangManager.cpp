/*
 * Looks up text ids in two tables and works out the texts that can't be shown as they stand.
 * Item() returns a plain text straight from its table and leaves the rest to Compose(), which
 * follows flags and expands tags; both ways may lead back into Item(), and the shared depth
 * counter limits that nesting. A change of language runs as a routine that loads the tables first
 * and tells the event manager afterwards, so listeners who ask for texts then get the new ones if
 * they could be loaded.
 */
#include "game/data/ROOT_LangManager.h"

#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/LanguageConfig.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/sheets/DictionarySheet.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/data/sheets/SheetReader.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

LOCATED_AS(LangManager, ROOT_LangManager)
DESCRIBE(ROOT_LangManager) {
    FIELDS(isReloadingLanguage, CurrentLanguage);
}

namespace {

constexpr std::string_view flagPrefix = "FLAG_";
// The ninth Compose() nested in others gives up. If the flag of text a chooses b and that of b
// chooses a, the chain ends there with an id treated as missing, and not with a full stack.
constexpr int deepest = 8;  ///< texts that lead to one another; more go round in a circle

// Counts one level for as long as it lives, so each way out of Compose(), an exception too, takes
// the level back.
struct Deeper {
    explicit Deeper(int& depth) : depth(++depth) {}
    ~Deeper() { --depth; }
    int& depth;
};

}  // namespace

const std::string* ROOT_LangManager::Find(std::string_view textId) const {
    // What counts is whether the row exists, not what it holds: an empty text in the first table
    // still hides the one in the common table.
    const std::string* const own = Translations ? Translations->Rows.Find(textId) : nullptr;
    return own || !CommonTranslations ? own : CommonTranslations->Rows.Find(textId);
}

bool ROOT_LangManager::Contains(std::string_view textId) const {
    return (!Translations && !CommonTranslations) || Find(engine::text::Trim(textId));
}

const std::string& ROOT_LangManager::Item(std::string_view textId) const {
    textId = engine::text::Trim(textId);
    const std::string* const translation = textId.empty() ? nullptr : Find(textId);  // a table may have empty rows
    // A plain text needs no copy. One with a flag or a '[' is composed anew at each call, because
    // what its tags stand for may have changed since the last one.
    const bool isPlain = translation && !CONSTANTS::IF_SHOW_TRANSLATION && !translation->starts_with(flagPrefix) &&
                         translation->find('[') == std::string::npos;
    if (isPlain) return *translation;
    // Compose() may come back to Item() and add entries of its own. The nodes of a std::map don't
    // move, so references handed out for other ids survive a new entry; the text of this id is
    // overwritten.
    std::string text = Compose(textId, translation);
    return composed[std::string(textId)] = std::move(text);
}

std::string ROOT_LangManager::Compose(std::string_view textId, const std::string* translation) const {
    if (textId.empty()) return {};
    const bool isLoaded = Translations || CommonTranslations;
    // While no table is loaded the id itself is taken as the text, so an id such as "FLAG_PC ? a :
    // b" is already resolved to a or b. Once there is a table, an unknown id counts as missing and
    // isn't parsed.
    const std::string_view text = translation ? *translation : isLoaded ? "" : textId;
    const Deeper level(depth);
    const bool isTooDeep = depth > deepest;
    if (text.starts_with(flagPrefix) && !isTooDeep) {
        std::string chosen;
        // The result is an id that is looked up in turn. For a flag that can't be resolved it is
        // an error text in debug mode, which goes through Item() like an id, or else nothing,
        // which gives an empty text.
        CheckForFlags(text, chosen);
        return Item(chosen);
    }
    if (!translation || isTooDeep)
        return AddTranslationSigns(std::string(textId), CONSTANTS::IF_SHOW_MISSING_TRANSLATION,
                                   CONSTANTS::MISSING_TRANSLATION_SIGN);
    return AddTranslationSigns(ExpandTags(*translation), CONSTANTS::IF_SHOW_TRANSLATION,
                               CONSTANTS::TRANSLATION_SIGN);
}

std::string ROOT_LangManager::ReplaceInText(std::string source, std::string_view marker, std::string_view newText) {
    return engine::text::Replace(std::move(source), marker, newText);
}

std::string ROOT_LangManager::AddTranslationSigns(std::string text, bool condition, std::string_view sign) {
    if (condition) text.insert(0, sign).append(sign);
    return text;
}

bool ROOT_LangManager::CheckForFlags(std::string_view text, std::string& value) const {
    if (!text.starts_with(flagPrefix)) {
        value = text;
        return false;
    }
    const std::vector<std::string_view> words = engine::text::Split(text, ' ');
    // The error is picked before it is known whether it is needed, and the later checks win:
    // "FLAG_TAP ?" has two words and gets the length error, "FLAG_TAP x" the format error.
    // GetFlagValue() decides whether it is used.
    const char* error = "ERROR: INVALID LENGTH WHILE PARSING FLAG";
    if (words.size() == 5) error = "ERROR: UNKNOWN FLAG";
    if ((words.size() > 1 && words[1] != "?") || (words.size() > 3 && words[3] != ":"))
        error = "ERROR: INVALID FLAG PARSING FORMAT";
    value = GetFlagValue(words, error);
    // True says only that the text starts with the prefix; it is returned for a malformed flag as
    // well.
    return true;
}

std::string ROOT_LangManager::GetFlagValue(const std::vector<std::string_view>& words,
                                           const std::string& error) const {
    // In "FLAG_TAP ? tap_to_start : click_to_start" the word at index 2 is the id for a flag that
    // is on, and the word at index 4 the one for a flag that is off. It may be called only with
    // five words or more.
    const auto choose = [&words](bool isOn) { return std::string(words[isOn ? 2 : 4]); };
    if (words.size() >= 5) {
        if (words[0] == "FLAG_TAP") return choose(CONSTANTS::FLAG_TAP);
        if (words[0] == "FLAG_PC") return choose(CONSTANTS::FLAG_PC);
        if (words[0] == "FLAG_MOBILE" || words[0] == "FLAG_PREMIUM_MOBILE") return choose(CONSTANTS::FLAG_MOBILE);
        // This flag counts as off in every build, so the second id is taken.
        if (words[0] == "FLAG_F2P_MOBILE") return choose(false);
    }
    return CONSTANTS::IF_DEBUG_MODE() ? error : "";
}

std::string ROOT_LangManager::ExpandTags(const std::string& text) const {
    std::string expanded;
    // Everything before this position is already in the result. For "Hi [name]!" the tag opens at
    // 3 and closes at 8: "Hi " and the replacement are appended, done becomes 9, and the "!"
    // follows after the loop.
    std::size_t done = 0;
    for (std::size_t open = text.find('['); open != std::string::npos; open = text.find('[', open + 1)) {
        const std::size_t close = text.find(']', open);
        if (close == std::string::npos) break;
        const std::string_view id = std::string_view(text).substr(open + 1, close - open - 1);
        // Other bracketed text stays as it is, because done doesn't move. The search goes on right
        // behind this '[', so a tag that opens inside the brackets is still found.
        if (!engine::text::IsWord(id)) continue;
        expanded.append(text, done, open - done);
        expanded += GetReplacementById(id);  // as it is: a player may be called [name]
        done = close + 1;
        open = close;
    }
    // A replaced tag moves done to at least 2, so 0 means that nothing was replaced.
    if (done == 0) return text;
    expanded.append(text, done);
    return expanded;
}

std::string ROOT_LangManager::GetReplacementById(std::string_view tagId) const {
    // The profile, like the map further down, may be missing; its tags then become empty texts.
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    if (tagId == MARKER_PROFILE) return profile ? profile->OwnersSlot().playerName : "";
    if (tagId == MARKER_LEVEL_ORDER)
        return profile ? profile->GetLevelVisibleNumber(PlayedContent::Now().LevelID) : "";
    if (tagId == MARKER_LEVEL_UNLOCK_BY) {
        const ROOT_UIManager* const ui = Managers::UIManager();
        const ROOT_MapController* const map = ui ? ui->MapController() : nullptr;
        return map ? map->RequiredLevelToUnlockBy : "";
    }
    if (tagId == MARKER_CHARACTER_DISPLAY_NAME) {
        const CharactersSheetData* const character = profile ? profile->GetCurrentCharacterSheetData() : nullptr;
        // The display name is a text id itself and may hold tags of its own, so this lookup counts
        // towards the depth too.
        return character ? Item(character->displayName) : "";
    }
    // An unknown tag loses its brackets: "[foo]" comes out as "foo".
    return std::string(tagId);
}

Routine ROOT_LangManager::LoadLangSheets() {
    const LanguageConfig* const languages = Managers::ConfigManager()->LanguageConfig;
    if (!languages || !Managers::LangManager()) co_return;
    const std::string language = FUNCTIONS::GetLanguageName(CONSTANTS::LANGUAGE());
    const SheetDataRequest own = SheetReader::GetSheet(languages->langDocument, language, "LangDocument");
    const SheetDataRequest common =
        SheetReader::GetSheet(languages->commonLangDocument, language, "CommonLangDocument");
    co_await own;
    co_await common;
    const auto load = [](const SheetDataRequest& request, std::shared_ptr<const DictionarySheet>& translations) {
        std::shared_ptr<DictionarySheet> sheet;
        // The pointer is replaced only after a successful load. Plain texts that Item() returned
        // lie in the old table, which may go away with this assignment.
        if (SheetReader::TryLoad(request, sheet))
            translations = sheet;
        else
            Report::SheetWarning(request.SpreadsheetName, "Could not be loaded!");
    };
    load(own, Managers::LangManager()->Translations);
    load(common, Managers::LangManager()->CommonTranslations);
}

void ROOT_LangManager::ChangeLanguage(CONSTANTS::SupportedLanguages oldLanguage,
                                      CONSTANTS::SupportedLanguages newLanguage) {
    // The tables can be kept only if the language stays the same and no earlier change is still
    // under way, since that one may have been for another language. This has to be asked before
    // Stop() ends the earlier change.
    const bool isLoaded = Translations && oldLanguage == newLanguage && change.IsDone();
    change.Stop();
    CurrentLanguage = engine::NameOf(newLanguage);
    Start(LoadLanguage(oldLanguage, newLanguage, isLoaded), change);
}

Routine ROOT_LangManager::LoadLanguage(CONSTANTS::SupportedLanguages oldLanguage,
                                       CONSTANTS::SupportedLanguages newLanguage, bool isLoaded) {
    co_await NextFrame();  // whoever chose the language can still ask to be told
    // Without a flow, or with the tables already there, nothing is loaded, but the listeners are
    // told all the same.
    if (Managers::Flow() && !isLoaded) co_await LoadLangSheets();
    if (ROOT_EventManager* const hub = Managers::EventManager()) hub->OnLanguageChanged(oldLanguage, newLanguage);
    isReloadingLanguage = false;
}

}  // namespace Root
