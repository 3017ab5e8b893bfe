/*
 * Fills the popup of a poster and decides whether its link can be tapped. Open sets the picture
 * and the texts at once and hides the link, then Prepare goes on over later frames. It scrolls the
 * text to its start position and, on platforms where links are enabled, reads the JSON file and
 * lets ChooseLink pick from it. A text from the language table is the fallback. The result stays
 * in the link member, which the click handler from Init opens.
 */
#include "game/meta/achievements/ROOT_StoryAchievementPopup.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/data/Json.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_ExternalLinksConfig.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/platform/ROOT_StreamingAssetsManager.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_StoryAchievementPopup) {
    NEEDS(storyAchievementImage);
    FIELDS(popupLabel, popupDescription, clickableText, scrollRect);
}

namespace {

/// Empty for what is no text.
std::string TextOf(const engine::Json& entry, const char* member) {
    const auto found = entry.find(member);
    return found != entry.end() && found->is_string() ? found->get<std::string>() : "";
}

/// The last entry of the title, in this language if one is named.
std::string FindLink(const engine::Json& entries, const std::string& title, const std::string& language) {
    std::string link;
    if (!entries.is_array()) return link;
    for (const engine::Json& entry : entries) {
        if (!entry.is_object() || TextOf(entry, "Title") != title) continue;
        // There is no early exit: a later match overwrites an earlier one, even with an empty text
        // if its Link is missing or is no string.
        if (language.empty() || TextOf(entry, "GameLanguage") == language) link = TextOf(entry, "Link");
    }
    return link;
}

// The comparison is exact, and only the configured entry is trimmed: a link with blanks around it
// matches none. Without a configuration nothing is allowed.
bool IsAllowed(const std::string& link) {
    const ROOT_ExternalLinksConfig* const config = tables::Config()->externalLinksConfig;
    return config && std::ranges::any_of(config->whitelistLinks, [&](const std::string& allowed) {
               return engine::text::Trim(allowed) == link;
           });
}

bool AreLinksOpened() {
    const ROOT_ExternalLinksConfig* const config = tables::Config()->externalLinksConfig;
    return config && std::ranges::find(config->EnableExternalLinksOnPlatforms, FUNCTIONS::GetPlatformType()) !=
                         config->EnableExternalLinksOnPlatforms.end();
}

}  // namespace

void ROOT_StoryAchievementPopup::Init() {
    ROOT_Popup::Init();
    // The handler reads the member when the click comes, so connecting it once serves whichever
    // poster was opened last.
    if (clickableText) clickableText->clicked.Connect(this, [this] { engine::App::OpenAddress(link); });
}

void ROOT_StoryAchievementPopup::Open(const std::string& title, Sprite* picture) {
    ROOT_Popup::Open();
    const ROOT_LangManager& texts = *Managers::LangManager();
    storyAchievementImage->sprite = picture;
    if (popupLabel) popupLabel->Set(texts[title]);
    if (popupDescription) popupDescription->Set(texts[title + "_description"]);
    // The member may still hold the link of the poster shown before, so the line stays hidden
    // until Prepare has settled the one for this title.
    SetShown(clickableText, false);
    Start(Prepare(title));
}

// The title is taken by value, because the routine goes on after Open has returned and a reference
// could outlive its string.
Routine ROOT_StoryAchievementPopup::Prepare(std::string title) {
    if (scrollRect) {
        co_await engine::EndOfFrame();
        co_await engine::EndOfFrame();
        scrollRect->SetPosition({0, 1});
    }
    if (!AreLinksOpened()) co_return;
    std::string file;
    // The text lands in a local of this routine, which lives on across the wait. If the callback
    // brings nothing, it stays empty and ChooseLink reports that.
    co_await Managers::StreamingAssetsManager()->ReadTextFromStreamingAssetsPath(
        crosspromotionConfigFileName, [&file](const std::string& text) { file = text; });
    link = ChooseLink(file, title);
    const std::string ownText = title + "_link";
    // For the title poster_1 this asks for the text poster_1_link.
    if (link.empty() && Managers::LangManager()->Contains(ownText)) link = Managers::LangManager()->Item(ownText);
    SetShown(clickableText, !link.empty());
}

std::string ROOT_StoryAchievementPopup::ChooseLink(const std::string& fileText, const std::string& title) {
    const std::string file = crosspromotionConfigFileName;
    if (fileText.empty()) {
        Report::Error("Found file: {0} in path, but file is empty!", file);
        return "";
    }
    // Parsing without exceptions: broken JSON gives a discarded value, which is no array, so
    // FindLink returns an empty link and the case ends in the report below.
    const engine::Json entries = engine::Json::parse(fileText, nullptr, false);
    // The language is put in capitals because FindLink compares exactly: for en only entries
    // marked EN match. If that gives no link, the next search takes the title in any language.
    std::string link = FindLink(entries, title, engine::text::Upper(Managers::LangManager()->CurrentLanguage));
    if (link.empty()) link = FindLink(entries, title, "");
    if (link.empty())
        Report::Error("Can't find link for {0} in file: {1}!", title, file);
    else if (!IsAllowed(link))
        Report::Error("Found link for {0} in file: {1} but link isn't in whitelist!", title, file);
    else
        return link;
    return "";
}

}  // namespace Root
