#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"

namespace Root {

class DictionarySheet;

/// Turns text ids into the texts of the player's language: `(*Managers::LangManager())["ui_ok"]`. The language at
/// the start and the letters are the business of ROOT_LanguageManager.
/// A translation may hold tags such as [name], which are replaced by what they stand for now. It may also choose
/// between two other ids by a flag of the build: "FLAG_TAP ? tap_to_start : click_to_start".
class ROOT_LangManager : public Component {
    DESCRIBED(ROOT_LangManager, Component)
public:
    static constexpr const char* MARKER_PROFILE = "name";
    static constexpr const char* MARKER_LEVEL_ORDER = "level_order";
    static constexpr const char* MARKER_LEVEL_UNLOCK_BY = "unlock_by";
    static constexpr const char* MARKER_CHARACTER_DISPLAY_NAME = "character_display_name";

    bool isReloadingLanguage = false;  ///< from the choice of a language until its texts are there
    std::string CurrentLanguage;       ///< its name in the code: "de", "zhHant"
    // This game's texts, and those that it shares with others. What stands in the first wins.
    std::shared_ptr<const DictionarySheet> Translations;
    std::shared_ptr<const DictionarySheet> CommonTranslations;

    /// The tables of the chosen language. Both are read at once, and what can't be read leaves the old texts.
    static Routine LoadLangSheets();

    /// An unknown id is returned between signs that make it stand out. Copy what you keep: the text is good until
    /// the same one is asked for again, or another language comes.
    const std::string& Item(std::string_view textId) const;
    const std::string& operator[](std::string_view textId) const { return Item(textId); }
    /// Whether there is such a text; while none are loaded, there may be.
    bool Contains(std::string_view textId) const;
    static std::string ReplaceInText(std::string source, std::string_view marker, std::string_view newText);
    std::string ReplaceInTranslation(std::string_view textId, std::string_view marker,
                                     std::string_view newText) const {
        return ReplaceInText(Item(textId), marker, newText);
    }

    /// Whether the text chooses by a flag; the value is the id that it chooses, else the text itself.
    bool CheckForFlags(std::string_view text, std::string& value) const;
    static std::string AddTranslationSigns(std::string text, bool condition, std::string_view sign);

    /// Loads the new texts and tells everybody. Until then the old ones stay.
    void ChangeLanguage(CONSTANTS::SupportedLanguages oldLanguage, CONSTANTS::SupportedLanguages newLanguage);

protected:
    /// Chooses from the words of a text with a flag; the error is for flags that nobody knows.
    virtual std::string GetFlagValue(const std::vector<std::string_view>& words, const std::string& error) const;
    /// What a tag stands for; for an unknown one its id.
    virtual std::string GetReplacementById(std::string_view tagId) const;

private:
    const std::string* Find(std::string_view textId) const;
    std::string Compose(std::string_view textId, const std::string* translation) const;
    std::string ExpandTags(const std::string& text) const;
    Routine LoadLanguage(CONSTANTS::SupportedLanguages oldLanguage, CONSTANTS::SupportedLanguages newLanguage,
                         bool isLoaded);

    Running change;
    mutable std::map<std::string, std::string> composed;  ///< texts that aren't in a table as they are, by id
    mutable int depth = 0;                                ///< of texts that lead to other texts
};

}  // namespace Root
